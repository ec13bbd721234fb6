#include "playerdata/progress/PlayerDataProgressManager.h"

#include <algorithm>
#include <memory>

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticGame.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/timers/Routines.h"
#include "platform/base/Callback.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/account/AccountHits.h"
#include "protocol/profile/ProgressHits.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/ads/AdsManagerZT.h"
#include "services/analytics/Analytics.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/XPBar.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

/// The client learns of events, weekends and mini-games only when it connects.
bool OpensEvents(int level) {
    return level == CConfigStaticLiveEvents::EventsUnlockLevel ||
           level == CConfigStaticGame::UnlockLevelWeekendMiniEvent ||
           level == CConfigStaticGame::UnlockLevelStandaloneMiniGames;
}

using SMaterialSource = CPlayerDataProgressManager::SMaterialSource;

RectTransform* FindMaterialSource(EMaterialId material, const std::vector<SMaterialSource>& sources) {
    const CConfigStaticMaterials& materials = CConfigStatic::Materials();
    const auto match = std::ranges::find_if(sources, [&](const SMaterialSource& source) {
        if (materials.IsMaterialEvolutionItem(material)) {
            return source.SpecialType == ESpecialItemType::Evolution;
        }
        if (materials.IsMaterialSpecialItem(material)) {
            return source.SpecialType != ESpecialItemType::None && source.SpecialType != ESpecialItemType::Evolution;
        }
        return source.Material == material;
    });
    return match != sources.end() ? match->Source.Get() : nullptr;
}

} // namespace

void CPlayerDataProgressManager::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu,
                                           CModifiedDataHandler& handler, CMenuManagerGlobal& menus,
                                           CTutorialHighlight& highlight) {
    facade = managers;
    tutorialHighlight = highlight;
    mainMenu = menu;
    modifiedDataHandler = handler;
    menuManagerGlobal = menus;
}

void CPlayerDataProgressManager::Initialize() {
    if (TutorialState() >= ETutorialState::Done) {
        CAnalytics::MarkTutorialAsCompleted();
    }
    CBaseGame::Instance().LoadingScreen->OnLoadingDone.AddListener(
        Bind(this, &CPlayerDataProgressManager::TryInitializeAds));
}

void CPlayerDataProgressManager::Dispose() {
    OnTutorialStateChanged.RemoveAllListeners();
    OnTutorialStateVehicleUpgradeChanged.RemoveAllListeners();
    OnTutorialStateCityBuildingUpgradeChanged.RemoveAllListeners();
    OnTutorialStateSafesChanged.RemoveAllListeners();
    OnTutorialStateMiningChanged.RemoveAllListeners();
    OnLevelChanged.RemoveAllListeners();
    OnSeenLevelChanged.RemoveAllListeners();
    OnSeenLevelSynced.RemoveAllListeners();
}

int CPlayerDataProgressManager::GetRemainingXpForNextLevel() const {
    return CConfigStatic::Profile().GetXpNeededForNextLevel(Level()) - Xp();
}

void CPlayerDataProgressManager::AddXp(int amount, RectTransform* source) {
    int& xp = data->Xp.LocalValue;
    const int needed = CConfigStatic::Profile().GetXpNeededForNextLevel(Level());
    if (Level() > CConfigStaticProfile::MAX_LEVEL) {
        xp = 0;
        return;
    }
    const bool isAtCap = Level() == CConfigStaticProfile::MAX_LEVEL;
    const int gained = isAtCap ? std::min(amount, needed - 1 - xp) : amount;
    xp = WrapAdd(xp, gained);
    if (xp >= needed) {
        xp -= needed;
        OnLevelChanged.Invoke(++data->Level.LocalValue);
    }
    mainMenu->StatusBar->XPBar->AddExp(gained, source);
}

void CPlayerDataProgressManager::RequestClaimLevel(ERegion highestRegion, int claimedLevel,
                                                   const CurrencySources& currencySources,
                                                   const std::vector<SMaterialSource>& materialSources) {
    const int seenLevel = ++data->LastSeenLevel.LocalValue;
    CAnalytics::SetUserPropertyLevel(seenLevel);
    const bool opensRegion = CConfigStatic::Regions().GetMaxRegion(seenLevel) != HighestUnlockedRegion();
    const bool loadsAnew = opensRegion || OpensEvents(seenLevel);
    const auto onResponse = [this, opensRegion, loadsAnew](CHitClaimLevelResponse& response) {
        OnClaimLevelResponse(response, opensRegion);
        if (loadsAnew) {
            // Until then nothing may open that would be gone at once.
            mainMenu->InputBlocker->AddLock(reloadLock);
            CBaseGame::Instance().StartRoutine(
                CRoutineDelayed::Run(Bind(this, [] { CBaseGame::Instance().SceneManager->LoadConnectionScreen(); })));
        }
    };
    CServerHitsExtensions::SendHit(CHitClaimLevelRequest(!loadsAnew), Bind(this, onResponse), loadsAnew);
    ReportLevelUp();
    TryInitializeAds();

    PayLevelReward(claimedLevel, currencySources, materialSources);
    data->HighestUnlockedRegion.LocalValue = highestRegion;
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimNewLevel, 1);
    facade->League->WaitForData = true;
    if (!opensRegion) {
        OnSeenLevelChanged.Invoke(seenLevel);
    }
}

void CPlayerDataProgressManager::ReportLevelUp() const {
    const bool ownsKiara = facade->Dispatchers->GetDispatcher(EDispatcher::Kiara) != nullptr;
    CAnalytics::PlayerLevelUp(LastSeenLevel());
    CAnalytics::PlayerLevelUpKpi(LastSeenLevel(), AllVehicleUpgradesCount(), ownsKiara, AllCratesOpenedByKeyCount(),
                                 AllBuildingUpgradesCount());
}

void CPlayerDataProgressManager::PayLevelReward(int level, const CurrencySources& currencySources,
                                                const std::vector<SMaterialSource>& materialSources) {
    const CConfigStaticLevelReward* reward = CConfigStatic::Profile().GetLevelReward(level);
    if (!reward) {
        return;
    }
    for (const SCurrency& gain : reward->Currencies) {
        facade->Currency->AddCurrencyAmount(gain, currencySources.GetOr(gain.Id).Get());
        CAudioController::Instance().PlayCurrencyGain(gain.Id);
    }
    for (const CMaterialLevelReward& gain : reward->Materials) {
        facade->Materials->AddMaterial(gain.Id, gain.Amount, FindMaterialSource(gain.Id, materialSources));
    }
}

void CPlayerDataProgressManager::OnClaimLevelResponse(const CHitClaimLevelResponse& response, bool unlockNewRegion) {
    NewRegionRevealing = unlockNewRegion;
    data->UpdateProgress(response.PlayerProgress, EPlayerDataType::Remote);
    facade->Contracts->AddNewContracts(response.NewContracts);
    facade->Hyperloop->SyncData(response.Hyperloop.get());
    const bool opensLeagues = response.PlayerProgress.Level == CConfigStaticLeagues::UnlockLevel;
    facade->League->Sync(response.LeagueData, response.NewLeagueShop, opensLeagues);
    facade->Store->AddOrReplaceDynamicOffers(response.NewNewDynamicOffers);
    modifiedDataHandler->SyncData(response.Currencies);
    CBaseGame& game = CBaseGame::Instance();
    game.HandleImagesForDynamicOffers(response.NewNewDynamicOffers, false);
    OnSeenLevelSynced.Invoke(LastSeenLevel());
}

void CPlayerDataProgressManager::TryInitializeAds() {
    if (Level() > 1) {
        CBaseGame::Instance().AdsManager->InitializeAdProviders(facade->Profile->PublicUid());
    }
}

CPlayerRegionData& CPlayerDataProgressManager::GetRegionData(ERegion region) {
    std::shared_ptr<CPlayerRegionData>& entry = data->RegionData[region];
    if (!entry) {
        entry = std::make_shared<CPlayerRegionData>(CPlayerRegionDataDto{region});
    }
    return *entry;
}

void CPlayerDataProgressManager::RequestRegionSeen(ERegion region) {
    SetCrateOpeningRegion(region);
    facade->StoryProgression->IncreaseProgressRegionOpen();
    UpdateLastRegionSeen(region, EPlayerDataType::Local);
    const auto onResponse = [this](CHitRegionSeenResponse& response) {
        UpdateLastRegionSeen(response.RegionSeen, EPlayerDataType::Remote);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitRegionSeenRequest(region), Bind(this, onResponse));
}

void CPlayerDataProgressManager::RequestRateUs() {
    data->RateUsSeen.LocalValue = true;
    const auto onResponse = [this](CHitSetRateUsSeenResponse& response) {
        data->RateUsSeen.ServerValue = response.RateUsSeen;
    };
    CServerHitsExtensions::SendHit(CHitSetRateUsSeenRequest(), Bind(this, onResponse));
}

void CPlayerDataProgressManager::GrantSpecialOfferViewReward(RectTransform* particlesSource) {
    const int cleared = AllClearedSpecialOffers();
    facade->Currency->AddCurrencyAmount(
        CConfigStaticStoreSortiment::GetSpecialOfferViewReward(cleared, LastSeenLevel()), particlesSource);
    SetAllClearedSpecialOffers(cleared + 1);
}

void CPlayerDataProgressManager::SetAllCratesOpenedByKeyCount(int count, EPlayerDataType dataType) {
    data->AllCratesOpenedByKeyCount.UpdateValue(count, dataType);
}

void CPlayerDataProgressManager::SetAllVehicleUpgradesCount(int count, EPlayerDataType dataType) {
    data->AllVehicleUpgradesCount.UpdateValue(count, dataType);
}

void CPlayerDataProgressManager::SetAllBuildingUpgradesCount(int count, EPlayerDataType dataType) {
    data->AllBuildingUpgradesCount.UpdateValue(count, dataType);
}

} // namespace tramvik
