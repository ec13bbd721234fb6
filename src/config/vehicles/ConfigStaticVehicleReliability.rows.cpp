/*
 * Fills the table of repair prices, which is searched from top to bottom for a region and a repair
 * count. Within each region the rows run from low to high counts and the price rises from row to
 * row. Each region closes with a row whose maximum is -1, which catches the counts that its
 * earlier rows leave over.
 */
#include "config/vehicles/ConfigStaticVehicleReliability.h"

namespace tramvik {

// Nothing sorts the rows, so a new one must go in at its place, before the -1 row of its region.
// Neighbouring rows share a bound, such as 20 in Region2, and where both would match, the upper
// row wins. For example, 25 repairs in Region2 fall into {20, 60} and cost 150 soft currency and
// two different items. The first row of Region1 asks for no items, so its amount of {0, 0} is not
// drawn.
CConfigStaticVehicleReliability::CConfigStaticVehicleReliability() {
    using enum ERegion;

    // clang-format off
    configs = {
        // region, repairs made there, price, different repair items, amount of each
        {Region1, { 0,  5}, {ECurrency::SoftCurrency,   40}, 0, {0, 0}},
        {Region1, { 5, 20}, {ECurrency::SoftCurrency,   60}, 1, {1, 1}},
        {Region1, {20, 60}, {ECurrency::SoftCurrency,   80}, 1, {1, 3}},
        {Region1, {60, -1}, {ECurrency::SoftCurrency,  100}, 1, {1, 3}},
        {Region2, { 0, 10}, {ECurrency::SoftCurrency,   60}, 1, {1, 1}},
        {Region2, {10, 20}, {ECurrency::SoftCurrency,  100}, 1, {2, 2}},
        {Region2, {20, 60}, {ECurrency::SoftCurrency,  150}, 2, {1, 3}},
        {Region2, {60, -1}, {ECurrency::SoftCurrency,  200}, 2, {2, 2}},
        {Region3, { 0, 10}, {ECurrency::SoftCurrency,  150}, 1, {1, 3}},
        {Region3, {10, 20}, {ECurrency::SoftCurrency,  200}, 2, {1, 3}},
        {Region3, {20, 60}, {ECurrency::SoftCurrency,  300}, 2, {1, 3}},
        {Region3, {60, -1}, {ECurrency::SoftCurrency,  400}, 2, {2, 4}},
        {Region4, { 0, 10}, {ECurrency::SoftCurrency,  300}, 1, {1, 3}},
        {Region4, {10, 20}, {ECurrency::SoftCurrency,  400}, 2, {2, 2}},
        {Region4, {20, 60}, {ECurrency::SoftCurrency,  500}, 2, {2, 4}},
        {Region4, {60, -1}, {ECurrency::SoftCurrency,  600}, 2, {2, 4}},
        {Region5, { 0, 20}, {ECurrency::SoftCurrency,  500}, 1, {2, 4}},
        {Region5, {20, 50}, {ECurrency::SoftCurrency,  600}, 2, {2, 2}},
        {Region5, {50, -1}, {ECurrency::SoftCurrency,  800}, 2, {2, 4}},
        {Region6, { 0, 20}, {ECurrency::SoftCurrency,  700}, 1, {2, 4}},
        {Region6, {20, 50}, {ECurrency::SoftCurrency, 1000}, 2, {2, 2}},
        {Region6, {50, -1}, {ECurrency::SoftCurrency, 1500}, 2, {2, 4}},
        {Region7, { 0, 20}, {ECurrency::SoftCurrency,  800}, 1, {2, 4}},
        {Region7, {20, 50}, {ECurrency::SoftCurrency, 1100}, 2, {2, 2}},
        {Region7, {50, -1}, {ECurrency::SoftCurrency, 1600}, 2, {2, 4}},
        {Region8, { 0, 20}, {ECurrency::SoftCurrency,  900}, 1, {2, 4}},
        {Region8, {20, 50}, {ECurrency::SoftCurrency, 1300}, 2, {2, 2}},
        {Region8, {50, -1}, {ECurrency::SoftCurrency, 2000}, 2, {2, 4}},
        {Region9, { 0, 20}, {ECurrency::SoftCurrency, 1500}, 1, {2, 4}},
        {Region9, {20, 50}, {ECurrency::SoftCurrency, 2000}, 2, {2, 2}},
        {Region9, {50, -1}, {ECurrency::SoftCurrency, 5000}, 2, {2, 4}},
    };
    // clang-format on
}

} // namespace tramvik
