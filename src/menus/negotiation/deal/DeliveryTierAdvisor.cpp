#include "menus/negotiation/deal/DeliveryTierAdvisor.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "menus/negotiation/deal/DeliveryHintsPanel.h"
#include "platform/tween/Tweens.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"

namespace tramvik {

CDeliveryTierAdvisor& CDeliveryTierAdvisor::Build(GameObject& root) {
    constexpr float PortraitSize = 300;
    constexpr float HintHeight = 190;
    auto& advisor = root.Add<CDeliveryTierAdvisor>();
    const auto column = kit::Node(root).Column(0).Align(anchor::Bottom);
    advisor.hintsPanel = column.Box("Words").Height(HintHeight).Part<CDeliveryHintsPanel>("Hint").Fill();
    const auto office = column.Box("Client").Height(PortraitSize).Clip(theme::CardCorner);
    office.Box("Backdrop")
        .Dock(anchor::Bottom, 210)
        .Paint({.corners = theme::CardCorner, .top = theme::Lighter(palette::Teal, 0.55f), .bottom = palette::Teal});
    advisor.customerIcon = office.Icon("Portrait", PortraitSize).At(anchor::Bottom);
    return advisor;
}

void CDeliveryTierAdvisor::Init(CPlayerDataStandaloneDeliveryNegotiationMiniGame& game) {
    miniGame = game;
    hintsPanel->Init(game);
    Refresh();
}

void CDeliveryTierAdvisor::Refresh() {
    RefreshAdvisorIcon();
    hintsPanel->RefreshHintImmediate();
}

RectTransform& CDeliveryTierAdvisor::ContractorRectTransform() const {
    return customerIcon->GetRectTransform();
}

void CDeliveryTierAdvisor::SetActive(bool state) {
    if (state) {
        RefreshAdvisorIcon();
    } else {
        switchIconSequence.Complete();
        hintsPanel->StopProgress();
    }
}

void CDeliveryTierAdvisor::RefreshAdvisorIcon() {
    if (const ECustomer customer = miniGame->GetAdvisorForCurrentTier(); customer != ECustomer::None) {
        customerIcon->SetSprite(SpriteOf(customer, EImageSize::L_or_Xl));
    }
}

void CDeliveryTierAdvisor::RefreshWithAnimation(float delay) {
    constexpr float Step = 0.35f;
    constexpr float FadeTime = 0.15f;
    switchIconSequence.Complete();
    Transform& portrait = customerIcon->GetTransform();
    switchIconSequence = tweens::Sequence(*this)
                             .AppendInterval(delay)
                             .Append(tweens::Scale(portrait, 0.25f, Step).SetEase(Ease::InOutSine))
                             .Join(tweens::Fade(*customerIcon, 0, FadeTime).SetDelay(0.12f))
                             .AppendCallback(Bind(this, &CDeliveryTierAdvisor::RefreshAdvisorIcon))
                             .Append(tweens::Scale(portrait, 1, Step).SetEase(Ease::OutBack))
                             .Join(tweens::Fade(*customerIcon, 1, FadeTime).SetDelay(0.03f));
    hintsPanel->RefreshHint(delay);
}

} // namespace tramvik
