#include "ui/dialogs/UiMenuDownloadFont.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/BundleManager.h"
#include "core/root/BaseGame.h"
#include "engine/bundles/BundleRequest.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration downloadFontMenu(EGlobalMenuId::DownloadFont,
                                         Template<CUiMenuDownloadFont>("DownloadFont", &CUiMenuDownloadFont::Build));

CUiMenuDownloadFont& CUiMenuDownloadFont::Build(GameObject& root) {
    auto& menu = root.Add<CUiMenuDownloadFont>();
    const auto dialog = kit::Dialog(root, "DownloadFont.Title");
    menu.UseDialog(dialog);
    dialog.close.Hidden();
    dialog.buttons.Hidden();
    const auto bar = kit::ProgressBar(dialog.body, "Progress", theme::Confirm, 48);
    menu.progressBar = bar;
    menu.progressText = bar["Text"];
    return menu;
}

void CUiMenuDownloadFont::MenuOpenStart() {
    progressBar->SetValue(0);
    progressText->SetText("");
    CMenuTramvikBase::MenuOpenStart();
}

void CUiMenuDownloadFont::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    StartRoutine(Download());
}

Routine CUiMenuDownloadFont::Download() {
    if (const auto request = CBundleManager::Instance().LoadBundles({ToUnderlying(EBundleId::ExtendedFonts)})) {
        const float size = request->SizeToDownloadInMb();
        while (request->IsProcessing()) {
            progressBar->SetValue(request->DownloadProgress());
            progressText->SetText(Format("{0:0.##}/{1:0.##} MB", size * request->DownloadProgress(), size));
            co_await WaitFrame();
        }
        if (!request->Failed()) {
            co_await request->UnpackBundles();
        }
        if (request->Failed()) {
            ShowBundleErrorDialog();
            co_return;
        }
    }
    co_await WaitFrame();
    QueuCloseThisMenu();
    std::exchange(onDownloaded, {})();
}

void CUiMenuDownloadFont::ShowBundleErrorDialog() {
    CBaseGame::Instance().OpenDialog([](CDialogMenu& dialog) {
        dialog.InitAsOneButton(&CBaseGameErrorManager::RestartGame, "Dialog.Error.BundleLoadError")
            .SetType(EDialogType::Error)
            .SetHeaderText("Dialog.Header.Error.Bundles")
            .SetButtonText(EConfirmDialogButtonId::Confirm, "Server.Dialog.Button.RestartGame")
            .SetCanBeCloseByEscape(false);
    });
}

} // namespace tramvik
