/*
 * Holds the records of company icons and frames, and a decorator that adds the question of whether
 * one is locked. A record carries its id and a seen flag with local and server copies. The
 * decorator shares ownership of its record, so a flag changed through it is changed for each other
 * holder of that record too.
 */
#pragma once

#include <memory>
#include <string>

#include "platform/base/Format.h"
#include "platform/base/Ref.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/profile/HeadquartersDto.h"

namespace tramvik {

// Declared only, since IsLocked, which needs the facade's members, is defined in the source file.
class CPlayerDataManagerFacade;

/// A company icon or frame.
class CPlayerDataCompanyVisualBase : public IPlayerData {
public:
    explicit CPlayerDataCompanyVisualBase(bool isSeen) : IsSeen(isSeen) {}

    CDataBool IsSeen;
};

/// One company icon.
class CPlayerDataCompanyIcon final : public CPlayerDataCompanyVisualBase {
public:
    CPlayerDataCompanyIcon(ECompanyIcon icon, bool isSeen) : CPlayerDataCompanyVisualBase(isSeen), Icon(icon) {}

    // Writes only the seen flag, into the copy that dataType names; the id is not compared, so the
    // caller must pass the matching entry.
    void UpdateData(const SCompanyIconDto& dto, EPlayerDataType dataType) { IsSeen.UpdateValue(dto.IsSeen, dataType); }
    std::string ToString() const override { return Format("Icon:{0} IsSeen:{1}", Icon, IsSeen); }

    ECompanyIcon Icon;
};

/// One company frame.
class CPlayerDataCompanyFrame final : public CPlayerDataCompanyVisualBase {
public:
    CPlayerDataCompanyFrame(ECompanyIconFrame frame, bool isSeen) : CPlayerDataCompanyVisualBase(isSeen), Icon(frame) {}

    void UpdateData(const SCompanyFrameDto& dto, EPlayerDataType dataType) { IsSeen.UpdateValue(dto.IsSeen, dataType); }
    std::string ToString() const override { return Format("Frame:{0} IsSeen:{1}", Icon, IsSeen); }

    // Named Icon like the icon's id, so that templates can read the id of either record in the
    // same way.
    ECompanyIconFrame Icon;
};

/// An icon or a frame that the player owns or can unlock.
template <class T> class CPlayerDataCompanyVisualDecorator {
public:
    // Pass locked as false for an owned visual, and as true for one that still has to meet its
    // condition.
    CPlayerDataCompanyVisualDecorator(std::shared_ptr<T> data, Ref<CPlayerDataManagerFacade> managerFacade, bool locked)
        : PlayerData(std::move(data)), isLocked(locked), facade(std::move(managerFacade)) {}

    bool IsSeen() const { return PlayerData->IsSeen.LocalValue; }
    /// Turns false as soon as the player meets its condition.
    bool IsLocked() const;

    // The pointer is const but the record is not: it can't be swapped for another, yet its flag
    // can be updated.
    const std::shared_ptr<T> PlayerData;

private:
    // Fixed at construction. True means that the condition has to be checked, not that the visual
    // is locked now.
    bool isLocked;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
