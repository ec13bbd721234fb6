#pragma once

#include "art/theme/Theme.h"
#include "config/rewards/RewardData.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <string_view>

namespace tramvik {

class CUiMaterialWrapperEvolutionGraphics;
class GameObject;
class Image;
class Label;

/// How a reward looks. Whatever can be given converts to one: `tile.Show(SCurrency{ECurrency::HardCurrency, 5})`.
struct SRewardLook {
    SRewardLook(SCurrency reward);
    SRewardLook(SMaterial reward);
    SRewardLook(EVehicleId vehicle);
    SRewardLook(ECityBuildingId building);
    SRewardLook(CDispatcherReward reward);
    SRewardLook(ECompanyIconFrame frame);
    SRewardLook(ECompanyIcon icon);
    /// An entry of the reward table: a crate, or the first thing that it gives. Currencies grow with the region, if one
    /// is given. An amount that the table leaves open is drawn here, so ask once for what is shown and granted.
    SRewardLook(ERewardId reward, ERegion region);
    /// For what has no id, such as experience.
    SRewardLook(SpritePtr picture, int amount);

    SpritePtr picture;
    /// 0 for what is given once and needs no number.
    int amount = 0;
    /// Of a vehicle's upgrade part.
    int stars = 0;
};

/// The picture of a reward of any kind, with its amount.
class CRewardTile final : public UiComponent {
public:
    /// Where the amount stands by the picture.
    enum class EAmountPlace { Below, Beside, OnBadge };

    struct SStyle {
        float iconSize = theme::IconLarge;
        EAmountPlace amountPlace = EAmountPlace::Below;
        TextStyle amountText = theme::Strong;
        /// Stands before the amount.
        std::string_view prefix = "x";
    };

    static CRewardTile& Build(GameObject& root) { return Build(root, {}); }
    static CRewardTile& Build(GameObject& root, const SStyle& style);

    void Show(const SRewardLook& look);
    void ShowAmount(int amount);
    /// For a range or a word. An empty one takes the label away.
    void ShowText(std::string_view text);

    /// The picture, and where gains fly from.
    Image& Icon() const { return *icon; }
    Label& AmountLabel() const { return *amountLabel; }

private:
    Ref<Image> icon;
    Ref<CUiMaterialWrapperEvolutionGraphics> starRow;
    Ref<Label> amountLabel;
    Ref<GameObject> amountPlate;
    std::string_view prefix;
};

} // namespace tramvik
