#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;
struct CConfigStandaloneMiniGame;

/// Shows a picture of the running stand-alone mini-game in the image on its object:
/// `header.Icon("Emblem", size).Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::BigMainIcon)`.
class CStandaloneMiniGameSprite final : public UiComponent {
public:
    using Picture = SpritePtr (CConfigStandaloneMiniGame::*)() const;

    explicit CStandaloneMiniGameSprite(Picture shown) : picture(shown) {}

    void Construct(CPlayerDataStandaloneMiniGamesManager& games);

private:
    void Start() override;

    Picture picture;
    Ref<CPlayerDataStandaloneMiniGamesManager> manager;
};

} // namespace tramvik
