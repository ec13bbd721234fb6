/*
 * Builds the parts that the trade centre's cards have in common, for the concrete views to fill.
 * BuildFrame comes first: it creates the holder that the animations move, and returns the art and
 * the foot as places for content. AddSoldOutCover is optional and lays a cover over that holder.
 */
#include "menus/tradecenter/MenuTradeCenterCardBase.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CMenuTradeCenterCardBase::SFrame CMenuTradeCenterCardBase::BuildFrame() {
    Object().Add<CContainerInjector>().injectsWholeTree = true;
    const auto holder = kit::Node(Object()).Box("Holder").Fill();
    holderTransform = holder;
    canvasGroup = holder.Add<CanvasGroup>();
    // The marker hangs on the holder and not on the card's root, so it moves and fades along with
    // the body.
    marker = CUiMarkerWrapper(holder);

    const auto card = kit::Card(holder).Fill().Column(0).Pad(0);
    const auto art = card.Box("Art").Grow();
    art.Paint({.corners = Corners::Top(theme::CardCorner), .bottom = theme::White.WithAlpha(0.5f)});
    // The art and the line start out in white; Paint later gives them the category's colours.
    offerBackgroundParts = {art, {card.Box("Line").Height(4).Paint(theme::White)}};
    return {art, card.Row("Foot", theme::GapSmall).Pad(theme::Gap, 12)};
}

void CMenuTradeCenterCardBase::AddSoldOutCover() {
    // Needs the holder from BuildFrame, so it cannot be called before that. Call it after the
    // card's content is added if the cover is to lie on top.
    const auto cover = kit::Node(holderTransform->Object())
                           .Box("SoldOut")
                           .Fill()
                           .Paint(theme::White.WithAlpha(0.6f), theme::CardCorner)
                           .Solid();
    const auto stamp =
        kit::Chip(cover, "Stamp", theme::SoftInk).Pad(theme::GapLarge, theme::GapSmall).At(anchor::Center, {0, 36});
    stamp.Label("Text", theme::ButtonText, "TradeCenterMenu.SoldOut");
    // Tilts the stamp by 8 degrees around the axis that faces the viewer.
    stamp.GetRectTransform().SetLocalEulerAngles({0, 0, 8});
    purchasedGraphics = cover;
}

} // namespace tramvik
