/*
 * Steps through a list of values with two buttons and shows the translated name of the current
 * one, also after a change of language.
 */
#include "menus/settings/elements/SettingsSwitchButton.h"

#include "engine/localisation/Translation.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

namespace tramvik {

void CSettingsSwitchCore::Init() {
    previousButton->OnClick.AddListener(Bind(this, [this] { Step(-1); }));
    nextButton->OnClick.AddListener(Bind(this, [this] { Step(1); }));
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CSettingsSwitchCore::SetText);
    // Needs at least one value in the list, since CurrentKey reads the entry at currentIndex.
    SetText();
}

void CSettingsSwitchCore::Step(int by) {
    // Adding the count keeps the sum from going negative: with four values, Previous at index 0
    // gives (0 - 1 + 4) % 4 = 3, the last one.
    currentIndex = (currentIndex + by + ValueCount()) % ValueCount();
    SetText();
    RaiseChange();
}

void CSettingsSwitchCore::SetEnabled(bool state) {
    previousButton->SetInteractable(state);
    nextButton->SetInteractable(state);
    group->SetAlpha(state ? 1.f : 0.5f);
}

void CSettingsSwitchCore::SetText() {
    text->SetText(Tr(CurrentKey()));
}

} // namespace tramvik
