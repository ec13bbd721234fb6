#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameMode.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Rect.h"
#include "platform/scene/Template.h"
#include "ui/tags/UiNameTagBase.h"

#include <deque>

namespace tramvik {

class CCameraController;
class CGameModeManager;
class CMainMenu;
class CPlayerDataManagerFacade;
class CPulseController;
class Canvas;
class CUiNameTagManagerGlobal;

/// Lends the name tags of one game mode, and keeps them over their points. A scene object keeps only the id.
class CUiNameTagManagerBase : public Component, public InjectedBase<CUiNameTagManagerBase> {
public:
    static constexpr int NoTag = -1;

    CUiNameTagManagerBase();
    ~CUiNameTagManagerBase() override;

    void Construct(CGameModeManager& modes, CCameraController& camera, CPulseController& pulses,
                   CUiNameTagManagerGlobal& allTags, CPlayerDataManagerFacade& facade, CMainMenu& menu);
    virtual void Init();
    virtual EGameMode GameMode() const = 0;

    /// `NoTag` for a type that this mode lacks. Forget an id on releasing it: it is given out again.
    int SpawnNameTag(ENameTagType type, const CNameTagDataBase& data);
    /// These two ignore an id that is not in use.
    void UpdateNameTag(int id, const CNameTagDataBase& data);
    void ReleaseNameTag(int id);
    virtual void ReleaseNameTags();

    /// Null for an id that is not in use, or a tag of another class.
    template <class T = CUiNameTagBase> T* GetNameTag(int id) const {
        return dynamic_cast<T*>(activeNameTags.GetOr(id).Get());
    }

    std::vector<CUiNameTagBase*> TagsInView() const;

    /// A lock lets go when it dies.
    void AddInputLock(const Trackable& lock);
    void RemoveInputLock(const Trackable& lock);
    virtual bool ButtonsEnabled() const;

    void HideNameTags(bool state, const CInputLock& lock, bool forceImmediateStateChange = false);
    bool VisibleState() const { return visibleState; }

    Canvas& GetCanvas() const { return *canvas; }

    Ref<CCameraController> CameraController;
    Ref<CGameModeManager> GameModeManager;
    Ref<CPulseController> PulseController;
    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    /// The mode's waste tag manager enters itself here.
    Ref<IWasteTagHandler> WasteDumpNameTagManager;

protected:
    struct SNameTagData {
        ENameTagType Type;
        Template<CUiNameTagBase> NameTag;
        /// How many are built ahead.
        int Size;
    };

    template <class T> static Template<CUiNameTagBase> TagView(const char* name) {
        return Template<T>(name, &T::Build);
    }

    /// What the tags keep clear of, in pixels of the screen.
    virtual std::vector<Rect> Panels() const;

    std::vector<SNameTagData> nameTags;

private:
    class CViewFrustumCullingNameTag;

    struct NameTagQueue {
        Template<CUiNameTagBase> nameTagTemplate;
        std::deque<Ref<CUiNameTagBase>> queue{};
    };

    void LateUpdate() override;
    void OnDestroy() override;
    void InitNameTagType(const SNameTagData& entry);
    void Grow(NameTagQueue& pool);
    void UpdateVisibleState(bool force);

    OrderedMap<ENameTagType, NameTagQueue> nameTagsPool;
    OrderedMap<int, Ref<CUiNameTagBase>> activeNameTags;
    std::vector<Ref<const Trackable>> playerInputLocks;
    CInputLockHelper hideLocks;
    /// The tags whose first visibility is still to be read.
    std::vector<int> cullingQueue;
    std::unique_ptr<CViewFrustumCullingNameTag> frustumCulling;
    Ref<CUiNameTagManagerGlobal> managerGlobal;
    Ref<CMainMenu> mainMenu;
    Ref<Canvas> canvas;
    int cullFrame = -1;
    int nameTagIndex = 0;
    bool visibleState = true;
};

} // namespace tramvik
