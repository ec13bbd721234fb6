#pragma once

#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class Label;

TRAMVIK_ENUM(EConfirmDialogButtonId, int, None = 0, Positive = 1, Negative = 2, Confirm = 3)

/// The part of `CMenuConfirmDialog` that does not depend on the dialog's class.
class CMenuConfirmDialogBase : public CMenuBase {
public:
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override { return canBeClosedByEscape; }

protected:
    using FormatArgs = std::span<const FormatArg>;

    struct CButton {
        EConfirmDialogButtonId Id = EConfirmDialogButtonId::None;
        Ref<tramvik::Button> Button;
        tramvik::Action<> Action{};
        SpritePtr DefaultSprite{};
        Ref<Label> Text{};
    };

    // Each is a translation key.
    virtual std::string_view DefaultHeaderText() const = 0;
    virtual std::string_view DefaultConfirmButtonText() const = 0;
    virtual std::string_view DefaultPositiveButtonText() const = 0;
    virtual std::string_view DefaultNegativeButtonText() const = 0;

    /// What the two `InitAs...` come down to: override these.
    virtual void DoInitAsOneButton(const Action<>& onConfirm, std::string_view contentLangKey, FormatArgs args);
    virtual void DoInitAsTwoButtons(const Action<>& onPositive, std::string_view contentLangKey, FormatArgs args);
    void MenuCloseEnd() override;

    void ShowHeader(std::string_view langKey, bool capitalize);
    void ShowContent(const std::string& text);
    void AssignAction(EConfirmDialogButtonId id, const Action<>& action);
    void ShowButtonText(EConfirmDialogButtonId id, std::string_view langKey);
    void ShowButtonSprite(EConfirmDialogButtonId id, const SpritePtr& sprite);

    // The view fills these in; the header may stay empty.
    std::vector<CButton> buttons;
    Ref<Label> content;
    Ref<Label> header;

    /// Run once when the dialog has closed, however it was closed.
    Action<> finalAction;
    bool canBeClosedByEscape = false;

private:
    CButton* FindButton(EConfirmDialogButtonId id);
    void BeginUse(std::initializer_list<EConfirmDialogButtonId> shownButtons, const std::string& text);
    void Press(EConfirmDialogButtonId id);
    void ClearActions();
    /// Grows with every use of the dialog that has begun or is queued.
    int CountUses() const;

    int usesBegun = 0;
    bool buttonsWired = false;
};

/// A dialog with one Confirm button, or a Positive and a Negative one. It runs the pressed button's action and closes
/// itself. T is the derived dialog, which every setter returns so that calls chain.
template <class T> class CMenuConfirmDialog : public CMenuConfirmDialogBase {
public:
    template <class... Args>
    T& InitAsOneButton(const Action<>& onConfirm, std::string_view contentLangKey, const Args&... args) {
        DoInitAsOneButton(onConfirm, contentLangKey, std::array<FormatArg, sizeof...(Args)>{args...});
        return Self();
    }

    template <class... Args>
    T& InitAsTwoButtons(const Action<>& onPositive, std::string_view contentLangKey, const Args&... args) {
        DoInitAsTwoButtons(onPositive, contentLangKey, std::array<FormatArg, sizeof...(Args)>{args...});
        return Self();
    }

    /// An empty key empties the header.
    T& SetHeaderText(std::string_view langKey, bool capitalize = false) {
        ShowHeader(langKey, capitalize);
        return Self();
    }

    template <class... Args> T& SetTextContent(std::string_view langKey, const Args&... args) {
        ShowContent(Tr(langKey, args...));
        return Self();
    }

    T& SetTextContentRaw(const std::string& text) {
        ShowContent(text);
        return Self();
    }

    T& SetAction(EConfirmDialogButtonId id, const Action<>& action) {
        AssignAction(id, action);
        return Self();
    }

    T& SetButtonText(EConfirmDialogButtonId id, std::string_view langKey) {
        ShowButtonText(id, langKey);
        return Self();
    }

    T& SetButtonSprite(EConfirmDialogButtonId id, const SpritePtr& sprite) {
        ShowButtonSprite(id, sprite);
        return Self();
    }

    T& SetCanBeCloseByEscape(bool state) {
        canBeClosedByEscape = state;
        return Self();
    }

private:
    T& Self() { return static_cast<T&>(*this); }
};

} // namespace tramvik
