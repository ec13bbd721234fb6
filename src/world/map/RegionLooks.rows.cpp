/*
 * Keeps the landscape of nine regions in one constant table and hands out a row by the region's
 * number. The values are matched to the fields of `SRegionLook` by position alone, so a field
 * added in the middle of the struct needs a value at the same place in each row. The table is
 * static, so the returned reference stays valid and callers need no copy.
 */
#include "world/map/RegionLooks.h"

#include "art/models/Palette.h"

namespace tramvik {

// The rows follow the numbers of `ERegion`, which count from 1: region 1 reads `rows[0]` and
// region 9 reads `rows[8]`. The index is not checked, so `region` must lie in 1 to 9, and a new
// region needs its row at the matching place. In the last column each letter is the initial of a
// kind of plot: "TFBWW" gives the row at the coast Town, Fields, Bay, Wood, Wood.
const SRegionLook& SRegionLook::Of(ERegion region) {
    using namespace palette;
    using enum EPlant;
    using enum ERelief;
    // The table is `constexpr`, so this helper has to be usable at compile time too. Values left
    // out of a great mountain become 0: `{5, 58, 74}` is pointed and has no crater, while `{5, 66,
    // 62, 0, 10}` must spell out the flatness of 0 to reach the crater. The plants need their
    // extra pair of braces for the array inside `std::array`; without it the first plant's braces
    // would be taken for that array.
    constexpr auto hex = [](std::uint32_t rgb) { return Color::Hex(rgb); };
    // clang-format off
    static constexpr SRegionLook rows[] = {
        // ground, its patches, beach, rock, summit, shallows, sun,
        //   relief, great mountain (column, radius, height, flatness, crater),
        //   mountains, terraces, river, beach, woods, plants, shore plant,
        //   crops, walls, roofs, spare plots by row
        {hex(0x8BC85A), hex(0x76B851), hex(0xEAD9A4), hex(0x8F9894), hex(0xF2F7FB), hex(0x6FD0EA), hex(0xFFF0CC),
            Rounded, {5, 58, 74},
            46, 0, 2.5f, 3, 0.72f, {{{Pine, Needle}, {Broadleaf, Leaf}, {Broadleaf, Autumn}}}, {Broadleaf, Leaf},
            {Yellow, Lime}, Cream, Red, {"TFBWW", "FWTW", "WWF", "WWHW"}},
        {hex(0xE3AC6E), hex(0xD6935A), hex(0xF0CF9A), hex(0xC2603E), hex(0xDE8D58), hex(0x5FD3CF), hex(0xFFE9C0),
            Mesas, {8, 60, 52, 0.6f},
            36, 9, 0.5f, 3, 0.30f, {{{Cactus, Green}, {Boulder, Brick}, {Bush, Olive}}}, {Bush, Olive},
            {Lime, Gold}, Sand, Terracotta, {"HWHH", "HHTHHFHH", "HHHFHHHT", "HH"}},
        {hex(0x9CC95C), hex(0xB4C763), hex(0xFADF9E), hex(0xC29A6E), hex(0xE0C79A), hex(0x62DCE2), hex(0xFFDCA8),
            Rounded, {7, 40, 30},
            34, 0, 3.5f, 9, 0.65f, {{{Pine, hex(0x3F7A45)}, {Broadleaf, Leaf}, {Pine, hex(0x5C8F4A)}}}, {Palm, Leaf},
            {Orange, Gold}, White, Terracotta, {"BWBBW", "BWTWF", "WBTFW", "WF"}},
        {hex(0xE6EFF3), hex(0xF4F8FA), hex(0xAEB6BC), hex(0x6F7C8E), hex(0xFFFFFF), hex(0x8FD6E8), hex(0xF0F0EA),
            Peaks, {7, 50, 88},
            66, 0, 1.5f, 1.5f, 0.55f, {{{Pine, hex(0x2B7552)}, {Pine, hex(0xBFDDD6)}, {Boulder, Rock}}}, {Pine, hex(0xBFDDD6)},
            {hex(0xBFDDD6), Leaf}, Maroon, Slate, {"HBWH", "HWHHBH", "HBHHHW", "WHHW"}},
        {hex(0x86CB62), hex(0xA2D66E), hex(0xDDD6B4), hex(0x9AA0A2), hex(0xFFFFFF), hex(0x6CCFDF), hex(0xFFF2D0),
            Rounded, {2, 46, 104},
            54, 0, 3.0f, 2, 0.45f, {{{Broadleaf, Needle}, {Bush, hex(0xA77BC4)}, {Pine, Needle}}}, {Broadleaf, Leaf},
            {hex(0xA77BD6), hex(0xC9A5E6)}, White, Maroon, {"FFBTF", "FBBFWF", "FBFT", "FBW"}},
        {hex(0xB9C46A), hex(0xD3C77E), hex(0xFBF0D2), hex(0xE4D9C0), hex(0xF3ECDC), hex(0x58D8DC), hex(0xFFEFC4),
            Rounded, {4, 44, 24, 0.5f},
            20, 4, 2.5f, 4, 0.45f, {{{Broadleaf, hex(0x86A05A)}, {Pine, hex(0x3F7547)}, {Bush, Olive}}}, {Bush, Olive},
            {hex(0x7BA04A), Gold}, White, hex(0x3F83C4), {"BTBFBB", "WTFFHW", "TWFWF", "HWTF"}},
        {hex(0xEED08A), hex(0xE2B96C), hex(0xF7E6B8), hex(0xE0B060), hex(0xF3D995), hex(0x5ED6C8), hex(0xFFEDC0),
            Dunes, {6, 52, 40, 0.45f},
            24, 0, 1.0f, 3, 0.22f, {{{Palm, Leaf}, {Bush, Olive}, {Boulder, Wood}}}, {Palm, Leaf},
            {Lime, Orange}, Cream, Teal, {"HHHBH", "HTHHWH", "HHFH", "HHHHH"}},
        {hex(0x5DB65C), hex(0x7CC75A), hex(0xC9BC88), hex(0x4C9A5E), hex(0x6FA868), hex(0x74CDB8), hex(0xF4F2D8),
            Towers, {3, 36, 62, 0.4f},
            52, 0, 4.0f, 2, 0.55f, {{{Broadleaf, hex(0x2E9450)}, {Palm, Leaf}, {Bush, Lime}}}, {Palm, Leaf},
            {hex(0x8FD8C4), Lime}, White, Charcoal, {"FHFFH", "BFHBBB", "HF", "HF"}},
        {hex(0x94CE78), hex(0xB2D88A), hex(0xEFE4CC), hex(0x7F8A99), hex(0xFFFFFF), hex(0x7AD6EE), hex(0xFFEBDC),
            Rounded, {5, 66, 62, 0, 10},
            26, 0, 3.0f, 2, 0.65f, {{{Broadleaf, hex(0xF7B3CE)}, {Pine, Needle}, {Broadleaf, hex(0xE2574C)}}}, {Pine, Needle},
            {Lime, Pink}, White, Slate, {"BBBTBB", "BBTBB", "WBB", "WT"}},
    };
    // clang-format on
    return rows[static_cast<int>(region) - 1];
}

} // namespace tramvik
