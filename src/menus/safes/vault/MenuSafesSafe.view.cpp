#include "menus/safes/vault/MenuSafesSafe.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "art/models/Palette.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

namespace {

constexpr Vec2 SafeSize{372, 448};
constexpr Vec2 DoorSize{328, 396};
constexpr Color SteelBody = Color::Hex(0x4E627C);
constexpr Color SteelDoor = Color::Hex(0x8499B2);

/// Heaves itself up, and rolls away to the right.
AnimationClip MoveOutClip() {
    AnimationClip clip("MoveOut");
    clip.AnchoredPosition("Safe", Axes::X,
                          {{0, 0}, {0.25f, -18, Ease::OutSine}, {0.85f, SafeSize.x * 1.3f, Ease::InCubic}});
    clip.Rotation("Safe", Axes::Z, {{0, 0}, {0.25f, 3}, {0.5f, -4}, {0.85f, 0}});
    clip.Event(0.85f, &CMenuSafesSafe::anim_OnSafeMoveOutComplete);
    return clip;
}

} // namespace

CMenuSafesSafe& CMenuSafesSafe::Build(GameObject& root) {
    auto& safe = root.Add<CMenuSafesSafe>();
    // Cuts the safe off where the vault ends.
    kit::Node(root).Clip(theme::CardCorner);
    safe.BuildSafe(root);
    safe.safeMoveOutAnimation = root.Add<ClipPlayer>().Add(MoveOutClip());
    return safe;
}

void CMenuSafesSafe::BuildSafe(GameObject& root) {
    const kit::Node body = kit::Node(root).Box("Safe").Size(SafeSize).At(anchor::Center);
    safeGraphicsRoot = body;
    canvasGroup = body.Add<CanvasGroup>();

    const kit::Prop steel(body.Box("Steel").Size(0, 0).At(anchor::Center));
    for (const float side : {-1.f, 1.f}) {
        steel.Block({side * 130, -SafeSize.y / 2 - 4}, {70, 26}, palette::Charcoal, 6);
    }
    machinery::Casing(steel, {0, 0}, SafeSize - Vec2(8), SteelBody);
    for (const float side : {-1.f, 1.f}) {
        steel.Block({-DoorSize.x / 2 - 4, side * 120}, {22, 70}, palette::Chrome, 8);
    }
    steel.Flat({0, -3}, DoorSize + Vec2(8), SteelBody.Shaded(0.55f), 22);
    steel.Block({0, 0}, DoorSize, SteelDoor, 20);
    steel.Flat({0, 0}, DoorSize - Vec2(22), SteelDoor.Shaded(0.9f), 14);

    for (const auto type : EnumValues<ESafeContentLayoutType>()) {
        if (type != ESafeContentLayoutType::None) {
            safeContents.push_back(
                body.Part<CSafeLayoutContent>(Format("{0}", type), type).Size(DoorSize - Vec2(22)).At(anchor::Center));
        }
    }
    const auto plate = body.Box("Plate").Size(76, 76).At(anchor::TopLeft, {-8, 8});
    plate.Paint({.corners = theme::Round,
                 .top = palette::Yellow,
                 .bottom = palette::Gold,
                 .borderWidth = 5,
                 .borderColor = theme::White});
    tierNumber = plate.Label("Number", theme::OnScene(theme::Heading)).Fill();

    constexpr int FirstKeys = 9;
    keysPool = std::make_unique<CSimplePool<CMenuSafeKey>>(Template<CMenuSafeKey>("Key", &CMenuSafeKey::Build),
                                                           FirstKeys, body.Object());
}

} // namespace tramvik
