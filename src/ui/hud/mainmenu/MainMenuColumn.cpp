/*
 * Keeps a column of small tiles within the height of its parent by showing or hiding all captions
 * together. `Init` listens to the sizes of the column, its parent and the footer, and each change
 * leads through `Arrange` to `ShowCaptions`. Tiles and footer must be set before that.
 */
#include "ui/hud/mainmenu/MainMenuColumn.h"

#include "art/theme/Theme.h"
#include "platform/canvas/layout/LayoutElement.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float CaptionHeight = 26;

} // namespace

void CMainMenuColumn::AddTile(GameObject& tile) {
    // Where a tile shows a time, its caption is pinned under it.
    const GameObject* caption = tile.FindChild("Caption");
    if (caption && !caption->Get<LayoutElement>().IgnoresLayout()) {
        captionedTiles.emplace_back(tile);
    }
}

void CMainMenuColumn::SetFooter(const Ref<RectTransform>& pinned) {
    footer = pinned;
}

void CMainMenuColumn::Init() {
    const Action<> arrange = Bind(this, &CMainMenuColumn::Arrange);
    GetRectTransform().OnResized.AddListener(arrange);
    GetRectTransform().ParentRect()->OnResized.AddListener(arrange);
    if (footer) {
        footer->OnResized.AddListener(arrange);
    }
    Arrange();
}

void CMainMenuColumn::Arrange() {
    const RectTransform& rect = GetRectTransform();
    const float top = rect.AnchoredPosition().y;
    const float height = rect.Height() + (footer ? footer->Height() : 0);
    const auto captions = std::ranges::count_if(captionedTiles, [](const auto& tile) { return tile->IsActiveSelf(); });
    // What the column would gain if its captions came back: 4 active captioned tiles make 4 * 26 =
    // 104. Shown captions are in the height already, so both states give the same verdict and the
    // column does not flip to and fro.
    const float growth = showsCaptions ? 0 : CaptionHeight * static_cast<float>(captions);
    ShowCaptions(height + growth <= rect.ParentRect()->Height() + top - floor);
    if (footer) {
        footer->SetAnchoredPosition({footer->AnchoredPosition().x, top - rect.Height()});
    }
}

void CMainMenuColumn::ShowCaptions(bool shown) {
    // Resizing the tiles calls `Arrange` again; without a change this ends the round.
    if (std::exchange(showsCaptions, shown) == shown) {
        return;
    }
    for (const Ref<GameObject>& tile : captionedTiles) {
        tile->FindChild("Caption")->SetActive(shown);
        tile->Get<LayoutElement>().SetFixed(AxisY, theme::HudTileSmall.y + (shown ? CaptionHeight : 0));
    }
}

} // namespace tramvik
