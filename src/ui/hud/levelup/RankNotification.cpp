#include "ui/hud/levelup/RankNotification.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CRankNotification& CRankNotification::Build(GameObject& root) {
    auto& notification = root.Add<CRankNotification>();
    const auto chip = kit::Chip(root, "RankChange", theme::Card).Hidden();
    chip.GetRectTransform().SetLocalScale(0);
    notification.badge = chip;
    notification.arrow = chip.Icon("Arrow", 28);
    notification.number = chip.Label("Places", theme::Strong);
    return notification;
}

void CRankNotification::Set(int difference) {
    const Color color = difference < 0 ? theme::Confirm : theme::Danger;
    arrow->Object().SetActive(difference != 0);
    arrow->SetSprite(IconSprite(difference < 0 ? Symbol::Up : Symbol::Down));
    arrow->SetColor(color);
    number->SetText(std::to_string(std::abs(difference)));
    number->SetColor(color);

    badge->Object().SetActive(true);
    HideAfter(tweens::Sequence(*this)
                  .Append(tweens::ScaleX(*badge, 1, 0.4f).SetEase(Ease::OutBack))
                  .Join(tweens::ScaleY(*badge, 1, 0.2f).SetEase(Ease::OutBack))
                  .AppendInterval(showDuration));
}

void CRankNotification::Cancel() {
    if (animation.IsActive()) {
        HideAfter(tweens::Sequence(*this));
    }
}

void CRankNotification::HideAfter(Tween sequence) {
    animation.Kill();
    const float start = sequence.Duration();
    animation = sequence.Insert(start, tweens::ScaleX(*badge, 0, 0.4f).SetEase(Ease::InBack))
                    .Insert(start + 0.2f, tweens::ScaleY(*badge, 0, 0.2f).SetEase(Ease::InBack))
                    .OnComplete(Bind(this, [this] { badge->Object().SetActive(false); }));
}

} // namespace tramvik
