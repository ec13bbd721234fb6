#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;
class CAutoMiningMenu;
class Image;
class Label;

/// One of the numbers of pickaxes that auto-mining may spend.
class CAutoMiningSelectablePickaxesButton final : public UiComponent {
public:
    static constexpr int Choices = 4;

    static CAutoMiningSelectablePickaxesButton& Build(GameObject& root, int index);

    void Init(CAutoMiningMenu& menu) { parentMenu = menu; }
    /// Offers all that the player has when that is less.
    void Repaint(int playerCount);
    void SetSelected(bool isSelected);
    bool IsAvailable() const { return isAvailable; }
    int Count() const { return count; }

private:
    void OnClick();

    Ref<Button> button;
    Ref<Image> selectedFrame;
    Ref<Label> buttonText;
    Ref<CAutoMiningMenu> parentMenu;
    int index = 0;
    int count = 0;
    bool isAvailable = false;
};

} // namespace tramvik
