#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class GameObject;
class Image;
class Label;

/// A vehicle, some screws or a spare part on a card: for the wheel menus, the showcases and a ten-spin's results.
class CCrateRewardCard final : public UiComponent {
public:
    static CCrateRewardCard& Build(GameObject& root, float width);

    void Construct(CPlayerDataWeekendMiniEventManager& weekend) { miniEventManager = weekend; }
    void SetVehicle(EVehicleId vehicle);
    /// Screws that stand in for a vehicle show the weekend bonus's share apart.
    void SetScrew(ERarity screwRarity, int amount, bool isCompensation = false);
    void SetItem(EMaterialId material, int amount);
    /// Lays a label such as "New" over the picture's corner; an empty one hides it.
    void SetSticker(const std::string& words);

    ERarity Rarity() const { return rarity; }

private:
    void Fill(ERarity shownRarity, SpritePtr sprite, const std::string& title, SpritePtr kind,
              const std::string& value);

    Ref<CPlayerDataWeekendMiniEventManager> miniEventManager;
    Ref<Image> background;
    Ref<Image> picture;
    Ref<Label> rarityText;
    Ref<Label> rewardName;
    Ref<Image> kindIcon;
    Ref<Label> amountText;
    Ref<GameObject> sticker;
    Ref<Label> stickerText;
    ERarity rarity{};
};

} // namespace tramvik
