#include "menus/liveevent/challenges/MenuLiveEventChallenges.h"

#include "art/kit/Kit.h"
#include "core/assets/ConfigDebug.h"
#include "engine/events/Follow.h"
#include "engine/rendering/Screen.h"
#include "menus/liveevent/challenges/MenuLiveEventChallengeItem.h"
#include "menus/liveevent/challenges/MenuLiveEventChallengesOverlay.h"
#include "platform/base/Lists.h"
#include "platform/di/Container.h"
#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

namespace {

constexpr float ItemWidth = CMenuLiveEventChallengeItem::Width;
/// The row reaches the window's edges.
constexpr float SideMargin = theme::GapHuge;
/// Canvas units a second.
constexpr float ResizeSpeed = 3500;

} // namespace

CMenuLiveEventChallenges& CMenuLiveEventChallenges::Build(GameObject& root) {
    auto& page = root.Add<CMenuLiveEventChallenges>();
    const auto list = kit::ScrollArea(root, "Challenges", AxisX);
    page.scrollRect = list.view.Fill(Padding::Symmetric(-SideMargin, 0));
    kit::TuckScrollbar(list);
    page.designInfoText = kit::Node(root).Label("DesignInfo", theme::Caption).At(anchor::TopLeft, {0, 24}).Hidden();
    page.eventEndedOverlay = kit::Node(root)
                                 .Part<CMenuLiveEventChallengesOverlay>("Overlay")
                                 .Fill({.left = -SideMargin, .right = -SideMargin, .bottom = -theme::GapLarge})
                                 .Hidden();
    return page;
}

void CMenuLiveEventChallenges::Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows,
                                         Container& container) {
    facade = managers;
    hintArrowController = arrows;
    diContainer = container;
}

void CMenuLiveEventChallenges::Init(CMenuBase& menu) {
    constexpr int PreloadedCards = 4;
    CTabContent::Init(menu);
    const auto injected = std::make_shared<CInjectingInstantiator>(*diContainer);
    itemsPool = std::make_unique<CSimplePool<CMenuLiveEventChallengeItem>>(
        Template<CMenuLiveEventChallengeItem>("Challenge", &CMenuLiveEventChallengeItem::Build), PreloadedCards,
        scrollRect->Content()->Object(), injected);
    facade->Challenges->OnChallengeChanged += Bind(this, &CMenuLiveEventChallenges::ResolveChallengeChange);
}

void CMenuLiveEventChallenges::SetActive(bool state) {
    CTabContent::SetActive(state);
    Follow(state, Bind(this, &CMenuLiveEventChallenges::OnChallengeChanged), facade->Challenges->OnChallengeChanged);
    Follow(state, Bind(this, &CMenuLiveEventChallenges::OnPremiumStateChanged),
           facade->LiveEvents->OnPremiumEnabledChanged);
    if (state) {
        UpdateDebugText();
        CreateChallengeRecords();
        RepaintChallenges();
        scrollRect->SetNormalizedPosition({0, 0});
    } else {
        eventEndedOverlay->DisableEventEndedOverlay();
    }
}

void CMenuLiveEventChallenges::UpdateDebugText() {
    const auto& info = facade->Challenges->LastChallengesDesignInfo;
    const bool isShown = CConfigDebug::Instance().EnableDesignInfo && info;
    designInfoText->Object().SetActive(isShown);
    if (isShown) {
        designInfoText->SetText(Format("Completed event challenges : {0}", info->CompletedEventChallenges));
    }
}

void CMenuLiveEventChallenges::CreateChallengeRecords() {
    constexpr float BetweenCards = 0.06f;
    itemsPool->ReturnAllRunningInstances();
    challengesRecords.clear();
    CPlayerDataChallengesManager::Buffer challenges{8};
    facade->Challenges->GetChallengesByType(EChallengeType::Event, challenges);
    for (const bool isPremium : {true, false}) {
        for (const auto& challenge : challenges) {
            if (challenge->Data->IsPremiumChallenge == isPremium && !challenge->Data->IsClaimed.LocalValue) {
                const auto place = static_cast<float>(CountOf(challengesRecords) + 2);
                challengesRecords.push_back({.Challenge = challenge,
                                             .Width = ItemWidth,
                                             .TargetWidth = ItemWidth,
                                             .AnimStartTime = Time::SinceLoad() + place * BetweenCards});
            }
        }
    }
}

void CMenuLiveEventChallenges::RepaintChallenges() {
    eventEndedOverlay->UpdateEventOverlay();
    const Rect view = GetViewContentBounds(*scrollRect);
    const float step = ResizeSpeed * Time::Delta();
    float x = SideMargin;
    for (CEventChallengeRecord& record : challengesRecords) {
        record.Width += std::clamp(record.TargetWidth - record.Width, -step, step);
        const bool isCollapsed = record.Width <= 0 && record.TargetWidth <= 0;
        const bool isInSight = !isCollapsed && view.Min().x <= x + record.Width && x <= view.Max().x;
        if (isInSight || record.IsAnimation()) {
            ShowCard(record);
            record.row->UpdateWidth(record.Width / ItemWidth);
            record.row->SetPosition(x);
        } else if (record.row) {
            itemsPool->Return(*std::exchange(record.row, nullptr));
        }
        x += record.Width;
    }
    const auto count = static_cast<float>(facade->Challenges->ActiveNotClaimedChallenges(EChallengeType::Event));
    scrollRect->Content()->SetWidth(ItemWidth * count + 2 * SideMargin + CScreen::SafeAreaRight());
}

void CMenuLiveEventChallenges::ShowCard(CEventChallengeRecord& record) {
    if (record.row) {
        return;
    }
    const auto [card, isNew] = itemsPool->Get();
    if (isNew) {
        parentMenu->AddMenuParts(card.Object().FindAllInChildren<IMenuPart>(Inactive::Include));
        parentMenu->AddButtons(card.Object().FindAllInChildren<Button>(Inactive::Include));
    }
    record.row = card;
    card.SetData(record.Challenge);
    if (record.AnimStartTime) {
        card.PlayInitialAnim(std::max(*record.AnimStartTime - Time::SinceLoad(), 0.f));
        record.AnimStartTime.reset();
    }
}

auto CMenuLiveEventChallenges::FindRecord(const std::string& guid) -> CEventChallengeRecord* {
    const auto record = std::ranges::find(
        challengesRecords, guid, [](const auto& each) -> const std::string& { return each.Challenge->Data->Guid; });
    return record == challengesRecords.end() ? nullptr : &*record;
}

void CMenuLiveEventChallenges::ResolveChallengeChange(CChallengeDataDecorator& challenge) {
    const CChallengeData& data = *challenge.Data;
    if (data.Type != EChallengeType::Event) {
        return;
    }
    if (CEventChallengeRecord* record = FindRecord(data.Guid)) {
        if (data.IsClaimed.LocalValue) {
            record->TargetWidth = 0;
        }
    } else if (!data.IsClaimed.LocalValue) {
        challengesRecords.push_back(
            {.Challenge = facade->Challenges->GetChallenge(data.Guid), .Width = 0, .TargetWidth = ItemWidth});
    }
}

void CMenuLiveEventChallenges::OnChallengeChanged(CChallengeDataDecorator& challenge) {
    CEventChallengeRecord* record = FindRecord(challenge.Data->Guid);
    // A new day brings the same challenges as new objects.
    if (const auto current = facade->Challenges->GetChallenge(challenge.Data->Guid); record && current) {
        record->Challenge = current;
    }
    if (record && record->row) {
        record->row->SetData(record->Challenge);
    }
    UpdateDebugText();
}

void CMenuLiveEventChallenges::OnPremiumStateChanged(bool state) {
    if (state) {
        for (CMenuLiveEventChallengeItem* card : itemsPool->UsedItems()) {
            card->Repaint();
        }
    }
}

void CMenuLiveEventChallenges::ShowGoToOnChallenges() {
    constexpr float Delay = 0.6f;
    for (CMenuLiveEventChallengeItem* card : itemsPool->UsedItems()) {
        if (IsInSight(*scrollRect, card->GetRectTransform())) {
            card->DoPulseAnim(Delay);
            hintArrowController->ShowAt(card->GotoArrowPoint(), EArrowDirection::Down, 0, -1, Delay);
        }
    }
}

} // namespace tramvik
