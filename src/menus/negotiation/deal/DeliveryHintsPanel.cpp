#include "menus/negotiation/deal/DeliveryHintsPanel.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/tween/Tweens.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/texts/GradualTextEffectTramvik.h"

namespace tramvik {

CDeliveryHintsPanel& CDeliveryHintsPanel::Build(GameObject& root) {
    auto& panel = root.Add<CDeliveryHintsPanel>();
    const auto bubble = kit::Bubble(root, "Bubble", anchor::Bottom).Fill();
    const auto text = bubble.Label("Text", theme::Paragraph.Sized(24)).Grow();
    panel.hintText = text;
    panel.gradualHintText = text.Add<CGradualTextEffectTramvik>(panel.hintText);
    return panel;
}

std::string CDeliveryHintsPanel::ChooseHint() const {
    const bool isAboutGoods =
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::DeliverNegotiationAdvisorHint)->BoolValue;
    if (!isAboutGoods || miniGame->IsWaitingForTier()) {
        return Format("\"{0}\".", Tr("DeliveryNegotiation.Static.Hint"));
    }
    const auto materials = miniGame->GetAllMaterials();
    const int place = SharedRandom::Range(0, CountOf(materials) / 2);
    const bool isPriority = SharedRandom::Range(0, 2) == 0;
    const EMaterialId material = materials[isPriority ? place : CountOf(materials) - 1 - place]->MaterialId;
    return Tr(isPriority ? "DeliveryNegotiation.PriorityMaterial.Hint" : "DeliveryNegotiation.NotHurryUpMaterial.Hint",
              NameOf(material));
}

void CDeliveryHintsPanel::RefreshHintImmediate() {
    targetHint = ChooseHint();
    StopProgress();
}

void CDeliveryHintsPanel::RefreshHint(float delay) {
    StopProgress();
    targetHint = ChooseHint();
    fadeTween = tweens::Fade(*hintText, 0, 0.2f).SetEase(Ease::InOutSine).SetDelay(delay);
    delayRoutine = StartRoutine(TypeLater(delay + 1));
}

Routine CDeliveryHintsPanel::TypeLater(float delay) {
    co_await WaitSeconds(delay);
    fadeTween = tweens::Fade(*hintText, 1, 0.1f);
    gradualHintText->SetText(targetHint, false);
    gradualHintText->DoPlayAnim();
}

void CDeliveryHintsPanel::StopProgress() {
    StopRoutine(delayRoutine);
    fadeTween.Kill();
    hintText->SetAlpha(1);
    gradualHintText->SetText(targetHint, true);
}

} // namespace tramvik
