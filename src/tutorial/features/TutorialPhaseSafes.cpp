#include "tutorial/features/TutorialPhaseSafes.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/grid/MenuSafeGridBoxes.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

namespace tramvik {

CTutorialPhaseSafes::SLesson CTutorialPhaseSafes::Lesson() const {
    return {.openGame = "Tutorial.LiveEvents.MiniGame.Part2",
            .tools = "Tutorial.LiveEvents.MiniGame.Part3a",
            .prize = "Tutorial.LiveEvents.MiniGame.Part6",
            .rewards = "Tutorial.LiveEvents.MiniGame.Part7",
            .description = EMenuDescriptionId::MiniGame_Safes};
}

CTutorialPhaseSafes::EStep CTutorialPhaseSafes::Step() const {
    return EStep(ToUnderlying(controller->PlayerData->Progress->TutorialStateSafes()));
}

void CTutorialPhaseSafes::SetStep(EStep step) {
    controller->PlayerData->Progress->SetTutorialStateSafes(ETutorialStateSafes{ToUnderlying(step)});
}

RectTransform& CTutorialPhaseSafes::Tools() const {
    return Game().HammersCurrencyRectTransform();
}

RectTransform& CTutorialPhaseSafes::Prize() const {
    return Game().SafeRectTransform();
}

bool CTutorialPhaseSafes::HasUsedTools() const {
    return Game().TierNumber() > 1 || !Game().ActiveTier().Cells().empty();
}

Routine CTutorialPhaseSafes::UseTools() {
    const CMenuLiveEventMiniGameSafes& game = Game();
    for (const SInt2 cell : {SInt2{1, 1}, SInt2{1, 0}}) {
        const auto isOver = [&] {
            return game.TierNumber() > 1 || game.ActiveTier().IsCellDestroyed(cell) ||
                   !game.PlayerDataSafes().HaveHammerCurrency();
        };
        const auto box = [&] { return game.Grid().Boxes().GetBoxRectTransform(cell); };
        co_await WaitUntil([&] { return isOver() || box(); });
        if (!isOver()) {
            PointOut(*box(), "Tutorial.LiveEvents.MiniGame.Part4");
            co_await WaitUntil(isOver);
            HideTutorialHighlight();
        }
    }
}

CMenuLiveEventMiniGameSafes& CTutorialPhaseSafes::Game() const {
    return dynamic_cast<CMenuLiveEventMiniGameSafes&>(Screen());
}

} // namespace tramvik
