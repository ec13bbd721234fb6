#pragma once

#include "ui/goto/GoToData.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

class CAbTestingAdjustableButton;
class GameObject;

/// The tooltip with a button that leads to where the problem can be solved; the main menu has it.
class CUiTooltipWithGoto final : public CUiSimpleTooltip {
public:
    static CUiTooltipWithGoto& Build(GameObject& root);

    void Init() override;
    /// Keeps the source of an earlier call.
    void Show(GoToDataPtr data, std::string_view content);
    template <class... Args>
    void ShowLocalized(GoToDataPtr data, const CGoToSource& source, std::string_view contentLangKey,
                       const Args&... args) {
        goToSource = source;
        Show(std::move(data), Tr(contentLangKey, args...));
    }

private:
    void OnGoToClicked();

    Ref<CAbTestingAdjustableButton> abTestingAdjustableButton;
    GoToDataPtr goToData;
    std::optional<CGoToSource> goToSource;
};

} // namespace tramvik
