/*
 * Fills a league's card with its coin range, tier colour and bonuses, and marks the league the
 * player is in. CLeagueTierItem::Set is the entry and can be called again when the data changes,
 * as it sets the selection and the bonus lines anew. SetBonuses packs the bonuses a league has
 * into the first lines and hides the rest.
 */
#include "menus/league/tiers/LeagueTierItem.h"

#include "art/kit/Icons.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/widgets/items/LeagueCover.h"

namespace tramvik {

void CLeagueBonusLine::Set(ELeagueBonusLineType type, int value) {
    Object().SetActive(type != ELeagueBonusLineType::None);
    switch (type) {
    case ELeagueBonusLineType::None:
        return;
    case ELeagueBonusLineType::WarehouseCapacity:
        icon->SetSprite(IconSprite("📦"));
        text->SetText(Format("+{0}", value));
        break;
    case ELeagueBonusLineType::CityTaxRate:
        icon->SetSprite(IconSprite("🏛️"));
        text->SetText(Format("+{0}%", value));
        break;
    case ELeagueBonusLineType::Dispatcher:
        icon->SetSprite(SpriteOf(EDispatcher(value)));
        text->SetText(Format("+1 {0}", NameOf(EDispatcher(value))));
        break;
    }
    // The number of the type is part of the text key, CityTaxRate giving LeagueMenu.Tiers.Bonus.2,
    // so renumbering the enum would attach the wrong descriptions.
    description->SetText(Tr(Format("LeagueMenu.Tiers.Bonus.{0}", static_cast<int>(type))));
}

void CLeagueTierItem::Construct(CPlayerDataLeagueManager& league) {
    leagueManager = league;
}

void CLeagueTierItem::Set(ELeague league) {
    const CConfigStaticLeagueReward& reward = RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward;
    // The first index alone picks the colour, so leagues that share it also share the colour of
    // the band.
    const int tier = CConfigStaticLeagues::GetIndexes(league).first;
    cover->Set(league);
    colorBand->SetColor(CResources::Instance().ConfigColors.League.at(static_cast<size_t>(tier)).Dark);
    coinsReward->SetText(Format("{0} - {1}", reward.LeagueCoins.min, reward.LeagueCoins.max));
    SetSelected(league == leagueManager->CurrentLeague());
    SetBonuses(league);
}

void CLeagueTierItem::SetSelected(bool state) {
    outline->SetActive(state);
    background->SetColor(state ? theme::Lighter(theme::Sand, 0.55f) : theme::Card);
}

void CLeagueTierItem::SetBonuses(ELeague league) {
    using enum CLeagueBonusLine::ELeagueBonusLineType;
    const CConfigStaticLeagueReward& reward = RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward;
    // Points to the next free line. A league with just a tax bonus of 0.15 shows +15% in the first
    // line and hides the other two. Another kind of bonus here needs another line in Build, or the
    // iterator could run past the end.
    auto line = bonusLines.begin();
    if (reward.WarehouseCapacity >= 1) {
        (*line++)->Set(WarehouseCapacity, reward.WarehouseCapacity);
    }
    if (reward.TaxRateBonus != 0) {
        (*line++)->Set(CityTaxRate, CMath::RoundToInt(reward.TaxRateBonus * 100));
    }
    if (!reward.Dispatchers.empty()) {
        (*line++)->Set(Dispatcher, ToUnderlying(reward.Dispatchers.front()));
    }
    noBonuses->SetActive(line == bonusLines.begin());
    for (; line != bonusLines.end(); ++line) {
        (*line)->Set(None);
    }
}

void CLeagueTierItem::Punch() {
    tweens::PunchScale(GetTransform(), {0.05f, 0.05f, 0}, 0.4f, 0, 0);
}

} // namespace tramvik
