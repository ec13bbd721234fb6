/*
 * Shows which booster is in hand by darkening the screen and lifting the lit parts and the
 * booster's field above the dark. It follows the selection of the fields manager: a booster shows
 * the highlight, the hammer hides it. Escape and a press outside only select the hammer, and the
 * hiding follows from that event. Lifting means a change of parent, so Init notes where each part
 * belongs and PutBack returns it once the fade is over. A selectedBooster of None means that the
 * highlight is hidden or on its way out.
 */
#include "menus/safes/tools/MenuSafesBoosterHighlight.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/tools/MenuSafesCurrencyField.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr float FadeSeconds = 0.5f;

// The names are parts of translation keys, not texts for the player. Anything but the bomb and the
// drill counts as lightning, so a new booster needs its own case here.
std::string_view NameOfBooster(ECurrency booster) {
    switch (booster) {
    case ECurrency::MiniGameSafesBomb:
        return "Bomb";
    case ECurrency::MiniGameSafesDrill:
        return "Drill";
    default:
        return "Lightning";
    }
}

} // namespace

CMenuSafesBoosterHighlight& CMenuSafesBoosterHighlight::Build(GameObject& root) {
    // Reaches beyond the edges of any screen.
    constexpr float Beyond = -2000;
    auto& highlight = root.Add<CMenuSafesBoosterHighlight>();
    // Apart from the root, which the lit parts join.
    const kit::Node dim = kit::Node(root).Box("Dim").Fill();
    highlight.canvasGroup = dim.Add<CanvasGroup>();
    highlight.canvasGroup->SetShown(false);
    // The negative padding makes the overlay 2000 units larger on each side than the box it fills.
    dim.Box("Overlay").Fill(Padding::All(Beyond)).Paint(theme::Ink.WithAlpha(0.7f)).Solid();

    // Over the tabs, which have no use meanwhile.
    const auto card = kit::Card(dim, "Explanation").Size(620, 104).At(anchor::Top, {0, 112});
    card.Pad(theme::Gap, theme::GapSmall).Row(theme::Gap).Align(anchor::Left);
    highlight.boosterIcon = card.Icon("Icon", 72);
    const auto words = card.Box("Words").Grow().Column(0);
    highlight.boosterName = words.Label("Name", theme::Strong.Left());
    highlight.boosterDescription = words.Label("Description", theme::Caption.Left().Wrapped());
    return highlight;
}

// Call it while the parts stand in their usual places, because their parent and their position
// among its children are noted here and used for each return.
void CMenuSafesBoosterHighlight::Init(CMenuLiveEventMiniGameSafes& tab, const std::vector<Ref<GameObject>>& litParts) {
    parentMenu = tab;
    for (const Ref<GameObject>& part : litParts) {
        lit.push_back({part, part->Parent(), part->SiblingIndex()});
    }
    tab.CurrencyFieldsManager().OnCurrencySelected.AddListener(
        Bind(this, &CMenuSafesBoosterHighlight::OnCurrencySelected));
}

void CMenuSafesBoosterHighlight::OnMenuCloseStart() {
    HideHighlight();
    // HideHighlight has only started a fade of half a second. Completing it runs PutBack at once,
    // so the parts are home before the menu goes.
    fade.Complete();
}

void CMenuSafesBoosterHighlight::OnCurrencySelected(ECurrency currency) {
    if (currency == ECurrency::MiniGameSafesHammer) {
        HideHighlight();
    } else {
        ShowHighlight(currency);
    }
}

void CMenuSafesBoosterHighlight::ShowHighlight(ECurrency currency) {
    // A fade out that still runs must end first. Its PutBack would otherwise come later, pull the
    // parts out of the new highlight and reset the field chosen below.
    fade.Complete();
    selectedBooster = currency;
    escapeController->SetActiveEscapeHandler(*this);
    Explain(currency);
    for (const SLitPart& part : lit) {
        // The parts join the root behind its "Dim" child in order, and are therefore drawn over
        // it.
        part.object->SetParent(Object());
    }
    selectedBoosterField = parentMenu->CurrencyFieldsManager().GetField(currency);
    selectedBoosterField->ReparentForHighlightPurposes(Object());
    canvasGroup->SetShown(true);
    canvasGroup->SetAlpha(0);
    fade = tweens::Fade(*canvasGroup, 1, FadeSeconds);
    parentMenu->InputController->AddKeyListener(EInputKey::LeftMouseButton,
                                                Bind(this, &CMenuSafesBoosterHighlight::OnKey));
}

void CMenuSafesBoosterHighlight::HideHighlight() {
    // The hammer is also selected when no booster was lit, and then there is no listener to remove
    // and no part to return.
    if (selectedBooster == ECurrency::None) {
        return;
    }
    selectedBooster = ECurrency::None;
    parentMenu->InputController->RemoveKeyListener(EInputKey::LeftMouseButton,
                                                   Bind(this, &CMenuSafesBoosterHighlight::OnKey));
    // Ends a fade in that is still running, so that two tweens do not pull at the same alpha.
    fade.Complete();
    fade = tweens::Fade(*canvasGroup, 0, FadeSeconds).OnComplete(Bind(this, &CMenuSafesBoosterHighlight::PutBack));
}

// Runs when the fade out is complete, so the parts stay above the dark while it clears. A part
// must have its old parent again before its index is set, since the index counts among that
// parent's children.
void CMenuSafesBoosterHighlight::PutBack() {
    canvasGroup->SetShown(false);
    selectedBoosterField->SetDefaultParent();
    selectedBoosterField.Reset();
    for (const SLitPart& part : lit) {
        part.object->SetParent(*part.home);
        part.object->SetSiblingIndex(part.place);
    }
}

void CMenuSafesBoosterHighlight::Explain(ECurrency currency) {
    // For the bomb this gives "LiveEvent.MiniGame.Safes.Bomb" for the name, and the same with
    // ".Description" added for the text below it.
    const std::string key = Format("LiveEvent.MiniGame.Safes.{0}", NameOfBooster(currency));
    boosterIcon->SetSprite(SpriteOf(currency, EImageSize::L_or_Xl));
    boosterName->SetText(Tr(key));
    boosterDescription->SetText(Tr(key + ".Description"));
}

// The result tells whether the key was used up here. With no booster lit it is false.
bool CMenuSafesBoosterHighlight::ProcessEscape() {
    const bool wasShown = selectedBooster != ECurrency::None;
    if (wasShown) {
        parentMenu->CurrencyFieldsManager().SetSelectedDefaultCurrency();
    }
    return wasShown;
}

void CMenuSafesBoosterHighlight::OnKey(EInputKeyState state) {
    const Vec2 pointer = parentMenu->InputController->PointerPosition();
    // Presses on the grid are left alone because they are what the booster is for, and would lose
    // it if the hammer were selected first. Presses on the lifted field do not count as outside
    // either.
    if (state == EInputKeyState::Down && !parentMenu->Grid().ContainsScreenPoint(pointer) &&
        !selectedBoosterField->GetRectTransform().ContainsScreenPoint(pointer)) {
        parentMenu->CurrencyFieldsManager().SetSelectedDefaultCurrency();
    }
}

} // namespace tramvik
