#pragma once

#include "platform/scene/Geometry.h"

#include <cstdint>
#include <vector>

namespace tramvik {

class DirtyAreas;

/// What a kept picture shows, to find out where the next frame differs from it.
class ShownParts {
public:
    /// Begins a new list, and remembers the last one.
    void Begin();
    /// A part changes with its digest; `bounds` is where it shows.
    void Add(std::uint64_t digest, const Bounds& bounds) { parts.push_back({digest, bounds}); }
    /// Adds the areas round all parts that only one of the two lists has.
    void NoteChanges(const Mat4& viewProjection, DirtyAreas& changed);

    void Clear() { parts.clear(); }
    bool IsEmpty() const { return parts.empty(); }

private:
    struct Part {
        std::uint64_t digest;
        Bounds bounds;
    };

    std::vector<Part> parts;
    std::vector<Part> lastParts;
};

} // namespace tramvik
