#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

#include <memory>

namespace tramvik {

class CChallengeDataDecorator;
class CTransportPassMenuChallengesItem;
class CUiLockAnim;
class GameObject;
class Label;

/// Covers the card of a challenge that the player has not seen unlock, and springs open once it has.
class CTransportPassMenuChallengesLock final : public UiComponent, public IMenuPartAutoEnable {
public:
    /// Hides and shows `cover`, which must not be its own object.
    static CTransportPassMenuChallengesLock& Build(GameObject& root);

    void Init(CTransportPassMenuChallengesItem& item);
    void Repaint(const std::shared_ptr<CChallengeDataDecorator>& newChallengeData, bool isInitialRepaint);
    bool IsUnlocked() const;
    bool IsPlaying() const;

private:
    void Update() override;
    void OnOpened();

    Ref<GameObject> cover;
    Ref<CUiLockAnim> anim;
    Ref<CTransportPassMenuChallengesItem> challengesItem;
    std::shared_ptr<CChallengeDataDecorator> challengeData;
};

/// The time until a challenge unlocks. It is hidden once that has come.
class CTransportPassMenuChallengesCountdown final : public UiComponent, public IMenuPartAutoEnable {
public:
    static CTransportPassMenuChallengesCountdown& Build(GameObject& root);

    void Repaint(const std::shared_ptr<CChallengeDataDecorator>& newChallengeData);

private:
    void Update() override;

    Ref<Label> text;
    std::shared_ptr<CChallengeDataDecorator> challengeData;
};

} // namespace tramvik
