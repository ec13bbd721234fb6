/*
 * Builds the parts that Paint later changes, so BuildCard has to run before the first Paint. They
 * all hang under an inner node, which is returned so that whatever a derived card adds to it
 * swells along with the rest. The preview area and the button share one click handler.
 */
#include "menus/liveevent/track/MiniGameRewardCardBase.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

namespace {

SpritePtr FrameSprite(Color rim, Color top, Color bottom) {
    return MakeSprite({.corners = theme::CardCorner,
                       .top = top,
                       .bottom = bottom,
                       .borderWidth = 6,
                       .borderColor = rim,
                       .shadowColor = theme::Shadow,
                       .shadowOffset = {0, -6},
                       .shadowBlur = 16});
}

} // namespace

kit::Node CMiniGameRewardCardBase::BuildCard() {
    constexpr float IconSize = 96;
    // OnClick is virtual, so a tap on either target reaches the derived card's own handling.
    const auto onClick = Bind(this, &CMiniGameRewardCardBase::OnClick);
    // The root keeps its size and place on the track; only the "Punch" node inside it is scaled.
    const auto root = kit::Node(Object()).Size(Size);
    const auto card = root.Box("Punch").Fill();
    rootPunchTransform = card;
    // Reaches 10 beyond the card on each side, 300 by 306 behind a card of 280 by 286, so it shows
    // as a rim. The corner radius grows by the same 10.
    progressFrameBg = card.Box("Reached").Fill(Padding::All(-10)).Paint(theme::Confirm, theme::CardCorner + 10);

    const auto frame = card.Icon("Frame", 0).Fill();
    // The order matters: Paint picks image 0 for usual rewards and 1 for special ones.
    frameIcon =
        frame.Add<CMultiImage>(std::vector{FrameSprite(theme::White, theme::White, theme::Panel),
                                           FrameSprite(theme::Spend, theme::Lighter(theme::Sand, 0.6f), theme::Sand)});
    previewArea = OnTap(card.Box("Preview").Fill().Solid().Tappable(), onClick);

    const auto icon = card.Icon("Icon", IconSize).At(anchor::Center, {0, 34});
    rewardIcon = icon;
    rewardValue = card.Part<CUiTextValueUnderWrapper>("Amount").Hug().At(anchor::Center);
    const auto ticked = card.Icon("Claimed", theme::IconLarge, "✅").At(anchor::Center, {0, -60});
    claimedGraphics = ticked;

    // Only the frame and the icon are dimmed; the amount, the tick and the button keep their
    // colours.
    groupShading = card.Add<CGraphicGroupShading>();
    groupShading->Add(frame.Get<Graphic>());
    groupShading->Add(icon.Get<Graphic>());

    const auto claim = kit::SmallButton(card, "Claim", kit::Role::Confirm).At(anchor::Bottom, {0, 16});
    button = OnTap(claim, onClick);
    buttonTweener = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    markerWrapper = CUiMarkerWrapperPredefined(card, EUiMarkerType::Critical, EUiMarkerTextType::Number);
    return card;
}

} // namespace tramvik
