#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerGlobal;

/// Opens `CUiMenuDeleteAccount`.
class CUiDeleteAccountButton final : public UiComponent {
public:
    static CUiDeleteAccountButton& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus);

private:
    void OnDeleteAccount();

    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

/// Explains what deleting the account means, and asks once more before it does so.
class CUiMenuDeleteAccount final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CUiMenuDeleteAccount& Build(GameObject& root);

private:
    void OnContinue();
    static void DeleteAccount();
};

} // namespace tramvik
