#include "menus/contracts/ContractsMenuItemLocked.h"

#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/StoryContractItem.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/contracts/ContractsMenuItemData.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPasses.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CContractsMenuItemLocked::Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses) {
    facade = managers;
    pulseController = pulses;
}

void CContractsMenuItemLocked::Repaint(const std::shared_ptr<CContractsMenuItemData>& shown, bool isUnlocked) {
    const CPlayerDataContractDecorator& contract = *shown->ContractDecorator;
    const bool isTimeLocked = CBaseGameShortcut::EpochTime() < contract.UnlockTime();
    if (!isTimeLocked && isUnlocked) {
        Hide();
        return;
    }
    card = shown;
    activeTimer = isTimeLocked ? EActiveTimer::DailyCap : EActiveTimer::None;
    Object().SetActive(true);
    lockIcon->SetActive(!isTimeLocked);
    durationText.SceneObject().SetActive(isTimeLocked);
    infoText->SetText(GetText(isTimeLocked));
    SetLeaguePass(contract.LeaguePremium.IsLeaguePremium());
    SetTimer();
}

void CContractsMenuItemLocked::Hide() {
    activeTimer = EActiveTimer::None;
    card = nullptr;
    Object().SetActive(false);
}

const CConfigStaticStoryContractItem* CContractsMenuItemLocked::StoryRow() const {
    const CPlayerDataContractDecorator& contract = *card->ContractDecorator;
    return contract.Type() == EContractType::Story
               ? CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id())
               : nullptr;
}

bool CContractsMenuItemLocked::IsLockedBehindStory() const {
    const auto* row = StoryRow();
    return row && row->DependsOnContract != EStoryContract::None &&
           !facade->Contracts->IsStoryContractFinished(row->DependsOnContract);
}

std::string CContractsMenuItemLocked::GetText(bool isTimeLocked) const {
    if (isTimeLocked) {
        return Tr("ContractsMenu.Item.Locked.MaxReached");
    }
    if (card->ContractDecorator->LeaguePremium.IsLeaguePremium()) {
        return Tr("ContractsMenu.Item.Locked.PremiumLeaguePass");
    }
    return IsLockedBehindStory() ? Tr("StoryContract.Locked") : Tr("Generic.UnlockAt", card->UnlockLevel);
}

void CContractsMenuItemLocked::SetLeaguePass(bool isLeaguePremium) {
    constexpr std::int64_t NewPassSeconds = CServerData::SecondsPerDay;
    constexpr int LeaguesPerPass = 3;
    const auto& pass = facade->League->Pass();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const bool isOnSale = isLeaguePremium && !facade->League->IsPremiumEnabled();
    const bool isNew = pass.StartTime >= 1 && now < pass.StartTime + NewPassSeconds;
    const bool showsSeasonEnd = isOnSale && !isNew && now < pass.ExpirationTime;
    background->SetColor(isLeaguePremium ? theme::Lilac : theme::Track);
    getLeaguePremiumPass->SetActive(isLeaguePremium);
    newLeaguePassToday->SetActive(isOnSale && isNew);
    leaguePassRemainingTime->SetActive(showsSeasonEnd);
    if (showsSeasonEnd) {
        const int passIndex = (ToUnderlying(pass.LeagueForGeneration) - 1) / LeaguesPerPass;
        leaguePassName->SetText(
            CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeaguePassName, passIndex));
        leaguePassImage->SetSprite(Pictures::Of(pass.LeagueForGeneration));
        activeTimer = EActiveTimer::LeaguePass;
    }
}

void CContractsMenuItemLocked::SetTimer() {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (activeTimer == EActiveTimer::LeaguePass) {
        const std::int64_t left = facade->League->Pass().ExpirationTime - now;
        leaguePassTime.SetValue(
            Tr("TransportPassMenu.SeasonEndsIn", CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(left)));
        if (left < 1) {
            Repaint(std::shared_ptr(card), false);
        }
    } else if (activeTimer == EActiveTimer::DailyCap) {
        const std::int64_t left = card->ContractDecorator->UnlockTime() - now;
        durationText.SetValue(SKalvexTimeSpan(left));
        if (left < 1) {
            Repaint(std::shared_ptr(card), card->ContractDecorator->IsUnlocked());
        }
    }
}

void CContractsMenuItemLocked::OnLockedContractClick() {
    CAudioController::Instance().PlayClipOnFailedButtonClick();
    const CPlayerDataContractDecorator& contract = *card->ContractDecorator;
    if (contract.Type() == EContractType::Story && !contract.Story.IsUnlocked) {
        ExplainLockedStory();
    } else if (!contract.LeaguePremium.IsUnlocked()) {
        SendGoTo(*this,
                 std::make_shared<CGoToLeague>(CGoToLeague::EGoToFlag::ExtraPremiumPass,
                                               EShowBuyEventPassTypeSource::Contracts),
                 EGoToSource::Contract);
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("ContractsMenu.Item.Locked.MaxReached");
    }
}

void CContractsMenuItemLocked::ExplainLockedStory() {
    CUiSimpleTooltip& tooltip = CUiSimpleTooltip::Shared();
    if (IsLockedBehindStory()) {
        if (const auto required = facade->Contracts->GetDependentContract(StoryRow()->StoryContract)) {
            card->PoolHandler->PulseContract(required->Id(), true);
        } else {
            tooltip.ShowLocalized("StoryContract.Locked");
        }
    } else if (!facade->Progress->HasReached(card->UnlockLevel)) {
        tooltip.ShowLocalized("Generic.NeedLevel", card->UnlockLevel);
        pulseController->Pulse(EPulseTarget::Level);
    } else {
        tooltip.ShowLocalized("ContractsMenu.Item.Locked.MaxReached");
    }
}

void CContractsMenuItemUnavailable::OnEnable() {
    const auto type = [this](float dots) {
        loadingText->SetText(Tr("Generic.Loading") + std::string(std::min(static_cast<size_t>(dots), size_t{3}), '.'));
    };
    type(0);
    loadingTextSequence =
        tweens::Value(*this, 0.f, 4.f, 3, Bind(this, type)).SetEase(Ease::Linear).SetLoops(Tween::Forever);
}

} // namespace tramvik
