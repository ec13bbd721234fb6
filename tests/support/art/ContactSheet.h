#pragma once

#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace tramvik {

/// Labelled pictures, shown a screenful at a time.
class ContactSheet {
public:
    void Add(SpritePtr picture, std::string caption);
    /// Takes one shot for each page of `grid` pictures.
    void Show(std::string_view name, Int2 grid, Int2 size = {1920, 1080}) const;

private:
    std::vector<std::pair<SpritePtr, std::string>> tiles;
};

} // namespace tramvik
