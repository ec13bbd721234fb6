/*
 * Shows a spent token as a number that grows, rises and fades, and reuses finished numbers. Show
 * picks an available particle or places a new one, Run marks it taken and starts the tweens, and
 * OnFaded makes it available again. The pool needs Init before the first Show.
 */
#include "ui/hud/particles/SkipItFadeoutParticle.h"

#include "engine/logging/Debug.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CSkipItFadeoutParticle::Run(int amount, const RectTransform& source) {
    Available = false;
    // Spending arrives as a negative amount, so the number brings its own minus sign: -3 is shown
    // as "-3".
    text->SetText(std::to_string(amount));
    Object().SetActive(true);
    GetTransform().SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(source));
    tweens::Sequence(*this)
        .Append(tweens::Scale(GetTransform(), 2, 1))
        .Join(tweens::LocalMoveY(GetTransform(), 100, 1).SetRelative())
        .Join(tweens::Fade(*canvasGroup, 0, 1.25f))
        .OnComplete(Bind(this, &CSkipItFadeoutParticle::OnFaded));
}

void CSkipItFadeoutParticle::OnFaded() {
    Object().SetActive(false);
    // Undoes what the tweens changed. The position needs no reset, because Run sets it anew.
    GetTransform().SetLocalScale(1);
    canvasGroup->SetAlpha(1);
    Available = true;
}

void CSkipItFadeoutParticlePool::Show(int amount, const RectTransform& source) {
    if (!parent) {
        CDebug::LogError("A spent token is not shown: the pool has no parent yet");
        return;
    }
    const auto available = std::ranges::find_if(pool, [](const auto& particle) { return particle->Available; });
    const Template<CSkipItFadeoutParticle> view("SkipItsSpent", &CSkipItFadeoutParticle::Build);
    (available != pool.end() ? *available : pool.emplace_back(view.Place(*parent)))->Run(amount, source);
}

} // namespace tramvik
