#pragma once

#include "platform/render/DirtyAreas.h"
#include "platform/render/DrawList.h"
#include "platform/render/ShownParts.h"

#include <cstdint>

namespace tramvik {

class Camera;

/// Watches a camera that stands still. Most of what it sees stays as it is from frame to frame, so only the areas round
/// what has changed are drawn again.
class KeptView {
public:
    /// What the camera sees, and everything else that its picture depends on.
    struct Scene {
        const Camera& camera;
        Int2 pictureSize;
        const DrawList& visible;
        std::span<const Drawable> casters;
        /// Where their shadows may fall.
        Bounds receivers;
        Vec3 lightDirection;
        /// Of the shadows of what rests.
        std::uint64_t shadowRevision = 0;
    };

    /// How a frame differs from the last one.
    enum class Change {
        /// Only in areas that can be drawn again by themselves.
        Little,
        /// Too much to keep anything, or there was no frame just before.
        Much,
        /// The camera moves, or did so until now.
        Moved,
    };

    KeptView();

    /// Whether a camera that is sparing can do with its last picture, as it does for a moment.
    bool Lasts(const Camera& camera, Int2 size);
    /// Compares the scene with that of the last frame.
    Change Follow(const Scene& scene);
    /// Stays the same only while every frame differs little from the last.
    std::uint64_t Id() const { return id; }

    void ChangeAll() { changed.AddAll(); }
    std::span<const Rect> ChangedAreas() const { return changed.All(); }

    /// Whether a texture still has the picture of the last frame.
    bool IsShownBy(const RenderTexturePtr& texture) const;
    void NoteShownBy(const RenderTexturePtr& texture);

private:
    static std::uint64_t DigestOfView(const Camera& camera, Int2 size);
    Change Compare(const Scene& scene);
    void CollectParts(const Scene& scene);

    std::uint64_t id = 0;
    /// Differs for another camera, pose or size.
    std::uint64_t view = 0;
    int lastFrame = 0;
    /// Of the picture that a sparing camera shows, in seconds.
    float age = 0;
    std::uint64_t shadowRevision = 0;
    bool changedMuch = false;
    /// What is seen, and the shadows.
    ShownParts parts;
    DirtyAreas changed;
    const RenderTexture* shownBy = nullptr;
    std::uint64_t shownRevision = 0;
};

} // namespace tramvik
