#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

/// Explains the request for permission to track, just before the system makes it.
class CMenuAttPreprompt final : public CMenuTramvikBase {
public:
    static CMenuAttPreprompt& Build(GameObject& root);

    bool CanBeClosedByEscape() const override { return false; }
    void SetActionOnConfirm(Action<> action) { actionOnConfirmClicked = std::move(action); }

private:
    void button_Confirm();

    Action<> actionOnConfirmClicked;
};

} // namespace tramvik
