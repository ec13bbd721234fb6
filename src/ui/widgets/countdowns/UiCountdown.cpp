/*
 * Writes the time left until a server time into a label and reports each change. Init must come
 * first, because SetTargetTime writes to the label at once; the owner then enables the component
 * so that Update runs. Both paths go through UpdateValue, which remembers the last value shown.
 */
#include "ui/widgets/countdowns/UiCountdown.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/text/Label.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

void CUiCountdown::Init(Callback<std::string(std::int64_t)> toString, Action<std::int64_t> tick, Action<> zeroReached,
                        Label* customText) {
    text = customText ? *customText : Object().Get<Label>();
    toStringFunc = std::move(toString);
    onTick = std::move(tick);
    onZeroReached = std::move(zeroReached);
    SetEnabled(false);
}

void CUiCountdown::SetTargetTime(std::int64_t time) {
    targetTime = time;
    UpdateValue(time - CBaseGameShortcut::EpochTime());
}

void CUiCountdown::Update() {
    const std::int64_t remaining = targetTime - CBaseGameShortcut::EpochTime();
    // Frames within the same second stop here, without rewriting the label.
    if (!text || remaining == timeAtLastTick) {
        return;
    }
    // Must be worked out before UpdateValue overwrites the last value. Going from 1 to 0 counts,
    // and so does a jump from 5 to -3, but a target that was already past when set does not.
    const bool reachesZero = timeAtLastTick > 0 && remaining <= 0;
    UpdateValue(remaining);
    if (reachesZero) {
        onZeroReached();
    }
}

void CUiCountdown::UpdateValue(std::int64_t remaining) {
    // Setting a target with the same time left rewrites the label without a tick.
    const bool hasChanged = std::exchange(timeAtLastTick, remaining) != remaining;
    text->SetText(toStringFunc ? toStringFunc(remaining)
                               : CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(remaining));
    if (hasChanged) {
        onTick(remaining);
    }
}

CUiLastChanceSticker& CUiLastChanceSticker::Build(GameObject& root) {
    kit::Badge(kit::Node(root).Hidden(), "LastChance", theme::Danger, "Generic.LastChance")
        .Add<CTweener>(tweenAssets::Wiggle());
    return root.Add<CUiLastChanceSticker>();
}

void CUiLastChanceSticker::Set(std::int64_t targetTime) {
    // Exactly one day left shows the badge, and so does a target already past.
    Object().SetActive(targetTime - CBaseGameShortcut::EpochTime() <= CServerData::SecondsPerDay);
}

void CUiLastChanceSticker::Enable() {
    Object().SetActive(true);
}

void CUiLastChanceSticker::Disable() {
    Object().SetActive(false);
}

} // namespace tramvik
