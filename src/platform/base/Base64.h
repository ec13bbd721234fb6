#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace tramvik {

/// The standard alphabet, padded, on one line.
std::string ToBase64(std::string_view bytes);

/// White space is skipped. Nothing when the rest is not padded Base64.
std::optional<std::string> FromBase64(std::string_view text);

} // namespace tramvik
