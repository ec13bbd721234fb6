/*
 * Holds the pictures of customers, dispatchers and company logos with their frames, stored as
 * bundle links that a getter loads when called. A getter gives null if its link is unassigned, and
 * customer portraits are kept per size, chosen by the caller.
 */
#pragma once

#include "core/assets/configs/ImageData.h"
#include "engine/config/Config.h"
#include "platform/base/Vector.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

/// The part of a portrait that a contract card shows, from the portrait's middle.
struct SHeadMaskData {
    Vec2 position{0};
    Vec2 size{0};
};

/// The portraits of somebody who offers contracts.
struct CConfigCustomer final : CConfig<ECustomer>, IIHaveBundleLinks {
    // Needs an entry of exactly this size; there is no fallback to a neighbouring one, and a
    // missing size gives null.
    SpritePtr GetImage(EImageSize size) const { return CImageData::GetImageFromBundleLink(image, size); }
    SpritePtr NameTagSprite() const { return LoadSprite(nameTagSprite); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {}; }

    std::vector<CImageData> image;
    SHeadMaskData contractItemHeadMask;
    SBundleLink nameTagSprite;
    std::string contractorName;
};

struct CConfigDispatcher final : CConfig<EDispatcher>, IIHaveBundleLinks {
    SpritePtr Sprite() const { return LoadSprite(spriteLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {spriteLink}; }

    SBundleLink spriteLink;
    std::string Name;
};

/// A frame around a company's logo.
struct CConfigPlayerFrame final : CConfig<ECompanyIconFrame>, IIHaveBundleLinks {
    SpritePtr Frame() const { return LoadSprite(frame); }
    // The flag decides first: without it the result is null even if frameMask is assigned.
    SpritePtr FrameMask() const { return hasMask ? LoadSprite(frameMask) : nullptr; }
    // Reports frameMask whether or not hasMask is set, so the list has two links for each frame.
    std::vector<SBundleLink> GetBundleLinks() const override { return {frame, frameMask}; }

    SBundleLink frame;
    bool hasMask = false;
    SBundleLink frameMask;
};

/// A company's logo.
struct CConfigPlayerIcon final : CConfig<ECompanyIcon>, IIHaveBundleLinks {
    SpritePtr Icon() const { return LoadSprite(icon); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {icon}; }

    SBundleLink icon;
};

} // namespace tramvik
