#include "engine/menus/MenuConfirmDialog.h"

#include "engine/menus/MenuAction.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"

#include <algorithm>

namespace tramvik {

CMenuBase& CMenuConfirmDialogBase::Init(CMenuManagerBase& menuManager) {
    if (!std::exchange(buttonsWired, true)) {
        for (CButton& button : buttons) {
            const Image* image = button.Button->GetImage();
            button.DefaultSprite = image ? image->GetSprite() : nullptr;
            button.Text = button.Button->Object().FindInChildren<Label>(Inactive::Include);
            button.Button->OnClick.AddListener(Bind(this, [this, id = button.Id] { Press(id); }));
        }
    }
    return CMenuBase::Init(menuManager);
}

void CMenuConfirmDialogBase::DoInitAsOneButton(const Action<>& onConfirm, std::string_view contentLangKey,
                                               FormatArgs args) {
    BeginUse({EConfirmDialogButtonId::Confirm}, TrList(contentLangKey, args));
    AssignAction(EConfirmDialogButtonId::Confirm, onConfirm);
    ShowButtonText(EConfirmDialogButtonId::Confirm, DefaultConfirmButtonText());
}

void CMenuConfirmDialogBase::DoInitAsTwoButtons(const Action<>& onPositive, std::string_view contentLangKey,
                                                FormatArgs args) {
    BeginUse({EConfirmDialogButtonId::Positive, EConfirmDialogButtonId::Negative}, TrList(contentLangKey, args));
    AssignAction(EConfirmDialogButtonId::Positive, onPositive);
    ShowButtonText(EConfirmDialogButtonId::Positive, DefaultPositiveButtonText());
    ShowButtonText(EConfirmDialogButtonId::Negative, DefaultNegativeButtonText());
}

void CMenuConfirmDialogBase::BeginUse(std::initializer_list<EConfirmDialogButtonId> shownButtons,
                                      const std::string& text) {
    ++usesBegun;
    finalAction = {};
    canBeClosedByEscape = true;
    for (const CButton& button : buttons) {
        const bool shown = Contains(shownButtons, button.Id);
        button.Button->Object().SetActive(shown);
        if (shown) {
            ShowButtonSprite(button.Id, button.DefaultSprite);
        }
    }
    ShowContent(text);
    ShowHeader(DefaultHeaderText(), false);
}

void CMenuConfirmDialogBase::MenuCloseEnd() {
    std::exchange(finalAction, {})();
    ClearActions();
    CMenuBase::MenuCloseEnd();
}

void CMenuConfirmDialogBase::ShowHeader(std::string_view langKey, bool capitalize) {
    if (header) {
        const std::string text = langKey.empty() ? "" : Tr(langKey);
        header->SetText(capitalize ? RichText::Capitals(text) : text);
    }
}

void CMenuConfirmDialogBase::ShowContent(const std::string& text) {
    content->SetText(text);
}

void CMenuConfirmDialogBase::AssignAction(EConfirmDialogButtonId id, const Action<>& action) {
    if (CButton* button = FindButton(id)) {
        button->Action = action;
    }
}

void CMenuConfirmDialogBase::ShowButtonText(EConfirmDialogButtonId id, std::string_view langKey) {
    if (const CButton* button = FindButton(id); button && button->Text) {
        button->Text->SetText(Tr(langKey));
    }
}

void CMenuConfirmDialogBase::ShowButtonSprite(EConfirmDialogButtonId id, const SpritePtr& sprite) {
    const CButton* button = FindButton(id);
    if (Image* image = button ? button->Button->GetImage() : nullptr) {
        image->SetSprite(sprite);
    }
}

CMenuConfirmDialogBase::CButton* CMenuConfirmDialogBase::FindButton(EConfirmDialogButtonId id) {
    const auto found = std::ranges::find(buttons, id, &CButton::Id);
    return found == buttons.end() ? nullptr : &*found;
}

void CMenuConfirmDialogBase::Press(EConfirmDialogButtonId id) {
    const auto pressed = buttons;
    const Action<> action = FindButton(id)->Action;
    ClearActions();
    // An action that opens this dialog again has queued the close itself; another would shut the new question.
    const int usesBefore = CountUses();
    const bool isDone = RunGuarded(action);
    if (!manager || CountUses() != usesBefore) {
        return;
    }
    if (isDone || canBeClosedByEscape) {
        QueuCloseThisMenu();
    } else {
        // There is no way on but these buttons.
        buttons = pressed;
    }
}

int CMenuConfirmDialogBase::CountUses() const {
    const auto opensThis = [this](const CMenuManagerBase::ActionPtr& action) {
        return action->MenuId == GetMenuId() && dynamic_cast<const CMenuOpenAction*>(action.get());
    };
    return usesBegun + static_cast<int>(std::ranges::count_if(manager->QueuedActions(), opensThis));
}

void CMenuConfirmDialogBase::ClearActions() {
    for (CButton& button : buttons) {
        button.Action = {};
    }
}

} // namespace tramvik
