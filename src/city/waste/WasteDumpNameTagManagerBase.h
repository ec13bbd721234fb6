/*
 * Declares the shared tag keeper for waste and its two variants, for the city and for the world.
 * The base does the work through nameTagManager; a variant only supplies that manager, whose
 * GameMode() decides which waste gets tags.
 */
#pragma once

#include "city/buildings/SceneNameTag.h"
#include "core/modes/GameMode.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/scene/Injection.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class CGameModeManager;
class CPlayerDataWasteDumpsManager;
class CUiNameTagManagerBase;
class CUiNameTagManagerCity;
class CUiNameTagManagerWorld;
class CWasteObjectBase;
class CWasteSpawnerControllerMain;
class IWasteTagObject;
class RectTransform;

/// Keeps a tag over each piece of waste of one game mode, and carries out the taps on them.
class CWasteDumpNameTagManagerBase : public Component,
                                     public InjectedBase<CWasteDumpNameTagManagerBase>,
                                     public Initializable,
                                     public IWasteTagHandler {
public:
    void Construct(CWasteSpawnerControllerMain& controller, CPlayerDataWasteDumpsManager& dumps,
                   CGameModeManager& modes);
    void Initialize() override;

    void EnableNameTags();
    void DisableNameTags();
    /// Null for waste without a tag.
    RectTransform* GetNameTagRectTransform(CWasteObjectBase& waste) const;

    void ClaimReward(IWasteTagObject& tagged, RectTransform& particleSource) override;
    void OnFirstNameTagClick(IWasteTagObject& tagged) override;

protected:
    // Set by the subclass's Construct; Initialize and the methods after it use it without a null
    // check.
    Ref<CUiNameTagManagerBase> nameTagManager;

private:
    void SpawnNameTags(EGameMode mode, const std::vector<CWasteObjectBase*>& objects);
    void ReleaseNameTags();
    void OnGameModeChange(EGameMode mode);

    // One entry per waste object with a tag. Releasing a tag and removing its entry go together.
    OrderedMap<Ref<CWasteObjectBase>, CSceneNameTag> nameTags;
    // False until EnableNameTags runs; while false, newly generated waste gets no tags.
    bool isEnabled = false;
    Ref<CWasteSpawnerControllerMain> wasteDumpController;
    Ref<CPlayerDataWasteDumpsManager> wasteDumpManager;
    Ref<CGameModeManager> gameModeManager;
};

class CWasteDumpNameTagManagerCity final : public CWasteDumpNameTagManagerBase {
public:
    // Hides the base's Construct by name, yet both have to run before Initialize.
    void Construct(CUiNameTagManagerCity& tags);
};

class CWasteDumpNameTagManagerWorld final : public CWasteDumpNameTagManagerBase {
public:
    void Construct(CUiNameTagManagerWorld& tags);
};

} // namespace tramvik
