#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlainTextHintBubble;
class GameObject;

/// A round "i" that opens the shared bubble.
class CSimpleInfoButton final : public UiComponent {
public:
    static CSimpleInfoButton& Build(GameObject& root, std::string textKey = {});

    void Construct(CPlainTextHintBubble& bubble);
    void SetLocalizationData(std::string localizationKey, std::vector<std::string> parameters = {});
    void SetOptionalLocalizationParameters(std::vector<std::string> parameters);
    /// Shown untranslated; a backslash and an n break the line.
    void SetLiteralContent(std::string text);

private:
    void OnClick();

    Ref<CPlainTextHintBubble> hintBubble;
    std::string infoContent;
    std::vector<std::string> optionalLocalizationParameters;
    bool useLocalization = true;
};

} // namespace tramvik
