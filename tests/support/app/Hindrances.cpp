/*
 * Finds what waits for the player, which incomes give nothing and which stored dates are too late,
 * and answers in words fit for a test's message; an empty answer means that nothing was found. The
 * first check stops at its first hit, while the other two gather a list. The first two read the
 * live game through Journey; the last needs no game, as it turns the sandbox's player into JSON
 * and searches the text.
 */
#include "support/app/Hindrances.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/managers/MenuIds.h"

#include "city/GameModeControllerCity.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "config/city/CityYield.h"
#include "core/modes/GameModeManager.h"
#include "platform/base/Strings.h"
#include "platform/json/Json.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "support/app/Journey.h"
#include "ui/hud/levelup/LevelUpLocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

#include <regex>

namespace tramvik {

namespace {

// Hidden means gained but neither seen nor on its way: with level 8 and last seen level 7 it is
// true, unless one of the two level menus is open or queued, or the level-up locker is locked.
bool IsLevelHidden(const Journey& game) {
    const CPlayerDataProgressManager& progress = *game.Managers().Progress;
    const CMenuManagerGlobal& menus = game.Get<CMenuManagerGlobal>();
    const bool isShown = menus.IsMenuActiveOrInQueue(EGlobalMenuId::NewLevel) ||
                         menus.IsMenuActiveOrInQueue(EGlobalMenuId::NewLevelWithoutUnlocks);
    return progress.Level() > progress.LastSeenLevel() && !isShown && !menus.LevelUpLocker.IsLocked();
}

/// A building that is being upgraded, or waits for its new level to be claimed, keeps its mail.
bool YieldsMail(const std::shared_ptr<CPlayerDataBuildingDecorator>& building) {
    return building->HasReward(EBuildingReward::PostalPackage) && building->IsConnectedToHighway() &&
           !building->IsInStash() && UpgradeStateOf(*building) == ECityBuildingUpgradeState::None;
}

// Call it in the city mode only: the controller is used without a null test.
bool HasMailToCollect(const Journey& game) {
    auto* city = game.Get<CGameModeManager>().TryGetGameModeController<CGameModeControllerCity>(EGameMode::City);
    CCityBuildingPackageManager& packages = *city->BuildingManager->PackageManager;
    // Refreshed first, so that the answer does not rest on when the game last worked it out.
    packages.RefreshIsAnyBuildingReadyToClaim();
    return packages.IsAnyBuildingReadyToClaim();
}

} // namespace

// The order decides which hindrance is named when several wait: the level, then the rewards, then
// the pop-ups in the order of their enum.
std::string FindNeglected(const Journey& game) {
    if (IsLevelHidden(game)) {
        return Format("level {0} to be shown", game.Managers().Progress->Level());
    }
    if (game.Managers().QueuedRewards->IsAnyRewardWaiting()) {
        return "the queued rewards to be shown";
    }
    for (const EStartupActionType type : EnumValues<EStartupActionType>()) {
        if (game.Get<CMenuStartupQueue>().IsActionOfTypeQueued(type)) {
            return Format("the pop-up {0} to open", type);
        }
    }
    return {};
}

std::vector<std::string> FindDryIncomes(const Journey& game) {
    const CPlayerDataManagerFacade& player = game.Managers();
    std::vector<std::string> dry;
    // Takes what ought to be true and notes the income's name when it is not.
    const auto expect = [&](bool isFree, std::string_view income) {
        if (!isFree) {
            dry.emplace_back(income);
        }
    };
    // A claim that is available still counts as dry while it has a SeriesAd.
    expect(player.City->CityHall->IsClaimAvailable() && !player.City->CityHall->SeriesAd(), "the taxes");
    // The mode is tested first because HasMailToCollect needs the city's controller. Without a
    // building that yields mail, none is expected.
    if (game.Mode() == EGameMode::City && std::ranges::any_of(player.City->BuildingsList, YieldsMail)) {
        expect(HasMailToCollect(game), "the mail");
    }
    if (player.CargoTerminal->IsUnlocked()) {
        for (const auto& cargo : player.CargoTerminal->Decorators->GetDecorators()) {
            // A material with no vehicles assigned has nothing under way, so it passes even when
            // no claim is ready.
            expect(cargo->AssignedVehiclesCount() == 0 || cargo->IsClaimReady(),
                   Format("{0} at the cargo terminal", cargo->MaterialId()));
        }
    }
    if (player.League->CurrentLeague() != ELeague::None) {
        expect(player.League->FreeRewardAvailable(), "the league's gift");
    }
    if (player.DailyRewards->IsUnlocked()) {
        expect(!player.DailyRewards->IsRewardClaimed(), "the daily gift");
    }
    expect(player.LuckyWheel->ExecutedSpins() == 0, "the wheel's free spin");
    expect(player.Hyperloop->CurrentState() != EHyperloopState::Waiting, "the hyperloop");
    return dry;
}

// Dates are found by their key in the JSON, however deeply they are nested. The pattern wants
// exactly ten digits, so a time of 0 is passed over.
std::vector<std::string> FindPastTimesAfter(std::int64_t now, const sandbox::SPlayer& player) {
    // The patience for deals comes back to within one point of now by itself.
    static const std::regex pastTime(R"re("(last(?!Patience)\w*time|ClaimTime|FirstEntryTime)":(\d{10})\b)re",
                                     std::regex::icase | std::regex::optimize);
    if (player.account.deletionTime != 0) {
        return {};
    }
    // What an earlier clock has left is found again by its dates.
    sandbox::SPlayer current = player;
    // Cleared in a copy, so that these dates do not get into the searched text.
    current.left = {};
    const std::string record = ToJson(current);
    std::vector<std::string> wrong;
    for (std::sregex_iterator found(record.begin(), record.end(), pastTime), end; found != end; ++found) {
        const std::int64_t time = std::stoll((*found)[2].str());
        // Both allowances are added to now. If they came to 60 s, a time 60 s ahead would pass and
        // one 61 s ahead would be reported as "61 s ahead": the message counts from now, not from
        // the limit.
        if (time > now + CServerData::TimeValidationToleranceInSecs + CCityYield::LongestLead) {
            wrong.push_back(Format("{0} is {1} s ahead", (*found)[1].str(), time - now));
        }
    }
    return wrong;
}

} // namespace tramvik
