#include "crate/menus/PityGatchaDisplay.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "platform/base/Ref.h"
#include "platform/base/Strings.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

CPityGatchaDisplay& CPityGatchaDisplay::Build(GameObject& root) {
    auto& display = root.Add<CPityGatchaDisplay>();
    const auto row =
        kit::Inset(kit::Node(root).Column(0)).Row(theme::GapSmall).Pad(theme::GapSmall).Align(anchor::Center);
    row.Icon("Legendary", 48, Pictures::Of(ERarity::Legendary));
    const auto lines = row.Column("Lines", 0);
    display.text1 = lines.Label("Promise", theme::Caption);
    display.text2 = lines.Label("Count", theme::SmallStrong);
    CTranslation::Instance().OnLanguageChanged += Bind(&display, &CPityGatchaDisplay::Refresh);
    return display;
}

void CPityGatchaDisplay::Construct(CPlayerDataPityGatchaManager& pity) {
    pityGatchaManager = pity;
}

void CPityGatchaDisplay::Set(ERewardId rewardId) {
    const int count = pityGatchaManager->GetSpinsToLegendary(rewardId);
    if (rewardId == id && count != shownCount) {
        tweens::PunchScale(text2->GetTransform(), Vec3(0.3f), 0.6f, 4);
    }
    id = rewardId;
    shownCount = count;

    const std::string number =
        Format("<color={0}><size=35>{1}</size></color>", theme::RarityColor(ERarity::Legendary), count);
    const std::vector<std::string> lines =
        Split(count == 1 ? Tr("Shop.LegendaryNext", "[") : Tr("Shop.LegendaryInX", "[", number), '[');
    text1->SetText(std::string(Trim(lines.front())));
    text2->SetText(lines.size() > 1 ? std::string(Trim(lines[1])) : "");
}

void CPityGatchaDisplay::SetActive(bool follows) {
    if (follows) {
        pityGatchaManager->OnChange += Bind(this, &CPityGatchaDisplay::Refresh);
        Refresh();
    } else {
        pityGatchaManager->OnChange -= Bind(this, &CPityGatchaDisplay::Refresh);
    }
}

bool CPityGatchaDisplay::IsKnown() const {
    return pityGatchaManager->TryGetRewardCount(id).has_value();
}

} // namespace tramvik
