#pragma once

#include "platform/render/DirtyAreas.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace tramvik {

class Texture;

/// A picture as large as the screen that stays as it is from frame to frame, but for some areas.
struct ScreenSheet {
    const Texture* picture = nullptr;
    std::uint64_t revision = 0;
    /// Where the picture differs from what it showed at an earlier revision, in whole pixels.
    std::uint64_t formerRevision = 0;
    std::vector<Rect> changes;
    std::function<void()> draw;
};

/// The scene and the canvases over it. For as long as the same pictures lie on the screen, they are drawn only where
/// one of them has changed.
class ScreenSheets {
public:
    ScreenSheets();

    /// The first hides whatever was on the screen.
    void Add(ScreenSheet sheet) { waiting.push_back(std::move(sheet)); }
    bool IsEmpty() const { return waiting.empty(); }
    bool Contain(const Texture& picture) const;
    void Draw(Int2 screenSize);
    /// To be called when something else was drawn on the screen.
    void Forget() { shown.clear(); }

private:
    struct ShownPicture {
        const Texture* picture;
        std::uint64_t revision;
    };

    std::vector<ScreenSheet> waiting;
    std::vector<ShownPicture> shown;
    DirtyAreas changed;
};

} // namespace tramvik
