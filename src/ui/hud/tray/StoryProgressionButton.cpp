#include "ui/hud/tray/StoryProgressionButton.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/LastShown.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/NotificationBubble.h"

namespace tramvik {

void CStoryProgressionButton::Construct(CMenuManagerGlobal& globalMenus, CGameModeManager& modes,
                                        CPlayerDataProgressManager& progress, CMainMenu& menu,
                                        CPlayerDataStoryProgressionManager& story) {
    menuManager = globalMenus;
    gameModeManager = modes;
    progressManager = progress;
    mainMenu = menu;
    storyProgressionManager = story;
}

void CStoryProgressionButton::Init() {
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CStoryProgressionButton::OnClick));
    gameModeManager->OnGameModeChange += Bind(this, &CStoryProgressionButton::Refresh);
    progressManager->OnSeenLevelChanged += Bind(this, &CStoryProgressionButton::Refresh);
    storyProgressionManager->TasksUpdated += Bind(this, &CStoryProgressionButton::Refresh);
    Refresh();
}

void CStoryProgressionButton::OnHidden() {
    isHidden = true;
    Refresh();
}

void CStoryProgressionButton::OnUnhidden() {
    isHidden = false;
    Refresh();
}

void CStoryProgressionButton::Refresh() {
    Object().SetActive(IsInProgress());
    marker.Set(*mainMenu->MarkerManager, Bind(this, &CStoryProgressionButton::MarkerValue), EUiMarkerType::Critical,
               EUiMarkerTextType::ExclamationMark);
    notification->SetOpen(ShouldNotify(), IsShownInMode());
}

void CStoryProgressionButton::OnClick() {
    menuManager->OpenStoryProgression(ShouldNotify());
    CBaseGame::Instance().MiscLocalSave[ELocalSave::LastOpenStoryProgressionTime].Value =
        CBaseGameShortcut::EpochTime();
    Refresh();
}

bool CStoryProgressionButton::IsInProgress() const {
    return progressManager->HasReached(CConfigStaticStoryProgression::STORY_PROGRESSION_UNLOCK_LEVEL) &&
           !storyProgressionManager->AllTasksComplete();
}

bool CStoryProgressionButton::IsShownInMode() const {
    return Object()
        .FindInParents<CVariableUIElement>(Inactive::Include)
        ->ShouldBeVisible(gameModeManager->ActiveGameMode());
}

int CStoryProgressionButton::MarkerValue() const {
    return IsInProgress() && IsShownInMode() && storyProgressionManager->HasTaskToClaim() ? 1 : 0;
}

bool CStoryProgressionButton::ShouldNotify() const {
    if (isHidden || !IsInProgress() || !IsShownInMode()) {
        return false;
    }
    const int level = progressManager->LastSeenLevel();
    const std::int64_t lastOpened = CBaseGame::Instance().MiscLocalSave[ELocalSave::LastOpenStoryProgressionTime].Value;
    const CConfigStaticStoryProgression& tasks = CConfigStatic::StoryProgression();
    const auto* task = tasks.GetTask(storyProgressionManager->GetCurrentActiveTask());
    return task && level >= task->OpenLevel && SecondsSinceShown(lastOpened) > tasks.GetTimeNotificationDelay(level);
}

} // namespace tramvik
