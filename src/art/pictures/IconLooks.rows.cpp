/*
 * Maps game ids to how they are drawn: an emoji or a coloured model for materials, currencies,
 * transport types, regions, leagues and company icons, a colour and studs for frames, a portrait
 * and a name for people, and a plain colour for crates. The argument's enum type picks the LookOf
 * overload at compile time, and each overload searches its own constant table with a helper from
 * LookTable. The tables are constexpr, so nothing has to be set up before the first call and no
 * call changes any state. CrateColor alone supplies a fallback here, which lets its table list
 * just some of the rewards.
 */
#include "art/pictures/IconLooks.h"
#include "art/LookTable.h"
#include "art/models/Palette.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

using namespace palette;

// clang-format off
constexpr MaterialLook MaterialLookRows[] = {
    // id, icon (emoji, tint, badge; or model, colour), cargo, cargo colour
    {EMaterialId::Mail,                  {"✉️"},                       Load::Crates,  White},
    {EMaterialId::Coal,                  {Item::Ore, Charcoal},        Load::Heap,    Charcoal},
    {EMaterialId::IronOre,               {Item::Ore, Brick},           Load::Heap,    Brick},
    {EMaterialId::Steel,                 {Item::Girder, Grey},         Load::Crates,  Grey},
    {EMaterialId::Fasteners,             {"🔩"},                        Load::Crates,  Slate},
    {EMaterialId::ExcavatorBucket,       {Item::Bucket, Yellow},       Load::Crates,  Yellow},
    {EMaterialId::Bearings,              {Item::Bearing, Chrome},      Load::Crates,  Blue},
    {EMaterialId::SulfurOre,             {Item::Ore, Gold},            Load::Heap,    Gold},
    {EMaterialId::CrudeOil,              {Item::Drum, Charcoal},       Load::Barrels, Charcoal},
    {EMaterialId::Sulfur,                {Item::Powder, Yellow},       Load::Heap,    Yellow},
    {EMaterialId::Chemicals,             {"🧪"},                        Load::Barrels, Lime},
    {EMaterialId::Tnt,                   {"🧨"},                        Load::Crates,  Red},
    {EMaterialId::Plastics,              {Item::Roll, Teal},           Load::Crates,  Teal},
    {EMaterialId::Tools,                 {"🛠️"},                       Load::Crates,  Red},
    {EMaterialId::FilterCartridge,       {Item::Filter, Orange},       Load::Crates,  Orange},
    {EMaterialId::Wood,                  {"🪵"},                        Load::Logs,    Brown},
    {EMaterialId::Limestone,             {Item::Ore, Stone},           Load::Heap,    Stone},
    {EMaterialId::ConcreteMixer,         {Item::Mixer, Orange},        Load::Crates,  Orange},
    {EMaterialId::Lumber,                {Item::Planks, Wood},         Load::Crates,  Sand},
    {EMaterialId::Paint,                 {"🎨"},                        Load::Barrels, Pink},
    {EMaterialId::Wardrobe,              {"🚪"},                        Load::Crates,  Brown},
    {EMaterialId::Paper,                 {"📃"},                        Load::Crates,  White},
    {EMaterialId::MailPackage,           {"📦", {}, "✉️"},              Load::Crates,  Wood},
    {EMaterialId::MailSack,              {Item::Sack, Blue},           Load::Crates,  Blue},
    {EMaterialId::Bauxite,               {Item::Ore, Maroon},      Load::Heap,    Maroon},
    {EMaterialId::Seafood,               {"🦐"},                        Load::Barrels, Sky},
    {EMaterialId::Aluminum,              {Item::Ingots, Chrome},       Load::Crates,  Chrome},
    {EMaterialId::Insulation,            {Item::Roll, Yellow},         Load::Crates,  Yellow},
    {EMaterialId::Salmon,                {"🐟", Pink},                  Load::Barrels, Pink},
    {EMaterialId::Can,                   {"🥫", Chrome},                Load::Crates,  Chrome},
    {EMaterialId::Glue,                  {"🧴", Cream},                 Load::Barrels, Cream},
    {EMaterialId::CannedSalmon,          {"🥫", {}, "🐟"},               Load::Crates,  Red},
    {EMaterialId::Wallpaper,             {Item::Roll, Pink},           Load::Crates,  Pink},
    {EMaterialId::Quartz,                {Item::Crystals, Pink},       Load::Heap,    Pink},
    {EMaterialId::Seeds,                 {"🌱"},                        Load::Heap,    Lime},
    {EMaterialId::Glass,                 {Item::Panes, Glass},         Load::Crates,  Glass},
    {EMaterialId::Fertilizer,            {Item::Sack, Green},          Load::Crates,  Green},
    {EMaterialId::FruitsAndVegetables,   {"🍎", {}, "🥕"},               Load::Crates,  Lime},
    {EMaterialId::Window,                {"🪟"},                        Load::Crates,  Sky},
    {EMaterialId::ElectricParts,         {"🔌"},                        Load::Crates,  Yellow},
    {EMaterialId::Table,                 {Item::Table, Wood},          Load::Crates,  Wood},
    {EMaterialId::SalmonSalad,           {"🥗"},                        Load::Crates,  Green},
    {EMaterialId::LedBulb,               {"💡"},                        Load::Crates,  Cream},
    {EMaterialId::Wheat,                 {"🌾"},                        Load::Heap,    Gold},
    {EMaterialId::Livestock,             {"🐄"},                        Load::Crates,  Brown},
    {EMaterialId::Flour,                 {Item::Sack, White},          Load::Crates,  White},
    {EMaterialId::Wool,                  {"🧶", Cream},                 Load::Crates,  Cream},
    {EMaterialId::Bottle,                {"🍾"},                        Load::Crates,  Green},
    {EMaterialId::Biofuel,               {Item::Drum, Green},          Load::Barrels, Green},
    {EMaterialId::Milk,                  {"🥛"},                        Load::Barrels, Sky},
    {EMaterialId::ElectricMotor,         {Item::Motor, Blue},          Load::Crates,  Blue},
    {EMaterialId::Carpet,                {Item::Roll, Maroon},         Load::Crates,  Maroon},
    {EMaterialId::Clay,                  {Item::Powder, Wood},         Load::Heap,    Wood},
    {EMaterialId::Cotton,                {"☁️", {}, "🌱"},              Load::Heap,    White},
    {EMaterialId::Textile,               {"🧵"},                        Load::Crates,  Purple},
    {EMaterialId::Cement,                {Item::Sack, Slate},          Load::Heap,    Concrete},
    {EMaterialId::Sofa,                  {"🛋️"},                       Load::Crates,  Teal},
    {EMaterialId::RoboticVacuumCleaner,  {Item::Disc, Charcoal},       Load::Crates,  Slate},
    {EMaterialId::LithiumBrine,          {Item::Drum, Teal},           Load::Barrels, Teal},
    {EMaterialId::PureLithium,           {Item::Crystals, Sky},        Load::Crates,  Sky},
    {EMaterialId::Battery,               {"🔋"},                        Load::Crates,  Green},
    {EMaterialId::SoundProofPanel,       {Item::Panes, Slate},         Load::Crates,  Slate},
    {EMaterialId::ProtectiveCoverall,    {"🦺"},                        Load::Crates,  Orange},
    {EMaterialId::Smartphone,            {"📱"},                        Load::Crates,  Navy},
    {EMaterialId::TungstenOre,           {Item::Ore, Slate},           Load::Heap,    Slate},
    {EMaterialId::Tungsten,              {Item::Ingots, Slate},        Load::Crates,  Slate},
    {EMaterialId::RoboticArm,            {"🦾"},                        Load::Crates,  Orange},
    {EMaterialId::CircularSaw,           {Item::SawBlade, Red},        Load::Crates,  Red},
    {EMaterialId::ProtectiveGloves,      {"🧤"},                        Load::Crates,  Green},
    {EMaterialId::Wrench,                {Item::Wrench, Red},          Load::Crates,  Grey},
    {EMaterialId::MotorOil,              {Item::Drum, Gold},           Load::Barrels, Gold},
    {EMaterialId::BenchVise,             {Item::Vise, Blue},           Load::Crates,  Blue},
    {EMaterialId::BuildingPlans,         {Item::Plans, Blue},          Load::Crates,  Navy},
    {EMaterialId::TotalStation,          {Item::Tripod, Yellow},       Load::Crates,  Yellow},
    {EMaterialId::RoadBarricade,         {Item::Barricade, Yellow},    Load::Crates,  Orange},
    {EMaterialId::Camera,                {Item::Camcorder, Slate},     Load::Crates,  Slate},
    {EMaterialId::Lock,                  {Item::Padlock, Gold},        Load::Crates,  Gold},
    {EMaterialId::Rack,                  {Item::Rack, Blue},           Load::Crates,  Blue},
    {EMaterialId::AirConditioning,       {Item::Cooler, Sky},          Load::Crates,  Sky},
    {EMaterialId::Boiler,                {Item::Boiler, Red},          Load::Crates,  Red},
    {EMaterialId::FireHydrant,           {Item::Hydrant, Red},         Load::Crates,  Red},
    {EMaterialId::PlaneEngine1,          {Item::JetEngine, Grey},      Load::Crates,  Grey},
    {EMaterialId::PlaneEngine2,          {Item::JetEngine, Green},     Load::Crates,  Green},
    {EMaterialId::PlaneEngine3,          {Item::JetEngine, Blue},      Load::Crates,  Blue},
    {EMaterialId::PlaneEngine4,          {Item::JetEngine, Purple},    Load::Crates,  Purple},
    {EMaterialId::PlaneEngine5,          {Item::JetEngine, Gold},      Load::Crates,  Gold},
    {EMaterialId::ShipPropeller1,        {Item::Propeller, Grey},      Load::Crates,  Grey},
    {EMaterialId::ShipPropeller2,        {Item::Propeller, Green},     Load::Crates,  Green},
    {EMaterialId::ShipPropeller3,        {Item::Propeller, Blue},      Load::Crates,  Blue},
    {EMaterialId::ShipPropeller4,        {Item::Propeller, Purple},    Load::Crates,  Purple},
    {EMaterialId::ShipPropeller5,        {Item::Propeller, Gold},      Load::Crates,  Gold},
    {EMaterialId::TruckWheel1,           {Item::Wheel, Grey},          Load::Crates,  Grey},
    {EMaterialId::TruckWheel2,           {Item::Wheel, Green},         Load::Crates,  Green},
    {EMaterialId::TruckWheel3,           {Item::Wheel, Blue},          Load::Crates,  Blue},
    {EMaterialId::TruckWheel4,           {Item::Wheel, Purple},        Load::Crates,  Purple},
    {EMaterialId::TruckWheel5,           {Item::Wheel, Gold},          Load::Crates,  Gold},
    {EMaterialId::TrainAxle1,            {Item::Axle, Grey},           Load::Crates,  Grey},
    {EMaterialId::TrainAxle2,            {Item::Axle, Green},          Load::Crates,  Green},
    {EMaterialId::TrainAxle3,            {Item::Axle, Blue},           Load::Crates,  Blue},
    {EMaterialId::TrainAxle4,            {Item::Axle, Purple},         Load::Crates,  Purple},
    {EMaterialId::TrainAxle5,            {Item::Axle, Gold},           Load::Crates,  Gold},
};

// The braces hold either an emoji with optional tint and badge, or a model with its colour. Where
// a badge is wanted without a tint, as for MiniGameMiningDynamite, an empty {} must hold the
// tint's place, or the badge text would land in the wrong slot. The five screws climb Grey, Green,
// Blue, Purple, Gold, the same steps as the numbered engines, propellers, wheels and axles above.
// The five tokens share one model, as do the two drills, so colour is all that tells them apart: a
// new token needs a colour that no other token has.
constexpr std::pair<ECurrency, IconLook> CurrencyLookRows[] = {
    // id, icon
    {ECurrency::HardCurrency,                        {"💵"}},
    {ECurrency::SoftCurrency,                        {"🪙"}},
    {ECurrency::CommonScrew,                         {Item::Screw, Grey}},
    {ECurrency::UncommonScrew,                       {Item::Screw, Green}},
    {ECurrency::RareScrew,                           {Item::Screw, Blue}},
    {ECurrency::EpicScrew,                           {Item::Screw, Purple}},
    {ECurrency::LegendaryScrew,                      {Item::Screw, Gold}},
    {ECurrency::SoftKey,                             {"🔑", Chrome}},
    {ECurrency::HardKey,                             {"🔑"}},
    {ECurrency::TransportToken,                      {Item::Token, Blue}},
    {ECurrency::LeagueCoin,                          {Item::Token, Purple}},
    {ECurrency::EventToken,                          {Item::Token, Red}},
    {ECurrency::SkipItToken,                         {"🎟️"}},
    {ECurrency::MiniGameSafesHammer,                 {"🔨"}},
    {ECurrency::TradeCoin,                           {Item::Token, Teal}},
    {ECurrency::MiniGameSafesLightning,              {"⚡"}},
    {ECurrency::MiniGameSafesBomb,                   {"💣"}},
    {ECurrency::MiniGameSafesDrill,                  {Item::Drill, Red}},
    {ECurrency::MiniGameMiningPickaxe,               {"⛏️"}},
    {ECurrency::MiniGameMiningDynamite,              {"🧨", {}, "⛏️"}},
    {ECurrency::MiniGameMiningDrill,                 {Item::Drill, Yellow}},
    {ECurrency::DeliveryNegotiationPatience,         {"⏳"}},
    {ECurrency::StandaloneMiniGameToken,             {Item::Token, Orange}},
};

// The four emoji come back as the company icons Base_Icon1 to Base_Icon4, in the order road, rail,
// sea, air. Those rows hold their own copies, so a change here does not reach them. The airplane
// is followed by an invisible variation selector that asks for the coloured form, and it has to
// survive any retyping of the text.
constexpr std::pair<ETransportType, IconLook> TransportLookRows[] = {
    {ETransportType::Sea,  {"🚢"}},
    {ETransportType::Air,  {"✈️"}},
    {ETransportType::Rail, {"🚂"}},
    {ETransportType::Road, {"🚚"}},
};

// Regions are told apart by the emoji alone, with no tint or badge. LogoLookRows repeats these
// nine emoji, in the same order, for TheCompletionist_Region1 to TheCompletionist_Region9 and adds
// a medal as badge. To keep a region and its icon alike, change both rows together: Region4 and
// TheCompletionist_Region4 both show the penguin, for example.
constexpr std::pair<ERegion, IconLook> RegionLookRows[] = {
    // id, icon
    {ERegion::Region1,                               {"🏞️"}},
    {ERegion::Region2,                               {"🏜️"}},
    {ERegion::Region3,                               {"🏝️"}},
    {ERegion::Region4,                               {"🐧"}},
    {ERegion::Region5,                               {"🏔️"}},
    {ERegion::Region6,                               {"🏛️"}},
    {ERegion::Region7,                               {"🕌"}},
    {ERegion::Region8,                               {"🛕"}},
    {ERegion::Region9,                               {"🗻"}},
};

// All twelve leagues share the trophy: the tint gives the metal and the badge gives the step
// within it. Bronze uses Terracotta and Silver uses Chrome, so Silver2 is a Chrome trophy with a 2
// on it. FrameLookRows uses the same four colours for its Wood, Bronze, Silver and Gold frames, so
// recolouring a metal means editing both tables. Each badge is one keycap sign made of a digit, a
// variation selector and an enclosing keycap, which must stay together to be drawn as one.
constexpr std::pair<ELeague, IconLook> LeagueLookRows[] = {
    // id, icon
    {ELeague::Wood1,                                 {"🏆", Wood, "1️⃣"}},
    {ELeague::Wood2,                                 {"🏆", Wood, "2️⃣"}},
    {ELeague::Wood3,                                 {"🏆", Wood, "3️⃣"}},
    {ELeague::Bronze1,                               {"🏆", Terracotta, "1️⃣"}},
    {ELeague::Bronze2,                               {"🏆", Terracotta, "2️⃣"}},
    {ELeague::Bronze3,                               {"🏆", Terracotta, "3️⃣"}},
    {ELeague::Silver1,                               {"🏆", Chrome, "1️⃣"}},
    {ELeague::Silver2,                               {"🏆", Chrome, "2️⃣"}},
    {ELeague::Silver3,                               {"🏆", Chrome, "3️⃣"}},
    {ELeague::Gold1,                                 {"🏆", Gold, "1️⃣"}},
    {ELeague::Gold2,                                 {"🏆", Gold, "2️⃣"}},
    {ELeague::Gold3,                                 {"🏆", Gold, "3️⃣"}},
};

// Some icons name a vehicle in place of an emoji or a model. The vehicle has to be written out,
// because the two enums do not always agree: XOne shows EVehicleId::One and EMDGP6001 shows
// EVehicleId::EMDGP60. The Container, League and Hyperloop sets each keep one emoji and climb
// Grey, Green, Blue, Purple, Gold from 01 to 05. The TransportPass sets work the other way round,
// with five animals in a fixed order, tinted Chrome for silver and Gold for gold, so
// TransportPassSilver03 and TransportPassGold03 are the same eagle.
constexpr std::pair<ECompanyIcon, IconLook> LogoLookRows[] = {
    // id, icon
    {ECompanyIcon::Test,                             {"🧭"}},
    {ECompanyIcon::Base_Icon1,                       {"🚚"}},
    {ECompanyIcon::Base_Icon2,                       {"🚂"}},
    {ECompanyIcon::Base_Icon3,                       {"🚢"}},
    {ECompanyIcon::Base_Icon4,                       {"✈️"}},
    {ECompanyIcon::AC60CW,                           {EVehicleId::AC60CW}},
    {ECompanyIcon::AlcoRS3,                          {EVehicleId::AlcoRs3}},
    {ECompanyIcon::BigBoy,                           {EVehicleId::BigBoy}},
    {ECompanyIcon::BulldogR,                         {EVehicleId::BulldogRModel1988}},
    {ECompanyIcon::C5Galaxy,                         {EVehicleId::C5Galaxy}},
    {ECompanyIcon::Calypso,                          {EVehicleId::Calypso}},
    {ECompanyIcon::EMDGP6001,                        {EVehicleId::EMDGP60}},
    {ECompanyIcon::Francine,                         {EVehicleId::Francine}},
    {ECompanyIcon::JumboJet,                         {EVehicleId::JumboJet}},
    {ECompanyIcon::LadyHilde,                        {EVehicleId::LadyHilde}},
    {ECompanyIcon::S61,                              {EVehicleId::S61}},
    {ECompanyIcon::XOne,                             {EVehicleId::One}},
    {ECompanyIcon::Yamal,                            {EVehicleId::Yamal}},
    {ECompanyIcon::Superliner,                       {EVehicleId::BulldogSuperliner}},
    {ECompanyIcon::KwopperT608,                      {EVehicleId::KWopperT608}},
    {ECompanyIcon::TinGoose,                         {EVehicleId::TinGoose}},
    {ECompanyIcon::Container01,                      {"🗑️", Grey}},
    {ECompanyIcon::Container02,                      {"🗑️", Green}},
    {ECompanyIcon::Container03,                      {"🗑️", Blue}},
    {ECompanyIcon::Container04,                      {"🗑️", Purple}},
    {ECompanyIcon::Container05,                      {"🗑️", Gold}},
    {ECompanyIcon::League01,                         {"🛡️", Grey}},
    {ECompanyIcon::League02,                         {"🛡️", Green}},
    {ECompanyIcon::League03,                         {"🛡️", Blue}},
    {ECompanyIcon::League04,                         {"🛡️", Purple}},
    {ECompanyIcon::League05,                         {"🛡️", Gold}},
    {ECompanyIcon::TransportPassSilver01,            {"🦊", Chrome}},
    {ECompanyIcon::TransportPassSilver02,            {"🐺", Chrome}},
    {ECompanyIcon::TransportPassSilver03,            {"🦅", Chrome}},
    {ECompanyIcon::TransportPassSilver04,            {"🐻", Chrome}},
    {ECompanyIcon::TransportPassSilver05,            {"🦁", Chrome}},
    {ECompanyIcon::TransportPassGold01,              {"🦊", Gold}},
    {ECompanyIcon::TransportPassGold02,              {"🐺", Gold}},
    {ECompanyIcon::TransportPassGold03,              {"🦅", Gold}},
    {ECompanyIcon::TransportPassGold04,              {"🐻", Gold}},
    {ECompanyIcon::TransportPassGold05,              {"🦁", Gold}},
    {ECompanyIcon::Hyperloop01,                      {"🚄", Grey}},
    {ECompanyIcon::Hyperloop02,                      {"🚄", Green}},
    {ECompanyIcon::Hyperloop03,                      {"🚄", Blue}},
    {ECompanyIcon::Hyperloop04,                      {"🚄", Purple}},
    {ECompanyIcon::Hyperloop05,                      {"🚄", Gold}},
    {ECompanyIcon::TheCompletionist_Region1,         {"🏞️", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region2,         {"🏜️", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region3,         {"🏝️", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region4,         {"🐧", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region5,         {"🏔️", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region6,         {"🏛️", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region7,         {"🕌", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region8,         {"🛕", {}, "🏅"}},
    {ECompanyIcon::TheCompletionist_Region9,         {"🗻", {}, "🏅"}},
    {ECompanyIcon::Easter,                           {"🐣"}},
    {ECompanyIcon::Junkyard,                         {"♻️"}},
    {ECompanyIcon::GoldRush,                         {"💰"}},
    {ECompanyIcon::GemsOfHistory,                    {"💎"}},
    {ECompanyIcon::VisionaryInventions,              {"🚀"}},
};

// Colour names the family and the stud count names the step within it. Base, Wood, Bronze, Silver
// and Gold frames take 0, 4 and 8 studs for their steps 1 to 3. Themed frames start at 6 and gain
// 3 with each return in the same colour: Halloween has 6, Halloween2 has 9 and Halloween3 has 12,
// all Orange. A further return of a theme should keep its colour and add 3 again, or it would look
// like an earlier one.
constexpr std::pair<ECompanyIconFrame, FrameLook> FrameLookRows[] = {
    // id, colour, studs
    {ECompanyIconFrame::Test,                        {Grey, 6}},
    {ECompanyIconFrame::Base_Frame1,                 {Blue, 0}},
    {ECompanyIconFrame::Base_Frame2,                 {Blue, 4}},
    {ECompanyIconFrame::Base_Frame3,                 {Blue, 8}},
    {ECompanyIconFrame::Wood_Frame1,                 {Wood, 0}},
    {ECompanyIconFrame::Wood_Frame2,                 {Wood, 4}},
    {ECompanyIconFrame::Wood_Frame3,                 {Wood, 8}},
    {ECompanyIconFrame::Bronze_Frame1,               {Terracotta, 0}},
    {ECompanyIconFrame::Bronze_Frame2,               {Terracotta, 4}},
    {ECompanyIconFrame::Bronze_Frame3,               {Terracotta, 8}},
    {ECompanyIconFrame::Silver_Frame1,               {Chrome, 0}},
    {ECompanyIconFrame::Silver_Frame2,               {Chrome, 4}},
    {ECompanyIconFrame::Silver_Frame3,               {Chrome, 8}},
    {ECompanyIconFrame::Gold_Frame1,                 {Gold, 0}},
    {ECompanyIconFrame::Gold_Frame2,                 {Gold, 4}},
    {ECompanyIconFrame::Gold_Frame3,                 {Gold, 8}},
    {ECompanyIconFrame::Halloween,                   {Orange, 6}},
    {ECompanyIconFrame::Christmas,                   {Red, 6}},
    {ECompanyIconFrame::Snowstorm,                   {Sky, 6}},
    {ECompanyIconFrame::StPatrick,                   {Green, 6}},
    {ECompanyIconFrame::Easter,                      {Pink, 6}},
    {ECompanyIconFrame::Junkyard,                    {Brick, 6}},
    {ECompanyIconFrame::GoldRush,                    {Yellow, 6}},
    {ECompanyIconFrame::GemsOfHistory,               {Teal, 6}},
    {ECompanyIconFrame::VisionaryInventions,         {Purple, 6}},
    {ECompanyIconFrame::MightyMachines,              {Autumn, 6}},
    {ECompanyIconFrame::Halloween2,                  {Orange, 9}},
    {ECompanyIconFrame::BigRigs,                     {Maroon, 6}},
    {ECompanyIconFrame::Christmas2,                  {Red, 9}},
    {ECompanyIconFrame::Snowstorm2,                  {Sky, 9}},
    {ECompanyIconFrame::FreedomFight,                {Olive, 6}},
    {ECompanyIconFrame::CivilServices,               {Navy, 6}},
    {ECompanyIconFrame::OilTramvik,                  {Charcoal, 6}},
    {ECompanyIconFrame::GemsOfHistory2,              {Teal, 9}},
    {ECompanyIconFrame::GoldRush2,                   {Yellow, 9}},
    {ECompanyIconFrame::WorldWar2,                   {Needle, 9}},
    {ECompanyIconFrame::RescueSquad,                 {Red, 6}},
    {ECompanyIconFrame::VisionaryInventions2,        {Purple, 9}},
    {ECompanyIconFrame::SummerParadise,              {Water, 6}},
    {ECompanyIconFrame::MightyMachines2,             {Autumn, 9}},
    {ECompanyIconFrame::PublicTransport,             {Glass, 6}},
    {ECompanyIconFrame::PrisonTramvik,               {Slate, 6}},
    {ECompanyIconFrame::CityCleaners,                {Lime, 6}},
    {ECompanyIconFrame::BigRigs2,                    {Maroon, 9}},
    {ECompanyIconFrame::Halloween3,                  {Orange, 12}},
    {ECompanyIconFrame::AmbulanceRush,               {White, 6}},
    {ECompanyIconFrame::ExtremeCargo,                {Soil, 6}},
    {ECompanyIconFrame::LumberjackTramvik,           {Brown, 6}},
    {ECompanyIconFrame::ExpressDelivery,             {Cream, 6}},
    {ECompanyIconFrame::PowerGrid,                   {Leaf, 6}},
    {ECompanyIconFrame::ConstructionHeroes,          {Sand, 6}},
    {ECompanyIconFrame::AutomotiveEmpire,            {DarkGlass, 6}},
};

// The second text is the name that goes with the portrait, and it need not follow the enumerator:
// Naturalist is called Ranger Willow, and the Contractor entries have names that their numbers do
// not suggest. Most portraits are several code points tied by zero-width joiners, some with a skin
// tone after the person. The scientist, for one, is a woman, a joiner and a microscope. Copy such
// a portrait whole, since losing a joiner splits it into separate pictures.
constexpr std::pair<ECustomer, PersonLook> CustomerLookRows[] = {
    // id, portrait, name
    {ECustomer::Foreman,                             {"👷‍♂️", "Foreman Frank"}},
    {ECustomer::Naturalist,                          {"🧑‍🌾", "Ranger Willow"}},
    {ECustomer::Scientist,                           {"👩‍🔬", "Doctor Vega"}},
    {ECustomer::Senator,                             {"🧑‍⚖️", "Senator Hale"}},
    {ECustomer::AgentSmith,                          {"🕵️‍♂️", "Agent Gray"}},
    {ECustomer::Bob,                                 {"👨‍🔧", "Bob"}},
    {ECustomer::Merchant,                            {"👳‍♂️", "Merchant Omar"}},
    {ECustomer::Showman,                             {"🤹‍♂️", "Marvelous Max"}},
    {ECustomer::Contractor01,                        {"👩‍💼", "Clara Finch"}},
    {ECustomer::Contractor02,                        {"👨🏾‍💼", "Marcus Reed"}},
    {ECustomer::Contractor03,                        {"👩🏽‍🏭", "Rosa Duarte"}},
    {ECustomer::Contractor04,                        {"👨🏻‍🍳", "Chef Bruno"}},
    {ECustomer::Contractor05,                        {"👩🏿‍⚕️", "Doctor Amara"}},
    {ECustomer::Contractor06,                        {"👨🏼‍🚒", "Chief Olsen"}},
    {ECustomer::Contractor07,                        {"👩🏻‍🎨", "Mina Park"}},
};

// Here every name is spelled like its enumerator, but it is a separate text, so renaming one
// leaves the other as it was. Several portraits share a job or hair style and differ in skin tone
// or gender: Peter, Caroline, Maurice and Luna are all pilots. The skin tone has to come straight
// after the person and before the joiner, as in man, tone, joiner, airplane, or the parts no
// longer form one picture.
constexpr std::pair<EDispatcher, PersonLook> DispatcherLookRows[] = {
    // id, portrait, name
    {EDispatcher::Peter,                             {"👨🏻‍✈️", "Peter"}},
    {EDispatcher::John,                              {"👷🏼‍♂️", "John"}},
    {EDispatcher::Lucy,                              {"👩🏻‍🔧", "Lucy"}},
    {EDispatcher::Jacob,                             {"👨🏽‍🦱", "Jacob"}},
    {EDispatcher::Caroline,                          {"👩🏼‍✈️", "Caroline"}},
    {EDispatcher::Maurice,                           {"👨🏿‍✈️", "Maurice"}},
    {EDispatcher::Oliver,                            {"👨🏻‍🦰", "Oliver"}},
    {EDispatcher::Kiara,                             {"👩🏾‍🦱", "Kiara"}},
    {EDispatcher::TJ,                                {"👨🏾‍🔧", "TJ"}},
    {EDispatcher::Emily,                             {"👱🏻‍♀️", "Emily"}},
    {EDispatcher::Sebastian,                         {"👨🏼‍🦳", "Sebastian"}},
    {EDispatcher::Luna,                              {"👩🏽‍✈️", "Luna"}},
    {EDispatcher::Nela,                              {"👩🏻‍🦰", "Nela"}},
    {EDispatcher::Sanjeev,                           {"👳🏽‍♂️", "Sanjeev"}},
    {EDispatcher::Wendy,                             {"👷🏾‍♀️", "Wendy"}},
    {EDispatcher::Yuki,                              {"👩🏻‍💼", "Yuki"}},
    {EDispatcher::Isabella,                          {"👩🏽‍💼", "Isabella"}},
};

// Lists just the rewards whose crate has a colour of its own; CrateColor answers Wood for the
// others. No row uses Wood and no two rows name the same colour, so a listed crate can be told
// from the fallback and from the other listed ones. The themed crates choose their colours
// independently of FrameLookRows: Halloween is Orange in both, while GemsOfHistoryBox is Brown and
// the GemsOfHistory frame is Teal. Changing one table therefore says nothing about the other.
constexpr std::pair<ERewardId, Color> CrateColorRows[] = {
    {ERewardId::ScrewBox,            Grey},
    {ERewardId::AdvancedScrewBox,    Teal},
    {ERewardId::VehicleBox,          Green},
    {ERewardId::AdvancedVehicleBox,  Blue},
    {ERewardId::EpicVehicleBox,      Purple},
    {ERewardId::LegendaryVehicleBox, Gold},
    {ERewardId::SpecialItemBox,      Pink},
    {ERewardId::PremiumVehicleBox,   Charcoal},
    {ERewardId::HalloweenBox,        Orange},
    {ERewardId::ChristmasBox,        Red},
    {ERewardId::WinterBox,           Sky},
    {ERewardId::GemsOfHistoryBox,    Brown},
    {ERewardId::RescueSquadBox,      Maroon},
    {ERewardId::MightyMachinesBox,   Yellow},
    {ERewardId::BigRigsBox,          Navy},
    {ERewardId::FreedomFightBox,     Olive},
    {ERewardId::CivilServicesBox,    Lime},
};
// clang-format on

} // namespace

// Hands out the whole row rather than an icon alone, because a material also needs a load shape
// and a cargo colour, and these can differ from the icon. Wrench, for example, has a Red icon but
// Grey cargo, and Cement has a Slate sack but travels as a Concrete heap.
const MaterialLook& LookOf(EMaterialId id) {
    // MaterialLook carries its own id in place of being the second half of a pair, so the search
    // has to be told which member is the key. That is why this overload calls RequireRowOf and the
    // others call RequireLook.
    return RequireRowOf(MaterialLookRows, id, &MaterialLook::id);
}

// The row's first half is the key and its second half is the answer, so the caller sees the look
// without the id. LookOf(ECurrency::SoftKey) gives the key emoji tinted Chrome, while HardKey
// gives the same emoji untinted.
const IconLook& LookOf(ECurrency id) {
    return RequireLook(CurrencyLookRows, id);
}

// Callers holding a raw number must convert it to ETransportType first, since the enum type is
// what leads to this table and not to another one with equal numbers.
const IconLook& LookOf(ETransportType id) {
    return RequireLook(TransportLookRows, id);
}

// Like the other overloads, this adds no default of its own, so a new region needs its row in
// RegionLookRows in the same change that adds the id.
const IconLook& LookOf(ERegion id) {
    return RequireLook(RegionLookRows, id);
}

// Metal and step come back together in one look: LookOf(ELeague::Bronze3) is the trophy in
// Terracotta with a 3 as badge, and the caller has nothing to combine.
const IconLook& LookOf(ELeague id) {
    return RequireLook(LeagueLookRows, id);
}

// The look returned may hold a vehicle, as for BigBoy, or an emoji, as for Easter. Code that draws
// company icons must therefore cope with both kinds, while the currency, region, league and
// transport tables name no vehicle.
const IconLook& LookOf(ECompanyIcon id) {
    return RequireLook(LogoLookRows, id);
}

// Gives the frame alone, as a colour and a stud count. The icon inside it has its own id and comes
// from the ECompanyIcon overload, so the two can be paired freely.
const FrameLook& LookOf(ECompanyIconFrame id) {
    return RequireLook(FrameLookRows, id);
}

// Portrait and name come from the same row, so they cannot drift apart: ECustomer::Bob yields the
// mechanic together with his name.
const PersonLook& LookOf(ECustomer id) {
    return RequireLook(CustomerLookRows, id);
}

// Shares PersonLook with the customers, so code that draws a person can take either result, but
// the ids stay separate types and each is searched in its own table.
const PersonLook& LookOf(EDispatcher id) {
    return RequireLook(DispatcherLookRows, id);
}

// Returns the colour by value and accepts any reward id, including ones that are not crates at
// all. Getting Wood back therefore does not show that the reward is a known box, just that it has
// no row in CrateColorRows.
Color CrateColor(ERewardId id) {
    // Compares the id with the first half of each pair, from the top, and stops at the first
    // match, so a second row for the same reward would have no effect. Searching a plain array
    // yields a pointer to the row, or one past the last row when nothing matches.
    const auto* row = std::ranges::find(CrateColorRows, id, &std::pair<ERewardId, Color>::first);
    // The end has to be ruled out before the row is read, since there is no row behind that
    // pointer. WinterBox finds its row and gives Sky; an id without a row gives Wood.
    return row == std::end(CrateColorRows) ? Wood : row->second;
}

} // namespace tramvik
