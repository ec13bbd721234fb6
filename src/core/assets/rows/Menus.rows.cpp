/*
 * Writes the rows of people, company logos and frames, special offers, message types and feature
 * descriptions, and the icon lists of login services and offer trays. People, logos and offers
 * follow from their ids and the static configuration, the others from the tables below. Services
 * and trays have no rows of their own and are appended to the `CConfigIcons` that the caller
 * passes in. The tables hold views of literals, which the icon makers can still read when they run
 * later.
 */
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Shape.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

// An empty `extra` means that nothing hops and the picture stands alone.
struct SDescriptionPicture {
    std::string_view emoji;
    /// The small one that hops.
    std::string_view extra = {};
};

// clang-format off
constexpr std::tuple<EMessageType, std::string_view, Color> MessageLooks[] = {
    {EMessageType::None,         "✉️", theme::Sky},
    {EMessageType::News,         "📰", theme::Sky},
    {EMessageType::ReleaseNotes, "🛠️", theme::Mint},
    {EMessageType::Information,  "📣", theme::Sand},
};

// `None` has an entry as well, here and in the message table, so a message without a type still
// finds a row with an icon and a colour.
constexpr std::tuple<ECommunityMessageType, std::string_view, Color> CommunityLooks[] = {
    {ECommunityMessageType::None,    "🔗", theme::Sand},
    {ECommunityMessageType::Article, "📝", theme::Sky},
    {ECommunityMessageType::Video,   "🎬", theme::Rose},
    {ECommunityMessageType::Voting,  "🗳️", theme::Lilac},
};

// The order of the entries is the order in which they are appended to `icons.services`.
constexpr std::pair<ELoginService, std::string_view> ServiceEmoji[] = {
    {ELoginService::DeviceId,   "📱"},
    {ELoginService::GooglePlay, "🎮"},
    {ELoginService::AppleLogin, "🔐"},
    {ELoginService::AuthToken,  "🔑"},
    {ELoginService::FaceBook,   "👥"},
};

// Entries may repeat an emoji. `StarterPack` and `ChristmasPresent` both show the present and so
// link to one and the same icon.
constexpr std::pair<EDynamicOfferTrayIcon, std::string_view> TrayEmoji[] = {
    {EDynamicOfferTrayIcon::Normal,           "🏷️"},
    {EDynamicOfferTrayIcon::StarterPack,      "🎁"},
    {EDynamicOfferTrayIcon::HardCurrency,     "💵"},
    {EDynamicOfferTrayIcon::DispatcherPack,   "🧑‍✈️"},
    {EDynamicOfferTrayIcon::SoftCurrency,     "💰"},
    {EDynamicOfferTrayIcon::BestSaleEpic,     "🔥"},
    {EDynamicOfferTrayIcon::StarterPack01,    "🛍️"},
    {EDynamicOfferTrayIcon::StarterPack02,    "🧰"},
    {EDynamicOfferTrayIcon::OfferwallExtra,   "🎯"},
    {EDynamicOfferTrayIcon::ChristmasBell,    "🔔"},
    {EDynamicOfferTrayIcon::ChristmasPresent, "🎁"},
    {EDynamicOfferTrayIcon::ChristmasTree,    "🎄"},
    {EDynamicOfferTrayIcon::ChristmasHouse,   "🏠"},
    {EDynamicOfferTrayIcon::ChristmasSnowman, "⛄"},
    {EDynamicOfferTrayIcon::ChristmasTrain,   "🚂"},
};

// Exactly three pictures a page, in the order in which they are numbered. The doubled braces
// around them are those of `std::array` and of the plain array inside it.
constexpr std::pair<EMenuDescriptionId, std::array<SDescriptionPicture, 3>> DescriptionPages[] = {
    {EMenuDescriptionId::CityBuilding,                 {{{"🏠", "🛣️"}, {"🏢", "⬆️"}, {"📮", "✉️"}}}},
    {EMenuDescriptionId::VehicleRepair,                {{{"🚚", "💨"}, {"🚚", "💥"}, {"🚚", "🔧"}}}},
    {EMenuDescriptionId::WarehouseIncrease,            {{{"🏠", "👥"}, {"🧰"},       {"📦", "➕"}}}},
    {EMenuDescriptionId::Rarity,                       {{{"🚚", "⭐"}, {"🚛", "📦"}, {"📋", "⭐"}}}},
    {EMenuDescriptionId::SupportBuilding,              {{{"⛲"},       {"🏘️", "✨"}, {"🏫", "⬆️"}}}},
    {EMenuDescriptionId::VehicleRegion,                {{{"🗺️", "📍"}, {"🎁", "🔑"}, {"📋", "🚂"}}}},
    {EMenuDescriptionId::League,                       {{{"📋", "✅"}, {"📈", "⏱️"}, {"🏆", "🎁"}}}},
    {EMenuDescriptionId::Merging,                      {{{"🛞", "🛞"}, {"🛠️"},       {"🛞", "⭐"}}}},
    {EMenuDescriptionId::Evolution,                    {{{"🚚", "🔩"}, {"🛞", "⭐"}, {"🚛", "✨"}}}},
    {EMenuDescriptionId::BoostedRarity,                {{{"🚄", "⚡"}, {"🔩", "⬆️"}, {"📦", "➕"}}}},
    {EMenuDescriptionId::Hyperloop,                    {{{"📦", "⬇️"}, {"🚄", "💨"}, {"🎁", "✨"}}}},
    {EMenuDescriptionId::MiniGame_Safes,               {{{"🔨", "➕"}, {"📦", "🔑"}, {"🔓", "🎁"}}}},
    {EMenuDescriptionId::CargoTerminal,                {{{"🪨", "🚚"}, {"🚛", "⏱️"}, {"📦", "✅"}}}},
    {EMenuDescriptionId::MiniGame_Mining,              {{{"⛏️", "➕"}, {"🪨", "🧨"}, {"💎", "✨"}}}},
    {EMenuDescriptionId::MiniGame_DeliveryNegotiation, {{{"🧑‍💼", "📦"}, {"⏳"},       {"🤝", "🎁"}}}},
};
// clang-format on

void BuildOfferGlitter(GameObject& root, float size) {
    // With 4 new particles a second that live for 2 seconds, about 8 are visible at a time, and
    // `prewarm` lets the effect begin with them already there. `size` is the upper limit and half
    // of it the lower one, so 14 gives particles of 7 to 14.
    root.Add<CanvasParticles>();
    root.CreateChild("Glitter").Add<ParticleSystem>(
        ParticleSettings{.prewarm = true,
                         .rateOverTime = 4,
                         .shape = {.kind = EmitterShape::Kind::Circle, .radius = 140},
                         .life = 2.f,
                         .speed = 20.f,
                         .size = {size / 2, size},
                         .colorOverLife = Gradient::Fade(0.3f, 0.6f)});
}

} // namespace

void CConfigAuthor::WritePeople() {
    for (const ECustomer id : IdsOf<ECustomer>()) {
        auto& customer = Add<CConfigCustomer>(id);
        customer.image = Images("Customer_" + EnumName(id), [id] { return Pictures::Of(id); });
        constexpr auto Largest = EImageSize::L_or_Xl;
        // Replaces the last entry, which is the `L_or_Xl` one in the order of `Images`, by the
        // large portrait; the two smaller sizes keep the plain one. The new picture needs its own
        // name: `Customer_` with this size is already taken, and `Link` would keep the earlier
        // maker.
        customer.image.back() = {
            Image("LargeCustomer_" + EnumName(id), Largest, [id] { return Pictures::LargeOf(id); }), Largest};
        // The first entry is the `Xs` portrait.
        customer.nameTagSprite = customer.image.front().spriteInBundle;
        customer.contractItemHeadMask.size = Vec2(theme::IconHuge);
        customer.contractorName = PersonName(id);
    }
    for (const EDispatcher id : IdsOf<EDispatcher>()) {
        auto& dispatcher = Add<CConfigDispatcher>(id);
        // Painted from the large portrait, although it is shown at medium size: `Image` brings it
        // to a height of 112.
        dispatcher.spriteLink =
            Image("Dispatcher_" + EnumName(id), EImageSize::S_or_M, [id] { return Pictures::LargeOf(id); });
        dispatcher.Name = PersonName(id);
    }
    for (const ECompanyIcon id : IdsOf<ECompanyIcon>()) {
        Add<CConfigPlayerIcon>(id).icon =
            Image("Logo_" + EnumName(id), EImageSize::S_or_M, [id] { return Pictures::Of(id); });
    }
    // Linked once, ahead of the loop, as all frames share this mask. It goes through `Link`
    // directly, so it keeps the size it is made at and its name gets no suffix.
    const SBundleLink disc = Link("FrameMask", [] { return MakeSprite({.corners = Corners::Round}); });
    for (const ECompanyIconFrame id : IdsOf<ECompanyIconFrame>()) {
        auto& frame = Add<CConfigPlayerFrame>(id);
        frame.frame = Image("Frame_" + EnumName(id), EImageSize::L_or_Xl, [id] { return Pictures::Of(id); });
        frame.hasMask = true;
        frame.frameMask = disc;
    }
}

void CConfigAuthor::WriteSpecialOffers() {
    // Only products that contain a vehicle get an offer row; the others are skipped.
    for (const EProductId id : IdsOf<EProductId>()) {
        const EVehicleId vehicleId = CConfigStatic::StoreSortiment().GetVehicleOfProduct(id);
        if (vehicleId == EVehicleId::None) {
            continue;
        }
        const CConfigStaticVehicleItem& vehicle = CConfigStatic::Vehicles().RequireVehicle(vehicleId);
        auto& offer = Add<CConfigSpecialOffer>(id);
        offer.vehicleId = vehicleId;
        // Named after the type, so all offers with a truck, say, share one logo, made by the
        // lambda of the first of them. That lambda holds a reference to the static vehicle item,
        // which must therefore stay in place until the logo is loaded.
        offer.logo = {Image("Transport_" + EnumName(vehicle.Type), EImageSize::Xs,
                            [&vehicle] { return Pictures::Of(vehicle.Type); })};
        // Named after the vehicle and not the product, so two products with the same vehicle share
        // the picture.
        offer.vehicle = {Image("LargeVehicle_" + EnumName(vehicleId), EImageSize::L_or_Xl,
                               [vehicleId] { return Pictures::LargeOf(vehicleId); })};
        offer.background = Backdrop(theme::RarityColor(vehicle.Rarity));
        // The same two models for all offers. Their names do not contain the size, so another size
        // needs another name, as `OfferGlow` has.
        offer.fgParticles = Model("OfferGlitter", [](GameObject& root) { BuildOfferGlitter(root, 14); });
        offer.bgParticles = Model("OfferGlow", [](GameObject& root) { BuildOfferGlitter(root, 48); });
    }
}

void CConfigAuthor::WriteMenuIcons(CConfigIcons& icons) {
    for (const auto& [id, emoji, color] : MessageLooks) {
        auto& message = Add<CConfigMessageType>(id);
        message.iconLink = Icon(emoji);
        message.backgroundColor = color;
    }
    for (const auto& [id, emoji, color] : CommunityLooks) {
        auto& banner = Add<CConfigCommunityBannerType>(id);
        banner.iconLink = Icon(emoji);
        banner.backgroundColor = color;
    }
    // Services use the `Xs` icon, while the trays below take the default `S_or_M`.
    for (const auto& [id, emoji] : ServiceEmoji) {
        icons.services.push_back({id, Icon(emoji, EImageSize::Xs)});
    }
    for (const auto& [id, emoji] : TrayEmoji) {
        icons.dynamicOfferTrayIcons.push_back({id, Icon(emoji)});
    }
}

void CConfigAuthor::WriteDescriptions() {
    // Matches the native height of an `L_or_Xl` image, so a square icon is shown unscaled.
    constexpr Vec2 PictureSize{200, 200};
    constexpr Vec2 ExtraPosition{92, -78};
    for (const auto& [id, pictures] : DescriptionPages) {
        auto& page = Add<CConfigMenuDescription>(id);
        for (const SDescriptionPicture& picture : pictures) {
            // The reference is valid only until the next `emplace_back`, which may move the items,
            // so each item is completed within its own round.
            CDescriptionItem& item = page.items.emplace_back();
            // Counted after the item was added, so the numbers are 1, 2 and 3. The key below
            // contains this number, which is why it has to be set first.
            item.Order = CountOf(page.items);
            item.Sprite = Icon(picture.emoji, EImageSize::L_or_Xl);
            item.SizeDelta = PictureSize;
            item.LocalizationKey = Format("MenuDescription.{0}.{1}", id, item.Order);
            // Without an extra emoji `AnimatedPart` keeps its default, and no icon is linked for
            // an empty text.
            if (!picture.extra.empty()) {
                item.AnimatedPart = {
                    .Sprite = Icon(picture.extra), .AnchoredPosition = ExtraPosition, .Scale = Vec3(0.8f)};
            }
        }
    }
}

} // namespace tramvik
