#pragma once

#include "navigation/arrows/SmartArrowAtEdge.h"

namespace tramvik {

class CBuildingManagerWorld;
class CJumpToWorldController;
class CMenuManagerWorld;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CTutorialHighlight;
class CUiNameTagManagerWorld;

/// Leads new players to the story contract that they should work on next, with its customer's portrait.
class CSmartArrowWorldContracts final : public CSmartArrowAtEdge {
public:
    static CSmartArrowWorldContracts& Build(GameObject& root);

    void Construct(CTutorialHighlight& highlight, CMenuManagerWorld& worldMenus, CBuildingManagerWorld& buildings,
                   CPlayerDataManagerFacade& managers, CUiNameTagManagerWorld& tags,
                   CJumpToWorldController& jumpToWorld);
    void SetContract(const CPlayerDataContractDecorator& next);

private:
    bool ShouldBeVisible() const override;
    bool Follow(const SSmartArrowScreen& screen, Vec3 target) override;
    void AddPanels(std::vector<RectTransform*>& panels) const override;
    void AddNames(std::vector<RectTransform*>& names) const override;

    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CBuildingManagerWorld> buildingManagerWorld;
    Ref<CUiNameTagManagerWorld> nameTags;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CJumpToWorldController> jumpToWorldController;
    Ref<const CPlayerDataContractDecorator> contract;
    /// The last customer for whom the camera has made room, or had no need to.
    std::optional<Vec3> greetedAt;
};

} // namespace tramvik
