#pragma once

#include "platform/canvas/controls/Slider.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Label;
class Slider;

/// Shows the download of the fonts that a language needs.
class CUiMenuDownloadFont final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CUiMenuDownloadFont& Build(GameObject& root);

    bool CanBeClosedByEscape() const override { return false; }
    /// Before it opens; the download starts once it has.
    void DownloadLanguagePack(Action<> onComplete) { onDownloaded = std::move(onComplete); }

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    Routine Download();
    static void ShowBundleErrorDialog();

    Ref<Slider> progressBar;
    Ref<Label> progressText;
    Action<> onDownloaded;
};

} // namespace tramvik
