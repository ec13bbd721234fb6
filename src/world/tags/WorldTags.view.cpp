#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/localisation/TextTranslation.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "ui/tags/UiNameTagItemBase.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "world/tags/UiNameTagPlaces.h"
#include "world/tags/UiNameTagStoryContract.h"

namespace tramvik {

void CUiNameTagContract::BuildView() {
    constexpr float PortraitSize = 96;
    const auto content = BuildContent();
    pulsed = content;

    // The portrait's foot is tucked behind the bubble.
    const auto head = content.Box("Head")
                          .Size(PortraitSize, PortraitSize - 14)
                          .Box("Sinking")
                          .Size(PortraitSize, PortraitSize)
                          .At(anchor::Top);
    const auto portrait = head.Box("Portrait").Size(PortraitSize, PortraitSize).At(anchor::Center);
    portrait.Paint({.corners = theme::Round, .shadowColor = theme::Shadow, .shadowOffset = {0, -3}, .shadowBlur = 14})
        .Solid();
    backgrounds = {portrait.Box("Background").Fill(Padding::All(5)).Paint(theme::Sky, theme::Round)};
    const auto face = portrait.Icon("Customer", 68).At(anchor::Center, {0, 2});
    const auto decorate = [&](const char* name, const char* emoji) {
        return portrait.Icon(name, 40, emoji).At(anchor::TopLeft, {-12, 8});
    };
    decorations = {{EContractType::Vip, decorate("Vip", "👑")},
                   {EContractType::League, decorate("League", "🏆")},
                   {EContractType::Casual, decorate("Season", "📋")}};

    const auto badge = kit::Badge(head, "New", theme::Danger, "Generic.New").At(anchor::TopRight, {58, 8});
    badge["Text"].Get<CTextTranslation>().capitalize = true;
    newCanvasGroup = badge.Add<CanvasGroup>();
    jumpingParts = {CUiNameTagAnimationTween(portrait), CUiNameTagAnimationTween(badge)};

    const auto bubble = BuildBubble(content).Pad({14, 14, 4, 26});
    bubble["Icon"].Hidden();
    icon = face;
    const auto lines = bubble.Column("Lines", 2);
    nameTagText = lines.Part<CUiNameTagText>("Name", ENameTagTextType::Standard, 24.f);
    const auto row = lines.Row("Progress", 6).Align(anchor::Center);
    progress = row;
    contractItemBase = row.Part<CUiNameTagItemBase>("Item", 40.f);
    const auto bar = kit::ProgressBar(row, "Carried", theme::Confirm, 34).Width(150);
    bar["Text"].Hidden();
    slider = bar;
    contractText =
        bar.Part<CUiNameTagText>("Amount", ENameTagTextType::Standard, theme::SmallestType).At(anchor::Center);

    const auto claim = row.Box("Claim").Fill(Padding::All(-3));
    claim.Paint({.corners = theme::InsetCorner,
                 .top = theme::Lighter(theme::Confirm, 0.15f),
                 .bottom = theme::Confirm,
                 .lipHeight = 4,
                 .lipColor = theme::Confirm.Shaded(0.72f)});
    claim.Label("Caption", theme::OnColor(theme::Strong), "Generic.Collect").Fill({.bottom = 4});
    claimCanvasGroup = claim.Add<CanvasGroup>();
    claimTween = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    tutorialRectTransform = content;
}

CUiNameTagContract& CUiNameTagContract::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagContract>();
    tag.BuildView();
    return tag;
}

CUiNameTagStoryContractLock& CUiNameTagStoryContractLock::Build(GameObject& root) {
    auto& lock = root.Add<CUiNameTagStoryContractLock>();
    const auto place = kit::Node(root).Size(52, 52);
    lock.backgroundCanvasGroup = place.Box("Background").Fill().Paint(theme::HudPill, theme::Round).Add<CanvasGroup>();
    lock.lockAnimation = place.Part<CUiLockAnim>("Padlock", 36.f).At(anchor::Center);
    return lock;
}

CUiNameTagStoryContract& CUiNameTagStoryContract::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagStoryContract>();
    tag.BuildView();
    const kit::Node view(root);
    const auto head = view["Sinking"];
    tag.iconMovement = CUiNameTagAnimationTween(head);
    tag.storyLock = head.Part<CUiNameTagStoryContractLock>("StoryLock").At(anchor::TopRight, {20, 6});
    tag.levelLock = head.Part<CUiNameTagStoryContractLock>("LevelLock").At(anchor::TopRight, {20, 6});
    tag.requiredLevelText = view["Lines"].Part<CUiNameTagText>("RequiredLevel", ENameTagTextType::Standard, 27.f);
    tag.requiredLevelText->SetTextColor(theme::Navigate);
    return tag;
}

CUiNameTagRegion& CUiNameTagRegion::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagRegion>();
    const auto content = tag.BuildContent();
    const auto emblem = content.Box("Emblem").Size(220, 150).Solid();
    tag.cloud = emblem.Icon("Cloud", 290, "☁️").At(anchor::Center, {0, 4});
    const auto plate = emblem.Icon("Plate", 124).At(anchor::Center);
    tag.icon = plate;
    tag.picture = plate.Icon("Region", 92).At(anchor::Center);
    tag.numberText =
        plate.Part<CUiNameTagText>("Number", ENameTagTextType::Outline, 52.f).At(anchor::BottomRight, {18, -14});

    const auto level =
        content.Box("Requirement", kit::Stretch::None).Row(theme::GapSmall).Pad(theme::GapLarge, theme::GapSmall);
    level.Paint(theme::HudPill, theme::Round).Solid();
    level.Icon("Lock", 48, "🔒");
    tag.nameTagText = level.Part<CUiNameTagText>("Level", ENameTagTextType::Standard, 46.f);
    tag.nameTagText->SetTextColor(theme::White);
    return tag;
}

CUiNameTagPlayerCity& CUiNameTagPlayerCity::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagPlayerCity>();
    tag.BuildBubble(tag.BuildContent(), 68);
    tag.icon->SetSprite(IconSprite("🏙️"));
    return tag;
}

CUiNameTagWorldBuilding& CUiNameTagWorldBuilding::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagWorldBuilding>();
    tag.BuildBubble(tag.BuildContent());
    return tag;
}

CUiNameTagVehicle& CUiNameTagVehicle::Build(GameObject& root) {
    auto& tag = root.Add<CUiNameTagVehicle>();
    tag.BuildBubble(tag.BuildContent(), 44);
    tag.icon->SetSprite(IconSprite("🎥"));
    return tag;
}

} // namespace tramvik
