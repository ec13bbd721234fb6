/*
 * Writes an amount on the label, at once or by counting up to it. Both ways first kill a count
 * that is running, which would otherwise write over the new number.
 */
#include "menus/luckywheel/MenuLuckyWheelText.h"

#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CMenuLuckyWheelText::SetValue(int value) {
    counting.Kill();
    UpdateValue(value);
}

void CMenuLuckyWheelText::SetTargetValue(int value) {
    constexpr float AnimationDuration = 1;
    counting.Kill();
    const auto show = [this](std::int64_t counted) { UpdateValue(static_cast<int>(counted)); };
    counting = tweens::Counter(*this, currentValue, value, AnimationDuration, Bind(this, show)).SetEase(Ease::OutQuad);
}

void CMenuLuckyWheelText::UpdateValue(int value) {
    // Stored at every step, so a count cut short at 160 goes on from 160.
    currentValue = value;
    Object().Get<Label>().SetText(Format("x{0}", value));
}

} // namespace tramvik
