#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticLeagueContract.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/materials/SpecialItemType.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/contracts/ContractsMenuComingSoon.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/ContractsMenuTabContentSortingManager.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/UiPooledLayout.h"
#include "ui/widgets/texts/TextWave.h"
#include "ui/widgets/texts/UiTextEmptySpace.h"

namespace tramvik {

namespace {

constexpr float ContractsRowPadding = theme::GapHuge;
/// Four cards fill the largest window, with no sliver of a fifth or of its shadow.
constexpr float ContractsRowPitch = (theme::WindowLarge.x - ContractsRowPadding + theme::GapSmall) / 4;
constexpr int PreloadedContractCards = 10;

} // namespace

CContractsMenuTabContentPoolHandler& CContractsMenuTabContentPoolHandler::Build(GameObject& page, EContractType type,
                                                                                Label& countText) {
    const auto spareRoom = kit::Node(page).Box("SpareRoom").Fill().Hidden();
    const auto area = kit::ScrollArea(page, "Row", AxisX);
    area.view.Fill();
    kit::TuckScrollbar(area);
    area.content.Grid(CContractsMenuItem::Size, ContractsRowPitch - CContractsMenuItem::Size.x)
        .Pad(ContractsRowPadding, 0)
        .Align(anchor::Left);
    auto& handler = area.view.Add<CContractsMenuTabContentPoolHandler>();
    handler.keepsSpacing = true;
    handler.tabContentContractType = type;
    handler.tabButtonSumOfContractsText = countText;
    handler.pooledObjectTemplates = {Template<CContractsMenuItem>("ContractCard", &CContractsMenuItem::Build,
                                                                  CContractsMenuItem::EPlace::ContractsMenu)};
    if (type == EContractType::Story) {
        handler.storyOutlook = kit::EmptyState(spareRoom, "🗺️", "ContractsMenu.MoreStoryContracts")
                                   .Paint(theme::Track.WithAlpha(0.45f), theme::CardCorner);
    } else {
        handler.comingSoon =
            area.content.Part<CContractsMenuComingSoon>("ComingSoon").Size(CContractsMenuItem::Size).At(anchor::Left);
    }
    return handler;
}

void CContractsMenuTabContentPoolHandler::Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows) {
    facade = managers;
    hintArrowController = arrows;
}

void CContractsMenuTabContentPoolHandler::Init(CContractsMenu& menu, const PoolList& sharedPool, Container& container) {
    ContractsMenu = menu;
    CUiPooledLayout::Init(container, {}, sharedPool);
    replacementManager.emplace(*this, *facade);
    PreloadInstances(PreloadedContractCards);
    DeactivatePool();
    if (HoldsContractType(EContractType::League)) {
        facade->Contracts->OnLeagueContractsRemoved.AddListener(Bind(this, [this] { sortingBlocked = false; }));
        facade->Contracts->OnPremiumLeagueContractChange.AddListener(
            Bind(this, &CContractsMenuTabContentPoolHandler::UpdateExtraPremiumContracts));
    }
}

void CContractsMenuTabContentPoolHandler::OnMenuOpenStart() {
    SetNumberOfContractsOnTabButton();
    facade->Contracts->OnContractChanged.AddListener(
        Bind(this, &CContractsMenuTabContentPoolHandler::OnContractsChange));
}

void CContractsMenuTabContentPoolHandler::OnMenuCloseStart() {
    facade->Contracts->OnContractChanged.RemoveListener(
        Bind(this, &CContractsMenuTabContentPoolHandler::OnContractsChange));
    tweens::Kill(GetScrollRect());
}

void CContractsMenuTabContentPoolHandler::OnContractsChange(CPlayerDataContractDecorator& changed,
                                                            const CContractDataPrototype&) {
    if (HoldsContractType(changed.Type())) {
        SetNumberOfContractsOnTabButton();
    }
}

void CContractsMenuTabContentPoolHandler::SetNumberOfContractsOnTabButton() {
    const auto isAvailable = [](const auto& contract) { return contract->IsUnlocked(); };
    tabButtonSumOfContractsText->SetText(std::to_string(
        std::ranges::count_if(facade->Contracts->GetContractsByType(tabContentContractType), isAvailable)));
}

void CContractsMenuTabContentPoolHandler::UpdateExtraPremiumContracts(CPlayerDataContractDecorator& contract,
                                                                      EPremiumContractChangeState changeState) {
    if (changeState == EPremiumContractChangeState::UserRefresh && contract.LeaguePremium.CanBeVisible()) {
        replacementManager->OnContractAddedInternal(contract, {});
    } else if (changeState == EPremiumContractChangeState::BuyNonExtraPremiumPass) {
        replacementManager->OnContractRemovedInternal(contract);
    }
    if (IsActive()) {
        UpdateItems();
        AddComingSoon(false);
    }
}

int CContractsMenuTabContentPoolHandler::GetMaxNonStoryContractsCount(ERegion region) const {
    switch (tabContentContractType) {
    case EContractType::Casual:
        return CConfigStatic::CasualContracts().GetMaxContractsCount(region);
    case EContractType::Vip:
        return CConfigStatic::VipContracts().GetMaxContractsCount(region);
    case EContractType::League:
        return CConfigStatic::LeagueContracts().GetMaxContractsCount(region, facade->Progress->Level()) +
               (facade->Contracts->LeaguePremiumContractActive() ? 1 : 0);
    default:
        return 0;
    }
}

void CContractsMenuTabContentPoolHandler::UpdateItems(const CPlayerDataContractDecorator* removedContract,
                                                      const std::string& replacedContractId) {
    replacementManager->UpdateOnRemoveOrAddContract(removedContract, ContractsMenu->NewAddedContract.get(),
                                                    replacedContractId);
    Items cards = MakeCards();
    if (!std::exchange(sortingBlocked, true)) {
        cards =
            CContractsMenuTabContentSortingManager(*facade->Contracts).Sort(tabContentContractType, std::move(cards));
    }
    replacementManager->UpdateContractPositions(cards);
    if (ContractsMenu->DoAnimation) {
        SetDelayedAnimations(cards);
    }
    const bool hasNoStory = HoldsContractType(EContractType::Story) && cards.empty();
    const bool isFinished = hasNoStory && facade->Contracts->CountUnfinishedStories() == 0;
    ContractsMenu->NoStoryContracts->SetVisible(hasNoStory && !isFinished);
    ContractsMenu->AllStoriesFinished->SetVisible(isFinished);
    ShowStoryOutlook(CountOf(cards));
    SetData(std::move(cards));
}

void CContractsMenuTabContentPoolHandler::ShowStoryOutlook(int cardCount) {
    // Beside more cards, the narrowest screen has no room for it.
    constexpr int MostCards = 2;
    if (!storyOutlook) {
        return;
    }
    const float margin = (GetRectTransform().Height() - CContractsMenuItem::Size.y) / 2;
    storyOutlook->Object().SetActive(cardCount > 0 && cardCount <= MostCards);
    const bool areMoreToCome = facade->Contracts->CountUnfinishedStories() > cardCount;
    kit::Node(storyOutlook->Object())["Text"].Get<Label>().SetText(
        Tr(areMoreToCome ? "ContractsMenu.MoreStoryContracts" : "ContractsMenu.LastStoryContracts"));
    storyOutlook->Stretch(
        {ContractsRowPadding + ContractsRowPitch * static_cast<float>(cardCount), ContractsRowPadding, margin, margin});
}

CContractsMenuTabContentPoolHandler::Items CContractsMenuTabContentPoolHandler::MakeCards() {
    Items cards;
    for (auto& slot : replacementManager->ContractsPositions) {
        if (slot.PendingReplacement) {
            cards.push_back(std::make_shared<CItemData>(slot.ContractId, *this));
        } else if (const auto contract = facade->Contracts->GetContract(slot.ContractId)) {
            const int unlockLevel =
                contract->Type() == EContractType::Story
                    ? RequireRow(CConfigStatic::StoryContracts().GetStoryContract(contract->Story.Id()),
                                 contract->Story.Id())
                          .GetUnlockLevel()
                    : -1;
            cards.push_back(std::make_shared<CItemData>(contract, this, unlockLevel));
            cards.back()->ReplacingNonStoryContract = std::exchange(slot.ReplacingNonStoryContract, false);
        }
    }
    return cards;
}

void CContractsMenuTabContentPoolHandler::SetDelayedAnimations(const Items& cards) {
    totalAnimationDelay = 0.1f;
    for (const auto& card : cards) {
        card->AnimationDelay = totalAnimationDelay;
        totalAnimationDelay += 0.05f;
    }
}

void CContractsMenuTabContentPoolHandler::DeactivatePool() {
    SetActive(false);
    sortingBlocked = false;
    if (comingSoon) {
        comingSoon->SetActive(false);
    }
}

void CContractsMenuTabContentPoolHandler::MoveToTheStartOfContracts() {
    GetScrollRect().SetNormalizedPosition(AxisX, 0);
}

bool CContractsMenuTabContentPoolHandler::IsLeagueContractHidden() const {
    return facade->Contracts->IsAnyContract(EContractType::League, [](const CPlayerDataContractDecorator& contract) {
        return !contract.LeaguePremium.CanBeVisible();
    });
}

void CContractsMenuTabContentPoolHandler::AddComingSoon(bool doAnimation) {
    if (!comingSoon) {
        return;
    }
    const int used = TotalItems() + (IsLeagueContractHidden() ? 1 : 0);
    const bool hasSlotsToCome = used < GetMaxNonStoryContractsCount(CConfigStaticRegions::LastRegion);
    comingSoon->SetActive(hasSlotsToCome);
    SetContentWidth(hasSlotsToCome ? 1 : 0);
    if (!hasSlotsToCome) {
        return;
    }
    const ERegion highest = facade->Progress->HighestUnlockedRegion();
    const EStoryContract story =
        HoldsContractType(EContractType::Vip)
            ? facade->Contracts->GetStoryContractToUnlockVipContractPosition(highest)
            : facade->Contracts->GetStoryContractToUnlockCasualOrLeagueContractPosition(highest);
    comingSoon->GetRectTransform().SetAnchoredPosition(
        {ContractsRowPadding + ContractsRowPitch * static_cast<float>(TotalItems()), 0});
    comingSoon->Repaint(*this, used >= GetMaxNonStoryContractsCount(highest), story);
    if (doAnimation) {
        comingSoon->Animate(totalAnimationDelay);
    }
}

void CContractsMenuTabContentPoolHandler::SetContentWidth(int bonusItems) {
    GridGroup().SetPadding({.left = ContractsRowPadding,
                            .right = ContractsRowPadding + ContractsRowPitch * static_cast<float>(bonusItems)});
    SetContentSize();
}

RectTransform* CContractsMenuTabContentPoolHandler::GetContractById(EStoryContract id) const {
    for (const auto& card : Data) {
        if (card->AssignedMenuItem && card->ContractDecorator && card->ContractDecorator->Story.Id() == id) {
            return &card->AssignedMenuItem->GetRectTransform();
        }
    }
    return nullptr;
}

bool CContractsMenuTabContentPoolHandler::CanPointAtContract(const CItemData& card, const SPointingFilter& filter) {
    const auto& contract = card.ContractDecorator;
    return contract && (contract->IsUnlocked() || filter.includeLockedContracts) &&
           !(card.AssignedMenuItem && card.AssignedMenuItem->IsPulseTweenActive()) &&
           (filter.region == ERegion::None || filter.region == contract->Region()) &&
           (filter.rewardItemType == ESpecialItemType::None ||
            filter.rewardItemType == contract->Contract->Rewards.MaterialRewardsType);
}

CContractsMenuTabContentPoolHandler::EPointAtTarget
CContractsMenuTabContentPoolHandler::AdjustTarget(const CItemData& card, EPointAtTarget target) const {
    const CPlayerDataContractDecorator& contract = *card.ContractDecorator;
    if (target == EPointAtTarget::Discard) {
        const bool isUnderWay =
            contract.IsAllMaterialDispatched || facade->Dispatchers->GetDispatcherAssignedTo(contract.Id());
        return isUnderWay ? EPointAtTarget::None : target;
    }
    if (target != EPointAtTarget::GoTo) {
        return target;
    }
    if (contract.IsAllMaterialDispatched && facade->Contracts->IsContractFullyTransported(contract)) {
        return EPointAtTarget::Collect;
    }
    return contract.Story.IsUnlocked ? EPointAtTarget::GoTo : EPointAtTarget::Contract;
}

std::string CContractsMenuTabContentPoolHandler::GetContractToScrollTo(EPointAtTarget target,
                                                                       const SPointingFilter& filter) const {
    for (const auto& card : Data) {
        if (CanPointAtContract(*card, filter) && AdjustTarget(*card, target) != EPointAtTarget::None) {
            return card->ContractId;
        }
    }
    return {};
}

int CContractsMenuTabContentPoolHandler::GetContractIndex(const std::string& contractId) const {
    return static_cast<int>(std::ranges::find(Data, contractId, &CItemData::ContractId) - Data.begin());
}

std::shared_ptr<CContractsMenuItem::CItemData>
CContractsMenuTabContentPoolHandler::GetActiveContract(const std::string& contractId) {
    if (!IsActive()) {
        UpdateItems();
    }
    const auto found = std::ranges::find(Data, contractId, &CItemData::ContractId);
    if (found == Data.end()) {
        CDebug::LogError(Format("The tab of {1} contracts has no contract {0}", contractId, tabContentContractType));
        return nullptr;
    }
    return *found;
}

void CContractsMenuTabContentPoolHandler::ScrollToContract(const std::string& contractId, Action<> onComplete) {
    const int index = GetContractIndex(contractId);
    tweens::Kill(GetScrollRect());
    tweens::ScrollX(GetScrollRect(), index >= TotalItems() ? 1 : ScrollPositionOf(index), 0.5f)
        .OnComplete(Bind(this, [this, onComplete] {
            if (IsActive()) {
                onComplete();
            }
        }));
}

bool CContractsMenuTabContentPoolHandler::PointAtVisibleCards(EPointAtTarget target, const SPointingFilter& filter) {
    bool hasPointed = false;
    for (const auto& card : Data) {
        if (!card->AssignedMenuItem || !CanPointAtContract(*card, filter)) {
            continue;
        }
        if (const EPointAtTarget adjusted = AdjustTarget(*card, target); adjusted != EPointAtTarget::None) {
            PointAt(*card->AssignedMenuItem, adjusted);
            hasPointed = true;
        }
    }
    return hasPointed;
}

void CContractsMenuTabContentPoolHandler::PointAt(const CContractsMenuItem& card, EPointAtTarget target) {
    const bool isMainButton = target == EPointAtTarget::Discard || target == EPointAtTarget::Collect;
    RectTransform& rect = target == EPointAtTarget::GoTo ? card.GoToButtonRectTransform()
                          : isMainButton                 ? card.MainActionButtonRT()
                                                         : card.GetRectTransform();
    hintArrowController->ShowAt(rect, EArrowDirection::Down, 0);
}

void CContractsMenuTabContentPoolHandler::PointArrowsAtContracts(EPointAtTarget target, ERegion region,
                                                                 ESpecialItemType rewardItemType) {
    const SPointingFilter filter{false, region, rewardItemType};
    ScrollToContract(GetContractToScrollTo(target, filter), Bind(this, [this, target, filter] {
                         if (!PointAtVisibleCards(target, filter) && filter.rewardItemType != ESpecialItemType::None &&
                             comingSoon && comingSoon->GoToButtonRectTransform().Object().IsActiveInHierarchy()) {
                             hintArrowController->ShowAt(comingSoon->GoToButtonRectTransform(), EArrowDirection::Down,
                                                         0);
                         }
                     }));
}

void CContractsMenuTabContentPoolHandler::PulseContract(const std::string& contractId, bool includeLockedContracts) {
    const auto card = GetActiveContract(contractId);
    if (!card || !CanPointAtContract(*card, {includeLockedContracts})) {
        return;
    }
    if (card->AssignedMenuItem) {
        card->AssignedMenuItem->SetStartPulse();
    }
    ScrollToContract(contractId, Bind(this, [this, contractId] {
                         const auto found = std::ranges::find(Data, contractId, &CItemData::ContractId);
                         if (found != Data.end() && (*found)->AssignedMenuItem && (*found)->ContractDecorator) {
                             (*found)->AssignedMenuItem->DoPulse(totalAnimationDelay);
                             PointAt(*(*found)->AssignedMenuItem, AdjustTarget(**found, EPointAtTarget::GoTo));
                         }
                     }));
}

void CContractsMenuTabContentPoolHandler::PulseDiscard() {
    ScrollToContract(GetContractToScrollTo(EPointAtTarget::Discard, {}), Bind(this, [this] {
                         PointAtVisibleCards(EPointAtTarget::Discard, {});
                         for (const auto& card : Data) {
                             if (card->AssignedMenuItem) {
                                 card->AssignedMenuItem->DoPulseDiscardButton(totalAnimationDelay + 0.5f);
                             }
                         }
                     }));
}

} // namespace tramvik
