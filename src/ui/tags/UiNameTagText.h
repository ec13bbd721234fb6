#pragma once

#include "platform/base/Color.h"
#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Label;

TRAMVIK_ENUM(ENameTagTextType, int, None = 0, Standard = 1, Outline = 2)

/// A text of a tag: dark on the tag's own ground, or white with a rim. It takes no room while it is empty.
class CUiNameTagText final : public UiComponent {
public:
    static CUiNameTagText& Build(GameObject& root, ENameTagTextType type, float size = 28);

    /// Takes the extended font for a language that needs it. The others keep the theme's, with its fallbacks.
    void Spawn();
    void SetText(std::string_view text);
    void SetTextColor(Color color);
    void SetState(bool enable);

    Label& Text() const { return *textMesh; }

private:
    void Refresh();

    Ref<Label> textMesh;
    bool isShown = true;
};

} // namespace tramvik
