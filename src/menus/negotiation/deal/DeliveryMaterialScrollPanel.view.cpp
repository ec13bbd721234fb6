#include "menus/negotiation/deal/DeliveryMaterialScrollPanel.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/models/Palette.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanelCard.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/UiTintSwapper.h"

namespace tramvik {

namespace {

constexpr Vec2 SlotSize = CDeliveryMaterialScrollPanelCard::Size;
constexpr float EngineWidth = 116;
/// The rails, which lie on the ballast.
constexpr float RailsHeight = 22;

/// Light for what is right and dark for what is wrong, so that the two differ without colour too.
const std::vector<Color> VerdictColors{palette::Chrome, theme::Lighter(theme::Confirm, 0.35f),
                                       Color::Lerp(theme::Danger, theme::Ink, 0.35f)};

ParticleSettings Gleam() {
    ParticleSettings gleam = machinery::Sparks(palette::Lamp);
    gleam.duration = 0.1f;
    gleam.loop = false;
    gleam.playOnEnable = false;
    gleam.rateOverTime = 0;
    gleam.bursts = {{0, 10}};
    gleam.life = {0.4f, 0.7f};
    gleam.speed = {90.f, 260.f};
    gleam.size = {18.f, 34.f};
    gleam.sprite = IconSprite("✨");
    return gleam;
}

void BuildWheel(const kit::Node& wagon, float x) {
    constexpr float Size = 26;
    const auto wheel = wagon.Box("Wheel").Size(Size, Size).At(anchor::Bottom, {x, RailsHeight - 3});
    wheel.Paint({.corners = theme::Round,
                 .top = palette::Grey,
                 .bottom = palette::Grey,
                 .borderWidth = 6,
                 .borderColor = palette::Charcoal});
}

} // namespace

CDeliveryMaterialScrollPanelCard& CDeliveryMaterialScrollPanelCard::Build(GameObject& root) {
    auto& card = root.Add<CDeliveryMaterialScrollPanelCard>();
    const auto place = OnTap(kit::Node(root).Size(SlotSize).Solid().Tappable(),
                             Bind(&card, &CDeliveryMaterialScrollPanelCard::TryUnselect));
    const auto wagon = place.Box("Wagon").Size(SlotSize).At(anchor::Center);
    card.wagon = wagon;
    card.canvasGroup = wagon.Add<CanvasGroup>();
    wagon.Box("Coupling").Size(SlotSize.x, 8).At(anchor::Bottom, {0, RailsHeight + 20}).Paint(palette::Charcoal);
    BuildWheel(wagon, -30);
    BuildWheel(wagon, 30);
    const auto body = wagon.Box("Body").Size(SlotSize.x - 12, 76).At(anchor::Bottom, {0, RailsHeight + 14});
    body.Paint({.corners = {14, 10, 10, 14},
                .top = theme::White,
                .bottom = theme::White.Shaded(0.86f),
                .borderWidth = 4,
                .borderColor = theme::White.Shaded(0.62f)});
    card.panelTint = body.Add<CUiTintSwapper>(VerdictColors);
    // Red goods would vanish in a wagon that is wrong.
    body.Box("Light")
        .Fill(Padding::All(8))
        .Paint({.corners = theme::Round, .softness = 20})
        .Tint(theme::White.WithAlpha(0.5f));
    const auto icon = wagon.Icon("Goods", 84).At(anchor::Bottom, {0, RailsHeight + 22});
    card.materialImage = icon;
    const auto glow = icon.Box("Gleam").Size(0, 0).At(anchor::Center);
    card.glow = glow.Add<CanvasParticles>();
    card.glow->raycastTarget = false;
    glow.Add<ParticleSystem>(Gleam());
    return card;
}

CDeliveryMaterialScrollPanel& CDeliveryMaterialScrollPanel::Build(GameObject& root) {
    auto& row = root.Add<CDeliveryMaterialScrollPanel>();
    const auto place = kit::Node(root).Dock(anchor::Top, Height);
    place.Box("Ballast").Dock(anchor::Bottom, RailsHeight - 6).Paint({.top = palette::Stone, .bottom = palette::Soil});
    place.Box("Rails")
        .Dock(anchor::Bottom, 8, {.bottom = RailsHeight - 8})
        .Paint({.top = theme::White, .bottom = palette::Slate});
    const auto train = place.Box("Train").Size(EngineWidth, Height).At(anchor::Bottom);
    row.train = train;
    train.Icon("Engine", EngineWidth - 6, "🚂").At(anchor::BottomLeft, {0, RailsHeight - 8});
    for (int slot = 0; slot < MaxSlots; ++slot) {
        const auto card = train.Part<CDeliveryMaterialScrollPanelCard>(Format("Slot{0}", slot + 1));
        card.At(anchor::BottomLeft, {EngineWidth + static_cast<float>(slot) * SlotSize.x, 0});
        row.cards.emplace_back(card);
        row.cards.back()->Init(row, slot);
    }
    row.slotsAfterFirst = train.Box("SlotsAfterFirst").Dock(anchor::Bottom, Height, {.left = EngineWidth + SlotSize.x});
    row.GetRectTransform().OnResized.AddListener(Bind(&row, &CDeliveryMaterialScrollPanel::FitWidth));
    return row;
}

void CDeliveryMaterialScrollPanel::FitWidth() {
    const float width = EngineWidth + static_cast<float>(countSlots) * SlotSize.x;
    train->SetWidth(width);
    train->SetLocalScale(std::min(GetRectTransform().Width() / width, 1.f));
}

} // namespace tramvik
