#pragma once

#include "protocol/ids/LoginService.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CUiMenuProfileConflictHexaGroup;

/// Lets the player choose between their progress and that of the account that their sign-in has already.
class CUiMenuProfileConflict final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    struct SProfileInfo {
        ELoginService LoginService{};
        int SoftCurency = 0;
        int HardCurency = 0;
        int Level = 0;
    };

    static CUiMenuProfileConflict& Build(GameObject& root);

    /// `accept` is told whether the player goes on with the remote one.
    void SetData(const SProfileInfo& current, const SProfileInfo& remote, const Action<bool>& accept, Action<> decline);

private:
    void MenuCloseStart() override;
    void OnButtonClose() override;
    void Clear();

    std::vector<Ref<CUiMenuProfileConflictHexaGroup>> hexasGroups;
    Action<> onMigrationDecline;
};

/// One of the profiles.
class CUiMenuProfileConflictHexaGroup final : public UiComponent {
public:
    static CUiMenuProfileConflictHexaGroup& Build(GameObject& root, ELoginService service);

    ELoginService Service() const { return service; }
    void Set(const CUiMenuProfileConflict::SProfileInfo& data, Action<> onClick);
    void Clear() { actionOnClick = {}; }

private:
    void OnClick();

    ELoginService service = ELoginService::DeviceId;
    Ref<Label> softCurrency;
    Ref<Label> hardCurrency;
    Ref<Label> level;
    Action<> actionOnClick;
    CUiMenuProfileConflict::SProfileInfo currentData;
};

} // namespace tramvik
