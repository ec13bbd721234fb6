#include "menus/negotiation/NegotiationWindow.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "core/assets/configs/ConfigEvents.h"
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

namespace tramvik {

void DressForMiniGame(const kit::Node& header) {
    header.Paint(
        {.corners = Corners::Top(theme::WindowCorner), .top = palette::Teal, .bottom = palette::Teal.Shaded(0.82f)});
    const auto emblem = header.Icon("Emblem", theme::IconLarge);
    emblem.Object().SetAsFirstSibling();
    emblem.Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::BigMainIcon);
}

} // namespace tramvik
