#include "config/city/ConfigStaticLandForSale.h"

#include "config/ConfigLog.h"
#include "config/TableLookup.h"
#include "platform/base/Lists.h"

#include <cmath>

namespace tramvik {

namespace {

Vec2 LandCornerAt(Vec2 position) {
    const Vec2 size = CConfigStaticLandForSale::LandSize;
    return {std::floor(std::trunc(position.x) / size.x) * size.x, std::floor(std::trunc(position.y) / size.y) * size.y};
}

} // namespace

CConfigStaticLandForSale::CConfigStaticLandForSale() {
    AddLands();
    AddLandPrices();
}

const CConfigStaticLandForSaleItem* CConfigStaticLandForSale::GetLand(ELandForSale id) const {
    return FindRow(landForSale, &CConfigStaticLandForSaleItem::Id, id);
}

ELandForSale CConfigStaticLandForSale::GetLandByPos(Vec2 position) const {
    const auto* land = FindRow(landForSale, &CConfigStaticLandForSaleItem::position, LandCornerAt(position));
    return land ? land->Id : ELandForSale::None;
}

bool CConfigStaticLandForSale::IsOpenedByDefault(Vec2 position) {
    return Contains(LandsOpenedByDefault, LandCornerAt(position));
}

int CConfigStaticLandForSale::LandPricesCount() const {
    return CountOf(landPrice);
}

const CConfigStaticLandForSalePrice* CConfigStaticLandForSale::GetPrice(int playerLandForSaleCount) const {
    if (playerLandForSaleCount >= LandPricesCount()) {
        LogConfigError("Plot {0} has no price, so it cannot be bought", playerLandForSaleCount);
        return nullptr;
    }
    return playerLandForSaleCount < 0 ? nullptr : &landPrice[playerLandForSaleCount];
}

} // namespace tramvik
