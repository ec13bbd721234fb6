#include "menus/liveevent/challenges/UiDifficultyLabel.h"

#include "art/kit/Kit.h"

namespace tramvik {

namespace {

struct CDifficultyLabelData {
    EChallengeDifficulty Difficulty;
    Color Background;
    const char* TextLangKey;
};

constexpr CDifficultyLabelData LabelData[] = {
    {EChallengeDifficulty::Easy, theme::Confirm, "Challenge.Difficulty.Easy"},
    {EChallengeDifficulty::Medium, theme::Spend, "Challenge.Difficulty.Medium"},
    {EChallengeDifficulty::Hard, theme::Danger, "Challenge.Difficulty.Hard"},
};

} // namespace

CUiDifficultyLabel& CUiDifficultyLabel::Build(GameObject& root) {
    auto& label = root.Add<CUiDifficultyLabel>();
    const auto chip = kit::Node(root).Row(0).Pad(theme::Gap, 4).Paint(theme::White, theme::Round);
    label.labelBg = chip;
    label.text = chip.Label("Text", theme::OnColor(theme::SmallStrong));
    return label;
}

void CUiDifficultyLabel::Repaint(EChallengeDifficulty difficulty) {
    const auto* data = std::ranges::find(LabelData, difficulty, &CDifficultyLabelData::Difficulty);
    if (data != std::end(LabelData)) {
        labelBg->SetColor(data->Background);
        kit::Words(data->TextLangKey).ShowIn(*text);
    }
}

} // namespace tramvik
