/*
 * Gives four city buildings their own name tags, click actions or movement rule on top of a shared
 * base. Where a building replaces the tag, it fills the tag in `UpdateNameTagInternal` and takes
 * it down in `DisableNameTag`. The town hall also subscribes to population and coin changes once
 * it is initialised, and those events lead back to the base's `UpdateNameTag`.
 */
#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"

namespace tramvik {

class RectTransform;

/// Shows the population, and the coins that wait.
class CCityBuildingCityHall final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    void Activate() override;
    void Release() override;
    void DisableNameTag() override;
    RectTransform* GetNameTagTransform() const override;

private:
    void OnInit() override { Subscribe(); }
    bool UseCustomUpgradeNametag() const override { return true; }
    void UpdateNameTagInternal() override;
    void OnConnectedClick() override;
    void Subscribe();
    void Unsubscribe();
    // The new count is dropped: the event only says that the tag is stale, and the refresh has to
    // fetch the values itself.
    void OnCityPopulationChange(int /*population*/) { UpdateNameTag(); }
    void OnCoinStateChange(bool /*state*/) { UpdateNameTag(); }

    CSceneNameTag cityHallNameTag;
    CSceneNameTag cityHallCoinNameTag;
};

/// Carries the company's name.
class CCityBuildingHeadquarters final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    void DisableNameTag() override;

private:
    bool UseCustomUpgradeNametag() const override;
    void UpdateNameTagInternal() override;

    CSceneNameTag headquartersNameTag;
};

/// Shows its running merge, and stays put while there is one.
class CCityBuildingWorkshop final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    // A running merge refuses the move before the base is asked. Without one, the base's own
    // conditions still apply.
    bool IsMovementAvailable() const override { return !IsMerging() && CCityBuildingBase::IsMovementAvailable(); }
    void DisableNameTag() override;

private:
    bool UseCustomUpgradeNametag() const override { return true; }
    void UpdateNameTagInternal() override;
    void OnConnectedClick() override;
    bool IsMerging() const;

    CSceneNameTag workshopNameTag;
};

/// Opens the warehouse, whatever its own state.
class CCityBuildingWarehouse final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

private:
    void OnConnectedClick() override;
};

} // namespace tramvik
