/*
 * Finds the town's streets, traces closed laps along their kerbs and moves cars round them.
 * SetDriving reads the roads anew whenever driving starts, and SendCars lets FollowKerb walk each
 * lane once and puts cars on the laps that are long enough. After that Show works out each car's
 * pose from the time alone, so nothing adds up from frame to frame. A car keeps its own copy of
 * its lap and doesn't notice later changes to the roads.
 */
#include "city/life/StreetTraffic.h"

#include "art/city/CityModels.h"
#include "city/grid/Cell.h"
#include "city/landscape/CityLooks.h"
#include "city/roads/CityRoadManager.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

namespace {

constexpr std::size_t Sides = CellSteps.size();
constexpr float PlacesASecond = 2;
/// A car gets on by two pixels at a time, which nobody sees.
constexpr float StepsASecond = 15;

// One index down is a quarter turn to the right, one up a turn to the left. Adding Sides first
// keeps the unsigned value from wrapping below zero.
std::size_t RightOf(std::size_t heading) {
    return (heading + Sides - 1) % Sides;
}

Vec3 Along(std::size_t heading) {
    return CornerOf(CellSteps.at(heading));
}

// Needs a lap that isn't empty and a place of at least 0. In a lap of 16, place 15.5 lies halfway
// between the last point and the first.
Vec3 PlaceOn(std::span<const Vec3> lap, float place) {
    const auto before = static_cast<std::size_t>(place);
    return glm::mix(lap[before % lap.size()], lap[(before + 1) % lap.size()], place - std::floor(place));
}

} // namespace

void CStreetTraffic::Construct(CCityRoadManager& roads) {
    roadManager = roads;
}

void CStreetTraffic::SetDriving(bool drives) {
    // Called every frame, so it does nothing until the value changes.
    if (std::exchange(isDriving, drives) == drives) {
        return;
    }
    for (const SCar& car : std::exchange(cars, {})) {
        car.pose->Object().Destroy();
    }
    if (drives) {
        SendCars();
    }
}

void CStreetTraffic::Show(float time) {
    for (SCar& car : cars) {
        car.Show(time);
    }
}

void CStreetTraffic::SCar::Show(float time) {
    /// In places: half a car's length, so that it swings round its middle.
    constexpr float reach = 0.6f;
    const int step = ToInt(std::floor(time * StepsASecond + phase));
    if (std::exchange(shownStep, step) != step) {
        // Starting `reach` ahead keeps `place - reach` from going below 0. At 2 seconds and phase
        // 0, step 30 gives start + 0.6 + 4.
        const float place = static_cast<float>(start) + reach + static_cast<float>(step) * PlacesASecond / StepsASecond;
        pose->SetPositionAndRotation(PlaceOn(lap, place),
                                     LookRotation(PlaceOn(lap, place + reach) - PlaceOn(lap, place - reach)));
    }
}

void CStreetTraffic::SendCars() {
    constexpr std::size_t shortestLap = 16;
    constexpr std::size_t placesForACar = 100;
    FindStreets();
    Lanes driven;
    for (const SInt2 cell : streets) {
        for (std::size_t heading = 0; heading < Sides; ++heading) {
            const Lap lap = FollowKerb(cell, heading, driven);
            // A lap of 16 to 115 places gets one car, and one of 116 gets a second at place 100.
            // Shorter and empty laps get none.
            for (std::size_t start = 0; start + shortestLap <= lap.size(); start += placesForACar) {
                AddCar(lap, start);
            }
        }
    }
}

void CStreetTraffic::AddCar(const Lap& lap, std::size_t start) {
    constexpr int looks = 5;
    constexpr float phaseStep = 0.382f;
    const auto index = static_cast<int>(cars.size());
    MeshRenderer& car = cityLooks::AddFlat(Object(), "Car", cityModels::StreetVehicle(index % looks));
    cars.push_back({.pose = car.GetTransform(),
                    .lap = lap,
                    .start = start,
                    .phase = std::fmod(phaseStep * static_cast<float>(index), 1.0f)});
}

void CStreetTraffic::FindStreets() {
    streets.Clear();
    for (const auto& [cell, road] : roadManager->GetRoads()) {
        streets.Add(cell);
    }
    SInt2 last = CCityRoadManager::HighwayPosition();
    const auto isOpen = [&](SInt2 step) { return streets.Contains(last + step); };
    // Walks inwards from the highway. Cells already passed are removed and no longer count, so a
    // single open neighbour means the road just goes on. The first crossing ends the walk and
    // stays a street.
    while (std::ranges::count_if(CellSteps, isOpen) == 1) {
        streets.Remove(last);
        last = last + *std::ranges::find_if(CellSteps, isOpen);
    }
}

CStreetTraffic::Lap CStreetTraffic::FollowKerb(SInt2 cell, std::size_t heading, Lanes& driven) const {
    constexpr float lane = 0.24f;
    // Past a parked car, which leaves just enough room for somebody who comes the other way.
    constexpr float middle = 0.03f;
    constexpr float cornerCut = 0.05f;
    constexpr float outerBend = 0.1f;
    const auto laneIn = [&](SInt2 at, Vec3 right) {
        return roadManager->GetRoad(at)->HasParkedOn(right) ? middle : lane;
    };
    Lap lap;
    SInt2 last = cell - CellSteps.at(heading);
    // A lane counts only if the cell behind it is a street too. That also ends the search for an
    // exit below, which at worst turns back. Each lane has one successor and one predecessor, so
    // the walk can only end where it began, which closes the lap.
    while (streets.Contains(last) && driven.emplace(cell.x, cell.y, heading).second) {
        std::size_t exit = RightOf(heading);
        while (!streets.Contains(cell + CellSteps.at(exit))) {
            exit = (exit + 1) % Sides;
        }
        const Vec3 centre = CenterOf(cell);
        const Vec3 ahead = Along(heading);
        const Vec3 right = Along(RightOf(heading));
        const float side = laneIn(cell, right);
        // On the border between two cells the smaller offset wins, so a car is already clear of
        // one parked in either.
        lap.push_back(centre - ahead * 0.5f + right * std::min(side, laneIn(last, right)));
        if (exit == heading) {
            lap.push_back(centre + right * side);
        } else if (exit == RightOf(heading)) {
            // A wide turn, if somebody is parked right behind the corner or before it.
            const float next = laneIn(cell + CellSteps.at(exit), Along(RightOf(exit)));
            lap.push_back(centre + (right - ahead) * (std::min(laneIn(last, right), next) + cornerCut));
        } else {
            lap.push_back(centre + (right + ahead) * outerBend);
        }
        last = std::exchange(cell, cell + CellSteps.at(exit));
        heading = exit;
    }
    return lap;
}

} // namespace tramvik
