/*
 * Checks that the ids of the game have pictures, names and models, and that these fit the config
 * tables. Most tests run over every real id of an enum, look up its picture or model and put it on
 * a ContactSheet with a caption, which is shown at the end for viewing by eye. Rules that can be
 * tested, such as unique icons, plot sizes and growth by stages, are checked in the same loops.
 * The last test builds a live scene with the advisors instead.
 */
#include "art/buildings/BuildingModels.h"
#include "art/figures/AdvisorFigure.h"
#include "art/pictures/IconLooks.h"
#include "art/sites/SiteModels.h"
#include "art/vehicles/VehicleModels.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/localisation/Tr.h"
#include "platform/render/Camera.h"
#include "platform/render/Light.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "support/art/ContactSheet.h"
#include "support/platform/Driver.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

// Lists the values of an enum without its default one, which stands for no choice and has no
// picture.
template <class Id> std::vector<Id> RealIds() {
    std::vector<Id> ids = EnumValues<Id>();
    std::erase(ids, Id());
    return ids;
}

/// Captions come from `key` with the id's number, or else are the ids' own names.
template <class Id> void AddAll(ContactSheet& sheet, std::string_view key = {}) {
    for (const Id id : RealIds<Id>()) {
        sheet.Add(Pictures::Of(id), key.empty() ? ToString(ToUnderlying(id)) : Tr(Format(key, ToUnderlying(id))));
    }
}

TEST(Catalogue, NoTwoMaterialsOrCurrenciesShareAnIcon) {
    std::set<std::string> seen;
    // insert reports false when the same text is already in the set. The text joins item, emoji,
    // tint and badge, so two icons may share an emoji if one of the others differs.
    const auto expectNew = [&](const IconLook& look, const std::string& name) {
        EXPECT_TRUE(
            seen.insert(Format("{0} {1} {2} {3}", look.item, look.recipe.emoji, look.recipe.tint, look.recipe.badge))
                .second)
            << name;
    };
    for (const EMaterialId id : RealIds<EMaterialId>()) {
        expectNew(LookOf(id).icon, EnumName(id));
    }
    // Uses the same set as the materials, so a currency that looks like a material fails as well.
    for (const ECurrency id : RealIds<ECurrency>()) {
        expectNew(LookOf(id), EnumName(id));
    }
}

TEST(Catalogue, EveryIconAndPortraitIsThere) {
    ContactSheet sheet;
    AddAll<EMaterialId>(sheet, "Material.{0}.Name");
    AddAll<ECurrency>(sheet, "Currency.{0}.Name");
    AddAll<ERegion>(sheet, "Region.{0}.Name");
    AddAll<ELeague>(sheet, "League.{0}.Title");
    for (const ECustomer id : RealIds<ECustomer>()) {
        sheet.Add(Pictures::Of(id), std::string(PersonName(id)));
    }
    for (const EDispatcher id : RealIds<EDispatcher>()) {
        sheet.Add(Pictures::Of(id), std::string(PersonName(id)));
    }
    for (const ERewardId id : RealIds<ERewardId>()) {
        // Rewards with the same colour as None are not crates and are left out.
        if (CrateColor(id) != CrateColor(ERewardId::None)) {
            sheet.Add(Pictures::OfCrate(id), Tr(Format("Crate.{0}.Name", ToUnderlying(id))));
        }
    }
    AddAll<ECompanyIcon>(sheet);
    AddAll<ECompanyIconFrame>(sheet);
    sheet.Show("icons", {13, 8});
}

TEST(Catalogue, EveryVehicleHasItsOwnNameAndAModelOfItsKind) {
    ContactSheet sheet;
    // The set holds views and not copies, so the names have to stay alive until the loop is over.
    std::set<std::string_view> names;
    for (const EVehicleId id : RealIds<EVehicleId>()) {
        const VehicleLook& look = VehicleModels::LookOf(id);
        // Depends on the order of VehicleFamily: road families come first, then rail from Steam,
        // sea from Sailing and air from Biplane. The tests go from the highest limit down, so a
        // new family has to be placed within its own range.
        const ETransportType type = look.family >= VehicleFamily::Biplane   ? ETransportType::Air
                                    : look.family >= VehicleFamily::Sailing ? ETransportType::Sea
                                    : look.family >= VehicleFamily::Steam   ? ETransportType::Rail
                                                                            : ETransportType::Road;
        EXPECT_EQ(type, CConfigStatic::Vehicles().RequireVehicle(id).Type) << EnumName(id);
        EXPECT_TRUE(names.insert(look.name).second) << look.name;
        sheet.Add(Pictures::Of(id), std::string(look.name));
    }
    // The upper limit is included, so TrayCount itself is also a valid tray number.
    for (int tray = 0; tray <= VehicleModels::TrayCount; ++tray) {
        // The lambda keeps its own mesh handle, so it does not depend on the loop or on the wagon
        // it came from.
        sheet.Add(Pictures::OfModel([mesh = VehicleModels::Wagon(tray).whole] { return mesh; }, {384, 256}, {-128, 16}),
                  "Wagon");
        sheet.Add(
            Pictures::OfModel([mesh = VehicleModels::Trailer(tray).whole] { return mesh; }, {384, 256}, {-128, 16}),
            "Trailer");
    }
    sheet.Show("vehicles", {10, 8});
}

TEST(Catalogue, EveryBuildingKeepsToItsPlotAndGrows) {
    for (const ECityBuildingId id : RealIds<ECityBuildingId>()) {
        SCOPED_TRACE(EnumName(id));
        const BuildingModel& first = BuildingModels::Of(id, EBuildingVisual::Visual1);
        const BuildingModel& last = BuildingModels::Of(id, EBuildingVisual::Visual6);
        // The farthest distance from the middle on each axis, whichever side it is on. With bounds
        // from -0.9 to 1, reach is 1, which fits a footprint 2 wide.
        const Vec3 reach = glm::max(-last.mesh->LocalBounds().Min(), last.mesh->LocalBounds().Max());
        EXPECT_NEAR(reach.x, last.footprint.x / 2, 0.15f);
        // The footprint is flat, so its y is the depth and is compared with z.
        EXPECT_NEAR(reach.z, last.footprint.y / 2, 0.15f);
        EXPECT_GT(last.height, first.height);
        EXPECT_FALSE(Tr(Format("Building.{0}.Description", ToUnderlying(id))).empty());
    }
}

TEST(Catalogue, EveryBuildingHasItsPictureAndName) {
    ContactSheet sheet;
    AddAll<ECityBuildingId>(sheet, "Building.{0}.Name");
    AddAll<EFactoryBuildingId>(sheet, "Factory.{0}.Name");
    AddAll<EWorldBuildingId>(sheet, "WorldBuilding.{0}.Name");
    for (const ECityBuildingId id : {ECityBuildingId::ClassicTownhouse, ECityBuildingId::ModernApartments}) {
        for (const EBuildingVisual visual : RealIds<EBuildingVisual>()) {
            // Pairs visual n with variant n, which shows every visual once without drawing all
            // combinations.
            const auto variant = static_cast<ECityBuildingVariant>(ToUnderlying(visual));
            sheet.Add(Pictures::Of(id, visual, variant), Format("Look {0}{1}", ToUnderlying(visual), variant));
        }
    }
    sheet.Show("buildings", {11, 6});
}

TEST(Catalogue, EveryContractHasASiteAndAStoryGrowsTaskByTask) {
    ContactSheet sheet;
    const auto add = [&](const BuildingModel& model, const std::string& name) {
        // Cuts the region from the caption, so Region1_NPCCity becomes NPCCity. Without an
        // underscore, find gives npos, adding 1 wraps to 0, and the whole name stays.
        sheet.Add(Pictures::OfModel([mesh = model.mesh] { return mesh; }, {168, 144}), name.substr(name.find('_') + 1));
    };
    using enum EStoryContract;
    // These stories are shown at each stage from 0 to 3 of 4 tasks; the finished stage follows in
    // the next loop, which covers every story.
    for (const EStoryContract grown :
         {Region1_SteelFactory, Region1_BuildBridgeRight, Region1_BuildBridgeLeft, Region1_WaterPollution1,
          Region1_NuclearPlantAccident, Region1_NPCCity, Region2_OilRigExplosion, Region2_Motorsport,
          Region3_DerailedTrain, Region5_IllegalWastedump, Region8_GreatWallStart}) {
        for (int tasksDone = 0; tasksDone < 4; ++tasksDone) {
            add(SiteModels::Of(grown, tasksDone, 4), Format("Of_Task {0}", tasksDone));
        }
    }
    for (const EStoryContract story : RealIds<EStoryContract>()) {
        add(SiteModels::Of(story, 4, 4), EnumName(story));
        // Compares each stage with the next, from 0 against 1 up to 3 against 4, so every task has
        // to change the site.
        for (int tasksDone = 0; tasksDone < 4; ++tasksDone) {
            const auto now = SiteModels::Of(story, tasksDone, 4).mesh->Vertices();
            const auto next = SiteModels::Of(story, tasksDone + 1, 4).mesh->Vertices();
            // Only positions are compared, so a change of colour alone does not count as growth.
            EXPECT_FALSE(std::ranges::equal(now, next, {}, &Vertex::position, &Vertex::position))
                << EnumName(story) << " after task " << tasksDone;
        }
    }
    for (const EContractPosition position : RealIds<EContractPosition>()) {
        const auto* row = CConfigStatic::ContractsPositions().GetContractPosition(position);
        // Positions without a row are skipped, and story sites are already on the sheet.
        if (row && row->ContractType != EContractType::Story) {
            add(SiteModels::Of(position), EnumName(position));
        }
    }
    sheet.Show("sites", {11, 6});
}

TEST(Catalogue, AdvisorsGestureOnlyWhileTalking) {
    std::vector<Ref<AdvisorFigure>> figures;
    Driver screen([&](GameObject&) {
        GameObject& eye = GameObject::Create("Camera");
        eye.Add<Camera>();
        eye.GetTransform().SetPosition({0, 1.1f, -4});
        GameObject& sun = GameObject::Create("Sun");
        sun.Add<Light>();
        sun.GetTransform().SetRotation(Euler({35, 25, 0}));
        for (const EAnimaModelId id : RealIds<EAnimaModelId>()) {
            figures.push_back(AdvisorFigure::Build(GameObject::Create(EnumName(id)), id));
            // Places the figures 1.4 apart by id number, with number 3 in the middle of the view.
            figures.back()->GetTransform().SetPosition({1.4f * static_cast<float>(ToUnderlying(id) - 3), 0, 0});
        }
    });
    // Only the first figure talks. The others stand in the same scene for the same second and
    // serve as the comparison.
    figures[0]->SetTalking(true);
    screen.Wait(1);
    screen.Shot("advisors");

    const auto armAngle = [&](int index) {
        // The size of the arm's turn away from rest, whichever axis it turns about.
        return glm::angle(figures[index]->Object().FindChild("RightArm")->GetTransform().LocalRotation());
    };
    // A factor of two, not a bare greater-than, keeps slight idle movement from passing as a
    // gesture.
    EXPECT_GT(armAngle(0), 2 * armAngle(1));
}

} // namespace
} // namespace tramvik
