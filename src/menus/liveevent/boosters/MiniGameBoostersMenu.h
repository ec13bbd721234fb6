#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "menus/shop/boosters/BoosterOffersMenu.h"

namespace tramvik {

class Image;
class Label;

/// Sells the tools of a live event's mini-game.
class CMiniGameBoostersMenu final : public CBoosterOffersMenu {
public:
    static CMiniGameBoostersMenu& Build(GameObject& root);

    void SetMiniGameTemplate(EMiniGame miniGame);

private:
    void InitOffers();

    Ref<Label> titleText;
    Ref<Image> icon;
};

} // namespace tramvik
