#pragma once

#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CHeadquartersMenuCompanyLogoVisuals;
class CLiveEventSprite;
class CMenuManagerGlobal;
class CMultiImage;
class CPlayerDataProfileManager;
class CUiTintSwapper;
class CanvasGroup;
class Label;
struct CCompetitionPlayerDetailDto;

/// One row of a leaderboard, with or without a view. Positions count from 0.
class CLiveEventLeaderboardItemData : public CUiSimplePooledScrollRectData {
public:
    /// How far out of sight a row keeps its view.
    static constexpr float ViewMargin = 50;

    CLiveEventLeaderboardItemData();

    void Set(IUiSimplePoolObject* view) override;

    int PlayerPosition = 0;
    std::string PlayerName;
    std::string PublicUID;
    int TokenAmount = 0;
    /// The first and the last position of the row's band.
    std::pair<int, int> TierRange;
    ECompanyIcon CompanyIcon{};
    ECompanyIconFrame CompanyFrame{};
    bool ThisIsMe = false;
    /// The first row of a band names it.
    bool ShowTiers = false;
    /// Of the last band.
    bool IsLast = false;
    bool Online = false;
};

/// A player of a live event's leaderboard. A tap asks the server about them.
///
/// For another competition, derive from it, override `OnClick` and `ShowPlayerDetail`, and build it with `BuildRow`.
class CLiveEventLeaderboardItem : public UiComponent,
                                  public IUiSimplePoolObject,
                                  public InjectedBase<CLiveEventLeaderboardItem> {
public:
    static constexpr float Height = 84;

    /// The row with its tokens' picture still to be set.
    static CLiveEventLeaderboardItem& BuildRow(CLiveEventLeaderboardItem& item);
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void Construct(CPlayerDataProfileManager& profile, CMenuManagerGlobal& menus);
    void Init() override;
    void SetLocalPosition(Vec3 position) override;
    virtual void Set(const CLiveEventLeaderboardItemData& data);
    virtual void OnClick();
    virtual void ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail);
    static bool DetailDataValid(const Nullable<CCompetitionPlayerDetailDto>& detail);

protected:
    static void ExplainMissingDetail();
    /// What a tap on the player's own, pinned row does.
    void ScrollTableToMe() const;

    Ref<CPlayerDataProfileManager> profileManager;
    Ref<CMenuManagerGlobal> menuManager;
    /// Where a subclass shows its competition's points.
    Ref<RectTransform> tokensIconHolder;
    /// Only in a live event.
    Ref<CLiveEventSprite> tokensIcon;
    Ref<Label> tokensAmount;
    std::string guid;

private:
    void SetAvatar(ECompanyIcon logo, ECompanyIconFrame frame);
    void SetName(std::string_view name);
    void SetTier(std::pair<int, int> tierRange, bool showTiers, bool isLast);
    void SetOnlineStatus(bool online);

    Ref<Label> positionNumber;
    Ref<Label> playerName;
    Ref<Label> tierText;
    Ref<CHeadquartersMenuCompanyLogoVisuals> companyLogo;
    Ref<CanvasGroup> onlineStatus;
    Ref<CanvasGroup> tierCG;
    Ref<CMultiImage> tierMedal;
    Ref<CUiTintSwapper> frameMaskTintSwapper;
    Ref<CUiTintSwapper> backgroundTintSwapper;
    Ref<CUiTintSwapper> tierTintSwapper;
    bool thisIsMe = false;
};

/// The player's own row, which stays in sight and scrolls the list to its place.
class CLiveEventLeaderboardFloatingWindow final : public CLiveEventLeaderboardItem {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void OnClick() override { ScrollTableToMe(); }
};

} // namespace tramvik
