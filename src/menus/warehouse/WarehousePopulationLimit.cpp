/*
 * Writes the current and the needed population into one label and shows the warning while the
 * first is below the second.
 */
#include "menus/warehouse/WarehousePopulationLimit.h"

#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"

#include <fmt/core.h>

namespace tramvik {

void CWarehousePopulationLimit::Set(int current, int needed) {
    // Reaching the needed number exactly counts as enough.
    const bool isShort = current < needed;
    insufficientTextCG->SetShown(isShort);
    const std::string colorTag = isShort ? "<color=" + ColorToHex(insufficientColor) + ">" : "<color=#FFFFFF>";
    text->SetText(Format("{0}{1}</color> / {2}", colorTag, current, needed));
}

void CWarehousePopulationLimit::SetVisible(bool state) {
    canvasGroup->SetShown(state);
}

std::string CWarehousePopulationLimit::ColorToHex(Color color) {
    // A channel of 0.5 gives 127.5, then 127, then "7f". Channels must lie within 0 to 1, or the
    // result is no longer two digits each.
    const auto byte = [](float channel) { return ToInt(channel * 255); };
    return fmt::format("#{:02x}{:02x}{:02x}", byte(color.r), byte(color.g), byte(color.b));
}

} // namespace tramvik
