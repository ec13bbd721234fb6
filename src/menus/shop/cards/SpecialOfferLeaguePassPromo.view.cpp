/*
 * Registers one card for each promotion in a table and builds them all with the same function. The
 * type travels from the table through the template into Build, which stores it in the card and
 * uses it to find the picture and badge. A new promotion therefore starts with a new row, and its
 * destination is added in RequestForPass.
 */
#include "menus/shop/cards/SpecialOfferLeaguePassPromo.h"

#include "art/kit/Kit.h"
#include "core/assets/configs/ConfigEvents.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/tiles/ShopTile.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

namespace tramvik {

namespace {

struct SPromotionLook {
    EDynamicOfferType type;
    const char* picture;
    const char* badge;
};

constexpr SPromotionLook Promotions[] = {
    {EDynamicOfferType::LeaguePassPromotion, "🎫", "🏆"},
    {EDynamicOfferType::SeasonPassPromotion, "🎫", "🚍"},
    {EDynamicOfferType::StandaloneMiniGamesPassPromotion, "🎫", "🤝"},
    {EDynamicOfferType::LiveEventsPassPromotion, "🎫", "🎪"},
};

std::vector<SOfferCardKind> PromotionCards() {
    std::vector<SOfferCardKind> cards;
    for (const SPromotionLook& look : Promotions) {
        // The check is kept after the loop has ended, so it holds its own copy of the type.
        const auto isOffered = [type = look.type](const ISpecialOffersShop& shop) {
            // Asks only whether a set exists; where it is placed is left to ShouldBeVisible.
            return shop.StoreManager().GetFirstDynamicOfferByType(type) != nullptr;
        };
        cards.push_back({.types = {look.type},
                         .card = Template<CSpecialOfferLeaguePassPromo>(
                             Format("{0}", look.type), &CSpecialOfferLeaguePassPromo::Build, look.type),
                         .isNeeded = isOffered});
    }
    return cards;
}

// Hands over the function and not its result, so the list is made when the registration asks for
// it.
const COfferCardRegistration promotionCards(&PromotionCards);

} // namespace

CSpecialOfferLeaguePassPromo& CSpecialOfferLeaguePassPromo::Build(GameObject& root, EDynamicOfferType promotion) {
    // The type must have a row in the table, because the row found is used without a check. The
    // registered cards meet this, as their types come from the same table.
    const SPromotionLook& look = *std::ranges::find(Promotions, promotion, &SPromotionLook::type);
    auto& card = root.Add<CSpecialOfferLeaguePassPromo>();
    card.offerType = promotion;
    card.face = COfferCardFace::Build(root, {560, shop::TileHeight});
    const kit::Node parts(root);
    // Only the mini game pass has a backdrop, whose sprite is chosen from the config of the mini
    // game.
    if (promotion == EDynamicOfferType::StandaloneMiniGamesPassPromotion) {
        const auto backdrop = parts["Light"].Icon("Backdrop", 0).Fill();
        // The picture has to cover the whole area, even if that stretches it.
        backdrop.Get<Image>().SetPreserveAspect(false);
        backdrop.Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::TitleBg);
    }
    const auto stage = parts["Stage"].Column("Pass", theme::Gap).Fill().Align(anchor::Center);
    const auto frame = stage.Box("Frame").Size(260, 260);
    // This tween is left to its default start, while the one of the button below waits for
    // SetActive.
    frame.Icon("Picture", 260, IconRecipe{.emoji = look.picture, .badge = look.badge})
        .At(anchor::Center)
        .Add<CTweener>(tweenAssets::Bob());
    stage.Label("Text", theme::OnScene(theme::Strong), "ShopMenu.SpecialOffers.PassPromo.Text");
    const auto button = kit::Button(parts["Foot"], "GoTo", kit::Role::Navigate, "ShopMenu.SpecialOffers.PassPromo.See");
    card.buttonTween = OnTap(button.Grow(), Bind(&card, &CSpecialOfferLeaguePassPromo::OnGoTo))
                           .Add<CTweener>(tweenAssets::WidePulse(), /*playsByItself*/ false);
    card.BuildCover();
    return card;
}

} // namespace tramvik
