#include "app/Budget.h"
#include "app/GameMenus.h"
#include "app/MenuOpenings.h"
#include "app/OwnProcess.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/os/ThreadTime.h"
#include "platform/scene/FrameLoop.h"
#include "support/BenchRegistration.h"
#include "support/FreshInstall.h"
#include "ui/managers/GameMenuId.h"

#include <algorithm>

namespace tramvik {

namespace {

/// Long enough for the transition, and for what a menu fills in afterwards.
constexpr std::size_t OpeningFrames = 30;

/// Notes the main thread's work in each frame from the one that asks for a menu, but for those of a scene's load.
class OpeningMeter {
public:
    explicit OpeningMeter(std::function<bool()> isMenuAskedFor) : isAskedFor(std::move(isMenuAskedFor)) {
        current = this;
    }

    bool IsDone() const { return frames.size() == OpeningFrames; }
    Figures Result() const {
        const auto worst = std::ranges::max_element(frames);
        return {{"worstFrame_ms", *worst}, {"atFrame", worst - frames.begin()}};
    }

private:
    static void BeginFrame() { current->frameStart = ThreadMilliseconds(); }
    static void EndFrame() {
        const double work = ThreadMilliseconds() - current->frameStart;
        const bool isLoading = CBaseGame::Instance().LoadingScreen->IsActive();
        if (!isLoading && !current->IsDone() && (!current->frames.empty() || current->isAskedFor())) {
            current->frames.push_back(work);
        }
    }

    static inline OpeningMeter* current = nullptr;

    std::function<bool()> isAskedFor;
    double frameStart = 0;
    std::vector<double> frames;
    FrameHook begin{FramePhase::Input, &BeginFrame, -1000};
    FrameHook end{FramePhase::FrameEnd, &EndFrame, 1000};
};

/// A menu's first opening in a process, which is the dearest.
Figures MeasureOpening(SGameMenuId menu) {
    const FreshInstall install;
    const MenuOpening opening = OpeningOf(menu);
    JourneyOptions options = BudgetGame();
    options.preset = opening.preset.value_or(options.preset);
    options.arrange = opening.arrange;
    Journey game(options);
    if (opening.mode != game.Mode()) {
        game.Enter(opening.mode);
    }
    // Until the camera rests and the scene has what it needs for that.
    game.Wait(3);
    DrawEveryFrame();
    game.Wait(0.5f);

    const bool hasOwnScene = menu.set == EMenuSet::CrateOpening || menu.set == EMenuSet::BuildingLive;
    const OpeningMeter meter([&] {
        return (!hasOwnScene || game.Mode() != HomeOf(menu)) && ManagerOf(menu, game).IsMenuActiveOrInQueue(menu.id);
    });
    opening.Run(game);
    game.WaitUntil([&] { return meter.IsDone(); }, "the menu to open");
    return meter.Result();
}

const BenchRegistration everyRegisteredMenu([] {
    for (SGameMenuId menu : RegisteredMenus()) {
        RegisterInOwnProcess("Budget/Menu/" + NameOf(menu), [menu] { return MeasureOpening(menu); });
    }
});

} // namespace

} // namespace tramvik
