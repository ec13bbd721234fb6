/*
 * A card with a fixed text that joins the strip by the player's level. The level it needs depends
 * on its place among its siblings, so moving it changes when it opens.
 */
#include "menus/shop/strip/TestTabSegment.h"

#include "art/kit/Kit.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

CTestTabSegment& CTestTabSegment::Build(GameObject& root) {
    auto& segment = root.Add<CTestTabSegment>();
    segment.testText = kit::Card(root).Fill().Label("Text", theme::Display);
    return segment;
}

void CTestTabSegment::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

bool CTestTabSegment::IsValid() const {
    constexpr std::array Levels{6, 5, 0, 0, 0, 20};
    const auto place = static_cast<size_t>(Object().SiblingIndex());
    // The first place needs level 6 and the sixth level 20. Places beyond the table are open
    // without a check, which also keeps the index in range.
    return place >= Levels.size() || progressManager->HasReached(Levels[place]);
}

void CTestTabSegment::SetVisible() {
    Object().SetActive(IsValid());
}

void CTestTabSegment::SetInvisible() {
    Object().SetActive(false);
}

void CTestTabSegment::UpdateLayout(bool animate) {
    constexpr std::string_view Text = "WTFWTFWTFWTF";
    constexpr float LetterWidth = 100;
    Object().SetActive(IsValid());
    if (IsValid()) {
        testText->SetText(Text);
        // Twelve letters of 100 each make 1200.
        SetWidth(LetterWidth * Text.size(), animate);
    }
}

} // namespace tramvik
