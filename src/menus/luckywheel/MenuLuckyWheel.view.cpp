/*
 * Builds the lucky wheel's window and registers it under its menu id. Build splits the window into
 * a stage, which BuildWheel fills, and a side card, which BuildSide fills; the spin button and the
 * prizes have their own builders further down. The parts are stored in fields for the menu's other
 * methods to work with, so nothing here spins the wheel or pays out. What has to turn hangs under
 * wheelRoot, while the rim, lights, hub and pointer stand beside it and keep still. Sectors,
 * prizes and lights take their measures from the same two radii, so they fit each other.
 */
#include "menus/luckywheel/MenuLuckyWheel.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/kit/Motion.h"
#include "art/kit/Rays.h"
#include "config/daily/LuckyWheelPreset.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/luckywheel/MenuLuckyWheelCheckBoxManager.h"
#include "menus/luckywheel/MenuLuckyWheelRewardBase.h"
#include "menus/luckywheel/MenuLuckyWheelSpinButton.h"
#include "menus/luckywheel/MenuLuckyWheelText.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "ui/ads/SkipItGraphics.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/UiSpeedUpAnimationController.h"

namespace tramvik {

namespace {

// Nothing reads this constant. It is there for its constructor, which runs with the program's
// other statics and ties the id to Build.
const CMenuRegistration luckyWheelMenu(EGlobalMenuId::LuckyWheel,
                                       Template<CMenuLuckyWheel>("LuckyWheel", &CMenuLuckyWheel::Build));

constexpr float WheelRadius = 348;
constexpr float RimRadius = 392;
constexpr Color Gold = theme::RarityColor(ERarity::Legendary);

/// Upwards from the wheel's middle.
std::vector<Vec2> SectorOutline(float radius) {
    // Ten steps give eleven points on the arc, from -22.5 to 22.5 degrees, and the middle makes
    // twelve corners. Sine goes to x and cosine to y, so 0 degrees points up.
    constexpr int Steps = 10;
    std::vector<Vec2> corners{{0, 0}};
    for (int i = 0; i <= Steps; ++i) {
        const float angle = CMenuLuckyWheel::SegmentAngle * (static_cast<float>(i) / Steps - 0.5f);
        corners.push_back(radius * Vec2(std::sin(glm::radians(angle)), std::cos(glm::radians(angle))));
    }
    return corners;
}

// With playOnEnable off, showing the menu does not set the flashes going; somebody has to play
// them.
ParticleSettings Flashes(float radius) {
    return {.playOnEnable = false,
            .rateOverTime = 14,
            .shape = {.kind = EmitterShape::Kind::Circle, .radius = radius},
            .life = {0.25f, 0.5f},
            .speed = {20.f, 120.f},
            .size = {50.f, 120.f},
            .rotation = {-40.f, 40.f},
            .colorOverLife = Gradient::Fade(0.1f, 0.5f),
            .sprite = IconSprite("⚡")};
}

// Takes its sprite, life and size from Flashes. The rate has to go to 0, or a few flashes would
// join the burst; as it is, each play emits exactly the given count.
ParticleSettings Strike(float radius, int count) {
    ParticleSettings strike = Flashes(radius);
    strike.duration = 0.1f;
    strike.loop = false;
    strike.rateOverTime = 0;
    strike.bursts = {{0, count}};
    strike.speed = {120.f, 420.f};
    return strike;
}

/// Every third light is on at a time, so that they seem to run around the rim.
void AddLights(const kit::Prop& rim) {
    constexpr int Count = 24;
    constexpr int Groups = 3;
    constexpr float LightSize = 24;
    // The lights are 15 degrees apart and start half a step in, at 7.5, so none of them sits at 0,
    // where the pointer covers the rim.
    const auto place = [](int light) {
        const float angle = glm::radians(360.f * (static_cast<float>(light) + 0.5f) / Count);
        return (RimRadius + WheelRadius) / 2 * Vec2(std::sin(angle), std::cos(angle));
    };
    auto& animator = rim.Object().Add<Animator>();
    for (int i = 0; i < Count; ++i) {
        rim.Disc(place(i), LightSize, Gold.Shaded(0.7f));
    }
    // Group 0 holds lights 0, 3, 6 and so on, eight to a group. They are bright copies over the
    // dim discs above, so a light that is off looks dimmed and leaves no gap in the rim.
    std::vector<kit::Prop> groups;
    for (int group = 0; group < Groups; ++group) {
        const kit::Prop lit = rim.Joint().Unseen();
        for (int i = group; i < Count; i += Groups) {
            lit.Glow(place(i), Vec2(2 * LightSize), theme::White);
            lit.Disc(place(i), LightSize, theme::White);
        }
        groups.push_back(lit);
    }
    animator.AddState(AnimationClip(kit::Motion("Lights", 1.2f).Chase(groups).Clip()).Loop());
    rim.Object().Add<CMenuPartDisabler>().behavioursToDisable = {Ref<Component>(animator)};
}

// T must derive from CMenuLuckyWheelRewardBase, since the pointer to it is converted on return.
template <class T> Ref<CMenuLuckyWheelRewardBase> AddSegment(const kit::Node& wheel, const char* name) {
    return &wheel.Part<T>(name).template Get<T>();
}

} // namespace

// The side card has a fixed width, and the stage grows into what is left of the row.
CMenuLuckyWheel& CMenuLuckyWheel::Build(GameObject& root) {
    constexpr float SideWidth = 470;
    auto& menu = root.Add<CMenuLuckyWheel>();
    // Higher than other windows, since it hides the status bar.
    const auto window = kit::Window(root, "LuckyWheel.Title", {theme::WindowLarge.x, 1000});
    window.root.Pad(theme::GapLarge);
    menu.UseWindow(window);
    const auto row = window.body.Row("Fair", theme::GapLarge).Grow();
    const auto stage = row.Box("Stage").Grow();
    // The clip is needed because the rays are larger than the stage and would run out over the
    // window.
    stage.Paint({.corners = theme::CardCorner, .top = theme::HeaderBottom, .bottom = theme::Special.Shaded(0.6f)})
        .Clip(theme::CardCorner);
    menu.BuildWheel(stage);
    menu.BuildSide(kit::Card(row, "Side").Width(SideWidth));
    return menu;
}

// Works from back to front: rays, glow, rim, the turning wheel, and last what has to lie over it.
// The nodes have no size and sit at their parent's centre, so positions count from the middle and
// a turn goes around it.
void CMenuLuckyWheel::BuildWheel(const kit::Node& stage) {
    constexpr Color SectorColors[] = {theme::Navigate, theme::Special, theme::Danger, theme::Spend};
    const auto rays = stage.Box("RaysRoot").Size(0, 0).At(anchor::Center);
    kit::Rays(rays, 1500, theme::White.WithAlpha(0.16f));
    raysRoot = rays;

    const auto middle = stage.Box("Middle").Size(0, 0).At(anchor::Center, {0, -8});
    const kit::Prop fair(middle);
    const kit::Prop glow = fair.Glow({0, 0}, Vec2(2 * RimRadius + 130), Gold);
    // The group sits on the glow alone, so fading it leaves the rim as it is.
    processingCanvasGroups = {Ref(glow.Object().Add<CanvasGroup>())};
    const kit::Prop rim = fair.Disc({0, 0}, 2 * RimRadius, Gold);
    rim.Disc({0, 0}, 2 * RimRadius - 12, Gold.Shaded(0.85f));

    const auto wheel = middle.Box("Wheel").Size(0, 0).At(anchor::Center);
    wheelRoot = wheel;
    // Sector 0 points up and the others follow in steps of 45 degrees. Four colours go round
    // twice, so neighbours differ even at the seam, where sector 7 has the last colour and sector
    // 0 the first.
    for (int i = 0; i < WheelSize; ++i) {
        kit::Prop(wheel)
            .Polygon(SectorOutline(WheelRadius), SectorColors[i % 4])
            .Turned(static_cast<float>(i) * SegmentAngle);
    }
    // There are as many of each type as the wheel has segments, so even a wheel with prizes of a
    // single type can be filled from the pool.
    for (int i = 0; i < WheelSize; ++i) {
        pool[ELuckyWheelRewardType::Boost].push_back(AddSegment<CMenuLuckyWheelRewardBooster>(wheel, "Booster"));
        pool[ELuckyWheelRewardType::Currency].push_back(AddSegment<CMenuLuckyWheelRewardCurrency>(wheel, "Currency"));
    }

    // A sibling of the wheel and not its child, or the pointer and the lights would turn with it.
    const kit::Prop front(middle.Box("Front").Size(0, 0).At(anchor::Center));
    AddLights(front);
    front.Disc({0, 0}, 118, Gold);
    front.Disc({0, 0}, 96, theme::White);
    front.Icon({0, 0}, 68, "⭐");
    // The white triangle is the outline of the red one, which is smaller on each side. The red tip
    // is at 330, 18 inside the wheel's edge, so it reaches into the segment that is at the top.
    front.Polygon({{-34, RimRadius + 14}, {34, RimRadius + 14}, {0, WheelRadius - 34}}, theme::White);
    front.Polygon({{-24, RimRadius + 7}, {24, RimRadius + 7}, {0, WheelRadius - 18}}, theme::Danger);
    lightningParticle = front.Emitter({0, 0}, Strike(60, 14));
    lightningParticleLoop = front.Emitter({0, 0}, Flashes(WheelRadius));
}

void CMenuLuckyWheel::BuildSide(const kit::Node& side) {
    side.Align(anchor::Top);
    side.Icon("Picture", theme::IconHuge, "🎡");
    side.Label("Hint", theme::Paragraph, "LuckyWheel.Hint");
    side.Spacer();
    side.Label("SpinsToday", theme::SmallStrong, "LuckyWheel.SpinsToday");
    const auto checkBoxes = side.Part<CMenuLuckyWheelCheckBoxManager>("Spins");
    side.Spacer();
    const auto spin =
        OnTap(side.Part<CMenuLuckyWheelSpinButton>("Spin").Width(400), Bind(this, &CMenuLuckyWheel::OnSpinButtonClick));
    spinButton = spin;
    // The menu reaches both through ILuckyWheelComponent, so another part that follows the wheel's
    // state needs only to implement it and be added here.
    components = {Ref<ILuckyWheelComponent>(&spin.Get<CMenuLuckyWheelSpinButton>()),
                  Ref<ILuckyWheelComponent>(&checkBoxes.Get<CMenuLuckyWheelCheckBoxManager>())};
}

// Makes one look for each state the button can show and stacks them on the same face;
// SetButtonState later leaves one of them active. None has no look, so that state would show an
// empty button.
CMenuLuckyWheelSpinButton& CMenuLuckyWheelSpinButton::Build(GameObject& root) {
    using enum EMenuLuckyWheelButtonState;
    auto& spin = root.Add<CMenuLuckyWheelSpinButton>();
    const auto button = kit::MakeButton(root, kit::Role::Confirm, {}, 112);
    spin.face = button;
    // Players tap the wheel to speed it up, and the next spin may take a ticket.
    button.Add<DeliberateTaps>();
    spin.tweener = button.Add<CTweener>(tweenAssets::WidePulse(), false);
    spin.looks[Free] = button.Label("Free", theme::ButtonText, "LuckyWheel.FreeSpin");
    const auto paid = button.Row("Paid", theme::Gap).Align(anchor::Center);
    paid.Label("Caption", theme::ButtonText, "LuckyWheel.Spin");
    paid.Part<CSkipItGraphics>("Video", theme::ButtonText);
    spin.looks[Ad] = paid;
    // Has no text yet, because WaitCounter writes the time left into it. The same label is both
    // the look and the countdown's text.
    const auto depleted = button.Label("Depleted", theme::ButtonText);
    spin.luckyWheelRefreshText = depleted;
    spin.looks[Depleted] = depleted;
    return spin;
}

// The root sits at the hub without a size, so InitRotation swings the light and the prize around
// together. There are two canvas groups: the one on the root shows or hides the whole segment, and
// the one on the light fades only the highlight.
void CMenuLuckyWheelRewardBase::BuildSegment() {
    constexpr float PrizeHeight = 210;
    constexpr float IconSize = 112;
    const auto segment = kit::Node(Object()).Size(0, 0).At(anchor::Center);
    canvasGroup = segment.Add<CanvasGroup>();

    const auto light = segment.Box("Light").Size(0, 0).At(anchor::Center);
    activeCanvasGroup = light.Add<CanvasGroup>();
    kit::Prop(light).Polygon(SectorOutline(WheelRadius), theme::White.WithAlpha(0.45f));

    // The box spans 117 to 327 from the middle, which keeps it clear of the hub and inside the
    // wheel's radius of 348. Only this box is scaled, so a pulsing prize leaves its lit sector at
    // full size.
    const auto prize = segment.Box("Prize").Size(180, PrizeHeight).At(anchor::Center, {0, 222});
    scaleTransform = prize;
    const auto amount = prize.Label("Amount", theme::OnScene(theme::Heading)).Dock(anchor::Top, 56);
    label = amount.Add<CMenuLuckyWheelText>();
    icon = prize.Icon("Icon", IconSize).At(anchor::Center, {0, -14});
    lightningParticle = kit::Prop(prize).Emitter({0, 0}, Strike(30, 6));
}

CMenuLuckyWheelRewardBooster& CMenuLuckyWheelRewardBooster::Build(GameObject& root) {
    auto& reward = root.Add<CMenuLuckyWheelRewardBooster>();
    reward.BuildSegment();
    return reward;
}

CMenuLuckyWheelRewardCurrency& CMenuLuckyWheelRewardCurrency::Build(GameObject& root) {
    auto& reward = root.Add<CMenuLuckyWheelRewardCurrency>();
    reward.BuildSegment();
    return reward;
}

} // namespace tramvik
