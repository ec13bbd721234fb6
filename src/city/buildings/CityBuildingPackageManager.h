#pragma once

#include "city/grid/Cell.h"
#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CAdsManagerFacade;
class CCityBuildingManager;
class CCityGrid;
class CPlayerDataBuildingDecorator;
class CPlayerDataManagerFacade;
class CPulseController;
class RectTransform;

TRAMVIK_ENUM(EClaimMailError, int, None = 0, NotEnoughWarehouseSpace = 1)

/// Times the postal packages of the economy buildings, and claims them.
class CCityBuildingPackageManager final : public Component {
public:
    /// Seconds between two looks at the timers.
    static constexpr float SyncDelay = 2;

    void Construct(CPulseController& pulses, CCityGrid& grid, CPlayerDataManagerFacade& managers,
                   CAdsManagerFacade& ads);
    void Init(CCityBuildingManager& buildings);

    /// Looks at the timers, which it does by itself only while the city is shown.
    void UpdateBuildingPackages();
    bool IsPackageAvailable(int uid) const;
    /// One whose tag shows it, if there is any; 0 when there is none at all.
    int GetBuildingWithAvailablePackage() const;
    /// -1 when something can be claimed now, or nothing is coming.
    std::int64_t GetNextAvailablePackageClaimTime() const;
    bool IsAnyBuildingReadyToClaim() const { return isAnyBuildingReadyToClaim; }
    void RefreshIsAnyBuildingReadyToClaim();
    int GetMaterialCount(int uid) const;

    /// In a large city this takes the neighbourhood's packages too.
    void TryClaimPackage(int uid, RectTransform* source);
    bool CanClaimPackagesInCity() const { return !FindPackagesThatFit().uids.empty(); }
    EClaimMailError TryClaimPackagesInCity(RectTransform* source);

    int BonusMailRemainingAdsToday() const;
    bool CanGetBonusMail() const { return BonusMailRemainingAdsToday() > 0; }
    /// `onComplete` runs only after an advert that was watched to its end.
    void TryClaimBonusMail(RectTransform* source, Action<> onComplete);

private:
    struct CBuildingPackageData {
        std::int64_t PackageTime = 0;
        bool IsAvailable = false;
    };

    struct SClaim {
        void Add(int uid, int count);

        std::vector<int> uids;
        std::vector<int> counts;
        int total = 0;
    };

    void Update() override;
    void AddBuilding(CPlayerDataBuildingDecorator& building);
    void SetBuildingPackageUnavailable(int uid);
    bool IsReadyToClaim(int uid) const;
    SClaim FindPackagesThatFit() const;
    bool TryClaimPackageArea(int economyCount, SInt2 gridPosition);
    void TryAddToAreaClaim(int uid, SClaim& claim);
    void Claim(const SClaim& claim, RectTransform* source);

    OrderedMap<int, CBuildingPackageData> buildingPackages;
    Ref<CCityBuildingManager> buildingManager;
    Ref<CPulseController> pulseController;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCityGrid> cityGrid;
    float time = 0;
    bool isAnyBuildingReadyToClaim = false;
};

} // namespace tramvik
