#include "platform/render/ShownParts.h"

#include "platform/render/DirtyAreas.h"

#include <algorithm>

namespace tramvik {

void ShownParts::Begin() {
    std::ranges::sort(parts, {}, &Part::digest);
    std::swap(parts, lastParts);
    parts.clear();
}

void ShownParts::NoteChanges(const Mat4& viewProjection, DirtyAreas& changed) {
    const auto note = [&](const Part& part) { changed.Add(part.bounds, viewProjection); };
    std::ranges::sort(parts, {}, &Part::digest);
    auto before = lastParts.begin();
    for (const Part& part : parts) {
        for (; before != lastParts.end() && before->digest < part.digest; ++before) {
            note(*before);
        }
        if (before != lastParts.end() && before->digest == part.digest) {
            ++before;
        } else {
            note(part);
        }
    }
    std::for_each(before, lastParts.end(), note);
}

} // namespace tramvik
