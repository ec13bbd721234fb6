/*
 * Keeps a current index that wraps around, and refreshes the text and then the subclass's view
 * whenever it is set. `Awake` only connects the buttons and the language event, so
 * `UpdateComponent` must be called to show the first option.
 */
#include "engine/widgets/SwitchButton.h"

#include "engine/localisation/Translation.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

namespace tramvik {

void CSwitchButtonBase::UpdateComponent(int componentIndex) {
    const int count = OptionsCount();
    // Must come before the remainder below, which cannot divide by zero.
    if (count == 0) {
        throw Exception(Object().Path() + " has no options to switch between");
    }
    // With 3 options, -1 becomes (-1 + 3) % 3 = 2, and 3 becomes 0.
    currentComponentIndex = (componentIndex % count + count) % count;
    RefreshComponentText();
    RefreshComponent();
}

int CSwitchButtonBase::OptionsCount() const {
    return CountOf(componentTextKeys);
}

void CSwitchButtonBase::Awake() {
    previousButton->OnClick.AddListener(Bind(this, &CSwitchButtonBase::PreviousOption));
    nextButton->OnClick.AddListener(Bind(this, &CSwitchButtonBase::NextOption));
    CTranslation::Instance().OnLanguageChanged.AddListener(Bind(this, &CSwitchButtonBase::RefreshComponentText));
}

void CSwitchButtonBase::RefreshComponentText() {
    if (currentComponentText && !componentTextKeys.empty()) {
        // The index may count sprites instead of keys, so a list of keys that is not empty needs
        // one for each option.
        currentComponentText->SetText(Tr(componentTextKeys.at(static_cast<std::size_t>(currentComponentIndex))));
    }
}

int CSwitchButtonImage::OptionsCount() const {
    return CountOf(sprites);
}

void CSwitchButtonImage::RefreshComponent() {
    currentImage->SetSprite(sprites.at(static_cast<std::size_t>(CurrentComponentIndex())));
}

} // namespace tramvik
