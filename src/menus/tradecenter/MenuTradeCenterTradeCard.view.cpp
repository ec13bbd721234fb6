/*
 * Assembles a trade card's widgets under the given root and stores references to them in the card
 * for its later repaints. BuildFrame comes first because it supplies the two parts, art and foot,
 * that hold the rest.
 */
#include "menus/tradecenter/MenuTradeCenterTradeCard.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/tradecenter/MenuTradeCenterTradeMediator.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CMenuTradeCenterTradeCard& CMenuTradeCenterTradeCard::Build(GameObject& root) {
    auto& card = root.Add<CMenuTradeCenterTradeCard>();
    const auto [art, foot] = card.BuildFrame();
    card.entranceEase = Ease::InOutSine;
    card.cardTradeCenterMediator = art.Part<CMenuTradeCenterTradeMediator>("Goods");

    card.availableText = foot.Label("Remaining", theme::Caption.Left()).Grow();
    const auto trade = kit::SmallButton(foot, "Trade", kit::Role::Confirm).Width(200);
    trade["Icon"].Size(48, 48);
    // TryTrade is the button's only entry into a trade. The pulse tween and the confirm overlay
    // are attached to this same button node, so they go wherever it goes.
    card.tradeButton = OnTap(trade, Bind(&card, &CMenuTradeCenterTradeCard::TryTrade));
    trade.Add<DeliberateTaps>();
    card.buttonPulse = trade.Add<CTweener>(tweenAssets::Pulse(), false);
    card.confirmContent = trade.Part<CUiConfirmOverlay>("Confirm");
    card.AddSoldOutCover();
    return card;
}

} // namespace tramvik
