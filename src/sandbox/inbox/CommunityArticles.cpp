/*
 * Keeps the articles in a constant table, lists them for the inbox, and fills an HTML template
 * with the one whose file name is asked for.
 */
#include "sandbox/inbox/CommunityArticles.h"

#include "platform/base/Format.h"
#include "sandbox/player/Records.h"

namespace tramvik::sandbox {

namespace {

// The inbox recognises an article by its header, so a changed header is listed as a new article.
// Header and text are put into the page as they are, so they must be valid as HTML.
constexpr SCommunityArticle Articles[] = {
    {"dispatchers.html", "Dispatcher's tip: keep everybody busy",
     "Each dispatcher keeps one vehicle on the road, and one without a vehicle earns nothing. Send the short trips "
     "while you play, and the long ones before you leave. When all of them are busy, collect what has come back: that "
     "frees a dispatcher at once."},
    {"parks.html", "Planner's tip: parks pay",
     "A park brings more residents and more mail to the homes in its area, and more residents pay more taxes. Put it "
     "where homes stand close together. While you are placing it, the figures below tell what it would bring."},
};

// Format reads single braces as placeholders, so those of the style sheet are doubled. The header
// is used twice, as title and as heading.
constexpr const char* Page = R"(<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>{0}</title>
<style>
body {{ margin: 0; background: #e9f0f9; color: #22304a; font: 20px/1.6 sans-serif; }}
header {{ background: #2f6fb5; color: white; padding: 24px; }}
h1, p {{ max-width: 36em; margin: 0 auto; }}
p {{ padding: 24px; }}
</style>
</head>
<body>
<header><h1>{0}</h1></header>
<p>{1}</p>
</body>
</html>
)";

} // namespace

std::span<const SCommunityArticle> CommunityArticles() {
    return Articles;
}

std::optional<std::string> WriteCommunityPage(std::string_view page) {
    // The name must match in full, with its extension.
    const SCommunityArticle* article = FindBy(Articles, &SCommunityArticle::page, page);
    return article ? std::optional(Format(Page, article->header, article->text)) : std::nullopt;
}

} // namespace tramvik::sandbox
