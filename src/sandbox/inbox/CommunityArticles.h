#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace tramvik::sandbox {

/// A tip of the community, which the game opens in a browser.
struct SCommunityArticle {
    std::string_view page; ///< Its file below `CommunityPath`.
    std::string_view header;
    std::string_view text;
};

/// Where the web host serves the articles.
inline constexpr std::string_view CommunityPath = "/community/";

std::span<const SCommunityArticle> CommunityArticles();
/// A page in HTML, or nothing when no article has it.
std::optional<std::string> WriteCommunityPage(std::string_view page);

} // namespace tramvik::sandbox
