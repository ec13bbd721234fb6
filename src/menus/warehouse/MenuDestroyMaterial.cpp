#include "menus/warehouse/MenuDestroyMaterial.h"

#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "menus/warehouse/MenuDestroyMaterialAnimation.h"
#include "menus/warehouse/MenuDestroyMaterialButton.h"
#include "platform/text/Label.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/city/WorldBuildingItemDto.h"
#include "protocol/materials/MaterialHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/analytics/Analytics.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CMenuDestroyMaterial::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CMenuDestroyMaterial::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    Repaint();
}

void CMenuDestroyMaterial::Repaint() {
    const int stock = facade->Materials->GetAmount(currentMaterial);
    materialIcon->Set(currentMaterial);
    materialAmountText->SetText(CValueFormatter::ToStringIntFormat(stock));
    for (const auto& button : destroyButtons) {
        button->Repaint(stock, currentMaterial);
    }
}

void CMenuDestroyMaterial::EnqueueMaterialToDestroy(int amount) {
    if (!facade->Materials->HaveMaterial(currentMaterial, amount)) {
        return;
    }
    anim->AnimateDestroy(currentMaterial, amount);
    facade->Materials->AddMaterial(currentMaterial, -amount);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::RemoveMaterial, amount);
    CAnalytics::DestroyMaterial(currentMaterial, amount);

    CHitDestroyMaterialRequest request;
    request.Records = {{currentMaterial, amount}};
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, [this](CHitDestroyMaterialResponse& response) {
                                       facade->Materials->UpdateMaterials(response.ModifiedMaterials, {},
                                                                          EPlayerDataType::Remote, {});
                                       modifiedDataHandler->SyncData(response.ModifiedDataDto);
                                   }));
    Repaint();
}

} // namespace tramvik
