#include "menus/shop/offers/OfferOverlayBase.h"

#include "art/sounds/AudioSound.h"
#include "art/theme/Theme.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

void COfferOverlayBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

void COfferOverlayBase::Init(std::string guid) {
    inited = true;
    offerGuid = std::move(guid);
    if (face) {
        face->SetColor(CoverColor());
    }
    if (const SpritePtr content = gift ? Content() : nullptr) {
        gift->SetSprite(content);
        gift->SetColor(theme::Ink);
    }
    Refresh();
}

void COfferOverlayBase::SetActive(bool state) {
    isActive = state;
    Refresh();
}

void COfferOverlayBase::Refresh() {
    if (!inited || IsFadingOut()) {
        return;
    }
    const bool isAvailable = IsAvailable();
    canvasGroup->SetShown(isAvailable);
    if (obscuredCG) {
        obscuredCG->SetShown(!isAvailable);
    }
    const bool beckons = isActive && isAvailable;
    SetTextPulse(beckons);
    marker.Set(*mainMenu->MarkerManager, beckons, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void COfferOverlayBase::SetTextPulse(bool state) {
    if (!state) {
        textPulse.Kill();
        textTransform->SetLocalScale(1);
    } else if (!textPulse.IsActive()) {
        const auto punch = [this] { return tweens::PunchScale(*textTransform, {0.1f, 0.1f, 0}, 0.5f, 0, 0); };
        textPulse = tweens::Sequence(*this).Append(punch()).Append(punch()).AppendInterval(1).SetLoops(Tween::Forever);
    }
}

void COfferOverlayBase::OnPointerUp(PointerEvent& event) {
    if (const std::optional<Vec2> point = GetRectTransform().ScreenToLocal(event.position)) {
        particleStart->SetLocalPosition(Vec3(*point, 0));
    }
}

void COfferOverlayBase::OnButtonClick() {
    if (!IsAvailable()) {
        return;
    }
    PlaySound(EAudioSound::ClaimChallenges);
    Reveal(particleStart.Get());
    FadeOut();
}

Color COfferOverlayBase::CoverColor() const {
    return theme::Special;
}

void COfferOverlayBase::FadeOut() {
    // The reveal's own notifications may have hidden it already.
    canvasGroup->SetShown(false);
    canvasGroup->SetAlpha(1);
    if (obscuredCG) {
        obscuredCG->SetShown(true);
    }
    fadeOutTween = tweens::Fade(*canvasGroup, 0, 0.2f).OnComplete(Bind(this, [this] {
        fadeOutTween = {};
        Refresh();
    }));
    OnFadeOut.Invoke();
}

} // namespace tramvik
