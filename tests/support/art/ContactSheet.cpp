#include "support/art/ContactSheet.h"

#include "art/kit/Kit.h"
#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "support/platform/Driver.h"

#include <gtest/gtest.h>

#include <span>

namespace tramvik {

void ContactSheet::Add(SpritePtr picture, std::string caption) {
    EXPECT_TRUE(picture && !caption.empty()) << caption;
    tiles.emplace_back(std::move(picture), std::move(caption));
}

void ContactSheet::Show(std::string_view name, Int2 grid, Int2 size) const {
    const auto perPage = static_cast<std::size_t>(grid.x * grid.y);
    const Vec2 cell = Vec2(size) / Vec2(grid);
    TextStyle words = theme::Caption;
    words.minSize = 13;
    words.ellipsis = true;
    for (std::size_t first = 0; first < tiles.size(); first += perPage) {
        const auto page = std::span(tiles).subspan(first, std::min(perPage, tiles.size() - first));
        const auto build = [&](GameObject& root) {
            const auto sheet = kit::Node(root).Box("Sheet").Fill().Paint(theme::Panel, 0).Grid(cell, 0);
            for (const auto& [picture, caption] : page) {
                const auto tile = sheet.Column("Tile", 0).Align(anchor::Center);
                tile.Icon("Picture", 0, picture).Size(cell.x - 8, cell.y - 36);
                tile.Label("Caption", words, kit::Literal(caption)).Size(cell.x - 4, 26);
            }
        };
        Driver screen(build, {.size = size});
        screen.Shot(Format("{0}-{1}", name, first / perPage + 1));
    }
}

} // namespace tramvik
