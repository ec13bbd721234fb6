#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

#include "art/kit/Kit.h"
#include "art/kit/Words.h"
#include "art/theme/Theme.h"
#include "engine/widgets/UiText.h"
#include "platform/base/Format.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

CUiTextValueUnderWrapper& CUiTextValueUnderWrapper::Build(GameObject& root) {
    auto& value = root.Add<CUiTextValueUnderWrapper>();
    value.text = CUiText(kit::Badge(root, "Value", theme::HudPill)["Text"]);
    return value;
}

void CUiTextValueUnderWrapper::SetValue(int value) {
    text.SetValue(Format("x{0}", value));
}

void CUiTextValueUnderWrapper::SetColor(bool hasEnough) {
    text.SetColor(hasEnough ? theme::White : CValueFormatter::InsufficientColor(), true);
}

} // namespace tramvik
