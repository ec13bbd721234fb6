#pragma once

#include "ui/hud/statusbar/CurrencyDisplay.h"

namespace tramvik {

class CMainMenu;
class CNotificationBubble;
class CPlayerDataManagerFacade;
class CTweener;

/// The counter of silver keys, which now and then points out that they would buy a vehicle box.
class CKeysCurrencyDisplay final : public CCurrencyDisplay {
public:
    static CKeysCurrencyDisplay& Build(GameObject& root);

    void Init(CMainMenu& menu, CPlayerDataManagerFacade& facade) override;
    void SetValue(int value) override;

    /// The bubble stays closed while one is held.
    void AddNotificationLocker(const CInputLock& locker);
    void RemoveNotificationLocker(const CInputLock& locker);
    void Refresh() { SetValue(currentValue); }

private:
    void OnButtonClick() override;
    bool ShouldNotify() const;

    Ref<CTweener> graphicsHolderTweener;
    Ref<CNotificationBubble> notification;
    CInputLockHelper notificationLockers;
};

} // namespace tramvik
