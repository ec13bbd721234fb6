#include "menus/contracts/ContractsMenuComingSoon.h"

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigRegion.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToData.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CContractsMenuComingSoon::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CContractsMenuComingSoon::Repaint(const CContractsMenuTabContentPoolHandler& poolHandler, bool isMaxCountInRegion,
                                       EStoryContract storyContractToComplete) {
    nextRegion = GetNextRegion(poolHandler);
    storyContract = storyContractToComplete;
    maxCountInRegion = isMaxCountInRegion;
    storyContracts->SetActive(!maxCountInRegion);
    newRegion->SetActive(maxCountInRegion);
    if (maxCountInRegion) {
        ShowNewRegion();
    }
}

ERegion CContractsMenuComingSoon::GetNextRegion(const CContractsMenuTabContentPoolHandler& poolHandler) const {
    const ERegion highest = facade->Progress->HighestUnlockedRegion();
    const int slots = poolHandler.GetMaxNonStoryContractsCount(highest);
    for (const CConfigStaticRegionItem& row : CConfigStatic::Regions().GetAllRegions()) {
        if (row.Region >= highest && poolHandler.GetMaxNonStoryContractsCount(row.Region) > slots) {
            return row.Region;
        }
    }
    return CConfigStaticRegions::LastRegion;
}

void CContractsMenuComingSoon::ShowNewRegion() {
    const CConfigRegion& look = CResources::Instance().Regions[nextRegion];
    regionUnlockLevel->SetText(
        Format("{0} lvl", CConfigStatic::Regions().RequireRegion(nextRegion).RequiredPlayerLevel));
    regionNumber->SetText(look.regionNumber);
    regionImage->SetSprite(look.NameTagBackground());
    regionPicture->SetSprite(look.ContinentsMenuImage());
    infoText->SetText(Tr("ContractsMenu.Item.ComingSoon.UnlockRegion", ToUnderlying(nextRegion), look.LocalizedName()));
}

RectTransform& CContractsMenuComingSoon::GoToButtonRectTransform() const {
    return maxCountInRegion ? regionPicture->GetRectTransform() : *goToButton;
}

void CContractsMenuComingSoon::Animate(float animationDelay) {
    dropAnimationSequence.Complete();
    dropAnimationSequence = CContractsMenuItem::DropIn(*holder, animationDelay);
}

void CContractsMenuComingSoon::GoToContract() {
    if (maxCountInRegion) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        CUiSimpleTooltip::Shared().Show(CTranslationUnlockAtLevel::GetLocalizedTextWithDetail(nextRegion));
        return;
    }
    PlaySound(EAudioSound::GoToButton);
    const auto contract = facade->Contracts->GetStoryContract(storyContract);
    SendGoTo(*this, std::make_shared<CGoToContracts>()->SetPulseSpecific(contract ? contract->Id() : std::string()));
}

} // namespace tramvik
