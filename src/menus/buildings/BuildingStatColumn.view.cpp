#include "menus/buildings/BuildingStatColumn.h"

#include "art/kit/Kit.h"
#include "menus/buildings/BuildingItemStatRow.h"

namespace tramvik {

CBuildingStatColumn& CBuildingStatColumn::Build(GameObject& root) {
    constexpr int MostRows = 5;
    auto& column = root.Add<CBuildingStatColumn>();
    const auto list = kit::Node(root).Column(0);
    for (int i = 0; i < MostRows; ++i) {
        column.rows.push_back(list.Part<CBuildingItemStatRow>("Row").Hidden());
    }
    return column;
}

} // namespace tramvik
