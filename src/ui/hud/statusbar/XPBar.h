#pragma once

#include "core/input/InputLock.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Button;
class CMainMenu;
class CMenuManagerGlobal;
class CPlainTextHintBubble;
class CPlayerDataProgressManager;
class Label;

/// The player's level and experience. It fills as particles land, and shows each level-up as it passes it.
class CXPBar final : public UiComponent {
public:
    static CXPBar& Build(GameObject& root);

    void Init(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataProgressManager& progress,
              CPlainTextHintBubble& bubble);
    void AddExp(int amount, RectTransform* particleSource);
    void OnClick();

private:
    static int ExpForNewLevel(int level);

    void IncreaseTargetStats(int exp);
    void PulseOnParticle();
    Routine AddXp();
    Routine PassLevel();
    Routine ResolveUnseenLevels();
    Routine WaitForLevelSeen();
    bool HasUnseenLevel() const;
    void OpenNextLevelUp();
    int GetIncreaseSpeed();
    void LockInputAtNewLevel(bool forceUnlock);
    void Set();

    Ref<Label> levelText;
    Ref<Label> expText;
    Ref<Slider> barFill;
    Ref<Button> button;
    Ref<RectTransform> particleTarget;
    /// From the gain on, so it includes the particles' flight.
    float increaseDuration = 2.5f;

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlainTextHintBubble> hintBubble;
    CInputLock levelUpInputLock{"levelUp"};
    RoutineHandle addRoutine;
    RoutineHandle unseenRoutine;
    Tween pulseTween;
    int currentExp = 0;
    int targetExp = 0;
    int currentLevel = 0;
    int targetLevel = 0;
    /// By when the fill has to be at its target.
    float lastParticleTime = 0;
    float increasePartialStep = 0;
    bool hasParticleLanded = false;
};

} // namespace tramvik
