/*
 * Teaches the delivery negotiation game inside the standalone mini-game menu. When that menu
 * begins to open, the controller checks that this game is on, has time left and is not yet taught,
 * then starts the phase. Teach is one coroutine that awaits the smaller routines in turn: claim a
 * reward, go to the game's tab, explain the screen, load goods, judge their order, show the
 * earnings. Progress is saved only as Started or Done, so an interrupted lesson begins again from
 * the top, and the state of the goods tells which parts to pass over.
 */
#include "tutorial/features/TutorialControllerStandaloneMiniGame.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "menus/negotiation/StandaloneMiniGamesMenu.h"
#include "menus/negotiation/deal/DeliveryGameplayViewer.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanelCard.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialCard.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialsPanel.h"
#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"
#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CTutorialControllerStandaloneMiniGame::CTutorialControllerStandaloneMiniGame()
    : CTutorialControllerBase("TutorialStandaloneMiniGame"),
      deliveryNegotiation(std::make_unique<CTutorialPhaseDeliveryNegotiation>(*this)) {}

CTutorialControllerStandaloneMiniGame::~CTutorialControllerStandaloneMiniGame() = default;

void CTutorialControllerStandaloneMiniGame::Initialize() {
    CTutorialControllerBase::Initialize();
    // Without a subscription the lesson never starts from the menu, so skipping needs no further
    // test in ProcessTutorialState.
    if (!IsSkipped(ESkipTutorial::StandaloneMiniGame)) {
        MenuManagerGlobal->OnMenuOpenStartCallback += Bind(this, [this](CMenuBase& menu) {
            if (CMenuTramvikBase::IsMenu<CStandaloneMiniGamesMenu>(menu)) {
                ProcessTutorialState(false);
            }
        });
    }
}

void CTutorialControllerStandaloneMiniGame::ProcessTutorialState(bool /*isInitialSet*/) {
    if (PlayerData->StandaloneMiniGames->DeliveryNegotiation() && PlayerData->StandaloneMiniGames->HasTimeLeft() &&
        PlayerData->Progress->TutorialStateDeliveryNegotiation() != ETutorialStateDeliveryNegotiation::Done) {
        deliveryNegotiation->StartTutorial();
    }
}

void CTutorialPhaseDeliveryNegotiation::StartTutorial() {
    // The menu can signal again while a lesson is under way; a second Teach would then compete
    // with the first for highlights and speech.
    if (!IsGuiding()) {
        controller->PlayerData->Progress->SetTutorialStateDeliveryNegotiation(
            ETutorialStateDeliveryNegotiation::Started);
        // Requested before the lesson is launched, while the menu is still beginning to open.
        Menu().DoNotPopUpPremium();
        Guide(WhileOpen(EGlobalMenuId::StandaloneMiniGame, Teach()));
    }
}

Routine CTutorialPhaseDeliveryNegotiation::Teach() {
    co_await ClaimFirstReward(EGlobalMenuId::StandaloneMiniGame, ToUnderlying(EStandaloneMiniGameTab::Pass));
    co_await PointOutTab(EGlobalMenuId::StandaloneMiniGame, ToUnderlying(EStandaloneMiniGameTab::Gameplay),
                         "Tutorial.StandaloneMiniGame.DeliveryNegotiation.OpenMenu");
    // One used card is enough to skip all three parts. If an earlier run was cut short after one
    // of four goods was loaded, this run goes straight to the rewards.
    if (!HasLoadedGoods()) {
        co_await ExplainScreen();
        co_await LoadGoods();
        co_await ExplainOrder();
    }
    ShowTutorialHighlight(Menu().CurrencyDisplay().GetRectTransform());
    co_await Say("Tutorial.StandaloneMiniGame.DeliveryNegotiation.Rewards", ETutorialBubblePosition::Bottom);
    HideTutorialHighlight();
    CloseCommentator();
    controller->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::MiniGame_DeliveryNegotiation);
    // Saved last, so leaving the menu at an earlier step brings the lesson back at the next
    // opening.
    controller->PlayerData->Progress->SetTutorialStateDeliveryNegotiation(ETutorialStateDeliveryNegotiation::Done);
}

Routine CTutorialPhaseDeliveryNegotiation::ExplainScreen() {
    ShowTutorialHighlight(Game().PatiencePointsRectTransform());
    co_await Say("Tutorial.StandaloneMiniGame.DeliveryNegotiation.PatiencePoints", ETutorialBubblePosition::Bottom);
    ShowTutorialHighlight(Game().ContractorRectTransform());
    co_await Say("Tutorial.StandaloneMiniGame.DeliveryNegotiation.Contractor", ETutorialBubblePosition::Bottom);
    CloseCommentator();
}

// Puts an arrow on each active card and then looks once a frame which cards have been used. It
// returns when no arrow is left or when the patience runs out.
Routine CTutorialPhaseDeliveryNegotiation::LoadGoods() {
    constexpr Vec2 CaptionPlace{0, 270};
    const CDeliverySelectedMaterialsPanel& shelf = Game().MaterialsPanel();
    CTutorialTextTooltipsPool& pool = *controller->TooltipsPool;
    ShowTutorialHighlight(shelf.GetRectTransform());
    pool.AddTextTooltip({"Tutorial.StandaloneMiniGame.DeliveryNegotiation.Order", true, CaptionPlace},
                        shelf.GetRectTransform(), 0);
    // Each card is kept with its own arrow, so the player may load the goods in whatever order
    // they like and the right arrow disappears.
    std::vector<std::pair<Ref<CDeliverySelectedMaterialCard>, Ref<CTutorialTextTooltip>>> activeArrows;
    for (CDeliverySelectedMaterialCard* card : shelf.GetActiveMaterials()) {
        activeArrows.emplace_back(*card, pool.PointAt(card->GetRectTransform()));
    }
    // The patience test ends the wait even if some cards are still unused; otherwise the lesson
    // would hang on goods that are not loaded any more.
    for (; !activeArrows.empty() && HasPatience(); co_await WaitFrame()) {
        // The predicate also removes the tooltip. That works because erase_if applies it exactly
        // once to each element. With four arrows and one card just used, one tooltip is cleared
        // and three pairs stay for the next frame.
        std::erase_if(activeArrows, [&](const auto& arrow) {
            if (arrow.first->IsUsed()) {
                pool.ClearTooltip(*arrow.second, true);
            }
            return arrow.first->IsUsed();
        });
    }
}

Routine CTutorialPhaseDeliveryNegotiation::ExplainOrder() {
    // As long as the client takes to judge this first row: what is in the first wagon is right, and the rest is not.
    constexpr float LookAtEach = 3;
    // Without a target row there is nothing to compare, and the lesson moves on to the rewards.
    if (const CDeliveryMaterialScrollPanel* row = Game().GameplayViewer().TargetPanel()) {
        // Fetched before the first wait, so the row itself is not read again after the coroutine
        // resumes.
        RectTransform& wrong = row->SlotsAfterFirst();
        // Relies on the row holding at least one active card, since front() has no meaning for an
        // empty list.
        PointOut(row->ActiveCards().front()->GetRectTransform(),
                 "Tutorial.StandaloneMiniGame.DeliveryNegotiation.CorrectOrder");
        co_await WaitRealSeconds(LookAtEach);
        PointOut(wrong, "Tutorial.StandaloneMiniGame.DeliveryNegotiation.WrongOrder");
        co_await WaitRealSeconds(LookAtEach);
    }
}

bool CTutorialPhaseDeliveryNegotiation::HasLoadedGoods() const {
    return std::ranges::any_of(Game().MaterialsPanel().GetActiveMaterials(), &CDeliverySelectedMaterialCard::IsUsed);
}

bool CTutorialPhaseDeliveryNegotiation::HasPatience() const {
    // A single point is enough to go on.
    return controller->PlayerData->Currency->HaveCurrency({ECurrency::DeliveryNegotiationPatience, 1});
}

CStandaloneMiniGamesMenu& CTutorialPhaseDeliveryNegotiation::Menu() const {
    // Looked up at each call, so the phase keeps no menu reference of its own between steps. The
    // menu has to exist by then, as the result is dereferenced.
    return *controller->MenuManagerGlobal->GetMenu<CStandaloneMiniGamesMenu>(EGlobalMenuId::StandaloneMiniGame);
}

CStandaloneDeliveryMiniGameContent& CTutorialPhaseDeliveryNegotiation::Game() const {
    // Expects the delivery game to be the current content, which the controller's
    // DeliveryNegotiation check precedes.
    return *Menu().GetGameplayTab().GetCurrentMiniGameContent<CStandaloneDeliveryMiniGameContent>();
}

} // namespace tramvik
