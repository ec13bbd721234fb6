#pragma once

#include "platform/canvas/UiComponent.h"

#include <string_view>

namespace tramvik {

class GameObject;
class Image;

/// The flag of a player's country.
class CLeaguePlayerDetailFlag final : public UiComponent {
public:
    static CLeaguePlayerDetailFlag& Build(GameObject& root, float size);

    /// Two letters in either case. No code, or one that no country has, gives a globe.
    void Set(std::string_view countryCode);

private:
    Ref<Image> image;
};

} // namespace tramvik
