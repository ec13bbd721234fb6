#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Colours and underlines the links of the label on its object, and opens the one that is tapped.
class CTextWithHyperlinks final : public UiComponent {
public:
    void SetText(std::string_view markup);
    float PreferredHeight() const;

    Color linkColor = Color::Hex(0x40526A);

private:
    void OnAttached() override;
};

} // namespace tramvik
