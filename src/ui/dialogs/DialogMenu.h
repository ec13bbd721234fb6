#pragma once

#include "engine/menus/MenuConfirmDialog.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class Button;
class CMenuManagerBase;
class CMultiImage;
class Image;

namespace kit {
class ButtonFace;
} // namespace kit

TRAMVIK_ENUM(EDialogType, int, None = 0, Info = 1, Error = 2, MiniEvent = 3)

/// The one dialog for information, errors and questions; `CBaseGame::OpenDialog` shows it.
class CDialogMenu final : public CMenuConfirmDialog<CDialogMenu> {
public:
    static CDialogMenu& Build(GameObject& root);

    int GetMenuId() const override { return ToUnderlying(EBasicMenuId::BasicDialog); }
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    CDialogMenu& SetTextContentRaw(const std::string& text);
    CDialogMenu& SetType(EDialogType type);
    CDialogMenu& SetBgOverlayAlpha(float alpha);
    /// For a question whose "yes" cannot be taken back lightly.
    CDialogMenu& WarnOfPositive();
    void Close() { QueuCloseThisMenu(); }

private:
    std::string_view DefaultHeaderText() const override { return "Dialog.Default.Title"; }
    std::string_view DefaultConfirmButtonText() const override { return "Dialog.Default.OK"; }
    std::string_view DefaultPositiveButtonText() const override { return "Dialog.Default.Yes"; }
    std::string_view DefaultNegativeButtonText() const override { return "Dialog.Default.No"; }
    void DoInitAsOneButton(const Action<>& onConfirm, std::string_view contentLangKey, FormatArgs args) override;
    void DoInitAsTwoButtons(const Action<>& onPositive, std::string_view contentLangKey, FormatArgs args) override;
    void Prepare(std::string_view contentLangKey);
    void LateUpdate() override;

    Ref<CMultiImage> icon;
    Ref<kit::ButtonFace> positiveFace;
    /// Shown while the back key would close the dialog.
    Ref<Button> closeButton;
    Ref<Image> backgroundImage;
    float defaultBgImageAlpha = 1;
};

} // namespace tramvik
