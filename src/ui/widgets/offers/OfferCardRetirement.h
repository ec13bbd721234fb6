#pragma once

#include "core/input/InputLock.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMainMenu;
class CanvasGroup;

/// Takes a sold-out card out of its row: it fades, and its place closes up. No tap counts meanwhile.
class COfferCardRetirement final : public UiComponent {
public:
    /// As wide as the card's place in the row.
    explicit COfferCardRetirement(float placeWidth) : width(placeWidth) {}

    void Construct(CMainMenu& menu);
    /// Once; later calls do nothing.
    void Retire();
    bool IsRetired() const { return isRetired; }
    /// For a card that comes back with another offer.
    void Restore();

private:
    void OnAttached() override;
    void SetWidth(float value);

    const float width;
    Ref<CanvasGroup> canvasGroup;
    Ref<CMainMenu> mainMenu;
    CInputLock inputLock{"OfferCardRetirement"};
    Tween retirement;
    bool isRetired = false;
};

} // namespace tramvik
