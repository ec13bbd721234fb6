#pragma once

#include "art/kit/Node.h"
#include "core/assets/ids/BuildingDetailTabId.h"
#include "engine/widgets/UiSlider.h"
#include "engine/widgets/UiText.h"
#include "menus/buildingdetail/MenuBuildingDetailRequirementsRow.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CGoToButton;
class CMenuBuildingDetail;
class CMenuBuildingDetailRequirementsRow;
class CPriceButton;
class CUiHardCurrencyConfirmOverlay;
class CUiWeekendMiniBoostTextColor;
class GameObject;
class Image;
class Label;
class Slider;
struct CConfigStaticCityBuildingUpgradeItem;
struct SBuildingUpgradeReward;

/// One effect of the building: its value now, and at the next level.
class CMenuBuildingDetailTabUpgradeRewardRow final : public UiComponent {
public:
    static CMenuBuildingDetailTabUpgradeRewardRow& Build(GameObject& root);

    /// `nextLevel` is null at the top.
    void Repaint(const SBuildingUpgradeReward& reward, const CConfigStaticCityBuildingUpgradeItem* nextLevel);

private:
    Ref<Image> icon;
    Ref<Label> label;
    Ref<Label> incomePerHour;
    Ref<Label> currentRewardText;
    Ref<GameObject> arrowIcon;
    Ref<Label> nextLevelRewardText;
};

/// Where a building's next level is looked at, started, sped up and claimed.
class CMenuBuildingDetailTabUpgrade final : public CMenuBuildingDetailTab {
public:
    CMenuBuildingDetailTabUpgrade() : CMenuBuildingDetailTab(EBuildingDetailTabId::Upgrade) {}
    static CMenuBuildingDetailTabUpgrade& Build(GameObject& root);

    void Init(CMenuBuildingDetail& menu) override;
    void Repaint() override;
    bool AllRequirementsAreCompletable() const;

    /// Or, while they cannot be used, what the upgrade still needs.
    void HighlightUpgradeButtons();
    void HighlightSpeedUpButton();
    void PointAtAdButtonOfMissingMaterial();

private:
    void BuildSummary(kit::Node column);
    void BuildActions(kit::Node row);

    void Update() override;
    std::vector<BuildingUpgradeNeed> NextRequirements() const;
    void RepaintRequirements();
    void RepaintRewards();
    void RepaintFillBar();
    void RepaintButtons();
    void RefreshButtons();
    bool CanRise() const;
    bool LacksBuilder() const;
    int NextLevelTime() const;
    int SpeedupPrice() const;
    /// Says why, when something is missing or a merge runs.
    bool CheckCanStart();
    void OnUpgrade();
    void OnSpeedup();
    void OnClaim();

    std::vector<Ref<CMenuBuildingDetailRequirementsRow>> requirementRows;
    std::vector<Ref<CMenuBuildingDetailTabUpgradeRewardRow>> rewardRows;
    Ref<GameObject> fullyUpgradedGraphics;
    Ref<Label> fullyUpgradedText;
    Ref<Label> requirementsTitle;
    Ref<Image> buildingIconBase;
    Ref<Image> arrowIcon;
    Ref<Image> buildingIconFinal;
    Ref<Slider> fillLine;
    Ref<Label> maxLevel;
    Ref<GameObject> buildingsPermitBonus;
    Ref<GameObject> upgradeButton;
    Ref<Label> upgradeDuration;
    Ref<CUiWeekendMiniBoostTextColor> weekendMiniEventTextColor;
    Ref<GameObject> countdownWrapper;
    CUiText countdown;
    CUiSlider fillBar;
    Ref<CPriceButton> speedupButton;
    Ref<CUiHardCurrencyConfirmOverlay> hardCurrencyConfirm;
    Ref<GameObject> claimUpgradeButton;
    Ref<GameObject> maxBuilderLimitGraphics;
    Ref<Label> maxBuilderLimitText;
    Ref<CGoToButton> builderGoTo;
    Tween upgradePulse;
    Tween speedupPulse;
    size_t requirementCount = 0;
};

} // namespace tramvik
