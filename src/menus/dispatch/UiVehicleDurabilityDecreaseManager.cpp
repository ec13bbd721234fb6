/*
 * Pops up a label such as "-2,5%" at a target, lets it rise and then fades it out. The manager
 * takes the label from a pool, and the end of the animation gives it back. Initialize creates that
 * pool, so it has to run before the first DoShowDurabilityDecrease.
 */
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"

#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CUiVehicleDurabilityDecreaseTemplate& CUiVehicleDurabilityDecreaseTemplate::Build(GameObject& root) {
    auto& label = root.Add<CUiVehicleDurabilityDecreaseTemplate>();
    const auto chip = kit::Node(root).Row(theme::GapSmall).Pad(theme::Gap, 4).Hug().Paint(theme::Danger, theme::Round);
    chip.Icon("Icon", theme::IconSmall, "🔧");
    label.durabilityDecreaseText = chip.Label("Text", theme::OnColor(theme::Heading));
    label.canvasGroup = root.Add<CanvasGroup>();
    return label;
}

// Takes a share, not a percentage: 0.025 becomes "-2,5%". The cast to float drops the noise of the
// multiplication, as 0.07 * 100 is slightly more than 7 in double. The comma is used whatever the
// language.
std::string CUiVehicleDurabilityDecreaseTemplate::TextOf(double durabilityDecrease) {
    std::string text = Format("-{0}%", static_cast<float>(durabilityDecrease * 100));
    std::ranges::replace(text, '.', ',');
    return text;
}

void CUiVehicleDurabilityDecreaseTemplate::Enable() {
    Object().SetActive(true);
}

void CUiVehicleDurabilityDecreaseTemplate::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

// Grows for 0.25 s, moves by yOffset for 0.25 s, rests for 0.5 s, then fades and shrinks together
// for 0.25 s: 1.25 s in all.
void CUiVehicleDurabilityDecreaseTemplate::DoShowDurabilityDecrease(const Transform& target, float yOffset,
                                                                    double durabilityDecrease, Action<> onComplete) {
    constexpr float Step = 0.25f;
    RectTransform& rect = GetRectTransform();
    durabilityDecreaseText->SetText(TextOf(durabilityDecrease));
    rect.SetPosition(target.Position());
    // The last run left the label at scale 0 and alpha 0. Scale has to start there again, but
    // alpha must be restored or the label would stay invisible.
    rect.SetLocalScale(0);
    canvasGroup->SetAlpha(1);
    tweens::Sequence(*this)
        .Append(tweens::Scale(rect, 1, Step))
        .Append(tweens::AnchoredMoveY(rect, yOffset, Step).SetRelative())
        .AppendInterval(2 * Step)
        .Append(tweens::Fade(*canvasGroup, 0, Step))
        .Join(tweens::Scale(rect, 0, Step))
        .OnComplete(std::move(onComplete));
}

void CUiVehicleDurabilityDecreaseManager::Initialize() {
    pool.emplace(Template<CUiVehicleDurabilityDecreaseTemplate>("DurabilityDecrease",
                                                                &CUiVehicleDurabilityDecreaseTemplate::Build),
                 2, Object());
}

void CUiVehicleDurabilityDecreaseManager::DoShowDurabilityDecrease(double value, const Transform& target) {
    constexpr float AnimationYOffset = 50;
    CUiVehicleDurabilityDecreaseTemplate& label = pool->Get().item;
    // The label goes back only once its sequence has completed, so it is not lent out again in the
    // middle of its animation.
    label.DoShowDurabilityDecrease(target, AnimationYOffset, value,
                                   Bind(this, [this, &label] { pool->Return(label); }));
}

} // namespace tramvik
