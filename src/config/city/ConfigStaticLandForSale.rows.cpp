#include "config/city/ConfigStaticLandForSale.h"

namespace tramvik {

void CConfigStaticLandForSale::AddLands() {
    using enum ELandForSale;

    // clang-format off
    landForSale = {
        // plot, corner
        {LandForSale1,  {-50,  40}},
        {LandForSale2,  {-40,  40}},
        {LandForSale3,  {-30,  40}},
        {LandForSale4,  {-20,  40}},
        {LandForSale5,  {-10,  40}},
        {LandForSale6,  {  0,  40}},
        {LandForSale7,  { 10,  40}},
        {LandForSale8,  { 20,  40}},
        {LandForSale9,  { 30,  40}},
        {LandForSale10, { 40,  40}},
        {LandForSale11, {-50,  30}},
        {LandForSale12, {-40,  30}},
        {LandForSale13, {-30,  30}},
        {LandForSale14, {-20,  30}},
        {LandForSale15, {-10,  30}},
        {LandForSale16, {  0,  30}},
        {LandForSale17, { 10,  30}},
        {LandForSale18, { 20,  30}},
        {LandForSale19, { 30,  30}},
        {LandForSale20, { 40,  30}},
        {LandForSale21, {-50,  20}},
        {LandForSale22, {-40,  20}},
        {LandForSale23, {-30,  20}},
        {LandForSale24, {-20,  20}},
        {LandForSale25, {-10,  20}},
        {LandForSale26, {  0,  20}},
        {LandForSale27, { 10,  20}},
        {LandForSale28, { 20,  20}},
        {LandForSale29, { 30,  20}},
        {LandForSale30, { 40,  20}},
        {LandForSale31, {-50,  10}},
        {LandForSale32, {-40,  10}},
        {LandForSale33, {-30,  10}},
        {LandForSale34, {-20,  10}},
        {LandForSale35, {-10,  10}},
        {LandForSale36, {  0,  10}},
        {LandForSale37, { 10,  10}},
        {LandForSale38, {-50,   0}},
        {LandForSale39, {-40,   0}},
        {LandForSale40, {-30,   0}},
        {LandForSale41, {-20,   0}},
        {LandForSale50, {-10,   0}},
        {LandForSale51, {  0,   0}},
        {LandForSale52, { 10,   0}},
        {LandForSale42, {-50, -10}},
        {LandForSale43, {-40, -10}},
        {LandForSale44, {-30, -10}},
        {LandForSale45, {-20, -10}},
        {LandForSale46, {-50, -20}},
        {LandForSale47, {-40, -20}},
        {LandForSale48, {-30, -20}},
        {LandForSale49, {-20, -20}},
    };
    // clang-format on
}

void CConfigStaticLandForSale::AddLandPrices() {
    const auto price = [](int softCurrency, int plans, int stations, int barricades) {
        return CConfigStaticLandForSalePrice{softCurrency,
                                             {SMaterial{EMaterialId::BuildingPlans, plans},
                                              SMaterial{EMaterialId::TotalStation, stations},
                                              SMaterial{EMaterialId::RoadBarricade, barricades}}};
    };

    // clang-format off
    landPrice = {
        // soft currency, building plans, total stations, road barricades
        price(     200,  1,  1,  1),
        price(     400,  2,  2,  2),
        price(     600,  6,  2,  4),
        price(     800,  5,  6,  3),
        price(    1000,  8,  6,  4),
        price(    2000,  8,  6,  8),
        price(    3000,  9,  9, 10),
        price(    4000, 10,  9, 10),
        price(    5000, 13, 11, 12),
        price(    6000, 15, 14, 16),
        price(   10000, 18, 18, 16),
        price(   20000, 20, 22, 18),
        price(   30000, 24, 20, 20),
        price(   40000, 24, 24, 26),
        price(   50000, 26, 23, 28),
        price(   60000, 24, 26, 27),
        price(   70000, 27, 25, 28),
        price(   90000, 27, 26, 28),
        price(  110000, 27, 27, 28),
        price(  120000, 28, 28, 30),
        price(  140000, 29, 28, 29),
        price(  160000, 30, 28, 28),
        price(  180000, 29, 30, 30),
        price(  200000, 30, 30, 30),
        price(  230000, 31, 30, 30),
        price(  260000, 30, 31, 31),
        price(  300000, 32, 32, 31),
        price(  400000, 32, 33, 32),
        price(  500000, 33, 33, 34),
        price(  600000, 34, 33, 34),
        price(  700000, 34, 34, 35),
        price(  800000, 35, 35, 36),
        price(  900000, 35, 36, 36),
        price( 1000000, 37, 37, 37),
        price( 1400000, 38, 37, 37),
        price( 1800000, 39, 38, 28),
        price( 2200000, 40, 39, 39),
        price( 2600000, 41, 40, 40),
        price( 3000000, 43, 41, 42),
        price( 3400000, 43, 43, 43),
        price( 4000000, 46, 46, 46),
        price( 4600000, 48, 47, 48),
        price( 5200000, 51, 52, 50),
        price( 5800000, 53, 55, 52),
        price( 6400000, 57, 56, 56),
        price( 7000000, 61, 60, 61),
        price( 8000000, 64, 64, 65),
        price( 9000000, 70, 74, 70),
        price(10000000, 80, 81, 79),
        price(11000000, 88, 87, 85),
        price(12000000, 95, 94, 94),
        price(13000000, 99, 99, 99),
    };
    // clang-format on
}

} // namespace tramvik
