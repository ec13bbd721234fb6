#include "support/app/Reach.h"

#include "engine/menus/MenuBase.h"
#include "platform/base/Strings.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/hits/HitRequest.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

namespace {

std::string NameOfMenu(EMenuSet set, int id) {
    switch (set) {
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

std::string NameOfRequest(EHit type) {
    return Replace(EnumName(type), "Request", "");
}

} // namespace

Reach::Reach(Journey& played) : game(played) {
    for (const EGameMode mode : EnumValues<EGameMode>()) {
        if (mode != EGameMode::None && mode != EGameMode::All) {
            modes[EnumName(mode)] = 0;
        }
    }
    for (const EHit type : EnumValues<EHit>()) {
        if (std::dynamic_pointer_cast<CHitRequestBase>(CConfigIncomingDataPreparer::GetIncomingEmptyHit(type))) {
            requests[NameOfRequest(type)] = 0;
        }
    }
    game.Server().Intercept([this](const CHitRequestBase& request) {
        const std::scoped_lock lock(requestsMutex);
        ++requests[NameOfRequest(request.Hit)];
        ++requestCount;
        return nullptr;
    });
}

Reach::~Reach() {
    game.Server().Intercept({});
}

void Reach::Observe() {
    if (GameStage::IsInGame()) {
        ++modes[EnumName(game.Mode())];
    }
    for (const CMenuManagerBase* any : game.MenuManagers()) {
        const auto* manager = dynamic_cast<const CMenuManagerTramvik*>(any);
        const EMenuSet set = manager ? manager->MenuSet() : EMenuSet::Basic;
        if (knownManagers.insert(any->Object().Name()).second) {
            for (const CMenuReference& reference : any->menusTemplates) {
                menus.try_emplace(NameOfMenu(set, reference.Menu.Facts().id));
            }
        }
        for (const Ref<CMenuBase>& menu : any->OpenedMenus()) {
            ++menus[NameOfMenu(set, menu->GetMenuId())];
        }
    }
}

std::string Reach::Report() const {
    const std::scoped_lock lock(requestsMutex);
    return Describe("Modes", modes) + Describe("Menus", menus) + Describe("Requests", requests);
}

std::string Reach::Describe(std::string_view what, const Counts& counts) {
    std::vector<std::string> reached;
    std::vector<std::string> missed;
    for (const auto& [name, count] : counts) {
        count > 0 ? reached.push_back(Format("{0} {1}", name, count)) : missed.push_back(name);
    }
    return Format("{0}, {1} of {2}: {3}\n  Never: {4}\n", what, reached.size(), counts.size(), Join(", ", reached),
                  Join(", ", missed));
}

} // namespace tramvik
