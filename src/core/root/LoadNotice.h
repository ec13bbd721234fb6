#pragma once

#include <string_view>

namespace tramvik {

/// What the player must be told as soon as the game has loaded. It is kept with the preferences until then.
class CLoadNotice {
public:
    /// Takes the place of an earlier one. The dialog's header is the text "Header" of the same group.
    static void Set(std::string_view textKey);
    static void ShowIfSet();
};

} // namespace tramvik
