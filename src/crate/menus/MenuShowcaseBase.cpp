#include "crate/menus/MenuShowcaseBase.h"

#include "art/kit/Kit.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/store/InAppPurchases.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

GameObject& CMenuShowcaseBase::BuildParts(float cardWidth, const char* titleKey) {
    menuOpenSound.openSound = EMenuOpenSound::None;
    const kit::Node page(Object());
    headline = page.Label("Headline", theme::OnScene(theme::Display), titleKey ? kit::Words(titleKey) : kit::Words())
                   .At(anchor::Top, {0, -40});
    const auto side = page.Column("Reward", theme::Gap).At(anchor::Right, {-32, 40}).Align(anchor::Top);
    cards = side.Column("Cards", theme::GapSmall).Add<CCrateRewardCards>(cardWidth);
    backButton = kit::Button(page, "LeaveCrates", kit::Role::Navigate, "CrateOpening.Back")
                     .Width(220)
                     .At(anchor::BottomLeft, {32, 32});
    claimButton = kit::Button(page, "ClaimReward", kit::Role::Confirm, "CrateOpening.Claim")
                      .Width(400)
                      .At(anchor::Bottom, {0, 48});
    claimButton->Object().Add<CTweener>(tweenAssets::Pulse());
    claimButton->OnClick.AddListener(Bind(this, &CMenuShowcaseBase::OnClaimButtonClick));
    backButton->OnClick.AddListener(Bind(this, &CMenuShowcaseBase::OnBackButtonClick));
    return side.Object();
}

void CMenuShowcaseBase::Construct(CCrateOpeningManager& crates, CPlayerDataManagerFacade& playerData,
                                  CInAppPricer& pricer) {
    crateOpeningManager = crates;
    facade = playerData;
    inAppPricer = pricer;
}

bool CMenuShowcaseBase::CanBeClosedByEscape() const {
    if (!CMenuTramvikBase::CanBeClosedByEscape()) {
        return false;
    }
    // The button's own action closes the menu, and only if it succeeds.
    (backButton->Object().IsActiveSelf() ? backButton : claimButton)->OnClick.Invoke();
    return false;
}

void CMenuShowcaseBase::InitData(const Data& data) {
    isProcessing = false;
    requestData = data;
    claimButton->Object().SetActive(!data->ShowcaseOnly);
    claimButton->Object().Get<kit::ButtonFace>().SetCaption(ClaimCaption());
    backButton->Object().SetActive(data->ShowcaseOnly || data->BackButtonShowcaseEnabled);
}

RectTransform& CMenuShowcaseBase::BackButton() const {
    return RectOf(backButton->Object());
}

void CMenuShowcaseBase::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    for (Transform* part : {&headline->GetTransform(), &cards->GetTransform()}) {
        tweens::Kill(*part);
        part->SetLocalScale(0.3f);
        tweens::Scale(*part, 1.0f, 0.45f).SetEase(Ease::OutBack);
    }
}

std::string CMenuShowcaseBase::ClaimCaption() const {
    if (requestData->DynamicOfferGuid.empty()) {
        return Tr(crateOpeningManager->MultiSpinReward ? "CrateOpening.Continue" : "CrateOpening.Claim");
    }
    const auto offer = facade->Store->GetDynamicOffer(requestData->DynamicOfferGuid);
    return offer ? CShopMenuItemBase::GetStorePrice(offer->Price.PriceId, *inAppPricer) : Tr("CrateOpening.Buy");
}

bool CMenuShowcaseBase::BeginProcessing() {
    if (isProcessing) {
        CInAppPurchases::RemindOfPayment();
        return false;
    }
    isProcessing = true;
    return true;
}

void CMenuShowcaseBase::OnClaimButtonClick() {
    if (!BeginProcessing()) {
        return;
    }
    OnClaimButtonClicked.Invoke();
    const auto claimed = [this] {
        if (isProcessing) {
            QueuCloseThisMenu();
        }
    };
    crateOpeningManager->OnClaimButtonClick(Bind(this, claimed), Bind(this, [this] { isProcessing = false; }));
}

void CMenuShowcaseBase::OnBackButtonClick() {
    if (BeginProcessing()) {
        crateOpeningManager->OnCancelButtonClick();
        CAudioController::Instance().PlayClipOnButtonClick();
        QueuCloseThisMenu();
    }
}

} // namespace tramvik
