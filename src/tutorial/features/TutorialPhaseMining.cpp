#include "tutorial/features/TutorialPhaseMining.h"

#include "config/minigames/MiningBiomeLayout.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/board/MiningCellCard.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "menus/mining/tools/MiningCurrencyField.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

namespace {

constexpr SInt2 GoldenVein = CMiningBiomeLayout::GoldenVeinCellPosition;

} // namespace

CTutorialPhaseMining::SLesson CTutorialPhaseMining::Lesson() const {
    return {.openGame = "Tutorial.LiveEvents.MiniGame.Mining.Open",
            .tools = "Tutorial.LiveEvents.MiniGame.Mining.EventChallenges",
            .prize = "Tutorial.LiveEvents.MiniGame.Mining.Gold",
            .rewards = "Tutorial.LiveEvents.MiniGame.Mining.Rewards",
            .description = EMenuDescriptionId::MiniGame_Mining};
}

CTutorialPhaseMining::EStep CTutorialPhaseMining::Step() const {
    return EStep(ToUnderlying(controller->PlayerData->Progress->TutorialStateMining()));
}

void CTutorialPhaseMining::SetStep(EStep step) {
    controller->PlayerData->Progress->SetTutorialStateMining(ETutorialStateMining{ToUnderlying(step)});
}

RectTransform& CTutorialPhaseMining::Tools() const {
    return Game().CurrenciesManager().SelectedCurrency().GetRectTransform();
}

RectTransform& CTutorialPhaseMining::Prize() const {
    return Game().RewardAreaRectTransform();
}

bool CTutorialPhaseMining::HasUsedTools() const {
    const CMiningCellCard* first = Game().GridView().GetCard(GoldenVein.x, 0);
    return !first || first->Data().IsOpen();
}

Routine CTutorialPhaseMining::UseTools() {
    const CMenuLiveEventMiniGameMining& game = Game();
    for (int floor = 0; floor <= GoldenVein.y; ++floor) {
        // Null once the board has scrolled past it.
        const auto isOver = [&] {
            const CMiningCellCard* card = game.GridView().GetCard(GoldenVein.x, floor);
            return !card || card->Data().IsOpen() || !game.CurrenciesManager().HasEnoughPickaxes();
        };
        if (!isOver()) {
            PointOut(game.GridView().GetCard(GoldenVein.x, floor)->GetRectTransform(),
                     floor < GoldenVein.y ? "Tutorial.LiveEvents.MiniGame.Mining.Digging1"
                                          : "Tutorial.LiveEvents.MiniGame.Mining.Digging2");
            co_await WaitUntil(isOver);
            HideTutorialHighlight();
        }
    }
}

CMenuLiveEventMiniGameMining& CTutorialPhaseMining::Game() const {
    return dynamic_cast<CMenuLiveEventMiniGameMining&>(Screen());
}

} // namespace tramvik
