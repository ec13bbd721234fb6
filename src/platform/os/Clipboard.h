#pragma once

#include <string>

namespace tramvik {

/// The system clipboard; without a window, one that only this process sees.
class Clipboard {
public:
    static std::string Text();
    static void SetText(const std::string& text);
};

} // namespace tramvik
