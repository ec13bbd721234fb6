#pragma once

#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/League.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CHeadquartersMenuCompanyLogoVisuals;
class CLeagueCover;
class CLeaguePlayerDetailFlag;
class CMultiImage;
class CPlayerDataManagerFacade;
class CUiTintSwapper;
class GameObject;
class Label;
struct CCompetitionPlayerDetailDto;
enum class EPlayerDetailType : int;

/// The highest league that a player has reached.
class CLeaguePlayerDetailLeagueStat final : public UiComponent {
public:
    static CLeaguePlayerDetailLeagueStat& Build(GameObject& root, float size);

    void Set(ELeague league);

private:
    Ref<CLeagueCover> actualLeague;
    Ref<GameObject> noLeague;
};

/// What there is to know of one player of a leaderboard. The player's own profile shows what is true here and now.
class CLeaguePlayerDetailMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CLeaguePlayerDetailMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade);
    /// `type` says in which competition's leaderboard `guid` is listed.
    void Set(const std::string& guid, const CCompetitionPlayerDetailDto& detail, EPlayerDetailType type);

private:
    struct SCompany {
        std::string Name;
        ECompanyIcon Icon{};
        ECompanyIconFrame Frame{};
    };

    SCompany GetCompany(const std::string& guid, EPlayerDetailType type) const;
    void SetCompany(const SCompany& company);
    void SetOnlineStatus(bool isOnline);
    void SetOwnStats(const CCompetitionPlayerDetailDto& detail);
    void SetStats(const CCompetitionPlayerDetailDto& detail);
    void OnEditButton();

    Ref<CHeadquartersMenuCompanyLogoVisuals> avatar;
    Ref<Label> playerName;
    Ref<GameObject> editButton;
    Ref<Label> onlineStatus;
    Ref<CUiTintSwapper> onlineColor;
    /// For iOS, the second picture.
    Ref<CMultiImage> platformIcon;
    Ref<CLeaguePlayerDetailFlag> flag;
    Ref<CLeaguePlayerDetailLeagueStat> league;
    Ref<Label> level;
    Ref<Label> firstInLeague;
    Ref<Label> population;
    Ref<Label> vehicles;
    Ref<Label> dispatchers;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
};

} // namespace tramvik
