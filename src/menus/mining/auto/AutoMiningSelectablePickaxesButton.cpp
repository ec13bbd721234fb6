#include "menus/mining/auto/AutoMiningSelectablePickaxesButton.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "menus/mining/auto/AutoMiningMenu.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

namespace {

struct SPickaxesChoice {
    int minimum;
    int offered;
};

constexpr SPickaxesChoice SelectablePickaxesCounts[CAutoMiningSelectablePickaxesButton::Choices] = {
    {1, 50},
    {51, 100},
    {101, 200},
    {301, 400},
};

} // namespace

CAutoMiningSelectablePickaxesButton& CAutoMiningSelectablePickaxesButton::Build(GameObject& root, int index) {
    auto& choice = root.Add<CAutoMiningSelectablePickaxesButton>();
    choice.index = index;
    const auto face = kit::Node(root).Paint(theme::Panel, theme::CardCorner).Tappable();
    face.Add<CanvasGroup>();
    choice.button = face;
    const auto frame = face.Box("Selected").Fill();
    frame.Paint({.corners = theme::CardCorner,
                 .top = theme::Lighter(theme::Special, 0.75f),
                 .bottom = theme::Lighter(theme::Special, 0.55f),
                 .borderWidth = 6,
                 .borderColor = theme::Special});
    choice.selectedFrame = frame;
    const auto column = face.Box("Content").Fill().Column(theme::GapSmall).Align(anchor::Center);
    column.Icon("Icon", theme::IconLarge, SpriteOf(ECurrency::MiniGameMiningPickaxe));
    choice.buttonText = column.Label("Count", theme::Heading);
    choice.button->OnClick.AddListener(Bind(&choice, &CAutoMiningSelectablePickaxesButton::OnClick));
    return choice;
}

void CAutoMiningSelectablePickaxesButton::Repaint(int playerCount) {
    constexpr float Unavailable = 0.4f;
    const auto [minimum, offered] = SelectablePickaxesCounts[index];
    isAvailable = playerCount >= minimum;
    count = isAvailable ? std::min(playerCount, offered) : offered;
    buttonText->SetText(Format("{0}", count));
    Object().Get<CanvasGroup>().SetAlpha(isAvailable ? 1 : Unavailable);
}

void CAutoMiningSelectablePickaxesButton::SetSelected(bool isSelected) {
    selectedFrame->SetEnabled(isSelected);
}

void CAutoMiningSelectablePickaxesButton::OnClick() {
    parentMenu->SetSelected(*this);
}

} // namespace tramvik
