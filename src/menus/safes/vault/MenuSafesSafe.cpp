/*
 * Shows the current safe with its locks, and moves keys and the safe itself. Repaint chooses the
 * layout for the wanted keys and fills the locks whose keys are already found. AnimateKeyToSafe
 * sends a new key to a free lock, and each landing asks the parent whether the safe is complete.
 * AnimateSafeComplete, MoveOut and MoveIn are the steps of changing safes, and they hand control
 * back through callbacks.
 */
#include "menus/safes/vault/MenuSafesSafe.h"

#include "art/pictures/SafePictures.h"
#include "core/audio/AudioController.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/MenuSafeParticles.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/safes/MenuSafeLogger.h"

namespace tramvik {

namespace {

/// Of the last safe, once it is open.
constexpr float FinishedAlpha = 0.75f;

} // namespace

void CMenuSafesSafe::Init(CMenuLiveEventMiniGameSafes& tab) {
    parent = tab;
}

void CMenuSafesSafe::Repaint() {
    canvasGroup->SetAlpha(parent->IsMiniGameComplete() ? FinishedAlpha : 1);
    tierNumber->SetText(Format("{0}", parent->TierNumber()));
    const std::vector<CSafeTierItem>& keys = parent->GetSafeConfig().Keys;
    const auto type = CSafeContentLayoutRulesProvider::GetLayoutType(keys);
    // The old locks and pictures go before the new layout is chosen, and SetKeys comes last
    // because it needs the slots that Show has put to use.
    ResetContent();
    // The result is used unchecked, so safeContents must hold a layout for each type that the
    // rules can give.
    currentSafeContent = *std::ranges::find(safeContents, type, [](const auto& content) { return content->Type(); });
    currentSafeContent->Show(keys);
    SetKeys();
}

void CMenuSafesSafe::ResetContent() {
    if (currentSafeContent) {
        currentSafeContent->Reset();
        currentSafeContent.Reset();
    }
    keysPool->ReturnAllRunningInstances();
}

void CMenuSafesSafe::SetKeys() {
    std::vector<CSafeTierItem> found = parent->Locator().GetCompletelyRevealedKeys();
    for (CMenuSafeLockSlot* slot : currentSafeContent->GetUsedSlots()) {
        const auto key = std::ranges::find(found, slot->PositionElement, &CSafeTierItem::Id);
        if (key == found.end()) {
            continue;
        }
        // Each found key fills one lock. With one key found and two locks that want its kind, the
        // first is filled and the second stays empty.
        found.erase(key);
        slot->HasKeyAssigned = true;
        CMenuSafeKey& picture = keysPool->Get().item;
        picture.SetIcon(SafePictures::OfKey(slot->PositionElement));
        picture.PlaceIn(slot->SlotImageRectTransform(), slot->IconSize());
    }
}

void CMenuSafesSafe::PrepareNextSafe() {
    keysPool->ReturnAllRunningInstances();
}

void CMenuSafesSafe::OnMenuClose() {
    ResetContent();
    // Before the check below, so that a move out started by the callback of this sequence is
    // finished too.
    safeCompleteSequence.Complete();
    if (safeMoveOutAnimation->IsPlaying()) {
        // Does now what the clip's last event would have done, so the waiting callback is not
        // lost.
        anim_OnSafeMoveOutComplete();
    }
}

void CMenuSafesSafe::AnimateKeyToSafe(EMiniGameSafeItem key, const RectTransform& source, bool isKeyRotated) {
    const std::vector<CMenuSafeLockSlot*> slots = currentSafeContent->GetUsedSlots();
    const auto free = std::ranges::find_if(
        slots, [key](const auto* slot) { return slot->PositionElement == key && !slot->HasKeyAssigned; });
    if (free == slots.end()) {
        CMenuSafeLogger::LogError(Format("The safe has no free lock for the key {0}, so it stays where it is", key));
        return;
    }
    CMenuSafeLockSlot& slot = **free;
    // Taken at the start of the flight, not at the landing. A second key of the same kind that
    // sets off meanwhile then finds the next lock.
    slot.HasKeyAssigned = true;
    ++keysInFlight;
    CMenuSafeKey& flying = keysPool->Get().item;
    flying.SetIcon(SafePictures::OfKey(key));
    // The picture of a key lies on its side, that of a wheel stands upright.
    const float standing = slot.Id() == ESafePositionElement::Wheel ? 0 : -90;
    // A key gives -90, or 0 if rotated; a wheel gives 0, or 90 if rotated. The slot's own rotation
    // is then taken off because the picture becomes its child: a rotated wheel for a slot at 30
    // starts at 60.
    const float onGrid = standing + (isKeyRotated ? 90.f : 0.f);
    flying.Animate(source, slot.SlotImageRectTransform(), onGrid - slot.Rotation(), slot.IconSize(),
                   Bind(this, [this, landed = Ref(slot)] { OnKeyLanded(*landed); }));
}

void CMenuSafesSafe::OnKeyLanded(CMenuSafeLockSlot& slot) {
    PlaySound(EAudioSound::Safes_CollectKey);
    parent->Particles().PlayKeyOnCompleteGlow(slot.SlotImageRectTransform());
    // Lowered before the parent is asked, so the key that has just landed no longer counts as
    // flying.
    --keysInFlight;
    parent->TryCompleteSafe();
}

// The locks jump one after another, each starting 0.1 seconds after the last, so the jumps of half
// a second overlap. Three locks start at 0.2, 0.3 and 0.4, and the last ends at 0.9. The fade of
// the last safe follows after that. With no layout shown, nothing plays and onComplete is not
// called.
void CMenuSafesSafe::AnimateSafeComplete(const Action<>& onComplete) {
    constexpr float Pause = 0.2f;
    constexpr float Step = 0.1f;
    if (!currentSafeContent) {
        return;
    }
    safeCompleteSequence = tweens::Sequence(*this).AppendInterval(Pause);
    float time = Pause;
    for (CMenuSafeLockSlot* slot : currentSafeContent->GetUsedSlots()) {
        safeCompleteSequence.Insert(
            time, tweens::PunchScale(slot->SlotImageRectTransform(), Vec3(0.5f), 0.5f, 0, 0).SetEase(Ease::OutCubic));
        time += Step;
    }
    if (parent->IsMiniGameComplete()) {
        safeCompleteSequence.Append(tweens::Fade(*canvasGroup, FinishedAlpha, 0.3f));
    }
    safeCompleteSequence.OnComplete(onComplete);
}

void CMenuSafesSafe::MoveOut(const Action<>& onComplete) {
    // With the tab closed there is nothing to watch, so the caller goes on at once.
    if (!parent->IsOpen()) {
        onComplete();
        return;
    }
    PlaySound(EAudioSound::Safes_SafeMove);
    safeMoveOutAnimationComplete = onComplete;
    safeMoveOutAnimation->Play();
}

void CMenuSafesSafe::anim_OnSafeMoveOutComplete() {
    safeMoveOutAnimation->Stop();
    // The clip leaves the safe turned and scaled. Its place is not reset here, as MoveIn slides it
    // back to x 0 from wherever it stands.
    safeGraphicsRoot->SetLocalEulerAngles({0, 0, 0});
    safeGraphicsRoot->SetLocalScale(1);
    // The stored callback is emptied before it runs, so it can start another MoveOut without
    // having its new callback wiped.
    std::exchange(safeMoveOutAnimationComplete, {})();
}

void CMenuSafesSafe::MoveIn() {
    tweens::AnchoredMoveX(*safeGraphicsRoot, 0, 0.5f);
}

} // namespace tramvik
