#include "ui/guidance/BalancedLines.h"

#include "art/kit/Kit.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

void BalanceLines(RectTransform& box, const Label& words, float widest, float narrowest) {
    constexpr float Step = 20;
    const auto countLinesAt = [&](float width) {
        kit::Node(box.Object()).Width(width);
        Layout::RebuildNow(box);
        return words.Arranged().Lines().size();
    };
    const size_t lines = countLinesAt(widest);
    float width = widest;
    while (width > narrowest && countLinesAt(width - Step) == lines) {
        width -= Step;
    }
    countLinesAt(width);
}

} // namespace tramvik
