#include "world/map/RegionLooks.h"

#include "art/models/Palette.h"

namespace tramvik {

const SRegionLook& SRegionLook::Of(ERegion region) {
    using namespace palette;
    using enum EPlant;
    constexpr auto hex = [](std::uint32_t rgb) { return Color::Hex(rgb); };
    // clang-format off
    static constexpr SRegionLook rows[] = {
        // ground, its patches, beach, rock, summit, shallows, sun,
        //   mountains, terraces, river, woods, plants,
        //   crops, walls, roofs, spare plots
        {hex(0x8BC85A), hex(0x76B851), hex(0xEAD9A4), hex(0x8F9894), hex(0xF2F7FB), hex(0x6FD0EA), hex(0xFFF0CC),
            46, 0, 2.5f, 0.75f, {{{Pine, Needle}, {Broadleaf, Leaf}, {Broadleaf, Autumn}}},
            {Yellow, Lime}, Cream, Red, "TWFBTHF"},
        {hex(0xE3AC6E), hex(0xD6935A), hex(0xF0CF9A), hex(0xC2603E), hex(0xDE8D58), hex(0x5FD3CF), hex(0xFFE9C0),
            36, 9, 1.0f, 0.30f, {{{Cactus, Green}, {Boulder, Brick}, {Bush, Olive}}},
            {Lime, Gold}, Sand, Terracotta, "HTHWFH"},
        {hex(0xA9C45C), hex(0xC2C263), hex(0xF5DFA8), hex(0xA8917A), hex(0xCDBBA0), hex(0x72D5E6), hex(0xFFE2B8),
            34, 0, 3.5f, 0.70f, {{{Broadleaf, Autumn}, {Broadleaf, Brick}, {Pine, Needle}}},
            {Orange, Gold}, White, Navy, "BWTBFW"},
        {hex(0x7CBF73), hex(0x9CCB8E), hex(0xD9D6C4), hex(0x8B95A3), hex(0xF2F7FB), hex(0x7CCBE8), hex(0xF4F0E0),
            30, 0, 3.0f, 0.50f, {{{Broadleaf, Needle}, {Bush, hex(0xA77BC4)}, {Pine, Needle}}},
            {Lime, hex(0xB79AD6)}, Stone, Slate, "HFTHBF"},
        {hex(0x9FCB94), hex(0xEDF4F6), hex(0xC9CFD2), hex(0x7D8797), hex(0xFFFFFF), hex(0x9ADFF0), hex(0xF0F0EA),
            72, 0, 1.5f, 0.70f, {{{Pine, hex(0x2B7552)}, {Pine, hex(0xBFDDD6)}, {Boulder, Rock}}},
            {Lime, Leaf}, Wood, Maroon, "HWTHWB"},
        {hex(0xB9C46A), hex(0xD3C77E), hex(0xF6E7BC), hex(0xCDBB98), hex(0xE9DFC6), hex(0x58D8DC), hex(0xFFEFC4),
            26, 0, 2.5f, 0.45f, {{{Broadleaf, hex(0x86A05A)}, {Pine, hex(0x3F7547)}, {Bush, Olive}}},
            {hex(0x9B7BD0), Gold}, White, Terracotta, "FTBFWF"},
        {hex(0xEED08A), hex(0xE2B96C), hex(0xF7E6B8), hex(0xE0B060), hex(0xF3D995), hex(0x5ED6C8), hex(0xFFEDC0),
            20, 0, 1.5f, 0.30f, {{{Palm, Leaf}, {Bush, Olive}, {Boulder, Wood}}},
            {Lime, Orange}, Cream, Teal, "HTHBWH"},
        {hex(0x5DB65C), hex(0x7CC75A), hex(0xC9BC88), hex(0x4C9A5E), hex(0x8FA08F), hex(0x74CDB8), hex(0xF4F2D8),
            50, 5, 3.5f, 0.85f, {{{Broadleaf, hex(0x2E9450)}, {Palm, Leaf}, {Bush, Lime}}},
            {hex(0x8FD8C4), Lime}, White, Charcoal, "BFWFBT"},
        {hex(0x94CE78), hex(0xB2D88A), hex(0xEFE4CC), hex(0x7F8A99), hex(0xFFFFFF), hex(0x7AD6EE), hex(0xFFEBDC),
            58, 0, 3.0f, 0.65f, {{{Broadleaf, hex(0xF7B3CE)}, {Pine, Needle}, {Broadleaf, hex(0xE2574C)}}},
            {Lime, Pink}, White, Slate, "BWBTBF"},
    };
    // clang-format on
    return rows[static_cast<int>(region) - 1];
}

} // namespace tramvik
