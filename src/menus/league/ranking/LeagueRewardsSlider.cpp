/*
 * Builds a progress bar with a hint bubble whose sentence has icons among its words. The text
 * layout knows nothing of the icons: the sentence carries a mark for each, the marks are made
 * transparent, and each icon is moved onto its mark. The text must therefore be set before the
 * icons are placed.
 */
#include "menus/league/ranking/LeagueRewardsSlider.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Strings.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

namespace {

// They keep room for the icons.
constexpr std::string_view PointMark = "[x]";
// The marks must differ, or both icons would land on the same spot. Each has its middle at the
// second character, which PutOnMark counts on.
constexpr std::string_view CoinMark = "[y]";

// An alpha of zero hides the mark but leaves its width in the line.
std::string Invisible(std::string_view mark) {
    return Format("<color=#ffffff00>{0}</color>", mark);
}

} // namespace

CLeagueRankingRewardHintBubble& CLeagueRankingRewardHintBubble::Build(GameObject& root) {
    auto& hint = root.Add<CLeagueRankingRewardHintBubble>();
    const auto text = kit::Bubble(root, "Bubble").Label("Text", theme::Body);
    hint.text = text;
    hint.leaguePointIcon = text.Icon("Points", theme::IconSmall, "🏆").At(anchor::Center);
    hint.leagueCoinIcon = text.Icon("Coins", theme::IconSmall, SpriteOf(ECurrency::LeagueCoin)).At(anchor::Center);
    return hint;
}

void CLeagueRankingRewardHintBubble::Set(int leaguePoints, int leagueCoins) {
    // The marks go in as part of the arguments, so a translation may put points and coins in
    // either order and the icons follow.
    const std::string sentence = Tr("LeagueMenu.Ranking.RewardHint", Format("{0} {1}", leaguePoints, PointMark),
                                    Format("{0} {1}", leagueCoins, CoinMark));
    text->SetText(Replace(Replace(sentence, PointMark, Invisible(PointMark)), CoinMark, Invisible(CoinMark)));
    PutOnMark(*leaguePointIcon, PointMark);
    PutOnMark(*leagueCoinIcon, CoinMark);
}

// Searches the plain text, where the colour tags do not shift the count. In "100 [x]" the mark
// starts at 4, so the box of character 5, the x, gives the centre. If a translation drops the
// mark, the icon stays where it was.
void CLeagueRankingRewardHintBubble::PutOnMark(RectTransform& icon, std::string_view mark) const {
    const size_t place = text->PlainText().find(mark);
    if (place != std::string::npos) {
        const Rect& letter = text->Arranged().CharacterBox(static_cast<int>(place) + 1);
        icon.SetLocalPosition(Vec3(letter.Center(), 0));
    }
}

CLeagueRewardsSlider& CLeagueRewardsSlider::Build(GameObject& root) {
    auto& rewards = root.Add<CLeagueRewardsSlider>();
    const auto bar = kit::ProgressBar(root, "Progress");
    rewards.slider = bar;
    rewards.hintBubble = bar.Part<CLeagueRankingRewardHintBubble>("Hint").At(anchor::Top, {0, theme::Gap});
    return rewards;
}

void CLeagueRewardsSlider::SetActive(bool state) {
    constexpr int SamplePoints = 100;
    constexpr int SampleCoins = 1000;
    slider->SetEnabled(state);
    hintBubble->Set(SamplePoints, SampleCoins);
}

} // namespace tramvik
