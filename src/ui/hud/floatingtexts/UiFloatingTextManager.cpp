/*
 * Shows short texts over points of the scene and reuses them through a queue per type. SpawnText
 * takes a free text or makes one, lists it as active and starts it; the text then runs its own
 * Move routine, while the manager's Update drives its fade-out. When Move ends, its callback hands
 * the text to ReleaseText, which puts it back in the queue. The manager needs its camera from
 * Construct before a text is placed.
 */
#include "ui/hud/floatingtexts/UiFloatingTextManager.h"

#include "core/camera/CameraController.h"
#include "engine/tweens/Interpolation.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CFloatingTextDataBase& CFloatingTextDataBase::SetPosition(Vec3 position) {
    Position = position;
    return *this;
}

CFloatingTextDataBase& CFloatingTextDataBase::SetText(std::string text) {
    Text = std::move(text);
    return *this;
}

void CUiFloatingTextBase::Init(CUiFloatingTextManager& owner, int id) {
    manager = owner;
    Id = id;
    canvasGroup->SetShown(false);
}

void CUiFloatingTextBase::OnSpawned(const CFloatingTextDataBase& data) {
    textComponent->SetText(data.Text);
    stateTime = 0;
    Fade(true, 0.1f);
    movement = StartRoutine(Move(data.Position, {0, 0.5f, 0}, Bind(this, [this] { manager->ReleaseText(*this); })));
}

void CUiFloatingTextBase::UpdateElement() {
    stateTime += Time::Delta();
    // With 1.4 s in all and 0.4 s for the release, the fade-out begins once 1 s has passed. Fade
    // clears isActive, so it is not started again on the following frames.
    if (isActive && stateTime > AnimationDuration() - ReleaseDuration) {
        Fade(false, ReleaseDuration);
    }
}

void CUiFloatingTextBase::Fade(bool shown, float seconds) {
    isActive = shown;
    // A fade that is still running would otherwise go on changing the same alpha as the new one.
    tweens::Kill(*canvasGroup);
    tweens::Fade(*canvasGroup, shown ? 1 : 0, seconds);
}

void CUiFloatingTextBase::PlaceAt(Vec3 worldPosition) {
    GetTransform().SetLocalPosition(
        manager->CameraController->ConvertWorldToScreenLocal(worldPosition, *GetRectTransform().RootCanvas()));
}

Routine CUiFloatingTextPackage::Move(Vec3 origin, Vec3 direction, Action<> onComplete) {
    for (float time = 0; time < AnimationDuration();) {
        time += Time::Delta();
        const float eased = Interpolation(time / AnimationDuration());
        // An eased value of 0.5 gives a scale of 0.8 and, with the direction from OnSpawned, a
        // height of 0.25 above the origin.
        GetTransform().SetLocalScale(eased + 0.3f);
        PlaceAt(origin + direction * eased);
        co_await WaitFrame();
    }
    onComplete();
}

void CUiFloatingTextManager::Construct(CCameraController& camera) {
    CameraController = camera;
}

void CUiFloatingTextManager::SpawnText(EFloatingTextType type, const CFloatingTextDataBase& data) {
    if (!pools.contains(type)) {
        return;
    }
    CTextPool& pool = pools.at(type);
    if (pool.queue.empty()) {
        // A queue grows only when it has no free text. The rising id keeps each text's key in
        // activeTexts distinct, across types too.
        pool.queue.emplace_back(pool.source.Instantiate(Object()))->Init(*this, textId++);
    }
    CUiFloatingTextBase& text = *pool.queue.front();
    pool.queue.pop_front();
    activeTexts[text.Id] = text;
    text.OnSpawned(data);
}

void CUiFloatingTextManager::ReleaseText(CUiFloatingTextBase& text) {
    // Only an active text is taken back. A second release finds no id and does nothing; otherwise
    // the same text would stand in the queue twice and be lent to two callers.
    if (activeTexts.erase(text.Id) > 0) {
        pools.at(text.Type()).queue.emplace_back(text);
        text.OnReleased();
    }
}

void CUiFloatingTextManager::Update() {
    for (const auto& [id, text] : activeTexts) {
        text->UpdateElement();
    }
}

} // namespace tramvik
