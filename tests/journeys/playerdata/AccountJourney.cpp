/*
 * Plays whole sessions against a sandbox server and checks that the client's copy of the account
 * and the server's copy stay in step. A test builds a Journey from a preset, in some cases with an
 * arrange callback that edits the sandbox player before the game starts. It then acts through the
 * managers of game.Managers(), lets the traffic finish with Settle, Wait or a reconnect, and
 * compares balances, levels or the number of requests sent. Expectations placed before Settle
 * check what the client books on its own; those on the server's player state come after it.
 * ExpectedErrors objects stand ahead of the step that logs.
 */
#include <algorithm>
#include <cstdint>
#include <gtest/gtest.h>
#include <memory>
#include <utility>
#include <vector>

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "platform/base/Ref.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/ids/CommunityMessageType.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/MessageType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardVisualId.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/profile/PlayerDataProgressDto.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/ServerData.h"
#include "protocol/vehicles/VehiclesDto.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/GameStage.h"
#include "support/app/Journey.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"

namespace tramvik {

namespace {

using Preset = ELikeABossPreset;

// Counts over everything Received() still holds, start-up included, so an expected 1 also says
// that nothing sent the request earlier. The log outlasts Reconnect, which the company name test
// relies on.
int TimesSent(const Journey& game, EHit request) {
    return static_cast<int>(std::ranges::count(game.Server().Received(), request));
}

// A currency without an entry counts as 0, just like an entry with value 0. The balances are
// copied to a local first, so that the iterator found in them stays valid until the value is read.
int ServerBalance(const Journey& game, ECurrency currency) {
    const std::vector<SCurrency> balances = game.Server().Player().state.Currencies;
    const auto balance = std::ranges::find(balances, currency, &SCurrency::Id);
    return balance != balances.end() ? balance->Value : 0;
}

// Builds an update that agrees with the server: the record counts match its present state and no
// balance is included. Tests change one part of it, so that an error they see comes from that
// part. Call it after the arrangement and before the action, as the counts are a snapshot.
CModifiedDataDto UpdateWithoutChanges(const Journey& game) {
    const CTransportUserInfoDto state = game.Server().Player().state;
    return {.Dispatchers = CModifiedDispatchers{CountOf(state.Dispatchers)},
            .Vehicles = CModifiedVehicles{CountOf(state.Vehicles.Vehicles)},
            .Materials = CModifiedMaterials{CountOf(state.Materials)},
            .ModifiedModifiedTasks = {state.Challenges.ActiveChallenges},
            .DataToRequest = CDataToRequestDto()};
}

// The lambda captures by value because the server keeps it after this function has returned.
// Changing the response afterwards therefore has no effect on the answers given.
template <class Response> void AnswerWith(Journey& game, EHit request, const Response& response) {
    game.Server().Intercept([=](const CHitRequestBase& sent) {
        // A matching request gets its own new copy of the response; for other requests the handler
        // returns null.
        return sent.Hit == request ? std::make_shared<Response>(response) : nullptr;
    });
}

} // namespace

// The 500 coins are expected before Settle, since the client books them without waiting for the
// server. The price in gems is not fixed here: it must be above zero, and client and server must
// agree on it.
TEST(AccountJourney, AnExchangeLeavesClientAndServerAgreed) {
    Journey game(Preset::PlayerLevel19);
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const int gems = game.Balance(ECurrency::HardCurrency);

    game.Managers().Currency->DoHcToScCurrencyExchange(500);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins + 500);
    game.Settle();

    EXPECT_LT(game.Balance(ECurrency::HardCurrency), gems);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), ServerBalance(game, ECurrency::HardCurrency));
    EXPECT_EQ(ServerBalance(game, ECurrency::SoftCurrency), coins + 500);
}

TEST(AccountJourney, ASkewedAnswerIsReportedOnce) {
    Journey game(Preset::PlayerLevel19);
    CHitCurrencyExchangeResponse skewed;
    skewed.ModifiedData = UpdateWithoutChanges(game);
    // Both balances are wrong: the client expects its old coins plus 500, while the answer claims
    // 1 coin and 1 gem. Two faults must still give a single report, because the check ends at the
    // first one it meets.
    skewed.ModifiedData->NewCurrencyVal = {{ECurrency::SoftCurrency, 1}, {ECurrency::HardCurrency, 1}};
    AnswerWith(game, EHit::CurrencyExchangeRequest, skewed);

    const ExpectedErrors errors{"Inconsistent player data on Value"};
    game.Managers().Currency->DoHcToScCurrencyExchange(500);
    game.Settle();
    // Two more seconds of play give a repeated report the chance to show up before the count is
    // taken.
    game.Wait(2);

    EXPECT_EQ(errors.Count(), 1);
    // The copies were made to disagree on purpose, so a new connection loads the sandbox's own
    // state again.
    game.Reconnect();
}

// Passes the update straight to the handler, without a request. The other records are present and
// correct, so the null Vehicles is the one thing left to complain about.
TEST(AccountJourney, AnUpdateWithoutAMandatoryRecordIsReported) {
    Journey game(Preset::PlayerLevel7);
    CModifiedDataDto update = UpdateWithoutChanges(game);
    update.Vehicles = nullptr;

    const ExpectedErrors errors{"mandatory records"};
    game.Get<CModifiedDataHandler>().SyncData(update);
}

// Covers a currency that is absent from the player, which is a different case from one with a
// balance of 0: the entry has to be created in the local and in the server copy.
TEST(AccountJourney, ACurrencyThatTheServerBringsIsStoredInBothCopies) {
    const auto arrange = [](sandbox::SPlayer& player) {
        std::erase_if(player.state.Currencies, [](SCurrency balance) { return balance.Id == ECurrency::TradeCoin; });
    };
    Journey game({.preset = Preset::PlayerLevel7, .arrange = arrange});
    CPlayerDataCurrencyManager& currencies = *game.Managers().Currency;
    std::vector<int> changes;
    currencies.OnChangeSpecific.At(ECurrency::TradeCoin).AddListener(Unowned([&](int change, RectTransform*) {
        changes.push_back(change);
    }));

    // The first call takes the balance from nothing to 40 and reports a change of 40. The second
    // finds 40 already there, a change of 0, and must stay silent, so the list ends up as {40} and
    // not {40, 0} or {40, 40}.
    currencies.SyncCurrencies({{ECurrency::TradeCoin, 40}}, {});
    currencies.SyncCurrencies({{ECurrency::TradeCoin, 40}}, {});

    EXPECT_EQ(currencies.GetCurrency(ECurrency::TradeCoin), std::pair(40, 40));
    EXPECT_EQ(changes, std::vector{40});
}

namespace {

/// The player is one point short of the next level, and has a contract to collect.
JourneyOptions AboutToLevelUp(Preset preset) {
    const auto arrange = [](sandbox::SPlayer& player) {
        CPlayerDataProgressDto& progress = player.state.Progress;
        // If the next level needs 100 points, this stores 99, so whatever experience the contract
        // pays is enough to rise.
        progress.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(progress.Level) - 1;
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            if (contract.Type == EContractType::Casual) {
                // Nothing left to deliver makes the contract collectable. This is done for each
                // casual contract, so it does not matter which of them the client lists first.
                contract.RemainingMaterialAmount = 0;
            }
        }
    };
    // The lambda captures nothing, so the options can be returned and copied without pointing back
    // into this function.
    return {.preset = preset, .arrange = arrange};
}

// Needs a player with a casual contract ready to collect, as AboutToLevelUp arranges; at(0) throws
// if there is none. A failed ASSERT leaves this helper but not the test that called it. The
// experience has arrived when it returns.
void CollectCasualContract(Journey& game) {
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    ASSERT_TRUE(
        contracts.RequestCollectContractRewards(contracts.GetContractsByType(EContractType::Casual).at(0)->Id(), {}));
    game.Settle();
}

} // namespace

TEST(AccountJourney, ExperienceGivesALevelWhichIsClaimed) {
    Journey game(AboutToLevelUp(Preset::PlayerLevel50));
    CollectCasualContract(game);
    CPlayerDataProgressManager& progress = *game.Managers().Progress;
    EXPECT_EQ(progress.Level(), 51);
    // Reaching a level and claiming it are two steps: the level is already 51, while the last seen
    // level stays at 50 until the claim.
    EXPECT_EQ(progress.LastSeenLevel(), 50);
    const SCurrency reward = CConfigStatic::Profile().GetLevelReward(51)->Currencies.at(0);
    // Read after the contract has been collected, so that its payment is not mistaken for the
    // level reward.
    const int before = game.Balance(reward.Id);

    progress.RequestClaimLevel(ERegion::Region3, 51);
    // Between request and answer the level counts as not synced; Settle brings the answer.
    EXPECT_FALSE(progress.IsLevelSynced());
    game.Settle();

    EXPECT_TRUE(progress.IsLevelSynced());
    EXPECT_EQ(game.Balance(reward.Id), before + reward.Value);
    EXPECT_EQ(game.Server().Player().state.Progress.LastSeenLevel, 51);
}

TEST(AccountJourney, ALevelThatOpensTheEventsBringsTheOneThatIsRunning) {
    JourneyOptions options = AboutToLevelUp(Preset::PlayerLevel19);
    options.event = ELiveEvent::Halloween;
    Journey game(options);
    CollectCasualContract(game);
    // The Ref turns false when the managers of this connection are destroyed, which makes it the
    // mark for the end of the old session.
    const Ref<CPlayerDataProgressManager> before = game.Managers().Progress;
    EXPECT_FALSE(game.Managers().LiveEvents->IsEventRunningAndUnlocked());

    before->RequestClaimLevel(ERegion::Region2, 20);
    // Waiting just for the game to be in play could be satisfied by the old session, so its end is
    // awaited first. Managers() has to be asked again afterwards, because the former managers are
    // gone.
    game.WaitUntil([&] { return !before; }, "the connection to end");
    game.WaitUntilInGame();

    EXPECT_TRUE(game.Managers().LiveEvents->IsEventRunningAndUnlocked());
}

// Level 15 opens Region2 for a player who starts at 14. As with the events, the claim ends the
// connection, and the new session must come up in the world with the region unlocked.
TEST(AccountJourney, ALevelThatOpensARegionReloadsTheGame) {
    Journey game(AboutToLevelUp(Preset::PlayerLevel14));
    CollectCasualContract(game);
    const Ref<CPlayerDataProgressManager> before = game.Managers().Progress;

    before->RequestClaimLevel(ERegion::Region2, 15);
    game.WaitUntil([&] { return !before; }, "the connection to end");
    game.WaitUntilInGame();

    EXPECT_EQ(game.Managers().Progress->HighestUnlockedRegion(), ERegion::Region2);
    EXPECT_EQ(game.Mode(), EGameMode::World);
}

TEST(AccountJourney, ExperienceGivesOneLevelAtATimeAndStopsAtTheCap) {
    Journey game(Preset::PlayerLevel7);
    const CConfigStaticProfile& levels = CConfigStatic::Profile();
    CPlayerDataProgressManager& progress = *game.Managers().Progress;
    CPlayerDataProgressDto nearCap = game.Server().Player().state.Progress;
    nearCap.Level = 698;
    nearCap.Xp = 0;
    // Changes the local copy alone, with the remaining fields taken from the server's progress.
    // From here on the two copies differ until the reconnect at the end.
    progress.UpdatePlayerProgress(nearCap, EPlayerDataType::Local);
    const int needed = levels.GetXpNeededForNextLevel(698);

    // With a need of 100, 300 points arrive: 100 pay for level 699 and 200 are kept. One call
    // gives one level, however much is left over.
    progress.AddXp(3 * needed);
    EXPECT_EQ(progress.Level(), 699);
    EXPECT_EQ(progress.Xp(), 2 * needed);

    // Level 699 is the cap. The experience is cut off one point below the next threshold, hence a
    // remainder of 1 and no further level.
    progress.AddXp(3 * needed);
    EXPECT_EQ(progress.Level(), 699);
    EXPECT_EQ(progress.GetRemainingXpForNextLevel(), 1);
    game.Reconnect();
}

TEST(AccountJourney, AStoryTaskANameAndAMessageSurviveAReconnect) {
    constexpr auto ClearFiveDumps = EStoryProgressionTaskId::Region1_1;
    constexpr SCurrency gift{ECurrency::HardCurrency, 7};
    // The stored task progress of 5 makes the task claimable, which the ASSERT below confirms
    // before anything is claimed. The message is dated at the default start of a journey, so it is
    // new when the game begins.
    const auto arrange = [&](sandbox::SPlayer& player) {
        player.state.StoryProgression = {EStoryProgressionTaskId::Region1_3, {{ClearFiveDumps, 5}}};
        player.state.MessagesData.Messages = {{.Type = EMessageType::Information,
                                               .Guid = "gift",
                                               .Reward = {{gift}},
                                               .CreationDate = JourneyOptions().date.UnixSeconds()}};
    };
    Journey game({.preset = Preset::Test_PlayerLevel30, .arrange = arrange});
    const int gems = game.Balance(ECurrency::HardCurrency);
    ASSERT_TRUE(game.Managers().StoryProgression->HasTaskToClaim());

    game.Managers().StoryProgression->ClaimTask(ClearFiveDumps);
    game.Managers().Profile->RequestChangeCompanyName("Blue Line");
    // Asking for the name the company already has must not send a second request; the count of 1
    // below checks this.
    game.Managers().Profile->RequestChangeCompanyName("Blue Line");
    game.Managers().Messages->ClaimMessage("gift");
    game.Managers().CustomFlags->SetBool(ECustomPlayerData::RarityHintSeen, true);
    game.Managers().CustomFlags->SetInt(ECustomPlayerData::ComingSoonSeenLevel, 12);
    game.Settle();
    // Taken before the reconnect, to tell a reward that was paid from one that was also stored.
    const int gemsAfter = game.Balance(ECurrency::HardCurrency);
    game.Reconnect();

    // Fetched after the reconnect, since the managers belong to a connection.
    const CPlayerDataManagerFacade& facade = game.Managers();
    EXPECT_EQ(facade.StoryProgression->GetCurrentActiveTask(), EStoryProgressionTaskId::Region1_7);
    EXPECT_EQ(facade.Profile->CompanyName(), "Blue Line");
    EXPECT_EQ(TimesSent(game, EHit::ChangeCompanyNameRequest), 1);
    EXPECT_TRUE(facade.Messages->GetMessage("gift")->IsClaimed);
    EXPECT_TRUE(facade.CustomFlags->GetValueBool(ECustomPlayerData::RarityHintSeen));
    EXPECT_EQ(facade.CustomFlags->GetValueInt(ECustomPlayerData::ComingSoonSeenLevel), 12);
    // Strictly more than the gift: with 100 gems at the start, 107 would fail, so something
    // besides the message must have paid gems too.
    EXPECT_GT(gemsAfter, gems + gift.Value);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), gemsAfter);
}

TEST(AccountJourney, NewsIsClaimedOnceEachAndCountsAsReadAtOnce) {
    const auto arrange = [](sandbox::SPlayer& player) {
        constexpr auto Article = ECommunityMessageType::Article;
        player.state.MessagesData.News = {{.Type = Article, .Guid = "a"}, {.Type = Article, .Guid = "b"}};
    };
    Journey game({.preset = Preset::PlayerLevel7, .arrange = arrange});
    CPlayerDataMessagesManager& messages = *game.Managers().Messages;

    // Four calls may send two requests: the second "a" is already claimed and "unknown" matches no
    // article. The unread count must be 0 before the server has answered.
    for (const char* guid : {"a", "b", "a", "unknown"}) {
        messages.ClaimCommunityNews(guid);
    }
    EXPECT_EQ(messages.GetUnreadNews(), 0);
    game.Settle();

    EXPECT_EQ(TimesSent(game, EHit::ClaimCommunityNewsRequest), 2);
}

TEST(AccountJourney, ANewFrameIsSentOnceWithTheCurrentIcon) {
    Journey game(Preset::Test_PlayerLevel30);
    CPlayerDataProfileManager& profile = *game.Managers().Profile;
    const ECompanyIconFrame frame = CConfigStatic::Headquarters().GetDefaultFrames().back();
    ASSERT_FALSE(profile.GetFrame(frame)->IsLocked());

    // The frame chosen last is the one that must reach the server; None before it may leave no
    // trace.
    profile.UpdateCompanyIconFrame(ECompanyIconFrame::None);
    profile.UpdateCompanyIconFrame(frame);
    profile.TryRequestChangeCompanyVisuals();
    // The first call has sent the change, so the second finds nothing new to send.
    profile.TryRequestChangeCompanyVisuals();
    game.Settle();

    EXPECT_EQ(TimesSent(game, EHit::ChangeCompanyIconRequest), 1);
    EXPECT_EQ(game.Server().Player().state.Profile.CompanyIconFrame, frame);
    EXPECT_EQ(game.Server().Player().state.Profile.CompanyIcon, profile.CompanyIcon());
}

TEST(AccountJourney, AFactoryCatchesUpAfterAnAbsenceAndHaltsWhenFull) {
    const CConfigStaticFactoryItem& smelter = CConfigStatic::Factories().GetFirst();
    const EMaterialId product = smelter.FactoryMaterials.front().Id;
    JourneyOptions options{.preset = Preset::PlayerLevel19};
    const std::int64_t start = options.date.UnixSeconds();
    options.arrange = [&](sandbox::SPlayer& player) {
        const auto unit = [&](const char* guid) { return CFactoryMaterialDto{guid, 19, product}; };
        // Unit "a" is finished, "b" has been in production since the start and ends 600 seconds
        // later, and "c" and "d" wait behind it.
        player.state.Factories = {{smelter.Id, 2, {unit("b"), unit("c"), unit("d")}, {unit("a")}, start, start + 600}};
        // An empty stock means that whatever is counted at the end came from the collected unit.
        player.state.Materials.clear();
    };
    Journey game(options);
    CPlayerDataFactoryDecorator& factory = game.Managers().Factories->GetOrAddFactory(smelter.Id);

    // Three hours are 10800 seconds against the 600 of the first unit. While the player is away
    // "b" and "c" join "a", which makes three and fills the factory; "d" is left in process with
    // Standing in place of a completion time.
    game.Skip(3 * 3600);
    game.Wait(1);
    EXPECT_EQ(factory.MaterialsInFinalState().size(), 3u);
    EXPECT_EQ(factory.MaterialInProcess()->Guid.LocalValue, "d");
    EXPECT_EQ(factory.CompletionTime(), CFactoryItem::Standing);
    EXPECT_EQ(factory.MaterialMakeProgress(), 1);

    game.Managers().Factories->RequestFactoryCollect(smelter.Id, "a", nullptr, {});
    // Checked before Settle, so the client itself must start the unit again at the current server
    // time.
    EXPECT_EQ(factory.StartTime(), factory.ServerTime()) << "the waiting unit starts when there is room";
    game.Settle();
    EXPECT_GT(game.Stock(product), 0);
}

TEST(AccountJourney, TheDayRefreshSendsOneRequest) {
    Journey game(Preset::Test_PlayerLevel30);
    const CServerTime& clock = *CServerHits::Current().ServerTime;
    // Copied, because clock is a reference and its DayRefreshTime moves on by a day once the
    // refresh has been answered.
    const std::int64_t dayEnd = clock.DayRefreshTime;
    // Stops five seconds short: with 600 seconds left it skips 595. No request may go out yet; the
    // ten seconds further down then cross the boundary.
    game.Skip(static_cast<double>(dayEnd - clock.EpochTime - 5));
    game.Settle();
    EXPECT_EQ(TimesSent(game, EHit::GetUserInfoComplementRequest), 0);

    game.Wait(10);
    game.Settle();

    EXPECT_EQ(TimesSent(game, EHit::GetUserInfoComplementRequest), 1);
    EXPECT_EQ(clock.DayRefreshTime, dayEnd + CServerData::SecondsPerDay);
    EXPECT_FALSE(game.Managers().RefreshUser->IsRefreshingData());
}

TEST(AccountJourney, AServerWhoseDayHasNotTurnedIsAskedOnceAMinute) {
    Journey game(Preset::Test_PlayerLevel30);
    const CServerTime& clock = *CServerHits::Current().ServerTime;
    // Puts the old day end back into each refresh answer, so for the client the day stays over.
    // The value is captured before any answer can change the clock.
    game.Server().InterceptAnswers([dayEnd = clock.DayRefreshTime](std::shared_ptr<CHitResponseBase>& answer) {
        if (const auto* refreshed = dynamic_cast<const CHitGetUserInfoComplementResponse*>(answer.get())) {
            refreshed->Data->DayRefreshTime = dayEnd;
        }
    });
    game.Skip(static_cast<double>(clock.DayRefreshTime - clock.EpochTime));
    // The first request goes out when the day ends. At 30 seconds there is still one, and at 90
    // seconds there are two, which fits one retry a minute; asking on every update would give far
    // more.
    game.Wait(30);
    EXPECT_EQ(TimesSent(game, EHit::GetUserInfoComplementRequest), 1);
    game.Wait(60);
    EXPECT_EQ(TimesSent(game, EHit::GetUserInfoComplementRequest), 2);
}

TEST(AccountJourney, QueuedCurrencyIsPaidAndConfirmedAfterItsDelay) {
    const auto arrange = [](sandbox::SPlayer& player) {
        CPlayerQueuedRewardDto& reward = player.state.QueuedReward.QueuedReward.Ensure();
        reward.CurrencyRewards = {{ECurrency::SoftCurrency, 100}};
        reward.CurrencyCompensation = {{ECurrency::SoftCurrency, 50}};
        reward.RewardVisual = ERewardVisualId::CurrencyGain;
        reward.Guid = "coins";
        player.state.QueuedReward.RewardsInQueue = {"coins"};
        // Starting from 0 makes the final balance the exact sum of reward and compensation, 100 +
        // 50 = 150.
        std::ranges::find(player.state.Currencies, ECurrency::SoftCurrency, &SCurrency::Id)->Value = 0;
    };
    Journey game({.preset = Preset::PlayerLevel19, .arrange = arrange});

    game.Managers().QueuedRewards->InsertDelay(0.5f);
    game.Managers().QueuedRewards->ProcessNext();
    // A second call during the half-second delay must not pay or confirm the reward twice.
    game.Managers().QueuedRewards->ProcessNext();
    game.Wait(1);
    game.Settle();

    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), 150);
    EXPECT_EQ(TimesSent(game, EHit::RewardSeenRequest), 1);
    EXPECT_FALSE(game.Managers().QueuedRewards->IsAnyRewardInQueue());
}

TEST(AccountJourney, ARewardQueueThatCannotBeShownIsLoggedAndLeavesInputFree) {
    Journey game(Preset::PlayerLevel7);
    game.Wait(2);
    CPlayerDataQueuedRewardsManager& rewards = *game.Managers().QueuedRewards;
    CHitClaimDynamicRewardResponse grant;
    grant.ModifiedData = UpdateWithoutChanges(game);
    // The queue names two rewards but carries none of them, so the client has to ask the server
    // for the next one. That answer names the queue again and still brings no reward, which must
    // end in an error and not in another request.
    grant.QueuedRewards.Ensure().RewardsInQueue = {"a", "b"};
    CClaimQueuedRewardResponse nothing;
    nothing.QueuedRewards = *grant.QueuedRewards;
    AnswerWith(game, EHit::ClaimQueuedRewardRequest, nothing);
    const ExpectedErrors errors{"hands none over", "unknown visual"};

    rewards.HandlePurchase(grant, true);
    // Input is blocked while the claim is under way and must be free again once the empty answer
    // has been handled.
    EXPECT_TRUE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());
    game.Settle();
    EXPECT_EQ(TimesSent(game, EHit::ClaimQueuedRewardRequest), 1);
    EXPECT_FALSE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());

    // This time a reward is present, but with a visual outside the known ones. It is rejected
    // within the call, so the input is expected to be free without a Settle.
    grant.QueuedRewards->QueuedReward.Ensure().RewardVisual = ERewardVisualId{99};
    rewards.HandlePurchase(grant, true);
    EXPECT_FALSE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());
}

TEST(AccountJourney, AVehicleInTheTerminalThatIsNotOwnedIsLoggedAndTakenOut) {
    const auto arrange = [](sandbox::SPlayer& player) {
        std::erase_if(player.state.Vehicles.Vehicles,
                      [](const CVehicleItemDto& vehicle) { return vehicle.Id == EVehicleId::LX4Heavy; });
        // Two faults in one list: slot 0 holds a vehicle that was just removed from the player,
        // and slot 99 lies beyond the terminal's room.
        player.state.CargoTerminal.Materials = {{EMaterialId::Coal, {{EVehicleId::LX4Heavy, 0}, {{}, 99}}}};
    };
    // Stands before the Journey because both errors are logged while the game loads the player.
    const ExpectedErrors errors{"which the player does not own", "no room for slot 99"};
    Journey game({.preset = Preset::PlayerLevel75, .arrange = arrange});

    EXPECT_EQ(game.Managers().CargoTerminal->GetAssignedVehiclesCountForMaterial(EMaterialId::Coal), 0);
}

} // namespace tramvik
