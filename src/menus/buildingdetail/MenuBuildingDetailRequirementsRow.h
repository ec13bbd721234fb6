#pragma once

#include "config/buildings/CityBuildingRequirements.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

class CAbTestingAdjustablePayHcButton;
class CAdButton;
class CGoToButton;
class CGoToSource;
class CMenuBuildingDetail;
class CPlayerDataManagerFacade;
class GameObject;
class Image;
class Label;

/// A requirement of one upgrade, with its material drawn.
using BuildingUpgradeNeed = std::variant<CCityBuildingUpgradeCurrency, SMaterial, CCityBuildingUpgradeCurrencyBuilding,
                                         CCityBuildingUpgradeCurrencyProfileLevel>;

/// One thing that the next level needs: whether the player has it, and the ways to get it.
class CMenuBuildingDetailRequirementsRow final : public UiComponent {
public:
    static CMenuBuildingDetailRequirementsRow& Build(GameObject& root);

    void Init(CMenuBuildingDetail& menu);
    void Repaint(const BuildingUpgradeNeed& need);
    bool IsTaskCompletable() const;
    void TryPulseIfIsNotCompletable();
    /// Whether the row wants something that it could point at. An arrow reaches into the row above, so one row gets
    /// one.
    bool TryPointAtGoToButton();
    bool TryPointAtAdButtonOfMissingMaterial();

private:
    /// What the player has, and what is needed.
    using Progress = std::pair<int, int>;

    void Update() override;
    Progress GetProgress() const;
    void RepaintProgress();
    void Show(const CCityBuildingUpgradeCurrency& currency, const CGoToSource& source);
    void Show(const SMaterial& material, const CGoToSource& source);
    void Show(const CCityBuildingUpgradeCurrencyBuilding& required, const CGoToSource& source);
    void Show(const CCityBuildingUpgradeCurrencyProfileLevel& level, const CGoToSource& source);
    /// `None` unless it asks for a special item.
    EMaterialId SpecialItem() const;
    void OnBuySpecialItemForAd();
    void OnBuySpecialItemForHc();
    void OnBuySpecialItemForHcFailed(int price);

    Ref<CMenuBuildingDetail> detailMenu;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<Image> tile;
    Ref<Image> icon;
    Ref<Label> name;
    Ref<Label> label;
    Ref<GameObject> statusIconPositive;
    Ref<GameObject> statusIconNegative;
    Ref<CGoToButton> goToButton;
    Ref<CAdButton> adButton;
    Ref<CAbTestingAdjustablePayHcButton> payButton;
    BuildingUpgradeNeed currentRequirement;
    Progress shown;
};

} // namespace tramvik
