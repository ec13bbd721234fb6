/*
 * Hashes text in two lanes: UTF-16 units at even positions feed the first, those at odd positions
 * the second. Both lanes start equal, so empty text still gets a fixed hash that is not simply the
 * start value.
 */
#include "protocol/values/HashCode.h"

#include "platform/base/Utf8.h"

#include <array>

namespace tramvik {

int CHashCode::OfText(std::string_view text) {
    constexpr int start = 352'654'597;
    constexpr int oddLaneFactor = 1'566'083'941;
    std::array lanes{start, start};
    std::size_t index = 0;
    for (const char16_t unit : ToUtf16(text)) {
        int& lane = lanes[index++ % 2];
        lane = CombineHashCodes(lane, unit);
    }
    return WrapAdd(lanes[0], WrapMul(lanes[1], oddLaneFactor));
}

} // namespace tramvik
