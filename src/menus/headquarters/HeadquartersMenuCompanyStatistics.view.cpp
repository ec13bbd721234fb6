#include "menus/headquarters/HeadquartersMenuCompanyStatistics.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/base/Format.h"
#include "platform/text/Label.h"

namespace tramvik {

CHeadquartersMenuCompanyStatisticsRow& CHeadquartersMenuCompanyStatisticsRow::Build(GameObject& root, bool isStriped) {
    auto& figure = root.Add<CHeadquartersMenuCompanyStatisticsRow>();
    const auto row =
        kit::Node(root).Row(theme::Gap).Pad(theme::Gap, 0).Height(50).Paint(isStriped ? theme::Panel : theme::Card, 12);
    figure.text = row.Label("Name", theme::Body.Left()).Grow();
    figure.obtainedValue = row.Label("Change", theme::Strong);
    figure.value = row.Label("Value", theme::Strong);
    return figure;
}

CHeadquartersMenuCompanyStatistics& CHeadquartersMenuCompanyStatistics::Build(GameObject& root) {
    auto& statistics = root.Add<CHeadquartersMenuCompanyStatistics>();
    const auto card = kit::Card(root).Fill();
    card.Label("Title", theme::Heading.Left(), "BuildingDetail.Tab.Headquarters.Statistics");
    const auto list = kit::ScrollList(card, "Figures", AxisY, 0).content;
    for (int number = 1; number <= ToUnderlying(EStatisticsRow::WasteDumpsClaimed); ++number) {
        const auto id = static_cast<EStatisticsRow>(number);
        statistics.rows[id] = list.Part<CHeadquartersMenuCompanyStatisticsRow>(Format("{0}", id), number % 2 == 1);
    }
    return statistics;
}

} // namespace tramvik
