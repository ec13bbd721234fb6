#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class GameObject;

/// A region's number on a round badge.
class CUiRegionIcon final : public UiComponent {
public:
    static CUiRegionIcon& Build(GameObject& root, float size);

    void SetRegionNumber(int number) { regionNumber.SetValue(number); }

private:
    CUiText regionNumber;
};

} // namespace tramvik
