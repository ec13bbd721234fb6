#include "ui/hud/statusbar/XPBar.h"

#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/HintBubble.h"

namespace tramvik {

namespace {

/// Leaves the first level-up a moment to itself.
float WaitBeforeLevelUp(int level) {
    return level == 2 ? 2 : 0;
}

/// A contract can give a level and a vehicle at once; the level waits until the vehicle has been presented.
bool IsShowingAMap() {
    const CBaseGame& game = CBaseGame::Instance();
    return Contains(CGameModeManager::MainGameModes, game.SceneManager->CurrentGameMode()) &&
           !game.LoadingScreen->IsActive();
}

} // namespace

int CXPBar::ExpForNewLevel(int level) {
    return CConfigStatic::Profile().GetXpNeededForNextLevel(level);
}

void CXPBar::Init(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataProgressManager& progress,
                  CPlainTextHintBubble& bubble) {
    menuManager = globalMenus;
    mainMenu = menu;
    playerDataProgressManager = progress;
    hintBubble = bubble;
    button->OnClick.AddListener(Bind(this, &CXPBar::OnClick));
    currentExp = targetExp = progress.Xp();
    currentLevel = targetLevel = progress.Level();
    Set();
    unseenRoutine = StartRoutine(ResolveUnseenLevels());
}

void CXPBar::OnClick() {
    const RectTransform& bar = barFill->GetRectTransform();
    hintBubble->ShowHintBubble(bar.TransformPoint({0, bar.Height(), 0}), expText->Text(), true, -149);
}

void CXPBar::AddExp(int amount, RectTransform* particleSource) {
    if (amount < 1) {
        return;
    }
    IncreaseTargetStats(amount);
    CParticlesManager& particles = *mainMenu->ParticlesManager;
    const Action<const SParticleModuleData&> onArrival = Bind(this, &CXPBar::PulseOnParticle);
    if (particleSource) {
        particles.EmitGain(EParticleModule::Exp, amount, *particleSource, *particleTarget, onArrival);
    } else {
        particles.Item(EParticleModule::Exp)
            ->Emit(CParticleAmounts::Convert(amount, EParticleModule::Exp), 2, Vec3(0), particleTarget.Get(),
                   onArrival);
    }
    lastParticleTime = Time::Now() + increaseDuration;
    if (!addRoutine.IsRunning()) {
        StopRoutine(unseenRoutine);
        addRoutine = StartRoutine(AddXp());
    }
}

void CXPBar::IncreaseTargetStats(int exp) {
    targetExp += exp;
    while (targetLevel < CConfigStaticProfile::MAX_LEVEL && targetExp >= ExpForNewLevel(targetLevel)) {
        targetExp -= ExpForNewLevel(targetLevel++);
    }
    targetExp = std::min(targetExp, ExpForNewLevel(targetLevel) - 1);
}

void CXPBar::PulseOnParticle() {
    hasParticleLanded = true;
    PlaySound(EAudioSound::Xp);
    if (!pulseTween.IsActive()) {
        pulseTween = CTweenExtensions::DoSmallPunchScaleXY(GetTransform(), 0.2f);
    }
}

Routine CXPBar::AddXp() {
    LockInputAtNewLevel(false);
    hasParticleLanded = false;
    co_await WaitUntil([this] { return hasParticleLanded; });
    co_await WaitForLevelSeen();

    while ((currentLevel != targetLevel || currentExp != targetExp) && Time::Now() < lastParticleTime) {
        LockInputAtNewLevel(false);
        currentExp += GetIncreaseSpeed();
        if (currentExp < ExpForNewLevel(currentLevel)) {
            Set();
            co_await WaitFrame();
        } else {
            co_await PassLevel();
        }
    }
    currentLevel = targetLevel;
    currentExp = targetExp;
    increasePartialStep = 0;
    Set();
    // The jump may have passed levels.
    LockInputAtNewLevel(true);
    unseenRoutine = StartRoutine(ResolveUnseenLevels());
}

Routine CXPBar::PassLevel() {
    currentExp -= ExpForNewLevel(currentLevel++);
    Set();
    if (const float seconds = WaitBeforeLevelUp(currentLevel); seconds > 0) {
        co_await WaitSeconds(seconds);
    }
    OpenNextLevelUp();
    PlaySound(EAudioSound::LevelUp).FadeIn(1);
    co_await WaitForLevelSeen();
}

Routine CXPBar::ResolveUnseenLevels() {
    while (HasUnseenLevel()) {
        OpenNextLevelUp();
        co_await WaitForLevelSeen();
        co_await WaitFrame();
    }
}

Routine CXPBar::WaitForLevelSeen() {
    while (!menuManager->LevelUpLocker.LevelSeen) {
        co_await WaitFrame();
        lastParticleTime += Time::Delta();
    }
}

bool CXPBar::HasUnseenLevel() const {
    return playerDataProgressManager->LastSeenLevel() < std::min(currentLevel, playerDataProgressManager->Level());
}

void CXPBar::OpenNextLevelUp() {
    if (HasUnseenLevel() && menuManager->LevelUpLocker.LevelSeen && IsShowingAMap()) {
        menuManager->LevelUpLocker.TryOpenLevelUpMenu(playerDataProgressManager->LastSeenLevel() + 1,
                                                      Bind(this, [this] { LockInputAtNewLevel(true); }));
    }
}

int CXPBar::GetIncreaseSpeed() {
    double remaining = targetExp - currentExp;
    for (int level = currentLevel; level < targetLevel; ++level) {
        remaining += ExpForNewLevel(level);
    }
    const double gained =
        std::min(increasePartialStep + remaining / (lastParticleTime - Time::Now()) * Time::Delta(), remaining);
    const int step = CMath::FloorToInt(gained);
    increasePartialStep = static_cast<float>(gained - step);
    return step;
}

void CXPBar::LockInputAtNewLevel(bool forceUnlock) {
    // A level-up menu that is showing needs its tap.
    const bool locks = !forceUnlock && currentLevel != targetLevel && menuManager->LevelUpLocker.LevelSeen;
    if (locks == mainMenu->InputBlocker->HasLock(levelUpInputLock)) {
        return;
    }
    if (locks) {
        mainMenu->InputBlocker->AddLock(levelUpInputLock);
    } else {
        mainMenu->InputBlocker->RemoveLock(levelUpInputLock);
    }
}

void CXPBar::Set() {
    const int need = ExpForNewLevel(currentLevel);
    const float cap = currentLevel == targetLevel && currentLevel != CConfigStaticProfile::MAX_LEVEL ? 0.98f : 1;
    const float share =
        need > 0 ? (increasePartialStep + static_cast<float>(currentExp)) / static_cast<float>(need) : 1;
    barFill->SetValue(std::min(share, cap));
    levelText->SetText(std::to_string(currentLevel));
    expText->SetText(CValueFormatter::ToStringIntFormat(currentExp) + "/" + CValueFormatter::ToStringIntFormat(need));
}

} // namespace tramvik
