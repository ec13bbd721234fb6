/*
 * Builds a window with one tab and one reward track per pass, so the tracks can be shown outside
 * their own menus. CSampleTracksMenu makes the window, then adds a tab and a CSampleTrack for each
 * pass, and CSampleTrack hands BuildTrack the plain side bar. As the tracks' host, the menu only
 * counts ads and skipped tiers and changes nothing else.
 */
#pragma once

#include "art/kit/Kit.h"
#include "menus/passes/track/EventPassSideBar.h"
#include "menus/passes/track/PassTrackHost.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

/// The track of any pass, with the plain side bar.
class CSampleTrack final : public CTransportPassRewardsContent {
public:
    static CSampleTrack& Build(GameObject& root, EPassType pass) {
        auto& track = root.Add<CSampleTrack>();
        track.BuildTrack(pass, [](GameObject& bar) -> CEventPassSideBar& { return CEventPassSideBar::Build(bar); });
        return track;
    }
};

/// A menu with the tracks of all four passes.
class CSampleTracksMenu final : public CTabMenuBase, public IUnderlayMenu, public IPassTrackHost {
public:
    static CSampleTracksMenu& Build(GameObject& root) {
        auto& menu = root.Add<CSampleTracksMenu>();
        const auto window = kit::Window(root, kit::Literal("Passes"));
        menu.UseWindow(window);
        const auto bar = kit::TabBar(window.body);
        const auto pages = window.body.Box("Pages").Grow();
        for (const EPassType pass :
             {EPassType::Transport, EPassType::LiveEvent, EPassType::League, EPassType::StandaloneMiniGame}) {
            const std::string name(EnumName(pass));
            // The enum's name gives both widget names: Transport yields the tab TransportTab and
            // the page Transport, by which a test finds them.
            menu.AddTab(kit::Tab(bar, name + "Tab", kit::Literal(name)), pages.Part<CSampleTrack>(name, pass));
        }
        return menu;
    }

    void OnAdStarted() override { ++adsStarted; }
    void OnAdFinished() override { ++adsFinished; }
    void SkipTier(bool, RectTransform&) override { ++skips; }

    int adsStarted = 0;
    int adsFinished = 0;
    int skips = 0;
};

} // namespace tramvik
