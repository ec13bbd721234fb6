#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class CDataDynamicOffer;
class CDynamicOfferSpriteBackground;
class GameObject;
class Graphic;
class Label;

/// The look that the cards of all offers share: the offer's colours, its picture and its titles.
class COfferCardFace final : public UiComponent {
public:
    static constexpr float TitleHeight = 104;
    static constexpr float FootHeight = 128;

    /// `BesideClose` spares the corner over which a pop-up has its close button.
    enum class ETitle { None, Shown, BesideClose };

    /// Makes `root` a card of that size. Its "Stage" is a plain box for the goods, and its "Foot" a row for the price.
    static COfferCardFace& Build(GameObject& root, Vec2 size, ETitle title = ETitle::Shown);

    /// `defaultTitleKey` is for an offer that brings no title.
    void Set(const CDataDynamicOffer& offer, std::string_view defaultTitleKey = {});
    void SetTitle(std::string_view text) const;
    void SetSubtitle(std::string_view text) const;
    void SetColors(Color background, Color light) const;
    static std::string TitleOf(const CDataDynamicOffer& offer, std::string_view defaultTitleKey = {});

private:
    std::vector<Ref<Graphic>> coloredBackground1;
    std::vector<Ref<Graphic>> coloredBackground2;
    Ref<CDynamicOfferSpriteBackground> spriteBackground;
    Ref<Label> title;
    Ref<Label> subtitle;
};

} // namespace tramvik
