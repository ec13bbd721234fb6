#pragma once

#include "protocol/ids/ContractType.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/VehicleId.h"
#include "ui/hud/levelup/LevelUpLocker.h"
#include "ui/managers/MenuManagerTramvik.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

struct CCompetitionPlayerDetailDto;
class CNewLevelMenu;
struct CPromoCodeRewardDto;
class CVariableUIController;
class CGoToSource;
class CPlayerDataContractsManager;
class CWasteContainerObject;
struct SSkipMenuInputData;
struct SSkipMenuResult;
enum class EMiniGame : int;
enum class EPassType : int;
enum class EPlayerDetailType : int;
enum class EShowBuyEventPassOriginSource : int;
enum class EShowBuyEventPassTypeSource : int;

/// The menus that can appear over every game mode. It lives as long as the connection.
class CMenuManagerGlobal final : public CMenuManagerTramvik {
public:
    CMenuManagerGlobal() : CMenuManagerTramvik(EMenuSet::Global) {}
    static CMenuManagerGlobal& Build(GameObject& root);

    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::All; }
    bool ProcessEscape() override;

    void RegisterMenuManager(CMenuManagerTramvik& manager);
    void UnregisterMenuManager(CMenuManagerTramvik& manager);
    /// Counted: hide and show in pairs.
    void HideAllButtons(bool state);
    /// Fetched, not opened.
    CNewLevelMenu& GetLevelUpMenu(int level);

    void TryOpenHardCurrencyConfirmMenu(Action<> onConfirm, Callback<int()> getPrice,
                                        Callback<bool()> isSpeedupAvailable = {}, std::string localizationKey = {});
    void OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount);
    void OpenDescriptionMenu(SMenuId descriptionId, bool closeCurrentMenu = false);
    void OpenComingSoon();
    void OpenSettingsMenu();
    void OpenRateUsMenu(EStoryContract storyContractTrigger);
    void OpenSaveProgressMenu();
    void OpenPremiumSupportMenu();
    void OpenPromoCodeInputMenu();
    void OpenPromoCodeClaimMenu(const CPromoCodeRewardDto& reward, const std::string& code);
    void OpenAnnouncementsMenu();
    void OpenMessageMenu(const std::string& guid);
    void OpenStoryProgression(bool pulseFirstItem = false);

    // Transport and production.

    void OpenContractsMenu(EContractType contractTypeTab = EContractType::None, bool moveToTheStartOfContracts = false);
    void OpenContractDiscardMenu(const std::string& contractId);
    void OpenHyperloopSkipMenu(Action<const SSkipMenuResult&> onResult);
    void OpenSkipMenu(const SSkipMenuInputData& input, Action<const SSkipMenuResult&> onResult);
    void OpenDispatchersMenu();
    void OpenVehiclesMenu(ERegion regionTab = ERegion::None);
    void OpenVehicleRepairMenu(EVehicleId vehicle);
    void OpenEvolutionMenu(EVehicleId vehicle);
    void OpenFollowVehicle(EVehicleId vehicle);
    void CloseFollowVehicleMenu();
    void OpenContinentsMenu();
    void OpenMaterialMenu();
    void OpenWarehouseMenu(bool pulseDestroyButtons = false);
    void OpenWarehouseUpgradeMenu(bool highlightButton = false);
    void CloseWarehouseMenu();
    void OpenNeedMoreResources(EMaterialId material, int amount, const CGoToSource& goToSource,
                               Action<> onMoveToOtherScene, int totalAmount);
    /// False while it serves another container.
    bool OpenContainerMenu(CWasteContainerObject& container);

    // The shop and its offers.

    /// A negative index leaves the tab to the shop.
    void OpenShop(int tabIndex = -1);
    void OpenDynamicPopUpOffer(const std::string& guid, bool autoPopUp);
    void TryOpenOfferwall(bool autoPopUp);
    void OpenOfferwallMenu();

    // Passes, leagues and events.

    void OpenTransportPass(bool goToChallenges = false, bool goToRewards = false);
    void OpenBuyTransportPass(EShowBuyEventPassTypeSource typeSource, EShowBuyEventPassOriginSource originSource);
    void OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource typeSource, EShowBuyEventPassOriginSource originSource);
    void OpenBuyPremiumLiveEvent(EShowBuyEventPassTypeSource typeSource, EShowBuyEventPassOriginSource originSource);
    void OpenBuyStandaloneMiniGamePass(EShowBuyEventPassTypeSource typeSource,
                                       EShowBuyEventPassOriginSource originSource);
    void OpenWelcomeRewards();
    /// The action receives the `CMenuLuckyWheel`.
    void OpenLuckyWheel(Action<CMenuBase&> onOpen = {});
    void OpenLeagueMenu(ELeagueMenuTab tab = ELeagueMenuTab::None);
    void OpenLeagueChangedDialog(ELeague oldLeague, ELeague newLeague);
    void OpenLeagueExpiredDialog();
    void OpenLeagueResults();
    void OpenLeaguePlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data);
    void OpenLiveEventLeaderboardPlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data);
    void OpenWeekendEventLeaderboardPlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data);
    void OpenStandaloneMiniGameLeaderboardPlayerDetail(const std::string& guid,
                                                       const CCompetitionPlayerDetailDto& data);
    void OpenWeekendEvent();
    void OpenWeekendEventLeaderboardRewards(RectTransform& scaleTarget);
    void OpenLiveEventMenu(bool fromCityBuilding = false);
    void OpenLiveEventLeaderboardRewards(RectTransform& scaleTarget);
    void OpenLiveEventMiniGameRewardsMenu();
    void OpenMiniGameBoostersMenu(EMiniGame miniGame);
    void OpenAutoMiningMenu(Action<int> onStart);
    void OpenStandaloneMiniGameMenu();
    void OpenStandaloneMiniGameBoostersMenu();
    void OpenStandaloneMiniGameEventLeaderboardRewards(RectTransform& scaleTarget);

    CLevelUpLocker LevelUpLocker;

private:
    /// Closes what belongs to an event, a season or an offer that is over.
    void Update() override;
    void DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail, bool closeCurrent,
                    std::optional<int> strategy) override;
    CMenuManagerTramvik* GetOtherMenuManager() const override { return nullptr; }
    void OpenBuyPremium(EGlobalMenuId id, EPassType pass, EShowBuyEventPassTypeSource typeSource,
                        EShowBuyEventPassOriginSource originSource);
    void OpenLeaderboardRewards(EGlobalMenuId id, RectTransform& scaleTarget);
    void OpenPlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data, EPlayerDetailType type);

    /// What was open when a crate or a live view began waits out of sight until the player is back on a map.
    void ParkMenusOutsideMaps(EGameMode mode);

    std::vector<Ref<CMenuBase>> parkedMenus;
    std::vector<Ref<CMenuManagerTramvik>> menuManagers;
    Ref<CVariableUIController> layoutController;
};

} // namespace tramvik
