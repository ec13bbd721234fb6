#pragma once

#include "city/grid/Cell.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"
#include <deque>

namespace tramvik {

class CRoadBuilder;

/// Remembers the road builder's strokes, and takes them back.
class CRoadBuilderUndo final : public Component {
public:
    /// With the one being drawn.
    static constexpr std::size_t StackSize = 100;

    void Init(CRoadBuilder& builder);
    void UpdateInput();
    void Record(SInt2 cell, bool built) { current.Set(cell, built); }
    void ClearCurrent() { current.Clear(); }

    void Apply();
    void Release();

private:
    using Stroke = OrderedMap<SInt2, bool>;

    bool Revert(const Stroke& stroke);

    /// The most recent first.
    std::deque<Stroke> stack;
    Stroke current;
    Ref<CRoadBuilder> roadBuilder;
};

} // namespace tramvik
