#pragma once

#include "platform/tween/Tween.h"
#include "ui/hud/tray/TrayIconBase.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CMenuManagerGlobal;
class CPlayerDataProgressManager;
class CPlayerDataQueuedRewardsManager;
class CPlayerDataStoreManager;
class CUiCountdown;
class Image;

/// An offer with the time that it has left. It opens the offer on a tap, and by itself at the offer's interval.
class CDynamicPopUpOfferTrayIcon final : public CTrayIconBase {
public:
    static CDynamicPopUpOfferTrayIcon& Build(GameObject& root);
    /// Whether the set belongs in the tray.
    static bool IsPopUpSet(const CDataDynamicOfferSet& offerSet);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataStoreManager& store, CMenuStartupQueue& queue,
                   CPlayerDataProgressManager& progress, CPlayerDataQueuedRewardsManager& rewards);
    void Init() override;
    void Refresh() override;
    bool ShouldBeVisible() const override;

    /// That of the set's first offer; empty frees the icon.
    void SetGuid(std::string offerGuid);
    const std::string& Guid() const { return guid; }
    bool IsAvailable() const { return !ShouldBeVisible(); }

private:
    void OnDisable() override { punchTween.Complete(); }
    void OnButtonClick() override { OpenMenu(false); }
    void OnCountdownTick(std::int64_t secondsLeft);
    bool IsMyTurnToPopUp() const;
    void OpenMenu(bool scheduledPopUp);
    /// False once its offer has ended, or when it has popped up meanwhile.
    bool IsWanted(const std::string& offerGuid, bool scheduledPopUp) const;
    bool CanOpen(const std::string& offerGuid, bool scheduledPopUp) const;

    Ref<CUiCountdown> countdown;
    Ref<Image> icon;
    /// In the offer's own colour, which tells it from others with the same picture.
    Ref<Image> face;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataStoreManager> storeManager;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataQueuedRewardsManager> rewardsManager;
    std::string guid;
    Tween punchTween;
    /// The request that waits in the start-up queue, which a newer one replaces.
    StartupActionId queuedAction{};
    bool popUpInProgress = false;
};

} // namespace tramvik
