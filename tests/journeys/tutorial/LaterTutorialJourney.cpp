#include "city/structures/CityCargoTerminalController.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneId.h"
#include "engine/localisation/Tr.h"
#include "journeys/tutorial/Newcomer.h"
#include "menus/contracts/ContractsMenu.h"
#include "platform/base/Strings.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/goto/GoToPasses.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using States = CTutorialStatesDto;

/// A prepared player who has yet to go through one tutorial.
JourneyOptions PlayerWithout(ELikeABossPreset preset, std::function<void(sandbox::SPlayer&)> forget) {
    return {.preset = preset, .tutorials = true, .arrange = std::move(forget), .screen = {.frameSeconds = 1 / 12.0f}};
}

JourneyOptions PlayerWithout(ELiveEvent event, std::function<void(sandbox::SPlayer&)> forget) {
    JourneyOptions options = PlayerWithout(ELikeABossPreset::PlayerLevel50, std::move(forget));
    options.event = event;
    return options;
}

States& StatesOf(sandbox::SPlayer& player) {
    return player.state.Progress.TutorialStates;
}

template <class State> auto Forgetting(State States::* lesson) {
    return [lesson](sandbox::SPlayer& player) { StatesOf(player).*lesson = State::None; };
}

/// The first contract waits to be claimed, and brings that level.
void PrepareLevelUp(sandbox::SPlayer& player, int nextLevel) {
    player.state.Progress.Level = player.state.Progress.LastSeenLevel = nextLevel - 1;
    CContractItemDto& contract = player.state.Contracts.Contracts.front();
    contract.RemainingMaterialAmount = 0;
    contract.Rewards = {.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(nextLevel - 1)};
}

void ClaimFirstContract(Journey& game) {
    game.Tap("ContractsHud");
    game.Tap("MainAction");
    game.Tap("Claim");
}

/// The first contract brings the second region, which reloads the game.
void ReachSecondRegion(Journey& game) {
    ClaimFirstContract(game);
    game.Tap("NewLevel/Claim");
    game.WaitUntil([] { return !GameStage::IsInGame(); }, "the reload");
    game.WaitUntilInGame();
}

bool HasVehicleForSecondRegion(Journey& game) {
    const CPlayerDataProgressManager& progress = *game.Managers().Progress;
    return progress.HighestUnlockedRegion() == ERegion::Region2 && !progress.CanStartRegion2OpeningTutorial();
}

/// The name of the story's card in the open contracts menu, or nothing while that is out of view.
std::string CardOf(Journey& game, EStoryContract story) {
    const auto* menu = game.Get<CMenuManagerGlobal>().GetMenu<CContractsMenu>(EGlobalMenuId::Contracts);
    const RectTransform* found = menu ? menu->GetContractTransform(story) : nullptr;
    for (int i = 1; found && game.Sees(Format("Card#{0}", i)); ++i) {
        std::string card = Format("Card#{0}", i);
        if (game.Find(card).Parent()->Parent() == &found->Object()) {
            return card;
        }
    }
    return {};
}

/// Goes by the first of these buttons that is there.
std::function<void()> Tapping(Journey& game, std::vector<std::string> buttons) {
    return [&game, buttons = std::move(buttons)] {
        const auto found = std::ranges::find_if(buttons, [&](const auto& button) { return game.CanTap(button); });
        if (found != buttons.end()) {
            game.Tap(*found);
        }
    };
}

} // namespace

TEST(LaterTutorials, ThePassIsMetWithLevelEight) {
    JourneyOptions options = PlayerWithout(ELikeABossPreset::PlayerLevel7, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateTransportPass = ETutorialStateTransportPass::None;
        PrepareLevelUp(player, 8);
    });
    options.popups = true;
    Journey game(options);
    Newcomer player(game, "pass", Tapping(game, {"NewLevel/Claim", "BackToCity"}));
    ClaimFirstContract(game);
    const auto isDone = [&] {
        return game.Managers().Progress->TutorialStateStateTransportPass() == ETutorialStateTransportPass::Done;
    };
    player.PlayWithRestarts({{"the way to the pass", [&] { return game.Sees("CommentatorRight"); }},
                             {"the pass", [&] { return game.Sees("TransportPass/Window"); }},
                             {"the end", [&] { return isDone() && game.Sees("BuyTransportPass/Window"); }}});
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, TheLessonHidesNoneOfThePassOfWhichItSpeaks) {
    Journey game(PlayerWithout(ELikeABossPreset::PlayerLevel10, Forgetting(&States::TutorialStateTransportPass)));
    Newcomer player(game);
    player.ownWill = [] {};
    game.WaitUntil([&] { return game.Get<CTutorialTextTooltipsPool>().PointedAt(); }, "the way to the pass");
    game.Wait(1);
    game.Shot("pass-pointed-out");
    const Rect arrow = screen_reader::BoxOf(*game.Find("TutorialTooltip").FindChild("Arrow/Bob/Head"));
    EXPECT_FALSE(arrow.Overlaps(screen_reader::BoxOf(game.Find("PassRewards"))));
    player.PlayUntil({"the challenges", [&] { return game.Sees("TransportPass/Window") && game.Sees("Portrait"); }});
    game.Wait(2);
    for (const Int2& size : {Int2(960, 720), Int2(1680, 720), Int2(1280, 720)}) {
        game.Resize(size);
        game.Wait(1);
        const float firstChallenge = screen_reader::BoxOf(game.Find("Challenges/Special")).y;
        for (const char* part : {"Speech/Bubble", "Portrait"}) {
            const Rect box = screen_reader::BoxOf(game.Find(std::string("CommentatorRight/") + part));
            EXPECT_LE(box.YMax(), firstChallenge) << part << " at " << size.x;
            EXPECT_GE(box.x, 0) << part << " at " << size.x;
        }
    }
    player.PlayUntil(
        {"the way to the rewards", [&] { return game.Sees(ToUpperAscii(Tr("Tutorial.Arrow.TransportPass2"))); }});
    game.Wait(1);
    const Rect arrowAtTab = screen_reader::BoxOf(*game.Find("TutorialTooltip").FindChild("Arrow/Bob/Head"));
    EXPECT_FALSE(arrowAtTab.Overlaps(screen_reader::BoxOf(game.Find(Tr("ChallengesMenu.Special.Title")))));
}

TEST(LaterTutorials, TheAdvisorLeavesWithHerScene) {
    Journey game(PlayerWithout(ELikeABossPreset::PlayerLevel19, Forgetting(&States::TutorialStateTransportPass)));
    const auto& advisor = *game.Get<CMenuManagerGlobal>().GetMenu<CMenuBase>(EGlobalMenuId::TutorialCommentatorRight);
    const auto showroom =
        std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(EVehicleId::Petercar351, ESceneId::VehicleLiveRoad);
    for (const EMenuState interrupted : {EMenuState::Opening, EMenuState::Opened}) {
        game.WaitUntil([&] { return advisor.MenuState() == interrupted; }, "her visit");
        game.Enter(EGameMode::VehicleLive, showroom);
        game.Wait(2);
        EXPECT_EQ(advisor.MenuState(), EMenuState::Closed);
        game.Enter(EGameMode::World);
    }
}

TEST(LaterTutorials, TheLeaguesAreExplainedOnceOpened) {
    Journey game(PlayerWithout(ELikeABossPreset::Test_PlayerLevel30, Forgetting(&States::TutorialStateLeagues)));
    Newcomer player(game, "league", Tapping(game, {"LeagueHud"}));
    const auto isDone = [&] { return game.Managers().Progress->TutorialStateLeagues() == ETutorialStateLeagues::Done; };
    player.PlayWithRestarts({{"the top", [&] { return game.Sees("CommentatorLeft"); }},
                             {"the own league", [&] { return game.Sees("CommentatorRight"); }},
                             {"the end", [&] { return isDone() && game.Sees("Descriptions"); }}});
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, TheLeaguesAreNotExplainedInTheirLastHour) {
    Journey game(PlayerWithout(ELikeABossPreset::Test_PlayerLevel30, Forgetting(&States::TutorialStateLeagues)));
    constexpr std::int64_t LastHour = 3600;
    const std::int64_t timeLeft = game.Managers().League->LeagueLockTime() - CBaseGameShortcut::EpochTime();
    game.Skip(static_cast<double>(timeLeft - LastHour + 60));
    game.Tap("LeagueHud");
    game.Wait(3);
    EXPECT_TRUE(game.Sees("League/Window"));
    EXPECT_FALSE(Newcomer(game).IsGuided());
}

TEST(LaterTutorials, TheTerminalOpensWithAVehicleAtWork) {
    constexpr int Level = CConfigStaticCargoTerminal::UnlockLevel;
    constexpr EVehicleId Gift = CConfigStaticCargoTerminal::TutorialVehicleOnly.Vehicle;
    Journey game(PlayerWithout(ELikeABossPreset::PlayerLevel65, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateCargoTerminal = ETutorialStateCargoTerminal::None;
        PrepareLevelUp(player, Level);
    }));
    Newcomer player(game, "terminal", Tapping(game, {"NewLevel/Claim", "BackToCity"}));
    ClaimFirstContract(game);
    const auto isDone = [&] {
        return game.Managers().Progress->TutorialStateCargoTerminal() == ETutorialStateCargoTerminal::Done;
    };
    const int vehicles = game.Managers().Vehicles->GetVehicleCount();
    player.PlayWithRestarts({{"her words", [&] { return game.Sees("CommentatorRight"); }},
                             {"the materials", [&] { return game.Sees("CargoTerminal"); }},
                             {"the vehicles", [&] { return game.Sees("CargoSlots"); }},
                             {"the end", [&] { return isDone() && game.Sees("Descriptions"); }}});
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleCount(), vehicles + 1);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(Gift));

    const int coal = game.Stock(EMaterialId::Coal);
    game.Enter(EGameMode::City);
    LookAt(game, game.Get<CCityCargoTerminalController>().BuildingPosition());
    game.Tap("CargoTerminalTag/Content");
    game.Tap("Coal/Claim");
    game.Settle();
    EXPECT_GT(game.Stock(EMaterialId::Coal), coal);
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, TheTerminalWaitsUntilEachWindowHasBeenRead) {
    struct SReturn {
        int seenLevel;
        DateTime date;
        std::vector<std::string> windows;
    };
    constexpr int Level = CConfigStaticCargoTerminal::UnlockLevel;
    const DateTime weekday = JourneyOptions().date;
    const DateTime saturday(2026, 3, 7, 12);
    for (const SReturn& start : {SReturn{Level - 1, weekday, {"NewLevel/Claim", "PopUpOffer/Close"}},
                                 SReturn{Level, saturday, {"PopUpOffer/Close", "Weekend/Close"}}}) {
        JourneyOptions options = PlayerWithout(ELikeABossPreset::PlayerLevel65, [&](sandbox::SPlayer& player) {
            StatesOf(player).TutorialStateCargoTerminal = ETutorialStateCargoTerminal::None;
            player.state.Progress.Level = Level;
            player.state.Progress.LastSeenLevel = start.seenLevel;
        });
        options.popups = true;
        options.date = start.date;
        Journey game(options);
        for (const std::string& window : start.windows) {
            game.WaitFor(window);
            game.Wait(3);
            EXPECT_FALSE(game.Sees("CommentatorRight")) << window;
            game.Tap(window);
        }
        game.WaitFor("CommentatorRight");
    }
}

TEST(LaterTutorials, TheSecondRegionBeginsWithAVehicleForIt) {
    Journey game(PlayerWithout(ELikeABossPreset::PlayerLevel14, [](sandbox::SPlayer& player) {
        PrepareLevelUp(player, CConfigStaticRegions::Region2OpenLevel);
    }));
    Newcomer player(game, "region2",
                    Tapping(game, {"GoTo#2", "SkipShowcase", "ClaimReward", "LeaveCrates", "ContractsHud"}));
    ReachSecondRegion(game);
    player.PlayWithRestarts({{"the shop", [&] { return game.Sees("Shop/Window"); }},
                             {"the wheel", [&] { return game.Mode() == EGameMode::CrateOpening; }},
                             {"the vehicle", [&] { return HasVehicleForSecondRegion(game); }},
                             {"the contract", [&] { return game.CanTap("DispatchForContract/Send"); }}});
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, OnePlayerMeetsThePassAndLaterTheSecondRegionOnTwoDays) {
    JourneyOptions options = PlayerWithout(ELikeABossPreset::PlayerLevel7, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateTransportPass = ETutorialStateTransportPass::None;
        PrepareLevelUp(player, 8);
    });
    options.popups = true;
    Journey game(options);
    Newcomer player(game);
    player.ownWill = Tapping(game, {"NewLevel/Claim", "BackToCity"});
    ClaimFirstContract(game);
    player.PlayUntil({"the end of the pass's lesson", [&] { return game.Sees("BuyTransportPass/Window"); }});
    game.Restart();
    game.WaitFor("StarterPackMenu");
    EXPECT_FALSE(player.IsGuided());

    Rearrange(game, [](sandbox::SPlayer& saved) { PrepareLevelUp(saved, CConfigStaticRegions::Region2OpenLevel); });
    CloseOffers(game);
    ReachSecondRegion(game);
    CloseOffers(game);
    const auto goOn =
        Tapping(game, {"PopUpOffer/Close", "SkipShowcase", "ClaimReward", "LeaveCrates", "OpenCrate", "ContractsHud"});
    player.ownWill = [&game, goOn] {
        const std::string card = CardOf(game, EStoryContract::Region2_CrudeOilField);
        if (!game.CanTap("StoryTab")) {
            goOn();
        } else if (!card.empty() && game.CanTap(card + "/GoTo")) {
            game.Tap(card + "/GoTo");
        } else {
            game.Drag({1000, 440}, {400, 440});
        }
    };
    player.PlayUntil({"the shop", [&] { return game.Sees("Shop/Window"); }});
    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 1);
    player.PlayUntil({"the vehicle", [&] { return HasVehicleForSecondRegion(game); }});
    player.PlayUntil({"the new day's offer", [&] { return game.Sees("PopUpOffer"); }});
    player.PlayUntil({"the contract", [&] { return game.CanTap("DispatchForContract/Send"); }});
    EXPECT_FALSE(player.IsGuided());
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, TheSafesBeginWithTheFirstKey) {
    Journey game(PlayerWithout(ELiveEvent::Halloween, Forgetting(&States::TutorialStateSafes)));
    Newcomer player(game, "safes", Tapping(game, {"LiveEventHud"}));
    const auto step = [&] { return game.Managers().Progress->TutorialStateSafes(); };
    player.PlayWithRestarts(
        {{"the first reward", [&] { return step() == ETutorialStateSafes::ClaimHammers; }},
         {"the hammers", [&] { return step() == ETutorialStateSafes::RevealKey; }},
         {"her words on them", [&] { return game.Sees("CommentatorRight"); }},
         {"one box open", [&] { return game.Balance(ECurrency::MiniGameSafesHammer) == 9; }},
         {"both open", [&] { return game.Balance(ECurrency::MiniGameSafesHammer) == 8; }},
         {"the end", [&] { return step() == ETutorialStateSafes::Done && game.Sees("Descriptions"); }}});
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, TheGameOfAnAnnouncedEventIsTaughtFromItsBeginning) {
    JourneyOptions options = PlayerWithout(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateSafes = ETutorialStateSafes::None;
        StatesOf(player).TutorialStateMining = ETutorialStateMining::None;
    });
    options.date = {2027, 10, 4, 12};
    Journey game(options);
    const CPlayerDataLiveEventsManager& events = *game.Managers().LiveEvents;
    ASSERT_TRUE(events.IsPendingUnlock());
    Newcomer player(game);
    game.Tap("LiveEventHud");
    game.Wait(3);
    EXPECT_FALSE(player.IsGuided());
    PassTimeUntil(game, events.EventUnlockTime() + 100);
    game.Wait(5);
    EXPECT_TRUE(player.IsGuided());
}

TEST(LaterTutorials, AGoToLeavesAnUnfinishedOneInCharge) {
    Journey game(PlayerWithout(ELiveEvent::Halloween, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateSafes = ETutorialStateSafes::ClaimHammers;
        StatesOf(player).TutorialStateDeliveryNegotiation = ETutorialStateDeliveryNegotiation::Started;
    }));
    Newcomer player(game);
    const CPlayerDataProgressManager& progress = *game.Managers().Progress;
    Navigate(game, std::make_shared<CGoToLiveEvent>()->SetBuyPremiumPass(false));
    player.PlayUntil({"the safes", [&] { return progress.TutorialStateSafes() == ETutorialStateSafes::RevealKey; }});
    game.Restart();
    Navigate(game, std::make_shared<CGoToStandaloneMiniGame>()->SetMiniGame());
    player.PlayUntil({"the negotiation", [&] { return game.Sees("CommentatorRight"); }});
}

TEST(LaterTutorials, AnUnfinishedOneHoldsNoPopUpsBackOnceItsEventIsOver) {
    Journey game(PlayerWithout(ELiveEvent::BigRigs, [](sandbox::SPlayer& player) {
        StatesOf(player).TutorialStateSafes = ETutorialStateSafes::RevealKey;
    }));
    EXPECT_FALSE(game.Managers().Progress->IsInTutorial());
}

TEST(LaterTutorials, TheMineBeginsWithTheFirstGold) {
    Journey game(PlayerWithout(ELiveEvent::BigRigs, Forgetting(&States::TutorialStateMining)));
    Newcomer player(game, "mine", Tapping(game, {"LiveEventHud"}));
    const auto step = [&] { return game.Managers().Progress->TutorialStateMining(); };
    const auto isOpen = [&](int floor) {
        return game.Managers()
            .LiveEvents->MiniGameMediator.Mining->GetOrGenerateNextBiome(0)
            ->GetCell(2, floor)
            ->IsOpen();
    };
    player.PlayWithRestarts(
        {{"the first reward", [&] { return step() == ETutorialStateMining::ClaimPickaxes; }},
         {"the pickaxes", [&] { return step() == ETutorialStateMining::RevealGold; }},
         {"one cell open", [&] { return isOpen(0); }},
         {"the vein open", [&] { return isOpen(1); }},
         {"her words on it", [&] { return game.Sees("CommentatorLeft"); }},
         {"the end", [&] { return step() == ETutorialStateMining::Done && game.Sees("Descriptions"); }}});
    ReconnectAndCompare(game);
}

TEST(LaterTutorials, AGameThatWasLeftInAnEarlierEventIsTaughtWithTheToolsOfThisOne) {
    const struct {
        ELiveEvent event;
        ECurrency tool;
    } cases[] = {{ELiveEvent::Halloween, ECurrency::MiniGameSafesHammer},
                 {ELiveEvent::BigRigs, ECurrency::MiniGameMiningPickaxe}};
    for (const auto& [event, tool] : cases) {
        Journey game(PlayerWithout(event, [](sandbox::SPlayer& player) {
            StatesOf(player).TutorialStateSafes = ETutorialStateSafes::RevealKey;
            StatesOf(player).TutorialStateMining = ETutorialStateMining::ShowRewards;
        }));
        Newcomer player(game);
        player.ownWill = Tapping(game, {"LiveEventHud"});
        player.PlayUntil({"the tools", [&] { return game.Balance(tool) > 0; }});
        const int tools = game.Balance(tool);
        player.PlayUntil({"both cells open", [&] { return game.Balance(tool) <= tools - 2; }});
    }
}

TEST(LaterTutorials, TheNegotiationBeginsWithARowOfGoods) {
    Journey game(PlayerWithout(ELikeABossPreset::PlayerLevel50, Forgetting(&States::TutorialStateDeliveryNegotiation)));
    Newcomer player(game, "deal", Tapping(game, {"MiniGameHud"}));
    const auto isDone = [&] {
        return game.Managers().Progress->TutorialStateDeliveryNegotiation() == ETutorialStateDeliveryNegotiation::Done;
    };
    int most = 0;
    const auto hasLoadedOne = [&] {
        const int patience = game.Balance(ECurrency::DeliveryNegotiationPatience);
        most = std::max(most, patience);
        return patience == most - 1;
    };
    player.PlayWithRestarts({{"the first reward", [&] { return game.Sees("StandaloneMiniGame/Window"); }},
                             {"her words", [&] { return game.Sees("CommentatorRight"); }},
                             {"one loaded", hasLoadedOne},
                             {"the end", [&] { return isDone() && game.Sees("Descriptions"); }}});
    ReconnectAndCompare(game);
}

} // namespace tramvik
