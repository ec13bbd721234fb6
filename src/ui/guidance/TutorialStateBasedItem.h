#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"

#include <optional>

namespace tramvik {

class CPlayerDataContractsManager;
class CPlayerDataProgressManager;

struct CRequiredStoryTask {
    EStoryContract ContractId = EStoryContract::None;
    int Task = 0;
};

/// How far the player must have come.
struct STutorialThresholds {
    ETutorialState unlockState = ETutorialState::None;
    int minPlayerLevel = 0;
    EStoryContract requiredStoryContract = EStoryContract::None;
    CRequiredStoryTask requiredStoryTask{};
    /// Enough by itself.
    std::optional<ETutorialState> sufficientState{};
};

/// An element that waits for the player's progress, and follows it by itself once its owner has called `Init`.
class CTutorialStateBasedItemBase : public Component {
public:
    explicit CTutorialStateBasedItemBase(const STutorialThresholds& required) : thresholds(required) {}

    void Init(CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts);
    ETutorialState UnlockState() const { return thresholds.unlockState; }
    bool ShouldBeActive(ETutorialState state, int playerLevel) const;

private:
    virtual void Refresh(bool isUnlocked) = 0;
    void OnProgress();

    STutorialThresholds thresholds;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataContractsManager> playerDataContractsManager;
};

class CTutorialStateBasedItemSetActive final : public CTutorialStateBasedItemBase {
public:
    using CTutorialStateBasedItemBase::CTutorialStateBasedItemBase;

private:
    void Refresh(bool isUnlocked) override;
};

class CTutorialStateBasedItemSetButtonInteractable final : public CTutorialStateBasedItemBase {
public:
    using CTutorialStateBasedItemBase::CTutorialStateBasedItemBase;

private:
    void OnAttached() override;
    void Refresh(bool isUnlocked) override;
};

/// Greys the image on its object.
class CTutorialStateBasedItemSetGrayscale final : public CTutorialStateBasedItemBase {
public:
    using CTutorialStateBasedItemBase::CTutorialStateBasedItemBase;

private:
    void Refresh(bool isUnlocked) override;
};

} // namespace tramvik
