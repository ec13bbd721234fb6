/*
 * Puts vehicles on the map for tests and measures how they get on. Vehicles start in three ways:
 * CrowdTheMap asks the traffic manager directly, SendEveryDispatcher goes through the player's
 * garage and then prolongs each trip, and RunFromHome builds a run by hand from lent components.
 * The two watches are fed by calling Observe again and again. They remember times per vehicle or
 * per pair of trucks, and their longest span can only grow.
 */
#include "support/app/Traffic.h"
#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Resources.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/Journey.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

std::vector<Ref<CTrafficVehicleBase>> DrivingVehicles(const CTrafficManager& traffic) {
    std::vector<Ref<CTrafficVehicleBase>> all;
    for (const ETrafficVehicleType type : EnumValues<ETrafficVehicleType>()) {
        if (type != ETrafficVehicleType::None) {
            std::ranges::copy(traffic.ManagersOf(type).vehicles.GetActiveVehicles(), std::back_inserter(all));
        }
    }
    return all;
}

void CrowdTheMap(CTrafficManager& traffic, int count) {
    const std::vector<EVehicleId> ids = EnumValues<EVehicleId>();
    for (int index = 0; index < count; ++index) {
        // Spreads the picks evenly over the table and leaves out its first entry. With 101 ids and
        // a count of 4 the positions are 1, 26, 51 and 76; a count above 100 repeats some. The
        // last position stays inside the table for any count, and with 0 the loop and its division
        // don't run.
        traffic.DispatchVehiclePremium(ids.at(1 + index * (std::ssize(ids) - 1) / count));
    }
}

CTrafficVehicleBase& ProlongTrip(Journey& game, EVehicleId id) {
    game.Settle();
    // A dispatcher must already be assigned to this vehicle, as the result is used without a
    // check.
    auto& completion = game.Managers().Dispatchers->GetDispatcherAssignedTo(id, false)->Data->CompletionTime;
    // Local and server value are set together so that both agree on the end of the trip, 7200
    // seconds from now.
    completion.LocalValue = completion.ServerValue = CBaseGameShortcut::EpochTime() + 7200;
    auto& traffic = game.Get<CTrafficManager>();
    traffic.DispatchVehicle(id);
    return *traffic.GetVehicle(id);
}

std::vector<CTrafficVehicleBase*> SendEveryDispatcher(Journey& game) {
    using enum ETrafficVehicleType;
    const auto& traffic = game.Get<CTrafficManager>();
    CPlayerDataVehiclesManager& garage = *game.Managers().Vehicles;
    std::vector<EVehicleId> sent;
    // Sends one vehicle at most: the first pair of building and vehicle that the garage accepts
    // ends the search. If no pair fits, the type is passed over and its turn is lost.
    const auto sendOne = [&](ETrafficVehicleType type) {
        for (const auto& source : CConfigStatic::WorldBuildings().GetAllBuildings()) {
            // A source has to yield a material, accept this type of transport and lie on the
            // continent whose traffic is active now.
            if (source.GeneratedMaterial == EMaterialId::None ||
                !HasAnyFlag(source.AcceptedTransport, TransportOf(type)) ||
                CTrafficWorld::WorldOf(CConfigStatic::Continent().GetContinent(source.Region)) != traffic.ActiveWorld) {
                continue;
            }
            for (const auto& vehicle : garage.GetAllVehicles()) {
                const EVehicleId id = vehicle->Data->Id;
                // The order matters. SendVehicleForMaterial really sends the vehicle, so it comes
                // last and is reached only by a vehicle of the right type and region that hasn't
                // been sent yet.
                if (CResources::Instance().Vehicles[id].trafficType == type &&
                    vehicle->VehicleRegion() == source.Region && std::ranges::count(sent, id) == 0 &&
                    garage.SendVehicleForMaterial(id, source.GeneratedMaterial) ==
                        EDispatcherErrorState::EverythingOk) {
                    sent.push_back(id);
                    return;
                }
            }
        }
    };
    // Each entry is one try, and trucks, trains and ships get a second one, so eight vehicles are
    // the limit. Three free dispatchers go to a truck, a train and a ship, if each of these finds
    // a source.
    for (const ETrafficVehicleType type : {Truck, Train, Ship, Plane, Helicopter, Truck, Train, Ship}) {
        if (game.Managers().Dispatchers->IsFreeDispatcherAvailable()) {
            sendOne(type);
        }
    }
    std::vector<CTrafficVehicleBase*> fleet;
    // ProlongTrip lets the game settle, so it has to wait until all the vehicles have been sent.
    for (const EVehicleId id : sent) {
        fleet.push_back(&ProlongTrip(game, id));
    }
    return fleet;
}

void RunFromHome(CTrafficVehicleBase& vehicle, CTrafficStationBase& stop) {
    CTrafficManager& traffic = *vehicle.TrafficManager;
    STrafficManagers& managers = traffic.ManagersOf(vehicle.Type());
    const auto homes = managers.stations.VehicleStations();
    // Takes the first station of this vehicle type from which a path leads to the stop. There has
    // to be one, since the result is used without comparing it to the end.
    CTrafficStationBase& home = **std::ranges::find_if(homes, [&](const Ref<CTrafficStationBase>& station) {
        return !traffic.FindPath(station->DepartureSegment(), stop.CurveSegment()).empty();
    });
    CTrafficVehicleBase::Chain lent;
    // A train is lent four components for bulk goods, any other type a single one.
    managers.components.GetComponents(
        managers.components.GetComponentType(vehicle.TrafficId(), ETrafficMaterialType::Bulk),
        vehicle.Type() == ETrafficVehicleType::Train ? 4 : 1, lent);
    vehicle.ConnectVehicleComponents(lent);
    managers.particles.SetParticles(vehicle);
    vehicle.InitVehicleSimulation(
        {home, stop, traffic.FindPath(home.DepartureSegment(), stop.CurveSegment()), EMaterialId::Coal});
}

void StandstillWatch::Observe(const CTrafficManager& traffic) {
    constexpr float AbsentSeconds = 2;
    for (const auto& vehicle : DrivingVehicles(traffic)) {
        Progress& progress = vehicles[vehicle->TrafficId()];
        // Standing still begins anew once the vehicle is more than 1 away from the stored
        // distance, or after more than 2 seconds out of sight. Smaller moves don't update the
        // stored distance, so creeping adds up: at 0.4 per call the third call, at 1.2, counts as
        // movement.
        if (std::abs(vehicle->CurrentDistance() - progress.distance) > STrafficFloat{1} ||
            Time::Now() - progress.seen > AbsentSeconds) {
            progress = {vehicle->CurrentDistance(), Time::Now()};
        }
        progress.seen = Time::Now();
        longestSeconds = std::max(longestSeconds, Time::Now() - progress.since);
    }
}

namespace {

/// Along the middle of all its components, close enough that no truck fits between two.
std::vector<Vec3> SpineOf(const CTrafficVehicleBase& vehicle) {
    std::vector<Vec3> spine;
    for (const auto& component : vehicle.Components()) {
        // The shares reach from 40% behind the centre to 40% ahead of it. A component of length 10
        // gets points at -4, -2, 0, 2 and 4 along its forward axis.
        for (const float share : {-0.4f, -0.2f, 0.f, 0.2f, 0.4f}) {
            spine.push_back(component->CenterPosition +
                            component->GetTransform().Forward() * (component->Length() * share));
        }
    }
    return spine;
}

bool Overlap(const std::vector<Vec3>& first, const std::vector<Vec3>& second) {
    constexpr float Width = 0.8f;
    constexpr float FarApart = 20;
    // Comparing the first points spares distant pairs the comparison of every point with every
    // other. Both spines need at least one point, because front is read here.
    return glm::distance(first.front(), second.front()) < FarApart &&
           std::ranges::any_of(
               first,
               [&](Vec3 point) {
                   return std::ranges::any_of(second, [&](Vec3 other) { return glm::distance(point, other) < Width; });
               });
}

} // namespace

void OverlapWatch::Observe(const CTrafficManager& traffic) {
    constexpr float Pause = 0.5f;
    std::vector<std::pair<int, std::vector<Vec3>>> spines;
    for (const auto& vehicle : traffic.ManagersOf(ETrafficVehicleType::Truck).vehicles.GetActiveVehicles()) {
        // A truck that is still waiting to spawn or is culled isn't in view, so it can't be seen
        // standing in another.
        if (!vehicle->IsWaitingToSpawn && !vehicle->IsCulled) {
            spines.emplace_back(vehicle->TrafficId(), SpineOf(*vehicle));
        }
    }
    for (auto first = spines.begin(); first != spines.end(); ++first) {
        // Starting behind the first truck compares each pair once and no truck with itself.
        for (auto second = first + 1; second != spines.end(); ++second) {
            if (!Overlap(first->second, second->second)) {
                continue;
            }
            // The smaller id goes first, so trucks 7 and 3 find the entry of 3 and 7 even if their
            // order in the list changes between calls.
            Meeting& meeting = meetings[std::minmax(first->first, second->first)];
            // A break of more than half a second makes it a new meeting. Overlaps at 10.0, 10.3
            // and 10.6 last 0.6 seconds; the next one at 11.5 starts again from 0.
            if (Time::Now() - meeting.seen > Pause) {
                meeting.since = Time::Now();
            }
            meeting.seen = Time::Now();
            longestSeconds = std::max(longestSeconds, meeting.seen - meeting.since);
        }
    }
}

} // namespace tramvik
