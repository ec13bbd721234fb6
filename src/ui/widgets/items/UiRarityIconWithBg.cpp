#include "ui/widgets/items/UiRarityIconWithBg.h"

#include "art/kit/Icons.h"
#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "protocol/ids/Rarity.h"

namespace tramvik {

CUiRarityIconWithBg& CUiRarityIconWithBg::Build(GameObject& root, float size) {
    auto& flag = root.Add<CUiRarityIconWithBg>();
    flag.bgImage = kit::Node(root).Size(size, size).Paint(theme::White);
    flag.iconImage = kit::Node(root).Icon("Icon", size * 0.66f);
    return flag;
}

void CUiRarityIconWithBg::ShowEach(const std::vector<Ref<CUiRarityIconWithBg>>& flags, ERarity rarities,
                                   std::span<const ERarity> order) {
    auto flag = flags.begin();
    for (const ERarity rarity : order) {
        if (flag != flags.end() && (rarities & rarity) == rarity) {
            (*flag++)->SetRarity(rarity, EFlagType::Vertical);
        }
    }
    for (; flag != flags.end(); ++flag) {
        (*flag)->SetRarity(ERarity::None);
    }
}

void CUiRarityIconWithBg::SetRarity(ERarity rarity, EFlagType flagType, bool isBoosted) {
    SetActive(rarity != ERarity());
    if (rarity == ERarity()) {
        return;
    }
    const Color color = theme::RarityColor(rarity);
    bgImage->SetShape(
        {.corners = flagType == EFlagType::Vertical ? Corners::Bottom(theme::Round) : Corners(theme::InsetCorner),
         .top = theme::Lighter(color, isBoosted ? 0.5f : 0.15f),
         .bottom = color,
         .borderWidth = isBoosted ? 4.f : 0.f,
         .borderColor = theme::Sand});
    iconImage->SetSprite(IconSprite(isBoosted ? "🌟" : "⭐"));
}

void CUiRarityIconWithBg::SetActive(bool state) {
    Object().SetActive(state);
}

} // namespace tramvik
