#include "ui/tags/UiNameTagManagerBase.h"

#include "core/camera/CameraController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/logging/Debug.h"
#include "engine/rendering/Screen.h"
#include "platform/base/Format.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/culling/ViewFrustumCulling.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/tags/UiNameTagManagerGlobal.h"
#include "ui/widgets/effects/PulseController.h"

namespace tramvik {

namespace {

constexpr float NameTagCullingRadius = 2;

} // namespace

class CUiNameTagManagerBase::CViewFrustumCullingNameTag final : public CViewFrustumCulling {
public:
    CViewFrustumCullingNameTag(Camera& camera, CUiNameTagManagerBase& owner)
        : CViewFrustumCulling(camera), manager(owner) {}

private:
    void OnColliderChanged(ColliderId id, bool isVisible) override {
        if (CUiNameTagBase* tag = manager.GetNameTag(static_cast<int>(id))) {
            tag->Cull(!isVisible);
        }
    }

    CUiNameTagManagerBase& manager;
};

CUiNameTagManagerBase::CUiNameTagManagerBase() = default;

CUiNameTagManagerBase::~CUiNameTagManagerBase() = default;

void CUiNameTagManagerBase::Construct(CGameModeManager& modes, CCameraController& camera, CPulseController& pulses,
                                      CUiNameTagManagerGlobal& allTags, CPlayerDataManagerFacade& facade,
                                      CMainMenu& menu) {
    GameModeManager = modes;
    CameraController = camera;
    PulseController = pulses;
    managerGlobal = allTags;
    mainMenu = menu;
    PlayerDataFacade = facade;
}

void CUiNameTagManagerBase::Init() {
    managerGlobal->RegisterManager(*this);
    canvas = Object().FindInParents<Canvas>(Inactive::Include);
    frustumCulling = std::make_unique<CViewFrustumCullingNameTag>(*CameraController->gameCamera, *this);
    for (const SNameTagData& entry : nameTags) {
        InitNameTagType(entry);
    }
}

void CUiNameTagManagerBase::OnDestroy() {
    if (frustumCulling) {
        frustumCulling->Dispose();
    }
}

void CUiNameTagManagerBase::InitNameTagType(const SNameTagData& entry) {
    if (!nameTagsPool.TryAdd(entry.Type, {entry.NameTag})) {
        CDebug::LogError(Format("There already is a pool of name tags {0}", entry.Type));
        return;
    }
    for (int i = 0; i < entry.Size; ++i) {
        Grow(nameTagsPool.At(entry.Type));
    }
}

void CUiNameTagManagerBase::Grow(NameTagQueue& pool) {
    CUiNameTagBase& tag = pool.nameTagTemplate.Instantiate(Object());
    tag.Init(*this, nameTagIndex++);
    pool.queue.emplace_back(tag);
}

int CUiNameTagManagerBase::SpawnNameTag(ENameTagType type, const CNameTagDataBase& data) {
    NameTagQueue* pool = nameTagsPool.Find(type);
    if (!pool) {
        CDebug::LogError(Format("There is no pool of name tags {0}, so none is shown", type));
        return NoTag;
    }
    if (pool->queue.empty()) {
        Grow(*pool);
    }
    CUiNameTagBase& tag = *pool->queue.front();
    pool->queue.pop_front();
    activeNameTags.Add(tag.Index(), tag);
    frustumCulling->SpawnCollider(tag.Index(), data.WorldPosition, NameTagCullingRadius);
    cullingQueue.push_back(tag.Index());
    cullFrame = Time::FrameCount();

    tag.SetActive(true);
    tag.OnNameTagSpawned(data);
    if (!visibleState) {
        tag.Hide(true, true);
    }
    return tag.Index();
}

void CUiNameTagManagerBase::UpdateNameTag(int id, const CNameTagDataBase& data) {
    if (CUiNameTagBase* tag = GetNameTag(id)) {
        frustumCulling->ReplaceCollider(id, data.WorldPosition, NameTagCullingRadius);
        tag->UpdateData(data);
    }
}

void CUiNameTagManagerBase::ReleaseNameTag(int id) {
    CUiNameTagBase* tag = GetNameTag(id);
    if (!tag) {
        return;
    }
    frustumCulling->ReleaseCollider(id);
    activeNameTags.Remove(id);
    tag->OnNameTagReleased();
    tag->SetActive(false);
    nameTagsPool.At(tag->Type()).queue.emplace_back(tag);
}

void CUiNameTagManagerBase::ReleaseNameTags() {
    for (const int id : activeNameTags.Keys()) {
        ReleaseNameTag(id);
    }
}

void CUiNameTagManagerBase::LateUpdate() {
    if (!frustumCulling) {
        return;
    }
    // A lock that has died lets go without a word.
    UpdateVisibleState(false);
    const std::vector<Rect> panels = Panels();
    for (const auto& [id, tag] : activeNameTags) {
        if (tag->IsActive()) {
            tag->UpdateElement();
            tag->AvoidPanels(panels);
        }
    }
    if (Time::FrameCount() != cullFrame) {
        // By index and in place: the queue keeps its room, and may grow meanwhile.
        const std::ptrdiff_t count = std::ssize(cullingQueue);
        for (std::ptrdiff_t index = 0; index < count; ++index) {
            const int id = cullingQueue[index];
            if (CUiNameTagBase* tag = GetNameTag(id)) {
                tag->Cull(!frustumCulling->IsVisible(id));
            }
        }
        cullingQueue.erase(cullingQueue.begin(), cullingQueue.begin() + count);
    }
    frustumCulling->UpdateCullingGroup();
}

std::vector<CUiNameTagBase*> CUiNameTagManagerBase::TagsInView() const {
    std::vector<CUiNameTagBase*> tags;
    for (const auto& [id, tag] : activeNameTags) {
        if (tag->IsActive() && tag->IsVisible()) {
            tags.push_back(tag.Get());
        }
    }
    return tags;
}

std::vector<Rect> CUiNameTagManagerBase::Panels() const {
    std::vector<Rect> panels = mainMenu->ButtonsLayout->ShownButtons();
    for (const RectTransform* bubble : mainMenu->ButtonsLayout->OpenBubbles()) {
        panels.push_back(bubble->ScreenRect());
    }
    // Of a tag that hangs over the top, only scraps would show above the status bar.
    const Vec2 screen(CScreen::Size());
    panels.push_back({0, screen.y, screen.x, screen.y});
    return panels;
}

void CUiNameTagManagerBase::AddInputLock(const Trackable& lock) {
    RemoveInputLock(lock);
    playerInputLocks.emplace_back(lock);
}

void CUiNameTagManagerBase::RemoveInputLock(const Trackable& lock) {
    std::erase_if(playerInputLocks, [&lock](const Ref<const Trackable>& held) { return !held || held == &lock; });
}

bool CUiNameTagManagerBase::ButtonsEnabled() const {
    return std::ranges::all_of(playerInputLocks, [](const Ref<const Trackable>& held) { return !held; });
}

void CUiNameTagManagerBase::HideNameTags(bool state, const CInputLock& lock, bool forceImmediateStateChange) {
    if (state) {
        hideLocks.Add(lock);
    } else {
        hideLocks.Remove(lock);
    }
    UpdateVisibleState(forceImmediateStateChange);
}

void CUiNameTagManagerBase::UpdateVisibleState(bool force) {
    if (visibleState == hideLocks.IsUnlocked()) {
        return;
    }
    visibleState = !visibleState;
    const bool atOnce = force || CBaseGame::Instance().LoadingScreen->IsActive();
    for (const auto& [id, tag] : activeNameTags) {
        tag->Hide(!visibleState, atOnce);
    }
}

} // namespace tramvik
