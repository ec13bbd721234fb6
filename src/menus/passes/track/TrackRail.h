#pragma once

#include "platform/canvas/Graphic.h"

namespace tramvik {

/// A straight piece of railway along the middle of its rectangle: ballast, sleepers and two rails.
class TrackRail final : public Graphic {
private:
    void FillMesh(UiMesh& mesh) override;
};

} // namespace tramvik
