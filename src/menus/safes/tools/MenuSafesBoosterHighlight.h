#pragma once

#include "engine/input/InputController.h"
#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Currency.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CMenuSafesCurrencyField;
class CanvasGroup;
class Image;
class Label;

/// Dims the screen around the grid, the safe and the booster that has been selected, and explains the booster. A press
/// anywhere else, or the back key, puts it back.
class CMenuSafesBoosterHighlight final : public UiComponent,
                                         public IMenuPartCloseStart,
                                         public CEscapeController::IEscapeHandler {
public:
    static CMenuSafesBoosterHighlight& Build(GameObject& root);

    void Construct(CEscapeController& escape) { escapeController = escape; }
    /// The grid's view and the safe stand beside the highlight, and go under it while it shows.
    void Init(CMenuLiveEventMiniGameSafes& tab, const std::vector<Ref<GameObject>>& litParts);
    void OnMenuCloseStart() override;
    bool ProcessEscape() override;

private:
    struct SLitPart {
        Ref<GameObject> object;
        Ref<GameObject> home;
        int place = 0;
    };

    void OnCurrencySelected(ECurrency currency);
    void ShowHighlight(ECurrency currency);
    void HideHighlight();
    void Explain(ECurrency currency);
    void OnKey(EInputKeyState state);
    void PutBack();

    Ref<CanvasGroup> canvasGroup;
    Ref<Image> boosterIcon;
    Ref<Label> boosterName;
    Ref<Label> boosterDescription;

    Ref<CEscapeController> escapeController;
    Ref<CMenuLiveEventMiniGameSafes> parentMenu;
    std::vector<SLitPart> lit;
    ECurrency selectedBooster = ECurrency::None;
    Ref<CMenuSafesCurrencyField> selectedBoosterField;
    Tween fade;
};

} // namespace tramvik
