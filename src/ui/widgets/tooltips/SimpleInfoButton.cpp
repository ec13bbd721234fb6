/*
 * Opens the shared hint bubble at the button's centre on each click. The setters only store a key
 * or a text, and the parameters; the final text is worked out anew at the click.
 */
#include "ui/widgets/tooltips/SimpleInfoButton.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Strings.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintBubble.h"

namespace tramvik {

void CSimpleInfoButton::Construct(CPlainTextHintBubble& bubble) {
    hintBubble = bubble;
}

void CSimpleInfoButton::SetLocalizationData(std::string localizationKey, std::vector<std::string> parameters) {
    infoContent = std::move(localizationKey);
    useLocalization = true;
    SetOptionalLocalizationParameters(std::move(parameters));
}

void CSimpleInfoButton::SetOptionalLocalizationParameters(std::vector<std::string> parameters) {
    optionalLocalizationParameters = std::move(parameters);
}

void CSimpleInfoButton::SetLiteralContent(std::string text) {
    infoContent = std::move(text);
    useLocalization = false;
}

void CSimpleInfoButton::OnClick() {
    const std::vector<FormatArg> args(optionalLocalizationParameters.begin(), optionalLocalizationParameters.end());
    // Only the key path uses the parameters; a literal text ignores those still stored. In it the
    // two characters backslash and n become one real line break.
    const std::string text = useLocalization ? TrList(infoContent, args) : Replace(infoContent, "\\n", "\n");
    hintBubble->ShowHintBubble(CRectTransformExtensions::WorldSpaceCenterPosition(GetRectTransform()), text);
}

} // namespace tramvik
