#include "tutorial/framework/TutorialCommentator.h"

#include "art/sounds/AudioSound.h"
#include "core/assets/ConfigDebug.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/guidance/BalancedLines.h"
#include "ui/widgets/effects/AnimaRenderer.h"

namespace tramvik {

void CUiIngameTutorialTooltip::SetText(std::string_view langKey, ETutorialBubblePosition bubbleType,
                                       ETutorialSpeech speech) {
    tapAnywhereText->Object().SetActive(speech == ETutorialSpeech::UntilTapped);
    PointAtAdvisor(bubbleType);
    HideTapAnywhere();
    text->SetText(Tr(langKey), false);
    BalanceLines(*bubble, text->Object().Get<Label>(), 752, 620);
    Place(bubbleType);
    anim->Play(OpenClip);
    anim->Rewind();
    anim->Sample();
    StopRoutine(typing);
    typing = StartRoutine(TypeOut());
}

Routine CUiIngameTutorialTooltip::TypeOut() {
    constexpr float ShowTextDelay = 0.4f;
    co_await WaitSeconds(ShowTextDelay);
    text->DoPlayAnim(Bind(this, &CUiIngameTutorialTooltip::OnTextCompleted));
}

bool CUiIngameTutorialTooltip::IsTextAnimationRunning() const {
    return text->IsRunning() || (typing.IsRunning() && !CConfigDebug::Instance().SkipDevazOnClick);
}

void CUiIngameTutorialTooltip::OnTextCompleted() {
    constexpr float HintDelay = 2;
    constexpr float PulseSeconds = 0.65f;
    tweens::Fade(*tapAnywhereText, 1, 0.15f).SetDelay(HintDelay);
    tapAnywhereTween =
        tweens::Scale(tapAnywhereText->GetTransform(), 1.2f, PulseSeconds).SetLoops(Tween::Forever, LoopType::Yoyo);
    OnTextAnimationCompleted.Invoke();
}

void CUiIngameTutorialTooltip::HideTapAnywhere() {
    tapAnywhereTween.Kill();
    tweens::Kill(*tapAnywhereText);
    tapAnywhereText->SetAlpha(0);
    tapAnywhereText->GetTransform().SetLocalScale(1);
}

void CUiIngameTutorialTooltip::OnMenuCloseStart() {
    anim->Play(CloseClip);
}

void CUiIngameTutorialTooltip::OnMenuCloseEnd() {
    StopRoutine(typing);
    HideTapAnywhere();
}

void CUiMenuTutorialCommentator::Construct(CAnimaRenderer& renderer) {
    commentatorRenderer = renderer;
}

CMenuBase& CUiMenuTutorialCommentator::Init(CMenuManagerBase& menuManager) {
    tooltipBubble->OnTextAnimationCompleted += Bind(this, [this] { commentatorRenderer->SetTalking(false); });
    return CMenuTramvikBase::Init(menuManager);
}

void CUiMenuTutorialCommentator::Update() {
    const auto& opened = manager->OpenedMenus();
    const bool isInFront = MenuState() != EMenuState::Opened || opened.empty() || opened.back() == this;
    Object().Get<Canvas>().SetEnabled(isInFront);
}

void CUiMenuTutorialCommentator::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    commentatorRenderer->SetAnimaModel(EAnimaModelId::Devaz1);
    commentatorRenderer->SetActive(true);
    CAudioController::Instance().PlayClip(EAudioSound::DevazPop);
    ShowPicture(commentatorRenderer->GetRenderTexture());
}

void CUiMenuTutorialCommentator::ShowPicture(const TexturePtr& picture) {
    commentatorRenderSource->Init(picture);
    portraitRenderSource->Init(picture);
}

void CUiMenuTutorialCommentator::TakePlace(ETutorialBubblePosition bubbleType) {
    const bool isSmall = bubbleType == ETutorialBubblePosition::Header;
    commentatorRenderSource->Object().SetActive(!isSmall);
    portrait->SetActive(isSmall);
}

void CUiMenuTutorialCommentator::SetText(std::string_view langKey, ETutorialBubblePosition bubbleType,
                                         ETutorialSpeech speech) {
    TakePlace(bubbleType);
    isSpeaking = speech == ETutorialSpeech::UntilTapped;
    continueButton->SetActive(isSpeaking);
    commentatorRenderer->SetTalking(true);
    tooltipBubble->Object().SetActive(true);
    tooltipBubble->SetText(langKey, bubbleType, speech);
}

void CUiMenuTutorialCommentator::button_Continue() {
    if (!tooltipBubble->IsTextAnimationRunning()) {
        isSpeaking = false;
    }
}

void CUiMenuTutorialCommentator::MenuCloseStart() {
    isSpeaking = false;
    CMenuTramvikBase::MenuCloseStart();
}

void CUiMenuTutorialCommentator::MenuCloseEnd() {
    CMenuTramvikBase::MenuCloseEnd();
    tooltipBubble->Object().SetActive(false);
    commentatorRenderer->SetActive(false);
    ShowPicture(nullptr);
}

} // namespace tramvik
