#include "menus/playerdetail/LeaguePlayerDetailMenu.h"

#include "art/kit/Kit.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "menus/playerdetail/LeaguePlayerDetailFlag.h"
#include "platform/base/Format.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/UiTintSwapper.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/texts/PlayerNameFont.h"

namespace tramvik {

namespace {

const CMenuRegistration playerDetailMenu(EGlobalMenuId::LeaguePlayerDetail,
                                         Template<CLeaguePlayerDetailMenu>("PlayerDetail",
                                                                           &CLeaguePlayerDetailMenu::Build));

} // namespace

CLeaguePlayerDetailLeagueStat& CLeaguePlayerDetailLeagueStat::Build(GameObject& root, float size) {
    auto& stat = root.Add<CLeaguePlayerDetailLeagueStat>();
    const auto box = kit::Node(root).Size(size, size);
    stat.actualLeague = box.Part<CLeagueCover>("Badge", size).At(anchor::Center);
    stat.noLeague = box.Icon("None", theme::IconMedium, Symbol::Minus).Tint(theme::Disabled).At(anchor::Center);
    return stat;
}

CLeaguePlayerDetailMenu& CLeaguePlayerDetailMenu::Build(GameObject& root) {
    constexpr float AvatarSize = 184;
    constexpr Vec2 StatSize{330, 124};
    auto& menu = root.Add<CLeaguePlayerDetailMenu>();
    const auto dialog = kit::Dialog(root, "LeagueMenu.PlayerDetail.Title", 1120);
    menu.UseDialog(dialog);
    dialog.buttons.Hidden();

    const auto company = dialog.body.Row("Company", theme::GapLarge).Align(anchor::Left);
    menu.avatar = company.Part<CHeadquartersMenuCompanyLogoVisuals>("Avatar", AvatarSize);
    const auto about = company.Column("About", theme::Gap).Align(anchor::Left).Grow();
    const auto name = about.Row("NameRow", theme::Gap).Align(anchor::Left);
    menu.playerName = name.Label("Name", theme::Title.Left().Untrusted());
    UsePlayerNameFont(*menu.playerName);
    menu.editButton = OnTap(kit::IconButton(name, "Edit", kit::Role::Navigate, "✏️", theme::SmallButtonHeight),
                            Bind(&menu, &CLeaguePlayerDetailMenu::OnEditButton));

    const auto facts = about.Row("Facts", theme::Gap).Align(anchor::Left);
    const auto online = kit::Badge(facts, "Online", theme::White);
    menu.onlineStatus = online["Text"];
    menu.onlineColor = online.Add<CUiTintSwapper>(std::vector{theme::Confirm, theme::SoftInk});
    menu.platformIcon =
        facts.Icon("Platform", theme::IconMedium)
            .Add<CMultiImage>(std::vector{IconSprite("📱"), IconSprite({.emoji = "📱", .badge = "⚪"})});
    menu.flag = facts.Part<CLeaguePlayerDetailFlag>("Flag", theme::IconMedium);

    const auto stats = dialog.body.Box("Stats").Grid(StatSize, theme::Gap, 3);
    const auto addStat = [&stats](const char* statName) {
        const auto card = kit::Card(stats, statName).Row(theme::Gap).Align(anchor::Left).Pad(theme::Gap);
        return card;
    };
    const auto addCaption = [](const kit::Node& column, const char* statName) {
        column.Label("Caption", theme::Caption.Left(), Format("LeagueMenu.PlayerDetail.{0}", statName));
    };
    const auto addNumber = [&](const char* statName, const char* emoji) {
        const auto card = addStat(statName);
        card.Icon("Icon", theme::IconMedium, emoji);
        const auto words = card.Column("Words", 0).Align(anchor::Left).Grow();
        const auto number = words.Label("Number", theme::Heading.Left());
        addCaption(words, statName);
        return number;
    };
    menu.level = addNumber("Level", "🌟");
    const auto highest = addStat("HighestLeague");
    menu.league = highest.Part<CLeaguePlayerDetailLeagueStat>("League", 92);
    addCaption(highest, "HighestLeague");
    menu.firstInLeague = addNumber("FirstPlaces", "🥇");
    menu.population = addNumber("Population", "👥");
    menu.vehicles = addNumber("Vehicles", "🚚");
    menu.dispatchers = addNumber("Dispatchers", "🧑‍✈️");
    return menu;
}

} // namespace tramvik
