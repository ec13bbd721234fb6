#pragma once

#include <vector>

#include "config/materials/SpecialItemType.h"
#include "core/input/InputLock.h"
#include "engine/events/Event.h"
#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgress.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/TutorialStateCargoTerminal.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/ids/TutorialStateDeliveryNegotiation.h"
#include "protocol/ids/TutorialStateLeagues.h"
#include "protocol/ids/TutorialStateMining.h"
#include "protocol/ids/TutorialStateSafes.h"
#include "protocol/ids/TutorialStateTransportPass.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/profile/PlayerDataProgressDto.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CTutorialHighlight;
class RectTransform;
struct CHitClaimLevelResponse;

TRAMVIK_ENUM(ETutorialVehicleCrateSteps, int, None = 0, ShowDevazKeysInfo = 1, ClickOpenTheShop = 2, ClickKeyButton = 3, ClickOpenCrate = 4, ClickCollect = 5)
/// Which of the tutorial's two crates the player is being led to.
TRAMVIK_ENUM(ETutorialVehicleCrateState, int, None = 0, FirstVehicle = 1, SecondVehicle = 2)

/// Levels, regions and lifetime counters, and what the game needs to know about its tutorials.
class CPlayerDataProgressManager final : public CPlayerDataManagerBase<CPlayerDataProgress>, public Disposable {
public:
    /// The city opens with its first task.
    static constexpr EStoryContract ContractThatUnlocksCity = EStoryContract::Region1_NuclearPlantAccident;

    /// Where the animation of one material of a level's reward starts. Special items go by their type.
    struct SMaterialSource {
        EMaterialId Material{};
        ESpecialItemType SpecialType{};
        Ref<RectTransform> Source;
    };
    using CurrencySources = OrderedMap<ECurrency, Ref<RectTransform>>;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CModifiedDataHandler& handler,
                   CMenuManagerGlobal& menus, CTutorialHighlight& highlight);
    void Initialize() override;
    void Dispose() override;

    int Level() const { return data->Level.LocalValue; }
    int LastSeenLevel() const { return data->LastSeenLevel.LocalValue; }
    int Xp() const { return data->Xp.LocalValue; }
    bool HasReached(int requiredLevel) const { return Level() >= requiredLevel; }
    bool IsLevelSynced() const { return data->LastSeenLevel.IsConsistent(); }
    int GetRemainingXpForNextLevel() const;
    /// Gives one level at most; what is left over stays.
    void AddXp(int amount, RectTransform* source = nullptr);
    /// Claims the next level that has not been seen, and pays its reward. A new region reloads the game.
    void RequestClaimLevel(ERegion highestRegion, int claimedLevel, const CurrencySources& currencySources = {},
                           const std::vector<SMaterialSource>& materialSources = {});
    void UpdatePlayerProgress(const CPlayerDataProgressDto& dto, EPlayerDataType dataType) {
        data->UpdateProgress(dto, dataType);
    }

    ERegion HighestUnlockedRegion() const { return data->HighestUnlockedRegion.LocalValue; }
    ERegion LastRegionSeen() const { return data->LastRegionSeen.LocalValue; }
    ERegion CrateOpeningRegion() const { return data->CrateOpeningRegion; }
    /// Adds the region when it has no entry yet.
    CPlayerRegionData& GetRegionData(ERegion region);
    void UpdateLastRegionSeen(ERegion region, EPlayerDataType dataType) {
        data->LastRegionSeen.UpdateValue(region, dataType);
    }
    /// The map has opened a region before the player's eyes. From now on prices follow it.
    void RequestRegionSeen(ERegion region);
    void SetCrateOpeningRegion(ERegion region) { data->CrateOpeningRegion = region; }

    bool RateUsSeen() const { return data->RateUsSeen.LocalValue; }
    void RequestRateUs();

    int AllCratesOpenedByKeyCount() const { return data->AllCratesOpenedByKeyCount.LocalValue; }
    int AllVehicleUpgradesCount() const { return data->AllVehicleUpgradesCount.LocalValue; }
    int AllBuildingUpgradesCount() const { return data->AllBuildingUpgradesCount.LocalValue; }
    int AllClearedSpecialOffers() const { return data->AllClearedSpecialOffers.LocalValue; }
    int CompletedTransportPasses() const { return data->CompletedTransportPasses; }
    int CompletedPremiumTransportPasses() const { return data->CompletedPremiumTransportPasses; }
    int ClaimedContainersCount() const { return data->ClaimedContainersCount; }
    int ClaimedWasteDumpsCount() const { return data->ClaimedWasteDumpsCount; }
    int FirstPlaceLeaguePlacementsCount() const { return data->FirstPlaceLeaguePlacementsCount; }
    int FirstPlaceLeaderboardPlacementsCount() const { return data->FirstPlaceLeaderboardPlacementsCount; }
    void SetAllCratesOpenedByKeyCount(int count, EPlayerDataType dataType);
    void SetAllVehicleUpgradesCount(int count, EPlayerDataType dataType);
    void SetAllBuildingUpgradesCount(int count, EPlayerDataType dataType);
    void SetAllClearedSpecialOffers(int count) { data->AllClearedSpecialOffers.LocalValue = count; }
    void SyncAllClearedSpecialOffers(int count) { data->AllClearedSpecialOffers.ServerValue = count; }
    /// Pays for the look at a hidden offer, and counts it. The offer's own manager tells the server.
    void GrantSpecialOfferViewReward(RectTransform* particlesSource);
    void IncrementCompletedTransportPasses() { ++data->CompletedTransportPasses; }
    void IncrementCompletedPremiumTransportPasses() { ++data->CompletedPremiumTransportPasses; }
    void IncrementClaimedContainersCount() { ++data->ClaimedContainersCount; }
    void IncrementWasteDumpsCount() { ++data->ClaimedWasteDumpsCount; }
    void IncrementFirstPlaceLeaguePlacements() { ++data->FirstPlaceLeaguePlacementsCount; }
    void IncrementFirstPlaceLiveEventLeaderBoard() { ++data->FirstPlaceLeaderboardPlacementsCount; }

    ETutorialState TutorialState() const { return data->TutorialState; }
    ETutorialStateVehicleUpgrade TutorialStateStateVehicleUpgrade() const { return data->TutorialStateVehicle; }
    ETutorialStateCityBuilding TutorialStateCityBuilding() const { return data->TutorialStateCityBuilding; }
    ETutorialStateSafes TutorialStateSafes() const { return data->TutorialStateSafes; }
    ETutorialStateMining TutorialStateMining() const { return data->TutorialStateMining; }
    ETutorialStateTransportPass TutorialStateStateTransportPass() const { return data->TutorialStateTransportPass; }
    ETutorialStateLeagues TutorialStateLeagues() const { return data->TutorialStateLeagues; }
    ETutorialStateCargoTerminal TutorialStateCargoTerminal() const { return data->TutorialStateCargoTerminal; }
    ETutorialStateDeliveryNegotiation TutorialStateDeliveryNegotiation() const {
        return data->TutorialStateDeliveryNegotiation;
    }
    /// They tell the server, unless it counts the lesson's steps itself: those of the main one, the vehicle's and the
    /// city's. Of the pass and the leagues it hears only the end, so that a restart before it brings the lesson again.
    void SetTutorialState(ETutorialState state);
    /// The player has done what a step of the main tutorial is about, led there or not. The server counts these steps
    /// too, and the length of trips depends on them.
    void FollowTutorial(ETutorialState from, ETutorialState reached);
    void SetTutorialStateStateVehicleUpgrade(ETutorialStateVehicleUpgrade state);
    void SetTutorialStateCityBuilding(ETutorialStateCityBuilding state);
    void SetTutorialStateSafes(ETutorialStateSafes state);
    void SetTutorialStateMining(ETutorialStateMining state);
    void SetTutorialStateStateTransportPass(ETutorialStateTransportPass state);
    void SetTutorialStateLeagues(ETutorialStateLeagues state);
    /// As its lesson starts, the player gets a vehicle that is parked there already.
    void SetTutorialStateCargoTerminal(ETutorialStateCargoTerminal state);
    void SetTutorialStateDeliveryNegotiation(ETutorialStateDeliveryNegotiation state);

    /// The main tutorial and those that rest while their menu is closed (the leagues, the mini-games) count only while
    /// they show something or hold a lock.
    bool IsInTutorial() const;
    bool CanShowPopups() const;
    bool IsLeagueTutorialAboutToStart() const;
    bool IsLeagueTutorialInProgress() const;
    bool IsCargoTerminalTutorialAboutToStart() const;
    bool IsCargoTerminalTutorialInProgress() const;
    bool IsLiveEventTutorialAboutToStart() const;
    bool IsLiveEventTutorialInProgress() const;
    /// The story opens it, unless a go-to has led to it before and the first steel has been started there.
    bool IsCityOpen() const;
    bool CanOpenMaterialMenuInTutorial() const;
    bool CanOpenDispatchMenuInTutorial(EWorldBuildingId building) const;
    bool CanStartRegion2OpeningTutorial() const;
    void AddTutorialLock(const CInputLock& lock);
    void RemoveTutorialLock(const CInputLock& lock);
    void SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps step) const;

    bool Region2OpeningTutorialProcessing = false;
    ETutorialVehicleCrateState CrateOpeningClaimCrateTutorialState = ETutorialVehicleCrateState::None;
    /// The last claim of a level opened a region.
    bool NewRegionRevealing = false;

    CEvent<ETutorialState> OnTutorialStateChanged;
    CEvent<ETutorialStateVehicleUpgrade> OnTutorialStateVehicleUpgradeChanged;
    CEvent<ETutorialStateCityBuilding> OnTutorialStateCityBuildingUpgradeChanged;
    CEvent<ETutorialStateSafes> OnTutorialStateSafesChanged;
    CEvent<ETutorialStateMining> OnTutorialStateMiningChanged;
    CEvent<int> OnLevelChanged;
    /// Not raised for a level that opens a region.
    CEvent<int> OnSeenLevelChanged;
    CEvent<int> OnSeenLevelSynced;

private:
    void PayLevelReward(int level, const CurrencySources& currencySources,
                        const std::vector<SMaterialSource>& materialSources);
    void ReportLevelUp() const;
    void OnClaimLevelResponse(const CHitClaimLevelResponse& response, bool unlockNewRegion);
    void TryInitializeAds();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMainMenu> mainMenu;
    Ref<CTutorialHighlight> tutorialHighlight;
    CInputLock reloadLock{"NewLevel"};
    CInputLockHelper tutorialProcessingLocks;
};

} // namespace tramvik
