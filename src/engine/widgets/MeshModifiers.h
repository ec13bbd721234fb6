#pragma once

#include "platform/canvas/Graphic.h"

namespace tramvik {

/// Shows one cell of its simple image's sprite, which is a sheet of equal cells.
class CSheetCell : public MeshModifier {
public:
    /// The frames start again at every whole second.
    static int ColumnAt(double time, float fps, int columns, int offset = 0);

    /// Counted from 0 at the bottom left.
    void Show(Int2 cell, Int2 cells);
    void ModifyMesh(UiMesh& mesh) override;

private:
    Rect share{0, 0, 1, 1};
};

/// Plays a sheet of one row on its simple image.
class CSimpleSheetAnimation final : public CSheetCell {
public:
    int columns = 1;
    int fps = 30;

private:
    void LateUpdate() override;
};

/// Runs the second UV from 0 to 1 across the whole image, however it is sliced or filled, for effects in its material.
class CUiSecondUv final : public MeshModifier {
public:
    void ModifyMesh(UiMesh& mesh) override;
};

} // namespace tramvik
