#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;
class CUiRarityIconWithBg;
class CUiRegionIcon;
class GameObject;
class Image;
class Label;

/// A vehicle, some screws or a spare part on a card: for the wheel menus, the showcases and a ten-spin's results.
class CCrateRewardCard final : public UiComponent {
public:
    static CCrateRewardCard& Build(GameObject& root, float width);
    static Vec2 PictureSize(float width);

    void Construct(CPlayerDataWeekendMiniEventManager& weekend);
    void SetVehicle(EVehicleId vehicle);
    /// After `SetVehicle`.
    void SetRegion(ERegion region);
    /// Screws that stand in for a vehicle show the weekend bonus's share apart. `prefix` precedes the amount.
    void SetScrew(ERarity screwRarity, int amount, bool isCompensation = false, std::string_view prefix = "");
    /// An item has no rarity of its own: its card takes the colour of the set that it came in.
    void SetItem(EMaterialId material, int amount, ERarity rarityOfSet = {});
    /// Lays a label such as "New" over the picture's corner; an empty one hides it.
    void SetSticker(const std::string& words, Color color);
    /// Slams the sticker down.
    void StampSticker();

    ERarity Rarity() const { return rarity; }
    /// Lies over the picture and under its labels.
    GameObject& Cover() const { return *cover; }

private:
    void PaintBackground(ERarity shownRarity);
    void PaintBackground(Color top, Color bottom);
    void Fill(ERarity shownRarity, SpritePtr sprite, const std::string& title, SpritePtr kind,
              const std::string& value);

    Ref<CPlayerDataWeekendMiniEventManager> miniEventManager;
    Ref<Image> background;
    Ref<Image> picture;
    Ref<GameObject> cover;
    Ref<CUiRarityIconWithBg> rarityIcon;
    Ref<CUiRegionIcon> regionNumber;
    Ref<Label> rarityText;
    Ref<Label> rewardName;
    Ref<Image> kindIcon;
    Ref<Label> amountText;
    Ref<GameObject> sticker;
    Ref<Label> stickerText;
    ERarity rarity{};
};

} // namespace tramvik
