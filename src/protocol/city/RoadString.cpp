/*
 * Writes road cells as one flat list of numbers parted by semicolons and reads them back in the
 * same order, without repeats.
 */
#include "protocol/city/RoadString.h"

#include "platform/base/Strings.h"

#include <unordered_set>

namespace tramvik {

std::string ToRoadString(std::span<const SInt2> cells) {
    std::string text;
    for (const SInt2 cell : cells) {
        text += Format(text.empty() ? "{0};{1}" : ";{0};{1}", cell.x, cell.y);
    }
    return text;
}

std::vector<SInt2> ParseRoadString(std::string_view text) {
    const std::vector<std::string_view> parts = SplitViews(text, ';');
    std::vector<SInt2> cells;
    std::unordered_set<SInt2> seen;
    // Stops before an unpaired last part: "3;7;3" gives only (3, 7). A bad number loses its own
    // pair but shifts no other: "3;x;4;5" gives (4, 5).
    for (std::size_t i = 0; i + 1 < parts.size(); i += 2) {
        const std::optional<int> x = ParseInt(parts[i]);
        const std::optional<int> y = ParseInt(parts[i + 1]);
        if (x && y && seen.insert({*x, *y}).second) {
            cells.push_back({*x, *y});
        }
    }
    return cells;
}

} // namespace tramvik
