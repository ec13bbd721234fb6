#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Small tiles under one another, and perhaps a footer. The tiles grow by their captions while there is room for them.
class CMainMenuColumn final : public UiComponent {
public:
    /// How far up its parent the column's room begins.
    explicit CMainMenuColumn(float roomBegins) : floor(roomBegins) {}

    void AddTile(GameObject& tile);
    /// It must be pinned. The column keeps it under its last tile.
    void SetFooter(const Ref<RectTransform>& pinned);
    /// Once it has its tiles.
    void Init();

private:
    void Arrange();
    void ShowCaptions(bool shown);

    float floor;
    Ref<RectTransform> footer;
    std::vector<Ref<GameObject>> captionedTiles;
    bool showsCaptions = false;
};

} // namespace tramvik
