/*
 * Describes the game's scenes in one constant table and answers questions about it. Get finds a
 * record by its id, All hands out the whole table, and OfContinent and OfRegion search it by a
 * column. OfVehicles alone uses a switch, because the four vehicle scenes share one mode and the
 * table has no column for the transport type. The lookups that return an id answer `None` when
 * nothing fits, while Get throws, so check such an answer before passing it to Get.
 */
#include "core/scenes/ConfigScene.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <algorithm>

namespace tramvik {

namespace {

using Id = ESceneId;
using Mode = EGameMode;
// The first three records load alone and belong to no mode; all the others load beside them and
// are tied to a mode.
constexpr LoadMode Alone = LoadMode::Single;
constexpr LoadMode Beside = LoadMode::Additive;
// A continent stands in four records: that of its own scene and those of its three regions.
// America, for one, is in Continent1 and in Region1 to Region3.
constexpr EContinent America = EContinent::Continent1_America;
constexpr EContinent Europe = EContinent::Continent2_Europe;
constexpr EContinent Asia = EContinent::Continent3_Asia;

// clang-format off
constexpr CConfigScene SceneRecords[] = {
    // id                  name                bundle                             load    mode                root   continent, region
    {Id::Blank,            "_Blank",           EBundleId::None,                   Alone,  Mode::None,         true},
    {Id::ConnectionScreen, "ConnectionScreen", EBundleId::None,                   Alone,  Mode::None,         true},
    {Id::Base,             "Base",             EBundleId::Scene_CoreContext,      Alone,  Mode::None,         true},
    {Id::City,             "City",             EBundleId::Scene_City,             Beside, Mode::City,         true},
    {Id::World,            "World",            EBundleId::Scene_World,            Beside, Mode::World,        true},
    {Id::CrateOpening,     "CrateOpening",     EBundleId::Scene_CrateOpening,     Beside, Mode::CrateOpening, true},
    {Id::BuildingLive,     "BuildingLive",     EBundleId::Scene_VehicleLive,      Beside, Mode::BuildingLive, true},
    {Id::VehicleLiveBase,  "VehicleLiveBase",  EBundleId::Scene_VehicleLive,      Beside, Mode::VehicleLive,  true},
    {Id::VehicleLiveAir,   "VehicleLiveAir",   EBundleId::Scene_VehicleLiveAir,   Beside, Mode::VehicleLive,  false},
    {Id::VehicleLiveRails, "VehicleLiveRails", EBundleId::Scene_VehicleLiveRails, Beside, Mode::VehicleLive,  false},
    {Id::VehicleLiveRoad,  "VehicleLiveRoad",  EBundleId::Scene_VehicleLiveRoad,  Beside, Mode::VehicleLive,  false},
    {Id::VehicleLiveSea,   "VehicleLiveSea",   EBundleId::Scene_VehicleLiveSea,   Beside, Mode::VehicleLive,  false},
    {Id::Continent1,       "Continent1",       EBundleId::Scene_Continent1,       Beside, Mode::World,        false, America},
    {Id::Continent2,       "Continent2",       EBundleId::Scene_Continent2,       Beside, Mode::World,        false, Europe},
    {Id::Continent3,       "Continent3",       EBundleId::Scene_Continent3,       Beside, Mode::World,        false, Asia},
    {Id::Region1,          "Region1",          EBundleId::Scene_WorldRegion1,     Beside, Mode::World,        false, America, ERegion::Region1},
    {Id::Region2,          "Region2",          EBundleId::Scene_WorldRegion2,     Beside, Mode::World,        false, America, ERegion::Region2},
    {Id::Region3,          "Region3",          EBundleId::Scene_WorldRegion3,     Beside, Mode::World,        false, America, ERegion::Region3},
    {Id::Region4,          "Region4",          EBundleId::Scene_WorldRegion4,     Beside, Mode::World,        false, Europe,  ERegion::Region4},
    {Id::Region5,          "Region5",          EBundleId::Scene_WorldRegion5,     Beside, Mode::World,        false, Europe,  ERegion::Region5},
    {Id::Region6,          "Region6",          EBundleId::Scene_WorldRegion6,     Beside, Mode::World,        false, Europe,  ERegion::Region6},
    {Id::Region7,          "Region7",          EBundleId::Scene_WorldRegion7,     Beside, Mode::World,        false, Asia,    ERegion::Region7},
    {Id::Region8,          "Region8",          EBundleId::Scene_WorldRegion8,     Beside, Mode::World,        false, Asia,    ERegion::Region8},
    {Id::Region9,          "Region9",          EBundleId::Scene_WorldRegion9,     Beside, Mode::World,        false, Asia,    ERegion::Region9},
};
// clang-format on

template <class T> ESceneId FirstSceneWith(T CConfigScene::* column, T value) {
    // Returns the first match, so the order of the table counts. Continent2 must stay above
    // Region4, Region5 and Region6, which have Europe in the same column; with a region first,
    // OfContinent would return that region's scene.
    const CConfigScene* record = std::ranges::find(SceneRecords, value, column);
    // The test for `None` is needed because scenes without a continent or region hold `None` in
    // that column: a search for it would find Blank, the first record. The second test covers a
    // value that no record has.
    return value != T::None && record != std::end(SceneRecords) ? record->id : ESceneId::None;
}

} // namespace

// The reference points into the constant table, so it stays valid as long as the program runs. An
// id without a record throws, which means that a new ESceneId needs a record before it can be used
// here.
const CConfigScene& CConfigScene::Get(ESceneId id) {
    const CConfigScene* record = std::ranges::find(SceneRecords, id, &CConfigScene::id);
    if (record == std::end(SceneRecords)) {
        throw Exception(Format("There is no scene {0}", id));
    }
    return *record;
}

// A view of the table itself, in its own order, with nothing copied.
std::span<const CConfigScene> CConfigScene::All() {
    return SceneRecords;
}

ESceneId CConfigScene::OfContinent(EContinent continent) {
    return FirstSceneWith(&CConfigScene::continent, continent);
}

// A region stands in one record only, so here the order does not matter: Region4 gives the scene
// Region4, never Continent2.
ESceneId CConfigScene::OfRegion(ERegion region) {
    return FirstSceneWith(&CConfigScene::region, region);
}

// Names just the scene for the transport type. VehicleLiveBase, the root scene of the same mode,
// is never the answer. A type not listed gives `None`.
ESceneId CConfigScene::OfVehicles(ETransportType type) {
    switch (type) {
    case ETransportType::Sea:
        return ESceneId::VehicleLiveSea;
    case ETransportType::Air:
        return ESceneId::VehicleLiveAir;
    case ETransportType::Rail:
        return ESceneId::VehicleLiveRails;
    case ETransportType::Road:
        return ESceneId::VehicleLiveRoad;
    default:
        return ESceneId::None;
    }
}

} // namespace tramvik
