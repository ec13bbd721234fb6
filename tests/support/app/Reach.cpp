/*
 * Counts the game modes, menus and requests that a journey gets to and the taps on its buttons,
 * and turns the sums into a text report. The constructor enters modes and requests with 0, so that
 * what stays out of reach is still listed, and hooks into the server to count requests as they
 * come. Menus are entered when their manager first turns up in Observe. Observe, Glimpse and
 * CountTap raise the counts during play; Counts hands out a copy, which Add can merge with others
 * before Report is asked for.
 */
#include "support/app/Reach.h"
#include "protocol/ids/Hit.h"
#include "ui/managers/MenuIds.h"

#include "engine/menus/MenuAction.h"
#include "engine/menus/MenuBase.h"
#include "platform/base/Strings.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/hits/HitRequest.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

namespace {

// The id is a bare number, so the manager's menu set decides which enum gives it a name. A manager
// that is no CMenuManagerTramvik is treated as having the Basic set.
std::string NameOfMenu(const CMenuManagerBase& owner, int id) {
    const auto* manager = dynamic_cast<const CMenuManagerTramvik*>(&owner);
    switch (manager ? manager->MenuSet() : EMenuSet::Basic) {
    case EMenuSet::Basic:
        return EnumName(EBasicMenuId{id});
    case EMenuSet::Global:
        return EnumName(EGlobalMenuId{id});
    case EMenuSet::City:
        return EnumName(ECityMenuId{id});
    case EMenuSet::World:
        return EnumName(EWorldMenuId{id});
    case EMenuSet::CrateOpening:
        // This scene has its own copies of some global menus.
        return IsDefined(ECrateOpeningMenuId{id}) ? EnumName(ECrateOpeningMenuId{id}) : EnumName(EGlobalMenuId{id});
    case EMenuSet::BuildingLive:
        return EnumName(EBuildingLiveMenuId{id});
    }
    return {};
}

// Entering a request with 0 and counting it later both go through this name. If the two differed,
// a request that was sent would also be listed as missed.
std::string NameOfRequest(EHit type) {
    return Replace(EnumName(type), "Request", "");
}

void AddCounts(ReachCounts::Counts& sum, const ReachCounts::Counts& added) {
    for (const auto& [name, count] : added) {
        // A name that the sum lacks is created at 0 first, so one that counts 0 on both sides
        // stays listed as missed.
        sum[name] += count;
    }
}

// The map keeps both lists in alphabetical order. Modes with A at 2 and B at 0 give "Modes, 1 of
// 2: A 2" and then "Never: B".
std::string Describe(std::string_view what, const ReachCounts::Counts& counts) {
    std::vector<std::string> reached;
    std::vector<std::string> missed;
    for (const auto& [name, count] : counts) {
        count > 0 ? reached.push_back(Format("{0} {1}", name, count)) : missed.push_back(name);
    }
    return Format("{0}, {1} of {2}: {3}\n  Never: {4}\n", what, reached.size(), counts.size(), Join(", ", reached),
                  Join(", ", missed));
}

} // namespace

void ReachCounts::Add(const ReachCounts& other) {
    AddCounts(modes, other.modes);
    AddCounts(menus, other.menus);
    AddCounts(requests, other.requests);
    for (const auto& [button, added] : other.taps) {
        Taps& sum = taps[button];
        sum = {sum.all + added.all, sum.idle + added.idle};
    }
}

std::string ReachCounts::Report() const {
    /// One tap may have come at a bad moment.
    constexpr int FewestTaps = 3;
    std::string idle;
    for (const auto& [button, count] : taps) {
        // A button is listed when all of its taps were idle: 3 of 3 is reported, 2 of 2 is too
        // few, and with 3 of 4 one tap did change something.
        if (count.all >= FewestTaps && count.idle == count.all) {
            idle += Format("  {0} ({1} taps)\n", button, count.all);
        }
    }
    return Describe("Modes", modes) + Describe("Menus", menus) + Describe("Requests", requests) +
           "Enabled buttons that never changed anything:\n" + idle;
}

Reach::Reach(Journey& played) : game(played) {
    for (const EGameMode mode : EnumValues<EGameMode>()) {
        if (mode != EGameMode::None && mode != EGameMode::All) {
            counts.modes[EnumName(mode)] = 0;
        }
    }
    for (const EHit type : EnumValues<EHit>()) {
        // An empty instance of each hit type is made just to see whether it is a request; other
        // types get no entry.
        if (std::dynamic_pointer_cast<CHitRequestBase>(CConfigIncomingDataPreparer::GetIncomingEmptyHit(type))) {
            counts.requests[NameOfRequest(type)] = 0;
        }
    }
    game.Server().Intercept([this](const CHitRequestBase& request) {
        const std::scoped_lock lock(requestsMutex);
        ++counts.requests[NameOfRequest(request.Hit)];
        ++requestCount;
        connectCount += request.Hit == EHit::ServiceConnectRequest ? 1 : 0;
        rewardCount += request.Hit == EHit::RewardSeenRequest ? 1 : 0;
        return nullptr;
    });
}

Reach::~Reach() {
    // The hook holds a pointer to this object, so it has to be taken out before the members go.
    game.Server().Intercept({});
}

void Reach::Observe() {
    if (GameStage::IsInGame()) {
        ++counts.modes[EnumName(game.Mode())];
    }
    for (CMenuManagerBase* manager : game.MenuManagers()) {
        // A manager is known by the name of its object, so a second one of the same name enters no
        // templates of its own.
        if (knownManagers.insert(manager->Object().Name()).second) {
            for (const CMenuReference& reference : manager->menusTemplates) {
                // Starts a new menu at 0, but leaves a count alone that is already there, for
                // instance from Glimpse.
                counts.menus.try_emplace(NameOfMenu(*manager, reference.Menu.Facts().id));
            }
        }
        for (const Ref<CMenuBase>& menu : manager->OpenedMenus()) {
            ++counts.menus[NameOfMenu(*manager, menu->GetMenuId())];
        }
    }
}

void Reach::Glimpse() {
    for (const CMenuManagerBase* manager : game.MenuManagers()) {
        if (const CMenuActionBase* moving = manager->CurrentProcessingMenu()) {
            int& count = counts.menus[NameOfMenu(*manager, moving->MenuId)];
            // Lifts 0 to 1 and leaves 7 at 7, so it doesn't matter how often this runs between two
            // moves.
            count = std::max(count, 1);
        }
    }
}

void Reach::CountTap(const std::string& button, bool wasIdle) {
    ReachCounts::Taps& taps = counts.taps[button];
    ++taps.all;
    taps.idle += wasIdle ? 1 : 0;
}

ReachCounts Reach::Counts() const {
    // This keeps the server's hook out while the copy is made. Observe, Glimpse and CountTap write
    // without the lock, so they belong on the same thread as this call.
    const std::scoped_lock lock(requestsMutex);
    return counts;
}

} // namespace tramvik
