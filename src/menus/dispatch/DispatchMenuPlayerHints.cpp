#include "menus/dispatch/DispatchMenuPlayerHints.h"

#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

CDispatchMenuPlayerHints& CDispatchMenuPlayerHints::Build(GameObject& root) {
    auto& hints = root.Add<CDispatchMenuPlayerHints>();
    hints.infoText = kit::Node(root).Label("Text", theme::OnColor(theme::Strong)).Fill();
    hints.canvasGroup = root.Add<CanvasGroup>();
    hints.canvasGroup->SetShown(false);
    return hints;
}

void CDispatchMenuPlayerHints::SetPlayerHasToWaitForVehiclesInContract() {
    FadeInNewTextValue(Tr("DispatchMenu.PlayerHints.WaitForVehiclesInContract"));
}

void CDispatchMenuPlayerHints::SetPlayerHasNoFreeDispatcher() {
    FadeInNewTextValue(Tr("DispatchMenu.PlayerHints.NotEnoughDispatchers"));
}

void CDispatchMenuPlayerHints::SetPlayerHasNotEnoughMaterial(EMaterialId materialId) {
    FadeInNewTextValue(Tr("DispatchMenu.PlayerHints.NotEnoughMaterial", NameOf(materialId)));
}

void CDispatchMenuPlayerHints::SetPlayerHasToSentMaterialForContract(EMaterialId materialId) {
    FadeInNewTextValue(Tr("DispatchMenu.PlayerHints.GoForContract", NameOf(materialId)));
}

void CDispatchMenuPlayerHints::SetPlayerIsGoingForMaterial(EMaterialId materialId) {
    FadeInNewTextValue(Tr("DispatchMenu.PlayerHints.GoForMaterial", NameOf(materialId)));
}

void CDispatchMenuPlayerHints::Animate(bool show) {
    if (std::exchange(isShown, show) != show) {
        tweens::Kill(*canvasGroup);
        tweens::Fade(*canvasGroup, show ? 1 : 0, 0.3f);
    }
}

void CDispatchMenuPlayerHints::FadeInNewTextValue(std::string text) {
    constexpr float Seconds = 0.15f;
    Animate(true);
    if (text == localizedContent) {
        return;
    }
    localizedContent = std::move(text);
    textChange.Kill();
    textChange = tweens::Sequence(*this)
                     .Append(tweens::Fade(*infoText, 0, Seconds))
                     .AppendCallback(Bind(this, [this] { infoText->SetText(localizedContent); }))
                     .Append(tweens::Fade(*infoText, 1, Seconds));
}

} // namespace tramvik
