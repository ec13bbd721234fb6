#include "menus/playerdetail/LeaguePlayerDetailFlag.h"

#include "art/kit/Kit.h"
#include "platform/base/Strings.h"
#include "platform/text/Emoji.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

/// A flag's emoji spells the code of its country in letters of its own. In UTF-8 they differ in the last byte.
std::string FlagEmoji(std::string_view countryCode) {
    constexpr int LetterA = 0xA6;
    std::string emoji;
    for (const char letter : ToLowerAscii(countryCode)) {
        if (letter < 'a' || letter > 'z') {
            return {};
        }
        emoji += "\xF0\x9F\x87";
        emoji += static_cast<char>(LetterA + (letter - 'a'));
    }
    return emoji;
}

} // namespace

CLeaguePlayerDetailFlag& CLeaguePlayerDetailFlag::Build(GameObject& root, float size) {
    auto& flag = root.Add<CLeaguePlayerDetailFlag>();
    flag.image = kit::Node(root).Icon("Picture", size);
    return flag;
}

void CLeaguePlayerDetailFlag::Set(std::string_view countryCode) {
    CAnalytics::CountryFlagRequested(countryCode);
    const std::string emoji = FlagEmoji(countryCode);
    image->SetSprite(IconSprite(countryCode.size() == 2 && Emoji::Exists(emoji) ? emoji : "🌐"));
}

} // namespace tramvik
