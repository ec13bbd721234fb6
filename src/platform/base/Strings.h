#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// Without ASCII white space at either end.
std::string_view Trim(std::string_view text [[clang::lifetimebound]]);
bool ContainsText(std::string_view text, std::string_view part);

/// Empty pieces are kept: an empty text is one empty piece.
std::vector<std::string> Split(std::string_view text, char separator);
std::vector<std::string_view> SplitViews(std::string_view text [[clang::lifetimebound]], char separator);

/// Replaces every occurrence.
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

/// For keys and identifiers; text that players read is cased by the text renderer.
std::string ToLowerAscii(std::string_view text);
std::string ToUpperAscii(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);

/// The whole text, white space around it apart, must be a number that fits.
std::optional<int> ParseInt(std::string_view text);
std::optional<std::int64_t> ParseLong(std::string_view text);

} // namespace tramvik
