#include "app/Budget.h"
#include "app/MenuOpenings.h"
#include "app/OwnProcess.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "platform/os/MainThread.h"
#include "platform/os/ThreadTime.h"
#include "platform/scene/FrameLoop.h"
#include "support/BenchRegistration.h"
#include "support/FreshInstall.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerBuildingLive.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuRegistration.h"

#include <algorithm>

namespace tramvik {

namespace {

/// Long enough for the transition, and for what a menu fills in afterwards.
constexpr std::size_t OpeningFrames = 30;

template <class Id> std::string NameInSet(int id) {
    return std::string(EnumName(static_cast<Id>(id)));
}

template <class Manager> CMenuManagerBase& BoundManager(Journey& game) {
    return game.Get<Manager>();
}

CMenuManagerBase& BasicManager(Journey&) {
    return *CBaseGame::Instance().BasicMenuManager;
}

struct MenuSet {
    EMenuSet set;
    /// Where its menus open, unless their own opening says otherwise.
    EGameMode mode;
    std::string (*nameOf)(int id);
    CMenuManagerBase& (*manager)(Journey&);
};

constexpr MenuSet MenuSets[] = {
    {EMenuSet::Basic, EGameMode::City, &NameInSet<EBasicMenuId>, &BasicManager},
    {EMenuSet::Global, EGameMode::City, &NameInSet<EGlobalMenuId>, &BoundManager<CMenuManagerGlobal>},
    {EMenuSet::City, EGameMode::City, &NameInSet<ECityMenuId>, &BoundManager<CMenuManagerCity>},
    {EMenuSet::World, EGameMode::World, &NameInSet<EWorldMenuId>, &BoundManager<CMenuManagerWorld>},
    {EMenuSet::CrateOpening, EGameMode::City, &NameInSet<ECrateOpeningMenuId>, &BoundManager<CMenuManagerCrateOpening>},
    {EMenuSet::BuildingLive, EGameMode::City, &NameInSet<EBuildingLiveMenuId>, &BoundManager<CMenuManagerBuildingLive>},
};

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
Figures MeasureOpening(const MenuSet& set, int id) {
    const FreshInstall install;
    const MenuOpening opening = OpeningOf({set.set, id});
    JourneyOptions options = BudgetGame();
    options.preset = opening.preset.value_or(options.preset);
    options.arrange = opening.arrange;
    Journey game(options);
    if (const EGameMode mode = opening.mode.value_or(set.mode); mode != game.Mode()) {
        game.Enter(mode);
    }
    game.Wait(2);
    DrawEveryFrame();
    game.Wait(0.3f);

    const bool isSceneLoaded = set.set != EMenuSet::CrateOpening && set.set != EMenuSet::BuildingLive;
    const OpeningMeter meter(
        [&] { return (isSceneLoaded || game.Mode() != set.mode) && set.manager(game).IsMenuActiveOrInQueue(id); });
    if (opening.play) {
        opening.play(game);
    }
    MainThread::Post(Unowned([&] {
        if (opening.call) {
            opening.call(game);
        } else if (!opening.play) {
            set.manager(game).OpenMenu(id);
        }
    }));
    game.WaitUntil([&] { return meter.IsDone(); }, "the menu to open");
    return meter.Result();
}

const BenchRegistration everyRegisteredMenu([] {
    for (const MenuSet& set : MenuSets) {
        for (const CMenuReference& reference : CMenuRegistration::MenusOf(set.set)) {
            const int id = reference.Menu.Facts().id;
            RegisterInOwnProcess("Budget/Menu/" + set.nameOf(id), [&set, id] { return MeasureOpening(set, id); });
        }
    }
});

} // namespace

} // namespace tramvik
