#include "platform/render/ScreenSheets.h"

#include "platform/render/Frame.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr std::size_t MostSheetAreas = 24;
/// About what it costs to begin another area.
constexpr float PixelsWorthASheetArea = 6000;

} // namespace

ScreenSheets::ScreenSheets() : changed(MostSheetAreas, PixelsWorthASheetArea) {}

bool ScreenSheets::Contain(const Texture& picture) const {
    return std::ranges::find(waiting, &picture, &ScreenSheet::picture) != waiting.end();
}

void ScreenSheets::Draw(Int2 screenSize) {
    const std::vector<ScreenSheet> sheets = std::exchange(waiting, {});
    const auto followsOn = [](const ScreenSheet& sheet, const ShownPicture& known) {
        return sheet.picture == known.picture && sheet.formerRevision == known.revision;
    };
    changed.Reset(screenSize);
    if (std::ranges::equal(sheets, shown, followsOn)) {
        for (const ScreenSheet& sheet : sheets) {
            std::ranges::for_each(sheet.changes, [this](const Rect& area) { changed.Add(area); });
        }
    } else {
        changed.AddAll();
    }
    for (const Rect& area : changed.All()) {
        frame::LimitTo(area.Size() == Vec2(screenSize) ? std::nullopt : std::optional(area));
        std::ranges::for_each(sheets, [](const ScreenSheet& sheet) { sheet.draw(); });
    }
    frame::LimitTo(std::nullopt);
    shown.clear();
    std::ranges::transform(sheets, std::back_inserter(shown),
                           [](const ScreenSheet& sheet) { return ShownPicture{sheet.picture, sheet.revision}; });
}

} // namespace tramvik
