/*
 * Runs the rating dialog while it is open. MenuOpenStart prepares the advisor's picture and the
 * title, MenuOpenEnd sets everything moving, and MenuCloseStart stops the loop and switches the
 * renderer off. A tap on the Rate button reports to the trigger and opens the store page.
 */
#include "menus/settings/rating/RateUsMenu.h"

#include "engine/localisation/Tr.h"
#include "engine/widgets/GradualTextEffect.h"
#include "menus/settings/rating/RateUsTrigger.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"
#include "platform/os/UrlOpener.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/tween/Tweens.h"
#include "services/analytics/Analytics.h"
#include "services/outside/ServiceSettings.h"
#include "ui/widgets/effects/AnimaRenderer.h"

namespace tramvik {

void CRateUsMenu::Construct(CRateUsTrigger& trigger, CAnimaRenderer& renderer) {
    rateUsTrigger = trigger;
    animaRenderer = renderer;
}

void CRateUsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    titleText->SetText(Tr("RateUs.Title"), false);
    animaRenderer->SetActive(true);
    animaRenderer->SetAnimaModel(EAnimaModelId::Devaz1);
    animaRenderer->SetRateUsTalking(false);
    devazImage->SetTexture(animaRenderer->GetRenderTexture());
    // The default value means that no story contract led here, and then nothing is reported.
    if (storyContractTrigger != EStoryContract{}) {
        CAnalytics::ShowRateUs(Format("{0}_RateUs", storyContractTrigger));
    }
}

void CRateUsMenu::MenuOpenEnd() {
    constexpr float TalkOnSeconds = 1;
    CMenuTramvikBase::MenuOpenEnd();
    animaRenderer->SetRateUsTalking(true);
    confetti->Play();
    titleText->DoPlayAnim(Bind(this, [this] {
        // The advisor goes on talking for a second after the title has fully appeared.
        tweens::DelayedCall(*this, TalkOnSeconds, Bind(this, [this] { animaRenderer->SetRateUsTalking(false); }));
    }));
    AnimateStars();
}

void CRateUsMenu::AnimateStars() {
    constexpr float FirstStar = 2;
    constexpr float StarLag = 0.15f;
    constexpr float StarSeconds = 0.3f;
    constexpr float Pause = 2;
    starsSequence = tweens::Sequence(*this);
    const int middle = CountOf(stars) / 2;
    for (int index = 0; index < CountOf(stars); ++index) {
        Transform& star = stars.at(static_cast<size_t>(index))->GetTransform();
        // The pulse spreads outwards from the middle. With five stars the middle is index 2, so
        // indices 0 to 4 start at 2.3, 2.15, 2, 2.15 and 2.3 seconds.
        const float start = FirstStar + StarLag * static_cast<float>(std::abs(index - middle));
        starsSequence.Insert(start, tweens::Scale(star, 1.2f, StarSeconds));
        starsSequence.Insert(start + StarSeconds, tweens::Scale(star, 1, StarSeconds));
    }
    // The outer stars finish at 2.3 + 0.6 = 2.9 seconds, so a round lasts 4.9. As each round also
    // begins with two quiet seconds, the stars rest for four between pulses.
    starsSequence.AppendInterval(Pause);
    starsSequence.SetLoops(-1);
}

void CRateUsMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    // The sequence repeats without end, so it has to be killed here.
    starsSequence.Kill();
    animaRenderer->SetRateUsTalking(false);
    animaRenderer->SetActive(false);
}

void CRateUsMenu::RateUs() {
    // The trigger must note the time of the click before the store page takes the focus away.
    rateUsTrigger->OnRateUsButtonClicked();
    UrlOpener::Open(CServiceSettings::Instance().StorePageUrl);
    QueuCloseThisMenu();
}

} // namespace tramvik
