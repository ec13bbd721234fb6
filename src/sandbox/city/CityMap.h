#pragma once

#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/LandForSale.h"

#include <bitset>
#include <optional>
#include <span>

namespace tramvik::sandbox {

/// A rectangle of cells, by its lowest corner.
struct SFootprint {
    SInt2 corner;
    SInt2 size;

    static SFootprint Of(const CPlayerDataBuildingDto& building);

    SFootprint GrownBy(int cells) const;
    bool Overlaps(const SFootprint& other) const;
    std::vector<SInt2> Cells() const;
    /// The cells along its four sides, without the corners.
    std::vector<SInt2> Rim() const;
};

/// A set of the city's cells. One outside the city is never a member.
class CCellSet {
public:
    CCellSet() = default;
    explicit CCellSet(std::span<const SInt2> members) { Add(members); }

    static bool IsInCity(SInt2 cell);

    bool Has(SInt2 cell) const { return IsInCity(cell) && cells[IndexOf(cell)]; }
    bool HasAny(std::span<const SInt2> some) const;
    void Set(SInt2 cell, bool member);
    void Add(std::span<const SInt2> members);
    std::vector<SInt2> Members() const;

private:
    static constexpr int Side = 100;
    static std::size_t IndexOf(SInt2 cell);

    std::bitset<Side * Side> cells;
};

constexpr SInt2 Neighbours[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

/// Where a player with those plots may build.
CCellSet BuildableCells(std::span<const ELandForSale> plots);
/// The cells under placed buildings, except the one with that id.
CCellSet BuiltCells(const CPlayerDataCityDto& city, std::optional<int> exceptUid = std::nullopt);
/// The highway's own cell, and the roads that lead to it.
CCellSet HighwayNetwork(const CCellSet& roads);

} // namespace tramvik::sandbox
