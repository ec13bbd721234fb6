#include "menus/popupoffers/DynamicPopUpOfferPromo.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "navigation/GoToController.h"
#include "platform/text/Label.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

Picture PictureOf(EDynamicOfferType promotion) {
    switch (promotion) {
    case EDynamicOfferType::SeasonPassPromotion:
        return IconRecipe{.emoji = "🎫", .badge = "🚍"};
    case EDynamicOfferType::LeaguePassPromotion:
        return IconRecipe{.emoji = "🎫", .badge = "🏆"};
    case EDynamicOfferType::OfferwallPromotion:
        return IconRecipe{.emoji = "💵", .copies = 3};
    case EDynamicOfferType::StandaloneMiniGamesPassPromotion:
        return IconRecipe{.emoji = "🎫", .badge = "🤝"};
    default:
        return IconRecipe{.emoji = "🎫", .badge = "🎪"};
    }
}

GoToDataPtr RequestOf(EDynamicOfferType promotion) {
    constexpr auto Popup = EShowBuyEventPassTypeSource::Popup;
    switch (promotion) {
    case EDynamicOfferType::LeaguePassPromotion:
        return std::make_shared<CGoToLeague>(std::vector<ERewardId>());
    case EDynamicOfferType::SeasonPassPromotion:
        return std::make_shared<CGoToTransportPass>(Popup)->SetBuyPremium();
    case EDynamicOfferType::OfferwallPromotion:
        return std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::DollarsAndCoins,
                                                             CGoToShop::ESpecialFlag::Offerwall);
    case EDynamicOfferType::StandaloneMiniGamesPassPromotion:
        return std::make_shared<CGoToStandaloneMiniGame>()->SetPass();
    case EDynamicOfferType::LiveEventsPassPromotion:
        return std::make_shared<CGoToLiveEvent>()->SetClaimReward({});
    default:
        return nullptr;
    }
}

} // namespace

bool CDynamicPopUpOfferPromo::IsPromotion(EDynamicOfferType type) {
    return RequestOf(type) != nullptr;
}

CDynamicPopUpOfferPromo& CDynamicPopUpOfferPromo::Build(GameObject& root) {
    auto& promo = root.Add<CDynamicPopUpOfferPromo>();
    const auto column = kit::Node(root).Column(theme::GapLarge).Fill().Align(anchor::Center);
    const auto picture = column.Box("Frame").Size(320, 320).Icon("Picture", 320).At(anchor::Center);
    picture.Add<CTweener>(tweenAssets::Bob());
    promo.picture = picture;
    promo.passText = column.Label("Text", theme::OnScene(theme::Heading), "ShopMenu.SpecialOffers.PassPromo.Text");
    const auto button = kit::Button(column, "GoTo", kit::Role::Navigate, "DynamicPopUpOffer.Promo.GoTo").Width(420);
    promo.goToButtonTweener = OnTap(button, Bind(&promo, &CDynamicPopUpOfferPromo::OnGoTo))
                                  .Add<CTweener>(tweenAssets::WidePulse(), /*playsByItself*/ false);
    promo.offerwallMultiplierSticker =
        kit::Node(root).Part<COfferwallMultiplierSticker>("Bonus").At(anchor::TopRight, {-24, -24});
    return promo;
}

void CDynamicPopUpOfferPromo::Construct(CGoToController& controller) {
    goToController = controller;
    offerwallMultiplierSticker->Init();
}

void CDynamicPopUpOfferPromo::Set(const Nullable<CDataDynamicOfferSet>& offerSet) {
    promotion = offerSet->Type;
    Object().SetActive(true);
    picture->SetSprite(PictureOf(promotion).sprite);
    passText->Object().SetActive(promotion != EDynamicOfferType::OfferwallPromotion);
    goToButtonTweener->Tween();
    offerwallMultiplierSticker->Set(offerSet);
}

void CDynamicPopUpOfferPromo::Disable() {
    goToButtonTweener->Stop();
    offerwallMultiplierSticker->Disable();
    Object().SetActive(false);
}

void CDynamicPopUpOfferPromo::OnGoTo() {
    const bool isOfMiniGameOrEvent = promotion == EDynamicOfferType::StandaloneMiniGamesPassPromotion ||
                                     promotion == EDynamicOfferType::LiveEventsPassPromotion;
    goToController->DoAction(RequestOf(promotion),
                             isOfMiniGameOrEvent ? EGoToSource::SpecialOfferPromo : EGoToSource::DynamicPopupPromo);
}

} // namespace tramvik
