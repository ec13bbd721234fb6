#include "menus/negotiation/pass/StandalonePassContent.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/assets/configs/ConfigEvents.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

namespace tramvik {

CStandalonePassContent& CStandalonePassContent::Build(GameObject& root) {
    auto& content = root.Add<CStandalonePassContent>();
    content.BuildTrack(EPassType::StandaloneMiniGame, [](GameObject& bar) -> CEventPassSideBar& {
        return CStandaloneMiniGamePassSideBar::Build(bar);
    });
    return content;
}

CStandaloneMiniGamePassSideBar& CStandaloneMiniGamePassSideBar::Build(GameObject& root) {
    auto& bar = root.Add<CStandaloneMiniGamePassSideBar>();
    const auto column = kit::Node(root).Column(theme::Gap);
    const auto banner = column.Box("Banner").Grow().Clip(theme::CardCorner);
    const auto picture = banner.Icon("Picture", 0).Fill();
    picture.Get<Image>().SetPreserveAspect(false);
    picture.Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::TitleBg);
    const auto words = banner.Column("Words", theme::Gap).Align(anchor::Center).Fill(Padding::All(theme::Gap));
    words.Icon("Emblem", 190).Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::BigMainIcon);
    words.Icon("Token", theme::IconLarge, SpriteOf(ECurrency::StandaloneMiniGameToken));
    words.Label("Text", theme::OnScene(theme::SmallStrong.Wrapped()), "StandaloneMiniGame.Pass.Info");
    bar.BuildBuyButton(column);
    return bar;
}

void CStandaloneMiniGamePassSideBar::OnBuy() {
    globalMenuManager->OpenBuyStandaloneMiniGamePass(EShowBuyEventPassTypeSource::LeftButton,
                                                     EShowBuyEventPassOriginSource::Rewards);
}

} // namespace tramvik
