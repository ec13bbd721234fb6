#pragma once

#include "platform/base/Vector.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/values/MaterialAmount.h"

#include <array>
#include <vector>

namespace tramvik {

/// A plot of the city that can be bought.
struct CConfigStaticLandForSaleItem {
    ELandForSale Id = ELandForSale::None;
    /// The plot's lowest corner, in city cells.
    Vec2 position{};
};

struct CConfigStaticLandForSalePrice {
    int SoftCurrency = 0;
    std::array<SMaterial, 3> Materials;
};

/// The plots of the city and their prices, which depend only on how many the player has bought.
class CConfigStaticLandForSale {
public:
    static constexpr Vec2 LandSize{10.0f, 10.0f};
    static constexpr int CountOfLandsOpenedByDefault = 6;
    /// The corners of the lands under the starting roads. They are not for sale, so they have no id.
    static constexpr std::array<Vec2, CountOfLandsOpenedByDefault> LandsOpenedByDefault{
        Vec2(-10, -20), Vec2(0, -20), Vec2(10, -20), Vec2(-10, -10), Vec2(0, -10), Vec2(10, -10)};

    CConfigStaticLandForSale();

    const std::vector<CConfigStaticLandForSaleItem>& GetAll() const { return landForSale; }
    const CConfigStaticLandForSaleItem* GetLand(ELandForSale id) const;
    /// The plot that holds the position, or `None`. Fractions are cut toward zero.
    ELandForSale GetLandByPos(Vec2 position) const;
    static bool IsOpenedByDefault(Vec2 position);

    int LandPricesCount() const;
    /// The price of the next plot for a player who has bought that many.
    const CConfigStaticLandForSalePrice* GetPrice(int playerLandForSaleCount) const;

private:
    void AddLands();
    void AddLandPrices();

    std::vector<CConfigStaticLandForSaleItem> landForSale;
    std::vector<CConfigStaticLandForSalePrice> landPrice;
};

} // namespace tramvik
