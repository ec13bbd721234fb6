#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "world/story/StoryContractGraphics.h"

#include <memory>

namespace tramvik {

class CBuildingManagerWorld;
class CCameraController;
class CContinentController;
class CGameModeControllerWorld;
class CMaterialAnimator;
class CTrafficManager;
class CMenuManagerWorld;
class CPlayerDataContractDecorator;
class CPlayerDataContractsManager;
class CPlayerDataProgressManager;
class CStoryContractCameraIntro;
class CWorldContractsBatcher;
struct CConfigStaticStoryContractItem;
struct CContractDataPrototype;

/// The site of one story. It grows with the story's tasks, and plays its intro and its outro.
class CStoryContractController final : public Component {
public:
    static CStoryContractController& Build(GameObject& root, const CConfigStaticStoryContractItem& story);

    explicit CStoryContractController(const CConfigStaticStoryContractItem& story) : config(story) {}

    void Construct(CPlayerDataContractsManager& contracts, CGameModeControllerWorld& controller,
                   CMenuManagerWorld& worldMenus, CWorldContractsBatcher& batcher, CPlayerDataProgressManager& progress,
                   CCameraController& camera, CBuildingManagerWorld& buildings, CContinentController& continent,
                   CMaterialAnimator& flyingMaterials, CTrafficManager& traffic);
    void Init();
    void Dispose();

    const CConfigStaticStoryContractItem& Config() const { return config; }
    EStoryContract ContractId() const;
    /// Of the task that the player holds; empty when there is none.
    std::string StoryContractId() const;
    bool IntroStarted() const;
    bool HasSeenIntro() const;
    void OnContractClicked(bool isClickedFromContractMenu, bool gameModeChanged);
    /// Puts the unbuilt plot back in the place of the intro's glimpse.
    void OnIntroCutShort();

    // For the holders of its graphics.
    /// An instance under the site, switched off.
    GameObject& PlaceGraphics(const AnyTemplate& graphics);
    /// The same from a link, and listed for batching; null without a link.
    GameObject* TryCreateStandaloneGraphics(const SBundleLink& link);
    GameObject* GetAssetPreloadedByLowerTask(std::string_view assetName, int maxTaskId) const;
    GameObject* GetAssetPreloadedByHigherTask(std::string_view assetName, int maxTaskId) const;
    /// False for graphics that list no meshes.
    bool AddObjectsToBake(const GameObject& graphics);
    void DoBake();

    /// A later story at the same place, which takes the site over when its intro starts.
    Ref<CStoryContractController> blockingContract;
    Ref<CCameraController> CameraController;
    Ref<CBuildingManagerWorld> BuildingManager;
    Ref<CTrafficManager> TrafficManager;
    CEvent<> OnIntroStart;

private:
    static constexpr int TaskVisualsToPreload = 2;
    static constexpr int NothingDisplayed = -10;

    void OnEnable() override;
    void OnGameModeEnabled() { RefreshCurrentTask(true); }
    void OnLevelChanged(int) { RefreshCurrentTask(false); }
    void OnBlockingContractIntroStart() { RefreshCurrentTask(false); }
    void OnContractsChanged(CPlayerDataContractDecorator& contract, const CContractDataPrototype&);

    bool IsFinished() const;
    int CurrentTask() const;
    bool ShouldBePreloaded() const;
    bool IsFinalLevelGraphicsBlocked() const;

    void RefreshCurrentTask(bool isInitialSet);
    void UpdateTaskVisual(int newTask, bool isInitialSet);
    void StartTaskIncreaseAnimation();
    Routine PlayTaskIncreaseAnimation();
    void FinishTaskIncreaseAnimation();
    void ShowDisplayedTask(bool isInitialSet);
    void UpdateDeposVisual(bool isInitialSet, int actualTaskId);
    void TryActivateFinalLevelGraphics(bool doBake, bool playAnim);
    void TryCreateBaseGraphics();
    void HideBaseGraphics();
    void PlayMaterialAnimation();

    void OnIntroEnded(bool isClickedFromContractMenu);
    void OpenContractMenu(bool isClickedFromContractMenu);
    void OpenMaterialMenu();

    void PreloadGraphics(bool isInitialSet);
    void PreloadTasks(int task, bool isInitialPreload);
    void TryPreloadFinalLevel(bool async, bool doBake);
    CPreloadedTask* GetPreloadedTask(int task) const;
    void DestroyUnusedGraphics();

    const CConfigStaticStoryContractItem& config;
    SBundleLink baseTemplate;
    SBundleLink deposTemplate;
    SBundleLink introAnimation;
    SBundleLink firstTaskRevealAnimation;
    CWorldContractLevelData finalLevelTemplate;
    /// From the first task on.
    std::vector<CWorldContractLevelData> tasks;
    Ref<CStoryContractCameraIntro> cameraIntro;

    Ref<CPlayerDataContractsManager> playerDataContractsManager;
    Ref<CGameModeControllerWorld> gameModeController;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CWorldContractsBatcher> worldContractsBatcherManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CContinentController> continentController;
    Ref<CMaterialAnimator> materialAnimator;

    std::vector<std::unique_ptr<CPreloadedTask>> preloadedTasks;
    std::unique_ptr<CPreloadedTask> finalTaskGraphicsInstance;
    std::unique_ptr<CPreloadedGraphics> introAnimationInstance;
    std::unique_ptr<CDepoGraphics> depoGraphicsInstance;
    Ref<GameObject> baseGraphicsInstance;
    Ref<CPreloadedTask> activeTaskVisual;
    /// What plays between two stages, while it does.
    Ref<GameObject> taskIncreaseAnim;
    int currentDisplayedTaskId = NothingDisplayed;
    bool contractCompleted = false;
    bool introStarted = false;
    bool isDestroyed = false;
};

} // namespace tramvik
