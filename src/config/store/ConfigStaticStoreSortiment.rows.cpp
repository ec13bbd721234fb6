/*
 * Fills the product table when the shop's configuration is built. Two local tables are turned, row
 * by row, into heap objects of two kinds: products paid for inside the game or with an ad, and
 * products with a real-money price id. The in-game products go in first and both loops add in row
 * order, so the order of the rows is the order in which the other methods search. Rewards are
 * stored as ids and are not looked up here, so building this table asks nothing of the reward
 * table.
 */
#include "config/store/ConfigStaticStoreSortiment.h"

namespace tramvik {

// Products is empty until this has run, and the lookups and the vehicle and dispatcher searches
// all depend on it. No id appears in both tables or twice in one, so each row makes its own entry;
// a new product needs a row in just one of them.
CConfigStaticStoreSortiment::CConfigStaticStoreSortiment() {
    // A reward's worth is taken from internal products alone, so their order among themselves
    // decides it. VehicleBox is sold by VehicleBoxHard at 40 hard currency and by VehicleBoxKeys
    // at 100 soft keys, and the hard one comes first; swapping those two rows would turn the worth
    // into soft keys.
    AddInternalProducts();
    // Running this second puts the store products behind the internal ones, so DispatcherToProduct
    // lists a dispatcher sold singly before a pack that also grants it.
    AddStoreProducts();
}

// Where two products sell one reward, the first gives the reward its worth.
void CConfigStaticStoreSortiment::AddInternalProducts() {
    using enum EProductId;
    using Of = ECurrency;
    using Reward = ERewardId;
    using Source = ESpendCurrencySource;
    // These names have to be constant expressions because the table below is static constexpr. A
    // row writes everyday only when a later column follows, as DispatcherJacob does for its ad.
    constexpr auto everyday = EProductCategory::None;
    constexpr auto event = EProductCategory::Event;
    // Rows are filled by position, so the field order here is the column order of the table, and a
    // field inserted in the middle shifts the values after it. The last two have defaults and may
    // be left off. The members are plain values without heap memory, which lets the table be one
    // compile-time constant shared by all calls.
    struct SRow {
        EProductId id;
        // A zero amount keeps a row out of the worth of its reward: HalloweenBox costs 0 hard
        // currency and no other internal row sells its reward, so GetPriceOfProductWithReward
        // answers 0. AdvancedScrewBox costs 50, the same number as AdvancedScrewBoxPriceHc, and
        // half of it is the worth of a ScrewBox, so a change here reaches further than this row.
        SCurrency price;
        // One reward per row, but several products may name the same one: ScrewBox2 and
        // AdvancedScrewBox both give AdvancedScrewBox, and VehicleBoxHard and VehicleBoxKeys
        // differ only in id and price.
        ERewardId reward;
        ESpendCurrencySource source;
        // Left off, it means an everyday product. The three seasonal boxes at the end of the table
        // are the rows marked as event products.
        EProductCategory category = EProductCategory::None;
        // DispatcherJacob is the one row with an ad, and its currency price is left empty.
        EAdType ad = EAdType::None;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // product, price, reward, source of the spending, category, ad that pays for it
        {NullProductToSpin,      {Of::HardCurrency, 0},    Reward::None,                  Source::None},
        {NullProductToDoNotSpin, {Of::HardCurrency, 0},    Reward::None,                  Source::None},
        {SmallSilverPack,        {Of::HardCurrency, 60},   Reward::SmallSilverPack,       Source::ShopCurrencies},
        {NormalSilverPack,       {Of::HardCurrency, 500},  Reward::NormalSilverPack,      Source::ShopCurrencies},
        {BigSilverPack,          {Of::HardCurrency, 4500}, Reward::BigSilverPack,         Source::ShopCurrencies},
        {DispatcherJacob,        {},                       Reward::DispatcherJacob,       Source::ShopDispatchers, everyday, EAdType::DispatcherJacob},
        {DispatcherCaroline24h,  {Of::HardCurrency, 30},   Reward::DispatcherCaroline24h, Source::ShopDispatchers},
        {DispatcherCaroline7d,   {Of::HardCurrency, 120},  Reward::DispatcherCaroline7d,  Source::ShopDispatchers},
        {DispatcherMaurice24h,   {Of::HardCurrency, 60},   Reward::DispatcherMaurice24h,  Source::ShopDispatchers},
        {DispatcherMaurice7d,    {Of::HardCurrency, 240},  Reward::DispatcherMaurice7d,   Source::ShopDispatchers},
        {DispatcherOliver24h,    {Of::HardCurrency, 120},  Reward::DispatcherOliver24h,   Source::ShopDispatchers},
        {DispatcherOliver7d,     {Of::HardCurrency, 480},  Reward::DispatcherOliver7d,    Source::ShopDispatchers},
        {DispatcherKiara,        {Of::HardCurrency, 10},   Reward::DispatcherKiara,       Source::ShopDispatchers},
        {DispatcherTJ,           {Of::HardCurrency, 100},  Reward::DispatcherTJ,          Source::ShopDispatchers},
        {DispatcherEmily,        {Of::HardCurrency, 300},  Reward::DispatcherEmily,       Source::ShopDispatchers},
        {DispatcherSebastian,    {Of::HardCurrency, 500},  Reward::DispatcherSebastian,   Source::ShopDispatchers},
        {DispatcherLuna,         {Of::HardCurrency, 700},  Reward::DispatcherLuna,        Source::ShopDispatchers},
        {DispatcherSanjeev,      {Of::HardCurrency, 1000}, Reward::DispatcherSanjeev,     Source::ShopDispatchers},
        {ScrewBox,               {},                       Reward::ScrewBox,              Source::ShopVehicles},
        {ScrewBox2,              {},                       Reward::AdvancedScrewBox,      Source::ShopVehicles},
        {AdvancedScrewBox,       {Of::HardCurrency, 50},   Reward::AdvancedScrewBox,      Source::ShopVehicles},
        {VehicleBoxHard,         {Of::HardCurrency, 40},   Reward::VehicleBox,            Source::ShopVehicles},
        {VehicleBoxKeys,         {Of::SoftKey, 100},       Reward::VehicleBox,            Source::ShopVehicles},
        {AdvancedVehicleBoxHard, {Of::HardCurrency, 80},   Reward::AdvancedVehicleBox,    Source::ShopVehicles},
        {AdvancedVehicleBoxKeys, {Of::SoftKey, 200},       Reward::AdvancedVehicleBox,    Source::ShopVehicles},
        {SpecialItemBoxKeys,     {Of::HardKey, 100},       Reward::SpecialItemBox,        Source::ShopVehicles},
        {SpecialItemBoxHard,     {Of::HardCurrency, 200},  Reward::SpecialItemBox,        Source::ShopVehicles},
        {PremiumVehicleBox,      {Of::HardCurrency, 150},  Reward::PremiumVehicleBox,     Source::ShopVehicles},
        {HalloweenBox,           {Of::HardCurrency, 0},    Reward::HalloweenBox,          Source::ShopVehicles,    event},
        {ChristmasBox,           {Of::HardCurrency, 0},    Reward::ChristmasBox,          Source::ShopVehicles,    event},
        {WinterBox,              {Of::HardCurrency, 0},    Reward::WinterBox,             Source::ShopVehicles,    event},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // Each row needs a fresh object, since Products keeps the pointer; one object reused
        // across rows would leave each entry with the last row's values.
        const auto product = std::make_shared<CProductInternalStore>();
        product->id = row.id;
        // The list has one entry even for the two null products, whose reward is ERewardId::None.
        // Code that reads the first reward finds None there and not an empty list.
        product->rewards = {row.reward};
        product->productCategory = row.category;
        product->price = row.price;
        product->adPrice = row.ad;
        product->spendCurrencySource = row.source;
        // From here on the table holds the product as const CProductBase, so its fields are set
        // before this line. Lookups hand out plain pointers to it, which stay valid as long as
        // something such as this entry owns the product.
        Products.Add(row.id, product);
    }
}

// Store products have a price id from EInAppPrice instead of an amount in a game currency, and
// they can hold several rewards. They take no part in the worth of a reward, so the region packs
// with their LegendaryVehicleBox do not set a price for that box. The gold packs come from here
// and the silver packs from the internal table, though currencyProducts lists both.
void CConfigStaticStoreSortiment::AddStoreProducts() {
    using enum EProductId;
    using Price = EInAppPrice;
    using Reward = ERewardId;
    // Here each row states its category. The event passes are everyday products all the same;
    // event marks the seasonal packs and some of the vehicle offers.
    constexpr auto everyday = EProductCategory::None;
    constexpr auto event = EProductCategory::Event;
    // A reward and how many times the product gives it, in the order in which they end up in the
    // list. The first entry matters most to DispatcherToProduct, which looks at nothing else,
    // while GetVehicleOfProduct goes on until a bundle holds a vehicle. A bundle with dispatchers
    // therefore belongs at the front.
    struct SContent {
        ERewardId reward;
        // RegionPack1 leaves this off for one legendary box, and RegionPack4 writes 2 for two.
        // Zero would add nothing to the list.
        std::size_t count = 1;
    };
    // Unlike in the internal table no field has a default of its own, and a product without
    // rewards still writes an empty list in the last column. Values go in by position, and the two
    // price columns have the same type, so the compiler would accept them swapped.
    struct SRow {
        EProductId id;
        EInAppPrice price;
        // None means that the row has no crossed-out price, as with the gold packs. The rows that
        // do give one repeat their real price: RegionPack1 has Usd3 in both columns.
        EInAppPrice fakePrice;
        // Runs from 1.0 for most products up to 4.0 for the premium passes and RegionPack1. It is
        // entered by hand: nothing here derives it from the price or the contents, so a change to
        // either leaves it as it was.
        float relativeValue;
        EProductCategory category;
        // A constexpr variable cannot keep a vector's heap memory, so this table is an ordinary
        // local, built when the method runs and freed when it returns. Passes and rows such as
        // ChainDeal leave the list empty, and the searches by dispatcher or vehicle then find
        // nothing in them.
        std::vector<SContent> contents;
    };
    // clang-format off
    const SRow rows[] = {
        // product, price, crossed-out price, relative value, category, rewards with their counts
        {SmallSkipItTokensPack,                  Price::Usd4,   Price::None,  1.0f, everyday, {{Reward::SmallSkipItTokensPack}}},
        {NormalSkipItTokensPack,                 Price::Usd10,  Price::None,  1.0f, everyday, {{Reward::NormalSkipItTokensPack}}},
        {BigSkipItTokensPack,                    Price::Usd20,  Price::None,  1.0f, everyday, {{Reward::BigSkipItTokensPack}}},
        {MonsterSkipItTokensPack,                Price::Usd40,  Price::None,  1.0f, everyday, {{Reward::MonsterSkipItTokensPack}}},
        {DispatchersTemporaryPack,               Price::Usd5,   Price::None,  1.0f, everyday, {{Reward::DispatchersTemporaryPack}}},
        {DispatcherPermanentPack1,               Price::Usd1,   Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack1}}},
        {DispatcherPermanentPack2,               Price::Usd5,   Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack2}}},
        {DispatcherPermanentPack3,               Price::Usd10,  Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack3}}},
        {DispatcherPermanentPack4,               Price::Usd15,  Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack4}}},
        {DispatcherPermanentPack5,               Price::Usd20,  Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack5}}},
        {DispatcherPermanentPack6,               Price::Usd30,  Price::None,  1.0f, everyday, {{Reward::DispatcherPermanentPack6}}},
        {MicroGoldPack,                          Price::Usd1,   Price::None,  1.0f, everyday, {{Reward::MicroGoldPack}}},
        {MicroGoldPack2,                         Price::Usd3,   Price::None,  1.0f, everyday, {{Reward::MicroGoldPack2}}},
        {TinyGoldPack,                           Price::Usd5,   Price::None,  1.0f, everyday, {{Reward::TinyGoldPack}}},
        {SmallGoldPack,                          Price::Usd10,  Price::None,  1.0f, everyday, {{Reward::SmallGoldPack}}},
        {NormalGoldPack,                         Price::Usd20,  Price::None,  1.0f, everyday, {{Reward::NormalGoldPack}}},
        {BigGoldPack,                            Price::Usd50,  Price::None,  1.0f, everyday, {{Reward::BigGoldPack}}},
        {MonsterGoldPack,                        Price::Usd100, Price::None,  1.0f, everyday, {{Reward::MonsterGoldPack}}},
        {TransportPassPremium,                   Price::Usd10,  Price::None,  4.0f, everyday, {}},
        {TransportPassPremium2,                  Price::Usd10,  Price::None,  4.0f, everyday, {}},
        {TransportPassPremiumWithBonus,          Price::Usd13,  Price::None,  4.0f, everyday, {}},
        {TransportPassPremiumWithBonus2,         Price::Usd13,  Price::None,  4.0f, everyday, {}},
        {EventPassPremium,                       Price::Usd15,  Price::Usd15, 4.0f, everyday, {}},
        {EventPassPremiumWithBonus,              Price::Usd20,  Price::Usd20, 4.0f, everyday, {}},
        {LeaguePassPremium,                      Price::Usd15,  Price::Usd15, 4.0f, everyday, {}},
        {LeaguePassPremiumWithBonus,             Price::Usd17,  Price::Usd17, 4.0f, everyday, {}},
        {StandaloneMiniGamePassPremium,          Price::Usd15,  Price::Usd15, 4.0f, everyday, {}},
        {StandaloneMiniGamePassPremiumWithBonus, Price::Usd20,  Price::Usd20, 4.0f, everyday, {}},
        {TransportPass10,                        Price::Usd10,  Price::Usd10, 1.0f, everyday, {}},
        {TransportPass13,                        Price::Usd13,  Price::Usd13, 1.0f, everyday, {}},
        {TransportPass15,                        Price::Usd15,  Price::Usd15, 1.0f, everyday, {}},
        {TransportPass20,                        Price::Usd20,  Price::Usd20, 1.0f, everyday, {}},
        {TransportPass25,                        Price::Usd25,  Price::Usd25, 1.0f, everyday, {}},
        {TransportPass30,                        Price::Usd30,  Price::Usd30, 1.0f, everyday, {}},
        {EventPass10,                            Price::Usd10,  Price::Usd10, 1.0f, everyday, {}},
        {EventPass13,                            Price::Usd13,  Price::Usd13, 1.0f, everyday, {}},
        {EventPass15,                            Price::Usd15,  Price::Usd15, 1.0f, everyday, {}},
        {EventPass20,                            Price::Usd20,  Price::Usd20, 1.0f, everyday, {}},
        {EventPass25,                            Price::Usd25,  Price::Usd25, 1.0f, everyday, {}},
        {EventPass30,                            Price::Usd30,  Price::Usd30, 1.0f, everyday, {}},
        {LeaguePass10,                           Price::Usd10,  Price::Usd10, 1.0f, everyday, {}},
        {LeaguePass13,                           Price::Usd13,  Price::Usd13, 1.0f, everyday, {}},
        {LeaguePass15,                           Price::Usd15,  Price::Usd15, 1.0f, everyday, {}},
        {LeaguePass20,                           Price::Usd20,  Price::Usd20, 1.0f, everyday, {}},
        {LeaguePass25,                           Price::Usd25,  Price::Usd25, 1.0f, everyday, {}},
        {LeaguePass30,                           Price::Usd30,  Price::Usd30, 1.0f, everyday, {}},
        {MinigamePass10,                         Price::Usd10,  Price::Usd10, 1.0f, everyday, {}},
        {MinigamePass13,                         Price::Usd13,  Price::Usd13, 1.0f, everyday, {}},
        {MinigamePass15,                         Price::Usd15,  Price::Usd15, 1.0f, everyday, {}},
        {MinigamePass20,                         Price::Usd20,  Price::Usd20, 1.0f, everyday, {}},
        {MinigamePass25,                         Price::Usd25,  Price::Usd25, 1.0f, everyday, {}},
        {MinigamePass30,                         Price::Usd30,  Price::Usd30, 1.0f, everyday, {}},
        {RegionPack1,                            Price::Usd3,   Price::Usd3,  4.0f, everyday, {{Reward::RegionPack1}, {Reward::LegendaryVehicleBox}}},
        {RegionPack2,                            Price::Usd5,   Price::Usd5,  2.0f, everyday, {{Reward::RegionPack2}, {Reward::LegendaryVehicleBox}}},
        {RegionPack3,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack3}, {Reward::LegendaryVehicleBox}}},
        {RegionPack4,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack4}, {Reward::LegendaryVehicleBox, 2}}},
        {RegionPack5,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack5}, {Reward::LegendaryVehicleBox, 2}}},
        {RegionPack6,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack6}, {Reward::LegendaryVehicleBox, 2}}},
        {RegionPack7,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack7}, {Reward::LegendaryVehicleBox, 2}}},
        {RegionPack8,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack8}, {Reward::LegendaryVehicleBox, 2}}},
        {RegionPack9,                            Price::Usd10,  Price::Usd10, 2.0f, everyday, {{Reward::RegionPack9}, {Reward::LegendaryVehicleBox, 2}}},
        {SpecialOffer_SuperGuppy,                Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_SuperGuppy}}},
        {SpecialOffer_DragoneBlanco,             Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_DragoneBlanco}}},
        {SpecialOffer_PetercarOptimus,           Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_PetercarOptimus}}},
        {SpecialOffer_Titanic,                   Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Titanic}}},
        {SpecialOffer_Giant,                     Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Giant}}},
        {SpecialOffer_RedStar,                   Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_RedStar}}},
        {SpecialOffer_SandReaper,                Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_SandReaper}}},
        {SpecialOffer_SunshineRocket,            Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_SunshineRocket}}},
        {SpecialOffer_Concorde,                  Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Concorde}}},
        {SpecialOffer_QueenMary,                 Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_QueenMary}}},
        {SpecialOffer_Thor,                      Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Thor}}},
        {SpecialOffer_BlackBeetle,               Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_BlackBeetle}}},
        {SpecialOffer_Frostbite,                 Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Frostbite}}},
        {SpecialOffer_Fenix,                     Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Fenix}}},
        {SpecialOffer_Polar,                     Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Polar}}},
        {SpecialOffer_Siberus,                   Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Siberus}}},
        {SpecialOffer_Behemoth,                  Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Behemoth}}},
        {SpecialOffer_Leonardo,                  Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Leonardo}}},
        {SpecialOffer_Arcana,                    Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Arcana}}},
        {SpecialOffer_Narwhal,                   Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Narwhal}}},
        {SpecialOffer_FlyingDutchman,            Price::Usd10,  Price::Usd10, 1.0f, event,    {{Reward::SpecialOffer_FlyingDutchman}}},
        {SpecialOffer_Ufo,                       Price::Usd10,  Price::Usd10, 1.0f, event,    {{Reward::SpecialOffer_Ufo}}},
        {SpecialOffer_SweetSeas,                 Price::Usd15,  Price::Usd15, 1.0f, event,    {{Reward::SpecialOffer_SweetSeas}}},
        {SpecialOffer_SleighJet,                 Price::Usd15,  Price::Usd15, 1.0f, event,    {{Reward::SpecialOffer_SleighJet}}},
        {SpecialOffer_Piercer,                   Price::Usd15,  Price::Usd15, 1.0f, event,    {{Reward::SpecialOffer_Piercer}}},
        {SpecialOffer_BlazeRacer,                Price::Usd15,  Price::Usd15, 1.0f, event,    {{Reward::SpecialOffer_BlazeRacer}}},
        {SpecialOffer_VesmorDrift,               Price::Usd15,  Price::Usd15, 1.0f, event,    {{Reward::SpecialOffer_VesmorDrift}}},
        {SpecialOffer_VehicleCrateSmall,         Price::Usd5,   Price::Usd5,  1.0f, everyday, {{Reward::PremiumVehicleBox, 2}, {Reward::VehiclePackSmallCurrency}}},
        {SpecialOffer_VehicleCrateBig,           Price::Usd10,  Price::Usd10, 1.5f, everyday, {{Reward::PremiumVehicleBox, 4}, {Reward::VehiclePackBigCurrency}}},
        {SpecialOffer_VehicleCrateMonster,       Price::Usd20,  Price::Usd20, 1.7f, everyday, {{Reward::LegendaryVehicleBox, 2}, {Reward::PremiumVehicleBox, 4}, {Reward::VehiclePackMonsterCurrency}}},
        {ScrewSmallPackEpic,                     Price::Usd5,   Price::Usd5,  1.0f, everyday, {{Reward::ScrewSmallPackEpic}}},
        {ScrewSmallPackRare,                     Price::Usd5,   Price::Usd5,  1.0f, everyday, {{Reward::ScrewSmallPackRare}}},
        {ScrewSmallPackLegendary,                Price::Usd5,   Price::Usd5,  1.0f, everyday, {{Reward::ScrewSmallPackLegendary}}},
        {SpecialOffer_Screw1,                    Price::Usd5,   Price::Usd5,  1.0f, everyday, {{Reward::SpecialOffer_Screw1}}},
        {SpecialOffer_Screw2,                    Price::Usd10,  Price::Usd10, 1.0f, everyday, {{Reward::SpecialOffer_Screw2}}},
        {SpecialOffer_Screw3,                    Price::Usd20,  Price::Usd20, 1.0f, everyday, {{Reward::SpecialOffer_Screw3}}},
        {SpecialOffer_SmartGuyOffer,             Price::Usd20,  Price::Usd20, 1.0f, everyday, {{Reward::LegendaryVehicleBox}, {Reward::PremiumVehicleBox, 2}, {Reward::SpecialOffer_SmartGuyCurrency}}},
        {SpecialOffer_HalloweenPack,             Price::Usd10,  Price::Usd10, 1.0f, event,    {{Reward::HalloweenBox, 3}, {Reward::SpecialOffer_HalloweenCurrency}}},
        {SpecialOffer_ChristmasPack,             Price::Usd10,  Price::Usd10, 1.0f, event,    {{Reward::ChristmasBox, 3}, {Reward::SpecialOffer_ChristmasCurrency}}},
        {SnowstormPack,                          Price::Usd10,  Price::Usd10, 1.0f, event,    {{Reward::WinterBox, 5}, {Reward::SpecialOffer_SnowstormCurrency}}},
        {PopupOffers,                            Price::Usd1,   Price::Usd1,  1.0f, everyday, {}},
        {ShopSpecialOffers,                      Price::Usd1,   Price::Usd1,  1.0f, everyday, {}},
        {ChainDeal,                              Price::Usd1,   Price::Usd1,  1.0f, everyday, {}},
        {TreasureJourney,                        Price::Usd1,   Price::Usd1,  1.0f, everyday, {}},
        {InfinityOffer,                          Price::Usd1,   Price::Usd1,  1.0f, everyday, {}},
    };
    // clang-format on
    for (const SRow& row : rows) {
        const auto product = std::make_shared<CProductStore>();
        product->id = row.id;
        // Turns counts into repeats. SpecialOffer_VehicleCrateMonster lists 2 legendary boxes, 4
        // premium boxes and one currency bundle, which gives 7 entries in that order; RegionPack4
        // gives its own bundle and then 2 legendary boxes, 3 entries. With empty contents the loop
        // does nothing.
        for (const SContent& content : row.contents) {
            // This overload of insert puts count copies of one value at the end, so rewards added
            // earlier keep their place in front.
            product->rewards.insert(product->rewards.end(), content.count, content.reward);
        }
        product->productCategory = row.category;
        product->priceId = row.price;
        product->fakePricePriceId = row.fakePrice;
        product->relativeValue = row.relativeValue;
        Products.Add(row.id, product);
    }
}

} // namespace tramvik
