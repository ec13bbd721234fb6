#pragma once

#include "platform/base/OrderedSet.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class Canvas;

/// Keeps the scenes' canvases hidden until the first load of a connection is done.
class CRootCanvasses final : public Trackable, public Initializable {
public:
    void Initialize() override;

    void AddCanvas(Canvas& canvas);
    void RemoveCanvas(Canvas& canvas);
    void SetActiveCanvasses(bool state);

private:
    OrderedSet<Ref<Canvas>> canvasses;
    bool canvasesActive = false;
};

/// Registers the canvas of its object with `CRootCanvasses`.
class CRootCanvas final : public Component {
public:
    void Construct(CRootCanvasses& registry) { rootCanvasses = registry; }

private:
    void OnEnable() override;
    void OnDisable() override;

    Ref<CRootCanvasses> rootCanvasses;
};

} // namespace tramvik
