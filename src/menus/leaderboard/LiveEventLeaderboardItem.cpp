#include "menus/leaderboard/LiveEventLeaderboardItem.h"

#include "config/ConfigStatic.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigPeople.h"
#include "core/requests/ServerHits.h"
#include "engine/localisation/Tr.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "menus/leaderboard/EventLeaderboardTable.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/UiTintSwapper.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CLiveEventLeaderboardItemData::CLiveEventLeaderboardItemData() {
    Margin = {ViewMargin, ViewMargin};
}

void CLiveEventLeaderboardItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (auto* row = dynamic_cast<CLiveEventLeaderboardItem*>(view)) {
        row->Set(*this);
    }
}

void CLiveEventLeaderboardItem::Construct(CPlayerDataProfileManager& profile, CMenuManagerGlobal& menus) {
    profileManager = profile;
    menuManager = menus;
}

void CLiveEventLeaderboardItem::Init() {
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CLiveEventLeaderboardItem::OnClick));
}

void CLiveEventLeaderboardItem::SetLocalPosition(Vec3 position) {
    RectTransform& row = GetRectTransform();
    row.SetAnchoredPosition({row.AnchoredPosition().x, position.y});
}

void CLiveEventLeaderboardItem::Set(const CLiveEventLeaderboardItemData& data) {
    guid = data.PublicUID;
    thisIsMe = data.ThisIsMe;
    backgroundTintSwapper->SetTint(thisIsMe ? 0 : 1);
    positionNumber->SetText(CValueFormatter::ToStringIntFormat(data.PlayerPosition + 1));
    SetAvatar(data.CompanyIcon, data.CompanyFrame);
    SetName(data.PlayerName);
    tokensAmount->SetText(CValueFormatter::ToStringIntFormat(data.TokenAmount));
    if (tokensIcon) {
        tokensIcon->Set();
    }
    SetTier(data.TierRange, data.ShowTiers, data.IsLast);
    SetOnlineStatus(data.Online);
}

void CLiveEventLeaderboardItem::SetAvatar(ECompanyIcon logo, ECompanyIconFrame frame) {
    // The server's copy of the player's own looks may be older.
    if (thisIsMe) {
        logo = profileManager->CompanyIcon();
        frame = profileManager->CompanyIconFrame();
    }
    logo = logo == ECompanyIcon::None ? CPlayerDataProfileManager::GetDefaultIcon() : logo;
    frame = frame == ECompanyIconFrame::None ? CPlayerDataProfileManager::GetDefaultFrame() : frame;
    companyLogo->Set(logo, frame);

    constexpr int WithoutMask = 2;
    const bool hasMask = CResources::Instance().PlayerFrames[frame].FrameMask() != nullptr;
    frameMaskTintSwapper->SetTint(!hasMask ? WithoutMask : thisIsMe ? 0 : 1);
}

void CLiveEventLeaderboardItem::SetName(std::string_view name) {
    playerName->SetText(thisIsMe ? profileManager->CompanyName() : name);
}

void CLiveEventLeaderboardItem::SetTier(std::pair<int, int> tierRange, bool showTiers, bool isLast) {
    tierCG->Object().SetActive(showTiers);
    if (!showTiers) {
        return;
    }
    const auto [first, last] = tierRange;
    const int look = first == 0 ? 0 : 1;
    tierTintSwapper->SetTint(look);
    tierMedal->SetImage(look);
    tierText->SetText(first == 0      ? RichText::Capitals(Tr("LiveEvent.LeaderBoard.TopReward", "1"))
                      : isLast        ? Format("{0}+", first + 1)
                      : first == last ? Format("{0}", first + 1)
                                      : Format("{0} - {1}", first + 1, last + 1));
}

void CLiveEventLeaderboardItem::SetOnlineStatus(bool online) {
    onlineStatus->Object().SetActive(online);
}

void CLiveEventLeaderboardItem::OnClick() {
    const auto onAnswer = [this](CHitGetLeaderboardPlayerDetailResponse& response) {
        ShowPlayerDetail(response.PlayerDetail);
    };
    CServerHitsExtensions::SendHit(CHitGetLeaderboardPlayerDetailRequest(guid), Bind(this, onAnswer), true);
}

void CLiveEventLeaderboardItem::ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) {
    if (DetailDataValid(detail)) {
        menuManager->OpenLiveEventLeaderboardPlayerDetail(guid, *detail);
    } else {
        ExplainMissingDetail();
    }
}

bool CLiveEventLeaderboardItem::DetailDataValid(const Nullable<CCompetitionPlayerDetailDto>& detail) {
    return detail && detail->Level != 0;
}

void CLiveEventLeaderboardItem::ExplainMissingDetail() {
    CUiSimpleTooltip::Shared().ShowLocalized("LeagueMenu.PlayerDetail.NotAvailable");
}

void CLiveEventLeaderboardItem::ScrollTableToMe() const {
    Object().FindInParents<CEventLeaderboardTable>()->ScrollToMe(true);
}

} // namespace tramvik
