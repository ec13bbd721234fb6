#include "menus/continents/ContinentsMenu.h"

#include "config/game/Continent.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/continents/RegionInContinentItem.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "protocol/ids/Region.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "world/regions/ContinentController.h"

namespace tramvik {

void CContinentsMenu::Construct(Container& container) {
    diContainer = container;
}

CMenuBase& CContinentsMenu::Init(CMenuManagerBase& menuManager) {
    pool->Init(*diContainer);
    pool->SetActive(false);
    return CMenuTramvikBase::Init(menuManager);
}

void CContinentsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    CContinentsPool::Items continents;
    for (const EContinent id :
         {EContinent::Continent1_America, EContinent::Continent2_Europe, EContinent::Continent3_Asia}) {
        continents.push_back(std::make_shared<CContinentData>(id));
    }
    pool->SetData(std::move(continents));
    pool->SetActive(true);
}

void CContinentsMenu::MenuCloseEnd() {
    pool->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CContinentsMenuItem::Set(const std::shared_ptr<CContinentsMenu::CContinentData>& data) {
    title->SetText(Tr(Format("Continent.{0}.Name", ToUnderlying(data->Id))));
    const auto& configs = CResources::Instance().Continents[data->Id].regions;
    float finished = 0;
    for (size_t i = 0; i < regions.size(); ++i) {
        regions[i]->Set(i < configs.size() ? configs[i]->Id : ERegion::None);
        finished += regions[i]->PercentageFinished();
    }
    progress->SetText(Format("{0}%", CMath::RoundToInt(finished / static_cast<float>(regions.size()) * 100)));
}

} // namespace tramvik
