#pragma once

#include "engine/input/InputController.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Button;
class CCrateOpeningManager;
class CCrateRewardCard;
class CCrateRewardCards;
struct CPlayerMultiSpinReward;
class CanvasGroup;
class ParticleSystem;
class GameObject;
class RectTransform;

/// Reveals the results of ten crates card by card, pausing for each new vehicle's film.
class CMenuMultiSpin final : public CMenuTramvikBase {
public:
    static constexpr ECrateOpeningMenuId Id = ECrateOpeningMenuId::MultiSpin;
    static CMenuMultiSpin& Build(GameObject& root);

    void Construct(CCrateOpeningManager& crates, CInputController& input);
    bool CanBeClosedByEscape() const override { return false; }

    /// True while the scene behind must go on being drawn.
    bool NeedsScene() const { return needsScene; }
    /// The card that shows it, or null.
    RectTransform* GetCard(ECurrency screw) const;
    RectTransform* GetCard(EMaterialId material) const;

private:
    struct SResult {
        Ref<CCrateRewardCard> card;
        EVehicleId vehicle{};
        ECurrency screw{};
        EMaterialId material{};
    };

    static constexpr int RequiredSkipClicks = 2;
    static constexpr int MostCardsInOneRow = 5;

    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void LayOutCards(const CPlayerMultiSpinReward& reward);
    /// As large as they fit, each still unseen.
    void ArrangeInRows();
    Routine SpawnRewards();
    Routine PresentVehicle(EVehicleId vehicle);
    void Pop(Transform& target);
    void Sparkle(const CCrateRewardCard& card);
    void SetShown(bool shown);
    /// Long-standing players get everything at twice the pace.
    float Paced(float seconds) const;
    void OnPointerKey(EInputKeyState state);
    void OnClaimButtonClick();

    Ref<CCrateOpeningManager> crateOpeningManager;
    Ref<CanvasGroup> rootCanvasGroup;
    Ref<CanvasGroup> overlayCanvasGroup;
    Ref<CCrateRewardCards> cards;
    std::array<Ref<GameObject>, 2> rows;
    Ref<Button> claimButton;
    Ref<ParticleSystem> sparks;
    std::vector<SResult> activeItems;
    int clickCount = 0;
    bool isSkipValid = false;
    /// So before it opens, too: the crate bursts in the very frame in which the wheel's menu makes way.
    bool needsScene = true;
};

} // namespace tramvik
