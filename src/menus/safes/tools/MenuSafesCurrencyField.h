#pragma once

#include "menus/liveevent/minigame/MiniGameToolField.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CMenuSafesCurrencyFieldsManager;

/// One tool for the boxes. The booster highlight lifts it above what it darkens.
class CMenuSafesCurrencyField final : public CMiniGameToolField {
public:
    static CMenuSafesCurrencyField& Build(GameObject& root, ECurrency tool, std::string_view noneLeftKey);

    void Init(CMenuLiveEventMiniGameSafes& tab, CMenuSafesCurrencyFieldsManager& manager);
    void SetAsSelected();
    void UnSelect();

    void ReparentForHighlightPurposes(GameObject& temporaryParent);
    void SetDefaultParent();

private:
    void TrySelect();

    Ref<CMenuSafesCurrencyFieldsManager> fieldsManager;
    Ref<GameObject> defaultParent;
};

} // namespace tramvik
