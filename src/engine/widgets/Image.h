#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/Image.h"

namespace tramvik {

TRAMVIK_ENUM(ESlicingType, int, NineSlice = 0, HorizontalSlice = 1)

/// An image that, when sliced, can keep only its left and right borders and stretch to its full height.
class CImage : public Image {
public:
    using Image::Image;

    ESlicingType SlicingType() const { return slicingType; }
    void SetSlicingType(ESlicingType value) { ChangeLook(slicingType, value); }

protected:
    void FillMesh(UiMesh& mesh) override;

private:
    bool SlicesHorizontally() const;

    ESlicingType slicingType = ESlicingType::NineSlice;
};

} // namespace tramvik
