/*
 * Keeps the company's name, icon, frame and warehouse level, and sends the player's changes to the
 * server. A change is written to the local value first, so that the game shows it at once, and the
 * server value follows when the answer arrives. Initialize wraps the owned and the earnable
 * visuals in decorators, and lookups, counts and seen flags all work on those lists. Changes of
 * icon or frame are gathered as flags until TryRequestChangeCompanyVisuals sends them together.
 */
#include "playerdata/profile/PlayerDataProfileManager.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/MiscLocalSave.h"
#include "engine/logging/Debug.h"
#include "platform/base/Callback.h"
#include "platform/base/Format.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/Data.h"
#include "protocol/profile/ProfileHits.h"
#include "protocol/values/MaterialAmount.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

template <class T> using VisualDecorators = ItemList<CPlayerDataCompanyVisualDecorator<T>>;

// A linear search by id. The result tests false when nothing matches.
template <class T, class Id> auto FindVisual(const VisualDecorators<T>& visuals, Id id) {
    return FindItem(visuals, [&](const auto& visual) { return visual.PlayerData->Icon == id; });
}

// Takes the record as a shared pointer, so an owned visual's decorator and the profile's list
// point to one object.
template <class T>
void AddVisual(VisualDecorators<T>& visuals, std::shared_ptr<T> record, const Ref<CPlayerDataManagerFacade>& facade,
               bool isLocked) {
    visuals.push_back(std::make_shared<CPlayerDataCompanyVisualDecorator<T>>(std::move(record), facade, isLocked));
}

/// Those that the player owns, then those of the table that can be earned.
template <class T, class Rows>
VisualDecorators<T> DecorateVisuals(const ItemList<T>& owned, const Rows& rows,
                                    const Ref<CPlayerDataManagerFacade>& facade) {
    // Owned ones must go in first: the search below then finds them, and a table row can't add a
    // locked twin.
    VisualDecorators<T> visuals;
    for (const std::shared_ptr<T>& record : owned) {
        AddVisual(visuals, record, facade, false);
    }
    for (const auto& row : rows) {
        // Premium rows are left out, so an unowned premium visual has no decorator at all. The
        // search also covers rows added by this loop, so a repeated id is added once.
        if (!row.IsPremium && !FindVisual(visuals, row.Id)) {
            // This record belongs to the decorator alone; it is not in the profile's list of owned
            // visuals. It starts unseen, so it counts as new once its condition is met.
            AddVisual(visuals, std::make_shared<T>(row.Id, false), facade, true);
        }
    }
    return visuals;
}

// Asks each decorator anew, so the count rises as conditions are met, without any update to the
// list.
template <class T> int CountUnlockedVisuals(const VisualDecorators<T>& visuals) {
    return static_cast<int>(std::ranges::count_if(visuals, [](const auto& visual) { return !visual->IsLocked(); }));
}

// Locked visuals are unseen too, but must not count as new until the player can use them.
template <class T> int CountNewVisuals(const VisualDecorators<T>& visuals) {
    return static_cast<int>(
        std::ranges::count_if(visuals, [](const auto& visual) { return !visual->IsSeen() && !visual->IsLocked(); }));
}

template <class T, class Id>
void SetVisualSeen(const VisualDecorators<T>& visuals, Id id, bool isSeen, EPlayerDataType dataType) {
    // An id without a decorator is passed over silently.
    if (const auto visual = FindVisual(visuals, id)) {
        visual->PlayerData->IsSeen.UpdateValue(isSeen, dataType);
    }
}

// The local save counts in ticks: units of 100 ns since the start of year 1.
constexpr std::int64_t TicksPerSecond = 10'000'000;
constexpr std::int64_t TicksPerDay = TicksPerSecond * CServerData::SecondsPerDay;
// Days from 1 January of year 1 to 1 January 1970: 1,969 years of 365 days make 718,685, and 477
// leap days bring that to 719,162.
constexpr std::int64_t DaysBeforeUnixEpoch = 719'162;

// Shifts the server's epoch seconds to the save's scale. An epoch time of 0 gives exactly 719,162
// days in ticks.
std::int64_t ServerTicks() {
    return DaysBeforeUnixEpoch * TicksPerDay + CBaseGameShortcut::EpochTime() * TicksPerSecond;
}

// Returns a reference into the local save, so the same call serves for reading and for writing.
std::int64_t& WarehouseUpgradeSeenTicks() {
    return CBaseGame::Instance().MiscLocalSave[ELocalSaveOneTimeOnly::WarehouseUpgradeSeenDay].Value;
}

} // namespace

// Must run before Initialize, which hands the facade to each decorator.
void CPlayerDataProfileManager::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

// Takes the lists as they are now. Later grants must go through SyncData, which extends the
// profile and the decorators together.
void CPlayerDataProfileManager::Initialize() {
    iconDecorators = DecorateVisuals(data->Icons, CConfigStatic::Headquarters().GetAllIcons(), facade);
    frameDecorators = DecorateVisuals(data->Frames, CConfigStatic::Headquarters().GetAllFrames(), facade);
}

void CPlayerDataProfileManager::Dispose() {
    OnCompanyVisualChanged.RemoveAllListeners();
    OnWarehouseUpgradeSeen.RemoveAllListeners();
}

void CPlayerDataProfileManager::RequestSetSaveProgressSeenAt() {
    // The request carries no count: the local value is set here from the finished contracts, and
    // the server's comes from the answer.
    data->SaveProgressSeenAt.LocalValue = facade->Contracts->TotalNumberOfContractsFinished();
    const auto onResponse = [this](CHitSignInRewardSeenAtResponse& response) {
        data->SaveProgressSeenAt.ServerValue = response.SaveProgressSeenAt;
    };
    CServerHitsExtensions::SendHit(CHitSignInRewardSeenAtRequest(), Bind(this, onResponse));
}

void CPlayerDataProfileManager::RequestChangeCompanyName(const std::string& name) {
    // An unchanged name costs no request and no analytics event.
    if (name == CompanyName()) {
        return;
    }
    data->Name.LocalValue = name;
    // The name is captured by value, since the caller's string may be gone when the answer
    // arrives.
    const auto onResponse = [this, name](CHitChangeCompanyNameResponse& response) {
        // The server's copy takes the name from the answer, while the event below reports the one
        // that was asked for.
        data->Name.ServerValue = response.NewName;
        CAnalytics::CompanyNameChange(name);
    };
    CServerHitsExtensions::SendHit(CHitChangeCompanyNameRequest(name), Bind(this, onResponse));
}

// The first entry of the configured defaults stands in wherever the profile stores None.
ECompanyIcon CPlayerDataProfileManager::GetDefaultIcon() {
    return CConfigStatic::Headquarters().GetDefaultIcons().at(0);
}

ECompanyIconFrame CPlayerDataProfileManager::GetDefaultFrame() {
    return CConfigStatic::Headquarters().GetDefaultFrames().at(0);
}

// Never returns None as long as the configured default is a real icon. The stored value itself
// stays None.
ECompanyIcon CPlayerDataProfileManager::CompanyIcon() const {
    const ECompanyIcon icon = data->CompanyIcon.LocalValue;
    return icon != ECompanyIcon::None ? icon : GetDefaultIcon();
}

ECompanyIconFrame CPlayerDataProfileManager::CompanyIconFrame() const {
    const ECompanyIconFrame frame = data->CompanyIconFrame.LocalValue;
    return frame != ECompanyIconFrame::None ? frame : GetDefaultFrame();
}

// Finds locked visuals as well as owned ones; ask the result's IsLocked to tell them apart.
Nullable<CPlayerDataProfileManager::Icon> CPlayerDataProfileManager::GetIcon(ECompanyIcon icon) const {
    return FindVisual(iconDecorators, icon);
}

Nullable<CPlayerDataProfileManager::Frame> CPlayerDataProfileManager::GetFrame(ECompanyIconFrame frame) const {
    return FindVisual(frameDecorators, frame);
}

int CPlayerDataProfileManager::GetIconsNotSeenCount() const {
    return CountNewVisuals(iconDecorators);
}

int CPlayerDataProfileManager::GetFramesNotSeenCount() const {
    return CountNewVisuals(frameDecorators);
}

int CPlayerDataProfileManager::GetUnlockedIcons() const {
    return CountUnlockedVisuals(iconDecorators);
}

int CPlayerDataProfileManager::GetUnlockedFrames() const {
    return CountUnlockedVisuals(frameDecorators);
}

void CPlayerDataProfileManager::UpdateCompanyIcon(ECompanyIcon icon) {
    // The exchange stores the new icon and yields the old one, so picking the current icon again
    // raises no flag and no event. The comparison uses the stored value: going from None to the
    // default's own id does count as a change.
    if (std::exchange(data->CompanyIcon.LocalValue, icon) != icon) {
        // Added to the flags already set, so a frame change waiting to be sent is kept. Changing
        // back to the earlier icon does not clear the flag.
        iconOrFrameChanged |= ECompanyVisualChange::Icon;
        OnCompanyVisualChanged.Invoke();
    }
}

void CPlayerDataProfileManager::UpdateCompanyIconFrame(ECompanyIconFrame frame) {
    if (std::exchange(data->CompanyIconFrame.LocalValue, frame) != frame) {
        iconOrFrameChanged |= ECompanyVisualChange::Frame;
        OnCompanyVisualChanged.Invoke();
    }
}

// Works on the stored frame, not on the default that replaces None. The config decides whether the
// move from one league to the other changes it.
void CPlayerDataProfileManager::RaiseLeagueFrame(ELeague before, ELeague after) {
    const ECompanyIconFrame frame = data->CompanyIconFrame.LocalValue;
    const ECompanyIconFrame raised = CConfigStatic::Headquarters().GetFrameAfterLeague(frame, before, after);
    if (raised != frame) {
        // Writes all copies at once and leaves the change flags alone, so this alone causes no
        // request later.
        data->CompanyIconFrame.UpdateValue(raised, EPlayerDataType::All);
        OnCompanyVisualChanged.Invoke();
    }
}

void CPlayerDataProfileManager::TryRequestChangeCompanyVisuals() {
    // Reads and clears the flags in one step. A second call before the answer arrives sends
    // nothing, unless the player has changed something in between.
    const ECompanyVisualChange changed = std::exchange(iconOrFrameChanged, ECompanyVisualChange::None);
    if (changed == ECompanyVisualChange::None) {
        return;
    }
    // The server stores the defaults under their own ids.
    data->CompanyIcon.LocalValue = CompanyIcon();
    // From here on neither local value is None, provided that the defaults are real ids.
    data->CompanyIconFrame.LocalValue = CompanyIconFrame();
    // Captures the flags by value, because the member is already cleared and may hold newer
    // changes by the time of the answer.
    const auto onResponse = [this, changed](CHitChangeCompanyIconResponse& response) {
        data->CompanyIcon.ServerValue = response.NewIcon;
        data->CompanyIconFrame.ServerValue = response.NewFrame;
        // The answer always brings both values, so the flags tell which of the two the player
        // really changed and only that is reported.
        if (HasFlag(changed, ECompanyVisualChange::Icon)) {
            CAnalytics::CompanyLogoChange(CompanyIcon());
        }
        if (HasFlag(changed, ECompanyVisualChange::Frame)) {
            CAnalytics::CompanyFrameChange(CompanyIconFrame());
        }
    };
    // Carries both the icon and the frame even if just one of them has changed.
    CServerHitsExtensions::SendHit(CHitChangeCompanyIconRequest(CompanyIcon(), CompanyIconFrame()),
                                   Bind(this, onResponse));
}

// Marks the visuals as seen locally right away, so the counts of new ones drop before the server
// answers. The answer then updates the server's side through UpdateHeadquarters.
void CPlayerDataProfileManager::RequestCompanyVisualsSeen(const std::vector<ECompanyIcon>& seenIcons,
                                                          const std::vector<ECompanyIconFrame>& seenFrames) {
    for (const ECompanyIcon icon : seenIcons) {
        SetVisualSeen(iconDecorators, icon, true, EPlayerDataType::Local);
    }
    for (const ECompanyIconFrame frame : seenFrames) {
        SetVisualSeen(frameDecorators, frame, true, EPlayerDataType::Local);
    }
    const auto onResponse = [this](CHitHeadquartersSeenResponse& response) {
        UpdateHeadquarters(*response.NewData, EPlayerDataType::Remote);
    };
    CServerHitsExtensions::SendHit(CHitHeadquartersSeenRequest(seenIcons, seenFrames), Bind(this, onResponse));
}

// Refreshes seen flags only. Entries without a decorator are skipped rather than added; adding is
// the work of SyncData.
void CPlayerDataProfileManager::UpdateHeadquarters(const CHeadquartersDto& headquarters, EPlayerDataType dataType) {
    for (const SCompanyIconDto& icon : headquarters.Icons) {
        SetVisualSeen(iconDecorators, icon.Id, icon.IsSeen, dataType);
    }
    for (const SCompanyFrameDto& frame : headquarters.Frames) {
        SetVisualSeen(frameDecorators, frame.Id, frame.IsSeen, dataType);
    }
}

void CPlayerDataProfileManager::SyncData(const std::vector<SCompanyFrameDto>& frames,
                                         const std::vector<SCompanyIconDto>& icons) {
    for (const SCompanyFrameDto& frame : frames) {
        // An id that already has a decorator is logged and skipped, and the rest of the list is
        // still handled.
        if (GetFrame(frame.Id)) {
            CDebug::LogError(Format("The player has the frame {0} already; it is not added again", frame.Id));
            continue;
        }
        data->AddFrame(frame.Id, frame.IsSeen);
        // Must follow AddFrame directly: the back of the list is then the new record, which the
        // decorator shares with the profile.
        AddVisual(frameDecorators, data->Frames.back(), facade, false);
    }
    for (const SCompanyIconDto& icon : icons) {
        if (GetIcon(icon.Id)) {
            CDebug::LogError(Format("The player has the logo {0} already; it is not added again", icon.Id));
            continue;
        }
        // The same order as for frames: first the profile's record, then the decorator around it.
        data->AddIcon(icon.Id, icon.IsSeen);
        AddVisual(iconDecorators, data->Icons.back(), facade, false);
    }
}

void CPlayerDataProfileManager::IncreaseWarehouseLevel(int levels, bool isLocal) {
    const CDataInt& level = data->WarehouseLevel;
    // Adds to the copy that will be written. With a local level of 5 and a server level of 4, one
    // level more gives 6 locally but 5 for the server.
    SetWarehouseLevel((isLocal ? level.LocalValue : level.ServerValue) + levels, isLocal);
}

void CPlayerDataProfileManager::SetWarehouseLevel(int level, bool isLocal) {
    // The local write reports nothing, so an upgrade is not counted twice when the server's value
    // follows.
    if (isLocal) {
        data->WarehouseLevel.LocalValue = level;
        return;
    }
    // Reports each level passed: from 3 to 5 it sends 4 and 5. A level that is equal or lower
    // sends none, but is still stored below.
    for (int before = data->WarehouseLevel.ServerValue; before < level; ++before) {
        CAnalytics::WarehouseUpgrade(before + 1);
    }
    data->WarehouseLevel.ServerValue = level;
}

// Looks at the level after the local one. With specialItemsOnly, just the special items among the
// materials are checked.
bool CPlayerDataProfileManager::HasMissingRequirementsToUpgradeWarehouse(bool specialItemsOnly) const {
    const CConfigStaticWarehouseLevelInfo* next = CConfigStatic::Profile().GetWarehouseLevelInfo(WarehouseLevel() + 1);
    // No config for the next level means that there is no upgrade, hence nothing missing.
    if (!next) {
        return false;
    }
    for (const SMaterial& material : next->MaterialsNeeded) {
        const bool counts = !specialItemsOnly || CConfigStatic::Materials().IsMaterialSpecialItemType(material.Id);
        if (counts && !facade->Materials->HaveMaterial(material)) {
            return true;
        }
    }
    // Population and price are not items, so they must not affect the answer for special items.
    if (specialItemsOnly) {
        return false;
    }
    // Having exactly the population needed is enough.
    return facade->City->Population < next->PopulationNeeded ||
           !facade->Currency->HaveCurrency({ECurrency::SoftCurrency, next->Price});
}

bool CPlayerDataProfileManager::WarehouseUpgradeSeenToday() const {
    // Whole division turns ticks into day numbers, so the calendar day counts and not the time
    // passed. Seen at 23:00 UTC and asked at 01:00, the numbers differ by one and the answer is
    // false, though only two hours went by.
    return WarehouseUpgradeSeenTicks() / TicksPerDay == ServerTicks() / TicksPerDay;
}

void CPlayerDataProfileManager::SetWarehouseUpgradeSeen() {
    if (!WarehouseUpgradeSeenToday()) {
        // Stored before the event, so a listener that asks WarehouseUpgradeSeenToday already gets
        // true. The check above keeps the event to the first call of a day.
        WarehouseUpgradeSeenTicks() = ServerTicks();
        OnWarehouseUpgradeSeen.Invoke();
    }
}

} // namespace tramvik
