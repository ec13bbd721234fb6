#include "journeys/shop/OfferShop.h"
#include "menus/shop/ShopMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "sandbox/Sandbox.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

TEST(OfferCalendarJourney, EverySetOfNineDaysHasItsCard) {
    Journey game(Shopper());
    for (int day = 0; day < 9; ++day) {
        OpenShopAt(game, "BestOfferTab");
        size_t expected = 0;
        for (const auto& offerSet : game.Managers().Store->DynamicOffers()) {
            expected += offerSet->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer) ? 1 : 0;
        }
        const std::vector<std::string> cards = CardsInShop(game);
        EXPECT_EQ(cards.size(), expected) << "On day " << day;
        for (const std::string& card : cards) {
            ScrollToCard(game, card);
            if (game.CanTap(card + "/Cover")) {
                game.Tap(card + "/Cover");
            }
            game.Shot(Format("offers-{0}-{1}", day, card));
        }
        game.Press(Key::Escape);
        game.Wait(1);
        game.Skip(24 * 3600);
        game.Reconnect();
    }
}

} // namespace

} // namespace tramvik
