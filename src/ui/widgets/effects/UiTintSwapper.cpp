#include "ui/widgets/effects/UiTintSwapper.h"

#include "platform/canvas/Graphic.h"

namespace tramvik {

void CUiTintSwapper::SetTint(int index) {
    Object().Get<Graphic>().SetColor(tints.at(static_cast<size_t>(index)));
}

} // namespace tramvik
