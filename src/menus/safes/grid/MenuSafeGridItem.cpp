/*
 * Draws one find as a grid of part images, one for each cell it covers, which are enabled as they
 * are found. A view of one cell also gets a tile, a button, a price badge and an amount, and these
 * serve special items. Views are reused, so InitialSet must come first: it ends an old fade, sets
 * turn and place, and hides the parts. SetItemPart then shows them, and ShowSpecialGraphics makes
 * a special item tappable.
 */
#include "menus/safes/grid/MenuSafeGridItem.h"

#include "art/kit/Kit.h"
#include "config/minigames/MiniGameSafeRules.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/safes/grid/SafeGridPlaces.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/tween/Tweens.h"
#include "ui/ads/AdCostIcon.h"

namespace tramvik {

CMenuSafeGridItem& CMenuSafeGridItem::Build(GameObject& root, SGrid2 size) {
    auto& item = root.Add<CMenuSafeGridItem>();
    const SInt2 cells = CSafeGridExtensions::ToInt2(size);
    item.GetRectTransform().SetAnchors(anchor::TopLeft, anchor::TopLeft);
    item.GetRectTransform().SetSize(Vec2(cells.x, cells.y) * safeGrid::CellSize);
    // Apart from the root, whose pivot is in a corner.
    const kit::Node face = kit::Node(root).Box("Face").Fill();
    // The tile is built before the parts and the badges after them, as later siblings are drawn on
    // top.
    if (size == SGrid2::One) {
        item.BuildTile(face);
    }
    // Parts run row by row: in a view 2 cells wide, part 3 lies at column 1, row 1. SetItemPart
    // uses the same index.
    for (int i = 0; i < cells.x * cells.y; ++i) {
        item.parts.push_back(
            face.Icon("Part", safeGrid::CellSize).At(anchor::TopLeft, safeGrid::CornerOf({i % cells.x, i / cells.x})));
    }
    if (size == SGrid2::One) {
        RectOf(*item.parts.front()).Place(anchor::Center, {0, 4}, Vec2(70));
        item.BuildBadges(face);
    }
    item.middlePoint = face.Box("Middle").Size(0, 0).At(anchor::Center);
    return item;
}

// The canvas group and the button exist in a view of one cell alone, so the methods for special
// graphics must not be called on a larger one.
void CMenuSafeGridItem::BuildTile(const kit::Node& face) {
    specialGraphics = face.Add<CanvasGroup>();
    face.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    button = face.Solid().Tappable();
    button->OnClick.AddListener(Bind(this, &CMenuSafeGridItem::OnClick));
    face.Add<DeliberateTaps>();
    const auto tile = face.Box("Tile").Fill(Padding::All(6));
    tile.Paint({.corners = theme::InsetCorner,
                .top = theme::Lighter(theme::Special, 0.75f),
                .bottom = theme::Lighter(theme::Special, 0.5f),
                .borderWidth = 4,
                .borderColor = theme::Special});
    tile.Add<CTweener>(tweenAssets::Pulse());
}

void CMenuSafeGridItem::BuildBadges(const kit::Node& face) {
    const auto price = face.Box("Price").Size(42, 42).At(anchor::TopRight, {2, 2}).Paint(theme::Special, theme::Round);
    const Ref<CAdCostIcon> cost = price.Part<CAdCostIcon>("Video", 30.f).At(anchor::Center);
    const auto amount = kit::Badge(face, "Value", theme::HudPill).At(anchor::Bottom, {0, 2});
    valueGraphics = amount;
    value = amount["Text"];
    // The cost icon gets its dependencies when the view is instantiated through the container.
    Object().Add<CContainerInjector>().objectsToInject = {cost};
}

void CMenuSafeGridItem::InitialSet(const CStaticCfgItemWrapper& item, Vec2 originAnchoredPosition, bool isKeyRotated) {
    // A fade left from the last use would go on to hide the graphics of the new item.
    fade.Kill();
    // What lies beside the key stays upright.
    SetRotation(isKeyRotated && safes::IsKey(item.Item.Id), item.Size);
    GetRectTransform().SetAnchoredPosition(originAnchoredPosition);
    for (const Ref<Image>& part : parts) {
        part->SetEnabled(false);
    }
}

// Pivot and angle are both set each time, which also undoes the turn of an earlier key. A key of
// width 3 and height 1 has a view built 1 wide and 3 high, and the quarter turn lays it along its
// row.
void CMenuSafeGridItem::SetRotation(bool isKeyRotated, SGrid2 size) {
    // Turned about the corner that then lies on the item's origin.
    GetRectTransform().SetPivot(isKeyRotated && size.height == 1 ? anchor::TopRight : anchor::TopLeft);
    GetTransform().SetLocalEulerAngles({0, 0, isKeyRotated ? 90.f : 0.f});
}

void CMenuSafeGridItem::SetItemPart(int index, const SpritePtr& sprite) {
    parts.at(index)->SetSprite(sprite);
    parts.at(index)->SetEnabled(true);
}

// The enabled flag of an image is the only record that its part was found.
bool CMenuSafeGridItem::AllPartsRevealed() const {
    return std::ranges::all_of(parts, [](const Ref<Image>& part) { return part->IsEnabled(); });
}

void CMenuSafeGridItem::ShowSpecialGraphics(int amount, const Action<>& onClick) {
    onClickAction = onClick;
    valueGraphics->SetActive(amount > 1);
    value->SetText(Format("x{0}", amount));
    specialGraphics->SetShown(true);
    SetInteractable(true);
}

void CMenuSafeGridItem::SetInteractable(bool interactable) {
    button->SetInteractable(interactable);
}

void CMenuSafeGridItem::FadeOutSpecialItemGraphics() {
    // Taps are shut off first, so that the item cannot be used again during the 0.3 s of the fade.
    specialGraphics->SetInteractable(false);
    fade = tweens::Fade(*specialGraphics, 0, 0.3f).OnComplete(Bind(this, &CMenuSafeGridItem::HideSpecialGraphics));
}

void CMenuSafeGridItem::HideSpecialGraphics() {
    specialGraphics->SetShown(false);
}

} // namespace tramvik
