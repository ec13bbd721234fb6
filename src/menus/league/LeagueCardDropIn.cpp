#include "menus/league/LeagueCardDropIn.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CanvasGroup& CLeagueCardDropIn::Group() const {
    return Object().GetOrAdd<CanvasGroup>();
}

void CLeagueCardDropIn::Prime() {
    drop.Kill();
    Group().SetAlpha(0);
}

void CLeagueCardDropIn::Run(float delay) {
    constexpr float DropSeconds = 0.2f;
    Prime();
    GetRectTransform().SetAnchoredPosition({0, height});
    drop = tweens::Sequence(*this)
               .AppendInterval(delay)
               .Append(tweens::AnchoredMoveY(GetRectTransform(), 0, DropSeconds).SetEase(Ease::OutSine))
               .Join(tweens::Fade(Group(), 1, fadeSeconds));
}

void CLeagueCardDropIn::Complete() {
    drop.Kill();
    GetRectTransform().SetAnchoredPosition({0, 0});
    Group().SetAlpha(1);
}

} // namespace tramvik
