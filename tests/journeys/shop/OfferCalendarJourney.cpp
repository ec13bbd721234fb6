#include "journeys/shop/OfferShop.h"
#include "menus/shop/ShopMenu.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Opens the shop, and looks at each card in turn.
void ExpectACardForEachSet(Journey& game, const std::string& day) {
    OpenShopAt(game, "BestOfferTab");
    const auto isInShop = [](const auto& offerSet) {
        return offerSet->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer);
    };
    const std::vector<std::string> cards = CardsInShop(game);
    EXPECT_EQ(CountOf(cards), std::ranges::count_if(game.Managers().Store->DynamicOffers(), isInShop)) << day;
    for (const std::string& card : cards) {
        ScrollToCard(game, card);
        if (game.CanTap(card + "/Cover")) {
            game.Tap(card + "/Cover");
        }
        game.Shot(Format("offers-{0}-{1}", day, card));
    }
    game.Press(Key::Escape);
    game.Wait(1);
}

TEST(OfferCalendarJourney, EverySetOfNineDaysHasItsCard) {
    Journey game(Shopper());
    for (int day = 0; day < 9; ++day) {
        ExpectACardForEachSet(game, Format("{0}", day));
        game.Skip(24 * 3600);
        Rearrange(game, [](sandbox::SPlayer& player) {
            // The last region's pack is still on offer.
            player.state.Progress.HighestUnlockedRegion = ERegion::Region3;
        });
    }
}

TEST(OfferCalendarJourney, AnEventsSetsHaveTheirCardsToo) {
    JourneyOptions options = Shopper(ELikeABossPreset::PlayerLevel50);
    options.event = ELiveEvent::Halloween;
    Journey game(options);
    ExpectACardForEachSet(game, "event");
    OpenShopAt(game, "BestOfferTab");
    ScrollToCard(game, "Landmark");
    const Vec2 picture = game.Find("Landmark/Picture").Get<RectTransform>().Size();
    EXPECT_GT(std::min(picture.x, picture.y), 0) << "The server's picture fills the card";
}

} // namespace

} // namespace tramvik
