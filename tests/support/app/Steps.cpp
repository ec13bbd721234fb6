/*
 * Steps and checks that tests share, built from a journey's taps, waits and lookups. The steps
 * tap, wait for what follows and in many cases end with Settle, so that the next one starts from a
 * game at rest. The checks look at menu managers, canvases and input controllers; ArrowPointsAt
 * also waits for its target first. IsOnMap tells whether something lies over the map, while
 * DeafPartOfMap names a part of the map that takes no input.
 */
#include "support/app/Steps.h"
#include "ui/managers/MenuIds.h"

#include "city/input/CityCollisionDetection.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "navigation/GoToController.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Screen.h"
#include "platform/scene/Scenes.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/PlaceholderScreen.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/platform/ScreenReader.h"
#include "tutorial/framework/TutorialControllerBase.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerTramvik.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "world/regions/WorldCollisionDetection.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// The list of materials lies over the world whenever nothing else does.
bool IsInFrontOfMap(const CMenuManagerBase* menus) {
    // The exception is narrow: the Materials menu must be the one open menu, with no other being
    // processed. As soon as a second one opens, the world's manager counts as being in front
    // again.
    const auto* world = dynamic_cast<const CMenuManagerWorld*>(menus);
    const bool isListAlone = world && !world->CurrentProcessingMenu() && world->OpenedMenus().size() == 1 &&
                             world->IsMenuActive(EWorldMenuId::Materials);
    return menus->IsActive() && !isListAlone;
}

} // namespace

void PayInStore(Journey& game, const std::string& button) {
    game.Tap(button);
    game.Tap("SandboxStore/Confirm");
    game.Wait(0.5f);
    game.Settle();
}

void CancelInStore(Journey& game, const std::string& button) {
    game.Tap(button);
    game.Tap("SandboxStore/Close");
    game.Settle();
}

void WatchVideo(Journey& game, const std::string& button) {
    game.Tap(button);
    // The ad may not be up right after the tap. Without this wait the next one could find it
    // absent at once and take that for the end of the video.
    game.WaitFor("SandboxAd");
    game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
    game.Wait(0.5f);
    game.Settle();
}

void DeclineVideo(Journey& game, const std::string& button) {
    game.Tap(button);
    game.Tap("SandboxAd/Close");
    game.Wait(1);
    game.Settle();
}

int CloseOffers(Journey& game) {
    constexpr const char* Menus[] = {"StarterPackMenu", "DispatchersPackMenu", "PopUpOffer", "StandaloneOffer"};
    int closed = 0;
    // Offers come up by themselves, so the first one gets time to appear before anybody looks for
    // it.
    game.Wait(3);
    // The condition is checked before each round and the count is raised after it, so two offers
    // in a row give 2 and none gives 0. The wait at the end of a round lets the next offer show up
    // before the check.
    for (const auto isOpen = [&](const char* menu) { return game.CanTap(Format("{0}/Close", menu)); };
         std::ranges::any_of(Menus, isOpen); ++closed) {
        game.Press(Key::Escape);
        game.Wait(3);
    }
    return closed;
}

int OpenAllThatWaits(Journey& game) {
    // Without this wait the loop could still see the mode from before the crate scene, end at once
    // and return 0.
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the first reward");
    int claimed = 0;
    while (game.Mode() == EGameMode::CrateOpening) {
        std::string offered;
        // Ends with the first button in the list that can be tapped, or with an empty name once
        // the mode has changed. Leaving the scene must end the wait too, because no button would
        // turn up any more.
        game.WaitUntil(
            [&] {
                for (const char* name : {"OpenCrate", "SpeedUpSpin", "SkipShowcase", "ClaimReward"}) {
                    if (game.CanTap(name)) {
                        offered = name;
                        return true;
                    }
                }
                offered.clear();
                return game.Mode() != EGameMode::CrateOpening;
            },
            "something to tap, or the way back");
        if (!offered.empty()) {
            game.Tap(offered);
            // Opening, speeding up and skipping are steps on the way to a reward, so a crate that
            // is opened, sped up and claimed adds 1 and not 3.
            claimed += offered == "ClaimReward" ? 1 : 0;
            game.Wait(0.5f);
        }
    }
    return claimed;
}

void Navigate(Journey& game, const GoToDataPtr& request) {
    // Adds the request's name and data to the message of any expectation that fails in this
    // function.
    SCOPED_TRACE(request->GetGoToName() + ": " + request->GetData());
    game.Get<CGoToController>().DoAction(request, EGoToSource::StoryProgression);
    // The input may stay locked after DoAction has returned. The controller is checked only after
    // the lock is gone and the menus have had a moment to open.
    game.WaitUntil([&] { return !game.Get<CMainMenu>().InputBlocker->InputIsLocked(); }, "free input");
    game.Wait(1.2f);
    EXPECT_FALSE(game.Get<CGoToController>().IsProcessingAction());
}

CGoToBuilding::Ptr ToBuilding(CGoToBuilding::EBuildingFlag flag) {
    return std::make_shared<CGoToBuilding>()->SetGoToSpecial(flag);
}

void SilenceTutorials(Journey& game) {
    for (const Scene* scene : Scenes::All()) {
        for (GameObject* root : scene->Roots()) {
            for (CTutorialControllerBase* tutorial : root->FindAllInChildren<CTutorialControllerBase>()) {
                // Switching the object off stops the tutorial but leaves the player's progress as
                // it is. What the tutorials have already put on the screen doesn't go with them,
                // so highlight, tooltips and menus are cleared one by one below.
                tutorial->Object().SetActive(false);
            }
        }
    }
    game.Get<CTutorialHighlight>().Disable(0);
    game.Get<CTutorialTextTooltipsPool>().ClearAllTooltips();
    game.Get<CMenuManagerGlobal>().CloseAllMenus();
    game.Wait(0.5f);
}

JourneyOptions AtTheEndOf(EStoryContract story, ELikeABossPreset preset) {
    // The story is captured by value, because the function returned here is called after this one
    // has ended.
    return {.preset = preset, .popups = true, .arrange = [story](sandbox::SPlayer& player) {
                for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                    // The first contract that belongs to some story is turned into the wanted one,
                    // and the loop ends there. If no contract has a story, the player stays as the
                    // preset made them.
                    if (contract.ContractStoryContext.Story != EStoryContract::None) {
                        contract.ContractStoryContext.Story = story;
                        // Being at the last task isn't enough, since that task would still ask for
                        // its material; the remaining amount has to go to 0 as well.
                        contract.ContractStoryContext.ActualTask =
                            CConfigStatic::StoryContracts().GetStoryContract(story)->GetLastTask();
                        contract.RemainingMaterialAmount = 0;
                        return;
                    }
                }
            }};
}

void CollectFirstStory(Journey& game) {
    CloseOffers(game);
    game.Tap("ContractsHud");
    game.Tap("Card#1/Collect");
    game.Tap("Claim");
    game.Settle();
}

bool IsStandInShowing() {
    return std::ranges::any_of(Canvas::Roots(),
                               [](Canvas* canvas) { return canvas->Object().Find<sandbox::CPlaceholderScreen>(); });
}

bool IsOnMap(const Journey& game) {
    return GameStage::IsInGame() && HasAnyFlag(game.Mode(), EGameMode::City | EGameMode::World) &&
           std::ranges::none_of(game.MenuManagers(), IsInFrontOfMap) && !IsStandInShowing() &&
           !game.Get<CCameraEffectController>().IsActive() && !game.Get<CTutorialHighlight>().IsActive();
}

// Returns the first part that refuses input, in a fixed order, so the part it names may hide
// others further down. Call it in the city or the world, as every mode except City is looked up
// among the world's objects.
std::string_view DeafPartOfMap(const Journey& game) {
    const bool inCity = game.Mode() == EGameMode::City;
    // The city and world classes share only a base, and the cast gives both branches that one
    // type. Without it the two wouldn't fit in one conditional expression.
    const auto& taps = inCity ? static_cast<CCollisionDetectionBase&>(game.Get<CCityCollisionDetection>())
                              : game.Get<CWorldCollisionDetection>();
    const auto& tags = inCity ? static_cast<CUiNameTagManagerBase&>(game.Get<CUiNameTagManagerCity>())
                              : game.Get<CUiNameTagManagerWorld>();
    if (!game.Get<CMovement>().AcceptsInput()) {
        return "the camera";
    }
    if (!taps.IsDetectionEnabled()) {
        return "the buildings";
    }
    if (!tags.ButtonsEnabled() || !tags.VisibleState()) {
        return "the name tags";
    }
    if (!game.CanTap("ShopHud")) {
        return "the status bar";
    }
    // The button to the world is asked for in the city only; elsewhere its absence is no reason to
    // call the map deaf.
    return game.CanTap("SettingsHud") && (!inCity || game.CanTap("WorldHud")) ? "" : "the buttons around it";
}

bool IsShown(Journey& game, SGameMenuId menu) {
    return std::ranges::any_of(game.MenuManagers(), [&](const CMenuManagerBase* manager) {
        const auto* owner = dynamic_cast<const CMenuManagerTramvik*>(manager);
        // An id has a meaning only within its menu set, so a match of the number alone could be
        // another menu.
        return owner && owner->MenuSet() == menu.set && owner->IsMenuActive(menu.id);
    });
}

bool ArrowPointsAt(Journey& game, const std::string& name) {
    game.WaitFor(name);
    const std::vector<GameObject*> targets = screen_reader::FindVisible(name);
    constexpr float Rounding = 0.1f;
    // Widened by a tenth, so that a tail right on the edge of the screen isn't called cut off
    // because of rounding.
    const Rect screen =
        Rect{0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}.Expanded(Rounding);
    const auto isOnTarget = [&](const CHintArrow* arrow) {
        // The arrow's own origin is its tip. The tail is the middle of the upper edge of the
        // picture inside it, found with the picture's own transform so that its turn and scale
        // count.
        const Vec2 tip = arrow->GetRectTransform().LocalToScreen({0, 0});
        const RectTransform& shape = RectOf(*arrow->Object().FindChild("Reach/HintArrow"));
        const Vec2 tail = shape.LocalToScreen({0, shape.LocalRect().YMax()});
        // An arrow that isn't in use may still be among the children, hence the first condition.
        // The tip has to lie in one of the visible objects of that name, no matter which.
        return arrow->IsInUse() && screen.Contains(tail) && std::ranges::any_of(targets, [tip](GameObject* target) {
                   return RectOf(*target).ScreenRect().Contains(tip);
               });
    };
    return std::ranges::any_of(game.Get<CHintArrowController>().Object().FindAllInChildren<CHintArrow>(), isOnTarget);
}

} // namespace tramvik
