#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Marks a control that is meant to be tapped fast. Where one makes way for another of its kind, as when digging or
/// when claiming row after row, each tap counts.
class RapidTaps final : public Component {
public:
    /// The kind of what costs nothing, such as leafing through a text. There each tap counts, whatever it follows.
    static constexpr std::string_view Harmless = "Harmless";

    explicit RapidTaps(std::string_view kindName) : kind(kindName) {}

    const std::string kind;
};

} // namespace tramvik
