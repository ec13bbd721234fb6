/*
 * Shows one standing box on its cell and passes its taps on. A box is pooled: PoolInit wires the
 * button once, Enable and Disable switch the object, and Set then gives it a cell, a picture and a
 * tap action. It does not change its own look on a tap; the outcome comes back from its owner
 * through SetGraphicState.
 */
#include "menus/safes/grid/MenuSafeGridBox.h"

#include "art/kit/Kit.h"
#include "art/pictures/SafePictures.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/safes/grid/SafeGridPlaces.h"

namespace tramvik {

CMenuSafeGridBox& CMenuSafeGridBox::Build(GameObject& root) {
    auto& box = root.Add<CMenuSafeGridBox>();
    box.boxImage = root.Add<Image>();
    box.GetRectTransform().SetAnchors(anchor::TopLeft, anchor::TopLeft);
    box.GetRectTransform().SetSize(Vec2(safeGrid::CellSize));
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    box.button = kit::Node(root).Tappable();
    return box;
}

void CMenuSafeGridBox::PoolInit() {
    button->OnClick.AddListener(Bind(this, &CMenuSafeGridBox::RevealBox));
    Object().SetActive(false);
}

void CMenuSafeGridBox::Enable() {
    Object().SetActive(true);
}

void CMenuSafeGridBox::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

// Alpha and button are set anew because AnimateShowBoxes takes a box to alpha 0 and locks it, and
// a pooled box may come back in that state.
void CMenuSafeGridBox::Set(const RevealAction& action, SInt2 cell, SMiniGameSafeBox box) {
    revealBoxAction = action;
    GridPosition = cell;
    Object().SetName(Format("Box {0}", cell));
    GetRectTransform().SetAnchoredPosition(safeGrid::MiddleOf(cell));
    boxImage->SetAlpha(1);
    SetGraphicState(box);
    SetInteractable(true);
}

void CMenuSafeGridBox::SetGraphicState(SMiniGameSafeBox box) {
    boxImage->SetSprite(SafePictures::OfBox(box));
}

void CMenuSafeGridBox::SetInteractable(bool interactable) {
    if (button->IsInteractable() != interactable) {
        button->SetInteractable(interactable);
    }
}

void CMenuSafeGridBox::RevealBox() {
    revealBoxAction(GridPosition, GetRectTransform());
}

} // namespace tramvik
