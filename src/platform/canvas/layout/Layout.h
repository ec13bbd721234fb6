#pragma once

#include "platform/canvas/Alignment.h"

#include <cstdint>

namespace tramvik {

class RectTransform;

/// Runs layout groups and fitters: widths first, then heights, and only where something changed.
class Layout {
public:
    /// Has the layout that `rect` takes part in done again before the frame is drawn.
    static void MarkDirty(RectTransform& rect);
    /// Lays out `rect` and what is below it at once, so that sizes can be read.
    static void RebuildNow(RectTransform& rect);
    /// Carries out all that is pending.
    static void Flush();

    /// What `rect` asks for: its layout element's values, else its group's or graphic's, else its own size.
    static LayoutSize Measure(const RectTransform& rect, Axis axis);

    /// How many layouts have been carried out so far.
    static std::uint64_t RebuildCount();
};

} // namespace tramvik
