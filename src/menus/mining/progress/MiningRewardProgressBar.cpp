/*
 * Fills the gold bar towards what the player holds, one tier at a time. CollectGold sends
 * particles, and each arrival starts the filling or puts off its end. When a tier is full, Fill
 * stops, sets isPaused and raises OnTierChanged; Resume must follow for the bar to go on. `shown`
 * is what the bar displays, and Target() is read afresh from the manager.
 */
#include "menus/mining/progress/MiningRewardProgressBar.h"

#include "art/kit/Kit.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

constexpr float IncreaseDuration = 3.5f;

} // namespace

CMiningRewardProgressBar& CMiningRewardProgressBar::Build(GameObject& root) {
    auto& bar = root.Add<CMiningRewardProgressBar>();
    const auto fill = kit::HudBar(kit::Node(root).Column(0), "Gold", theme::Spend);
    bar.progressBarSlider = fill;
    bar.progressBarText = fill["Text"];
    return bar;
}

void CMiningRewardProgressBar::Init(CMenuLiveEventMiniGameMining& owner) {
    tab = owner;
    ShowAtOnce();
}

CPlayerDataLiveEventsManagerMining& CMiningRewardProgressBar::Mining() const {
    return tab->Manager();
}

int CMiningRewardProgressBar::LastTier() const {
    return Mining().GetServerConfig().LastTier();
}

float CMiningRewardProgressBar::CapacityOf(int tier) const {
    return static_cast<float>(Mining().GetGoldCountPerTier(tier));
}

auto CMiningRewardProgressBar::Target() const -> SGold {
    if (Mining().IsTrackFull()) {
        // A full track counts as the tier after the last with no gold, which Paint takes as the
        // sign to hide the bar.
        return {LastTier() + 1, 0};
    }
    return {Mining().CurrentTier(), static_cast<float>(Mining().CountGold())};
}

float CMiningRewardProgressBar::Remaining() const {
    const SGold target = Target();
    // The difference may start out negative, and the capacities of the tiers between make up for
    // it. From 30 in a tier of 100 to 20 in the next: 20 - 30 + 100 = 90.
    float remaining = target.amount - shown.amount;
    for (int tier = shown.tier; tier < target.tier; ++tier) {
        remaining += CapacityOf(tier);
    }
    return remaining;
}

void CMiningRewardProgressBar::CollectGold(const RectTransform& source, int value, bool isRising) {
    constexpr float Rise = 120;
    constexpr EParticleModule Kind = EParticleModule::MiniGameMiningGold;
    if (value == 0) {
        return;
    }
    const Vec3 middle = CRectTransformExtensions::WorldSpaceCenterPosition(source);
    CParticlesManager& particles = *tab->MainMenu->ParticlesManager;
    const Vec2 numberPlace = source.LocalRect().Center() + Vec2(0, isRising ? Rise : 0);
    particles.ShowPopNumber("+" + CValueFormatter::ToStringIntFormat(value),
                            source.TransformPoint(Vec3(numberPlace, 0)));
    particles.Item(Kind)->Emit(CParticleAmounts::Convert(value, Kind), 0, middle, &GetTransform(),
                               Bind(this, &CMiningRewardProgressBar::OnParticleArrived));
}

void CMiningRewardProgressBar::OnParticleArrived() {
    constexpr float Swell = 1.2f;
    // Ends the last swell first, so that quick arrivals do not build on a half-grown scale.
    pulse.Complete();
    pulse = tweens::Scale(GetTransform(), Swell, 0.1f).SetEase(Ease::InOutSine).SetLoops(2, LoopType::Yoyo);
    // While paused, an arrival just pulses. Its gold is not lost, as Target() includes it after
    // Resume.
    if (!isPaused && tab->IsOpen()) {
        StartFilling(IncreaseDuration);
    }
}

void CMiningRewardProgressBar::StartFilling(float seconds) {
    // A routine already running reads this new end time, so more gold stretches the filling and
    // starts no second routine.
    fillEndTime = Time::Now() + seconds;
    if (!filling) {
        filling = StartRoutine(Fill());
    }
}

Routine CMiningRewardProgressBar::Fill() {
    while (shown != Target()) {
        // At least one frame, so a step adds no more than what remains. With 90 to go, 3 seconds
        // left and a frame of 0.1 seconds, it adds 3.
        const float secondsLeft = std::max(fillEndTime - Time::Now(), Time::Delta());
        shown.amount += Remaining() * Time::Delta() / secondsLeft;
        const float capacity = CapacityOf(shown.tier);
        // Spares the rounding of many small steps.
        constexpr float Crumb = 0.01f;
        if (Target().tier > shown.tier && shown.amount >= capacity - Crumb) {
            shown.amount = capacity;
            // Painted full before `shown` moves on. The next tier is not painted until Resume, so
            // the bar stays full while the reward flies.
            Paint();
            shown = {shown.tier + 1, 0};
            // Set before the event, so that a listener finds the bar already paused and on the new
            // tier.
            isPaused = true;
            OnTierChanged.Invoke(shown.tier);
            co_return;
        }
        if (std::abs(Remaining()) < Crumb) {
            // Snaps to the exact target, as the loop ends on equality, which small float steps
            // might miss.
            shown = Target();
        }
        Paint();
        co_await WaitFrame();
    }
}

void CMiningRewardProgressBar::Paint() {
    constexpr float AlmostFull = 0.98f;
    progressBarSlider->Object().SetActive(shown.tier <= LastTier());
    if (shown.tier > LastTier()) {
        return;
    }
    const float capacity = CapacityOf(shown.tier);
    progressBarText->SetText(Format("{0}/{1}", static_cast<int>(shown.amount), static_cast<int>(capacity)));
    // The last tier must not look done before it is.
    const bool isLastTier = shown.tier == LastTier() && Target().tier == LastTier();
    progressBarSlider->SetValue(std::min(shown.amount / capacity, isLastTier ? AlmostFull : 1));
}

void CMiningRewardProgressBar::Resume() {
    isPaused = false;
    Paint();
    // Gold left over from the last tier fills in half the usual time, 1.75 seconds.
    StartFilling(IncreaseDuration / 2);
}

void CMiningRewardProgressBar::ShowAtOnce() {
    // The routine is stopped first, or it would go on changing `shown` after the jump.
    StopRoutine(filling);
    isPaused = false;
    shown = Target();
    Paint();
}

} // namespace tramvik
