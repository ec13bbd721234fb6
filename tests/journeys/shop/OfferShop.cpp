#include "journeys/shop/OfferShop.h"

#include "core/modes/GameMode.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

CShopMenuSpecialOfferItemBase* FindCard(Journey& game, std::string_view name) {
    for (GameObject* child : ShopOf(game).SpecialOffers().Object().Children()) {
        auto* card = child->Find<CShopMenuSpecialOfferItemBase>();
        if (card && child->Name() == name && card->IsOffered()) {
            return card;
        }
    }
    return nullptr;
}

} // namespace

CPlayerDataDynamicOffersSetDto& SellOffers(sandbox::SPlayer& player, const std::string& name, EDynamicOfferType kind,
                                           std::vector<CPlayerDataDynamicOfferDto> offers) {
    for (CPlayerDataDynamicOfferDto& offer : offers) {
        const auto index = &offer - offers.data();
        offer.OfferGuid = offer.AnalyticsId = name + (index > 0 ? std::to_string(index) : "");
        offer.OfferName = offer.CustomLocalizedTitle = name;
        offer.HexColorBackground = "#5B3FB5";
        offer.HexColorForeground = "#B99BFF";
        offer.ExpirationTime = 4'000'000'000;
        offer.RemainingBuysCount = offer.MaxBuysCount = std::max(offer.MaxBuysCount, 1);
        offer.OfferType = kind;
    }
    player.state.StoreSortiment.SpecialOffers.Ensure().ClearedOffers.push_back(name);
    return player.state.DynamicOffers.OffersSets.emplace_back(std::move(offers), EDynamicOfferPlacement::SpecialOffer,
                                                              EDynamicOfferTrayIcon::None, kind);
}

JourneyOptions ShopWith(const std::function<void(sandbox::SPlayer&)>& sell) {
    return Shopper(ELikeABossPreset::PlayerLevel19, [sell](sandbox::SPlayer& player) {
        player.state.DynamicOffers.OffersSets.clear();
        sell(player);
    });
}

std::vector<std::string> CardsInShop(Journey& game) {
    std::vector<std::string> names;
    for (const GameObject* child : ShopOf(game).SpecialOffers().Object().Children()) {
        if (FindCard(game, child->Name())) {
            names.push_back(child->Name());
        }
    }
    return names;
}

void ScrollToCard(Journey& game, std::string_view name) {
    constexpr Vec2 Middle{640, 262};
    constexpr float Reach = 560;
    float way = Reach;
    for (int i = 0; i < 20 && std::abs(way) > 60; ++i) {
        const CShopMenuSpecialOfferItemBase* card = FindCard(game, name);
        if (!card) {
            throw Exception(Format("The shop has no card {0}", name));
        }
        way = Middle.x - card->GetRectTransform().ScreenRect().Center().x;
        const float half = std::clamp(way, -Reach, Reach) / 2;
        game.Drag({Middle.x - half, Middle.y}, {Middle.x + half, Middle.y});
    }
}

void OpenBoughtCrate(Journey& game) {
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the wheel");
    game.WaitUntil(
        [&] {
            for (const char* next : {"OpenCrate", "ConfirmOpen", "SkipShowcase", "ClaimReward"}) {
                if (game.CanTap(next)) {
                    game.Tap(next);
                    break;
                }
            }
            return game.Mode() != EGameMode::CrateOpening;
        },
        "the way back", 120);
    game.WaitUntilInGame();
}

} // namespace tramvik
