#pragma once

#include "menus/shop/strip/ContinuousTabSegment.h"

namespace tramvik {

class CPlayerDataProgressManager;
class Label;

/// A segment for trying the strip out: it is as wide as its text, and some places open only at a level.
class CTestTabSegment final : public CContinuousTabSegmentBase {
public:
    static CTestTabSegment& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);
    void Init() override {}
    bool IsValid() const override;
    void SetVisible() override;
    void SetInvisible() override;

private:
    void UpdateLayout(bool animate) override;

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<Label> testText;
};

} // namespace tramvik
