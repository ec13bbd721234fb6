/*
 * Declares a pooled grid box that remembers its cell and hands it to a stored action when tapped.
 */
#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/values/Int2.h"
#include "protocol/values/MiniGameSafeBox.h"

namespace tramvik {

class Button;
class Image;

/// A box of the grid, which is tapped to break it.
class CMenuSafeGridBox final : public UiComponent, public ISimplePoolable, public ISimplePoolInitable {
public:
    using RevealAction = Action<SInt2, RectTransform&>;

    static CMenuSafeGridBox& Build(GameObject& root);

    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;

    void Set(const RevealAction& action, SInt2 cell, SMiniGameSafeBox box);
    void SetGraphicState(SMiniGameSafeBox box);
    void SetInteractable(bool interactable);

    Image& BoxImage() const { return *boxImage; }

    // CMenuSafeGridBoxes finds and sorts the boxes by this cell. Disable leaves it as it was, so
    // it means something only while the box is in use.
    SInt2 GridPosition;

private:
    void RevealBox();

    Ref<Button> button;
    Ref<Image> boxImage;
    // Replaced by Set, while the button's listener stays the same.
    RevealAction revealBoxAction;
};

} // namespace tramvik
