#pragma once

#include "city/grid/Cell.h"
#include "platform/base/FunctionRef.h"
#include "platform/scene/Component.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/values/Int2.h"
#include <optional>

namespace tramvik {

class CCityBuildingBase;
class CPlayerDataProfileManager;

/// Says which cells of the city may hold a building or a road. A footprint is its lowest cell and its size.
class CCityGrid final : public Component {
public:
    static constexpr int CityWidth = 100;
    static constexpr int CityHeight = 100;
    static constexpr int LandForSaleSize = 10;
    static constexpr SInt2 FirstCell{-CityWidth / 2, -CityHeight / 2};

    /// For each cell, how many free cells of its row end there.
    using FreeRuns = std::vector<int>;

    void Construct(CPlayerDataProfileManager& profile);

    static bool IsCoordinateValid(SInt2 cell);
    /// Unbought land, or land that is never built on.
    bool IsPositionMasked(SInt2 cell) const;
    bool IsBuildingPositionValid(SInt2 position, SInt2 size) const;
    /// A carried building may pass over roads, buildings and unbought land.
    bool IsBuildingMovementValid(SInt2 position, SInt2 size) const;
    /// Whether a stored building can be put back; the land is not asked about.
    bool IsFootprintFree(SInt2 position, SInt2 size) const;

    /// Null clears the footprint.
    void SetOccupiedFields(SInt2 position, SInt2 size, CCityBuildingBase* building);
    CCityBuildingBase* GetCityBuilding(SInt2 cell) const;

    FreeRuns ComputeCumulativeGrid() const;
    /// The free footprint whose highest cell is nearest to `target`.
    std::optional<SInt2> FindBuildingPosition(SInt2 target, SInt2 size, const FreeRuns& runs, bool roadRequired) const;
    bool IsRoadAroundBuilding(SInt2 position, SInt2 size) const;
    /// Whether a cell along one of the footprint's sides matches; corners do not count.
    static bool IsAnyNeighbour(SInt2 position, SInt2 size, FunctionRef<bool(SInt2)> matches);

    bool TryBuild(SInt2 cell) const;
    bool TryBuildAndSet(SInt2 cell);
    bool TryRemoveAndSet(SInt2 cell);
    /// A road does not block.
    bool IsRoadBlocked(SInt2 cell) const;
    bool IsRoadOnPosition(SInt2 cell) const;

    void SetLandForSaleMask(ELandForSale land, bool isOwned);
    /// In [0, 1), and always the same for one player.
    float GetCityRandom(SInt2 cell) const;

private:
    struct SCell {
        bool IsOccupied() const { return isFixed || hasRoad || building; }

        Ref<CCityBuildingBase> building;
        float random = 0;
        bool isFixed = false;
        bool isForSale = false;
        bool hasRoad = false;
    };

    void InitGrid(int seed);
    static std::size_t IndexOf(SInt2 cell);
    static bool IsEveryCell(SInt2 position, SInt2 size, FunctionRef<bool(SInt2)> matches);
    bool IsNeverBuildable(SInt2 cell) const;

    std::vector<SCell> cells = std::vector<SCell>(CityWidth * CityHeight);
};

} // namespace tramvik
