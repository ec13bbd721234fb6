/*
 * One lock of a safe, drawn as a frame with the dark shape of the wanted key in it. A slot is
 * built once for its kind and length, then used again for one safe after another through Use and
 * Hide. PositionElement says which item it waits for, and HasKeyAssigned whether a key has been
 * given to it. The shape's transform also serves as the place where the key's picture is put.
 */
#include "menus/safes/vault/MenuSafeLockSlot.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "art/pictures/SafePictures.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "platform/canvas/Image.h"

namespace tramvik {

CMenuSafeLockSlot& CMenuSafeLockSlot::Build(GameObject& root, ESafePositionElement kind, float keyLength) {
    auto& slot = root.Add<CMenuSafeLockSlot>();
    slot.id = kind;
    slot.length = keyLength;
    const bool isRound = kind == ESafePositionElement::Wheel;
    kit::Node(root).Paint({.corners = isRound ? theme::Round : theme::InsetCorner,
                           .top = palette::Charcoal.WithAlpha(0.5f),
                           .bottom = palette::Charcoal.WithAlpha(0.25f),
                           .borderWidth = 3,
                           .borderColor = palette::Chrome.WithAlpha(0.55f)});
    slot.slotImage = kit::Node(root).Icon("Shape", keyLength).At(anchor::Center);
    slot.slotImage->SetColor(palette::Charcoal.WithAlpha(0.75f));
    return slot;
}

// The longer side gets the slot's full length and the shorter one its share by cells. An item of 1
// by 3 cells in a slot of length 90 is 30 wide: a wheel stands upright as 30 by 90, and anything
// else lies as 90 by 30. PositionElement must name a real item first.
Vec2 CMenuSafeLockSlot::IconSize() const {
    const SInt2 cells = CSafeGridExtensions::ToInt2(safes::ItemSize(PositionElement));
    const auto [shorter, longer] = std::minmax(cells.x, cells.y);
    const float width = length * static_cast<float>(shorter) / static_cast<float>(longer);
    return id == ESafePositionElement::Wheel ? Vec2(width, length) : Vec2(length, width);
}

void CMenuSafeLockSlot::Use(EMiniGameSafeItem wanted) {
    // Set before the size, which IconSize works out from it. The flag and the rotation are cleared
    // as well, since the slot may still carry those of the last safe.
    PositionElement = wanted;
    HasKeyAssigned = false;
    slotImage->SetSprite(SafePictures::OfKey(wanted));
    SlotImageRectTransform().SetSize(IconSize());
    SetRotation(0);
    Object().SetActive(true);
}

void CMenuSafeLockSlot::Hide() {
    // This is what makes IsUsed false.
    PositionElement = EMiniGameSafeItem::None;
    Object().SetActive(false);
}

void CMenuSafeLockSlot::SetRotation(float angle) {
    slotImage->GetTransform().SetLocalEulerAngles({0, 0, angle});
}

float CMenuSafeLockSlot::Rotation() const {
    return slotImage->GetTransform().LocalEulerAngles().z;
}

RectTransform& CMenuSafeLockSlot::SlotImageRectTransform() const {
    return slotImage->GetRectTransform();
}

} // namespace tramvik
