#include "TestMenus.h"
#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/FontAssetMappings.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/input/InputLock.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/di/Container.h"
#include "platform/scene/Application.h"
#include "platform/text/Label.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/profile/ProgressHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/web/WebHost.h"
#include "services/ads/RewardedVideoSource.h"
#include "support/app/Economy.h"
#include "support/app/OtherTexts.h"
#include "support/app/Steps.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/dialogs/CurrencyExchangeMenu.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/goto/GoToContracts.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/levelup/NewLevelMenu.h"
#include "ui/hud/levelup/RankNotification.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/managers/MenuStartupQueue.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"
#include "ui/widgets/effects/AnimaRenderer.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/lists/UiCarousel.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/texts/TextWithHyperlinks.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

#include <algorithm>

#include <gtest/gtest.h>

namespace tramvik {

namespace {

class MenusJourney : public testing::Test {
protected:
    static constexpr auto Samples = EGlobalMenuId::TestMenu;
    static constexpr auto Costs = ECityMenuId::BuyLand;

    static JourneyOptions Options() {
        return {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                    Give(player, SCurrency{ECurrency::HardCurrency, 500});
                    Give(player, SCurrency{ECurrency::SoftCurrency, 200});
                    Give(player, SMaterial{EMaterialId::Coal, 4});
                }};
    }

    CMenuManagerGlobal& Menus() { return game.Get<CMenuManagerGlobal>(); }

    CSampleMenu& OpenSamples() {
        Menus().OpenMenu(Samples);
        game.Wait(0.5f);
        return *Menus().GetMenu<CSampleMenu>(Samples);
    }

    CSampleCostsDialog& OpenCosts(std::vector<CDialogRequirementRowData> costs) {
        auto& cityMenus = game.Get<CMenuManagerCity>();
        cityMenus.OpenMenu<CSampleCostsDialog>(
            Costs, Unowned([costs](CSampleCostsDialog& dialog) { dialog.SetRequirements(costs); }));
        game.Wait(0.5f);
        return *cityMenus.GetMenu<CSampleCostsDialog>(Costs);
    }

    void Back() {
        game.Press(Key::Escape);
        game.Wait(0.5f);
    }

    std::string MenuOverUnderlay() {
        GameObject& underlay = game.Find("Underlay");
        return underlay.Parent()->Child(underlay.SiblingIndex() + 1).Name();
    }

    const CMenuRegistration samples{Samples, Template<CSampleMenu>("Samples", &CSampleMenu::Build)};
    const CMenuRegistration costs{Costs, Template<CSampleCostsDialog>("Costs", &CSampleCostsDialog::Build)};
    Journey game{Options()};
};

TEST_F(MenusJourney, MenusStackAndBackClosesEachAndThenOffersToExit) {
    const auto isFrozen = [&] { return game.Get<CCameraController>().postProcessController->IsRendererFreezed(); };
    game.Shot("main-menu");
    OpenCosts({});
    EXPECT_EQ(MenuOverUnderlay(), "Costs");
    OpenSamples();
    EXPECT_TRUE(isFrozen());
    Menus().OpenCurrencyExchangeMenu(ECurrency::SoftCurrency, 500);
    game.Wait(0.5f);
    EXPECT_EQ(MenuOverUnderlay(), "CurrencyExchange");
    EXPECT_FALSE(game.CanTap("WidgetsTab"));

    Back();
    EXPECT_EQ(MenuOverUnderlay(), "Samples");
    Back();
    EXPECT_EQ(MenuOverUnderlay(), "Costs");
    EXPECT_TRUE(isFrozen());
    Back();
    EXPECT_FALSE(isFrozen());
    EXPECT_FALSE(game.Get<CMenuUnderlay>().IsActive());
    EXPECT_TRUE(game.CanTap("WorldHud"));

    Back();
    game.Shot("exit-dialog");
    EXPECT_TRUE(isFrozen());
    Back();
    EXPECT_FALSE(game.Sees("Dialog/Positive"));
    Back();
    game.Tap("Dialog/Negative");
    game.Wait(0.5f);
    Back();
    game.Tap("Dialog/Positive");
    game.WaitUntil([] { return Application::IsQuitRequested(); }, "the game to quit");
}

TEST_F(MenusJourney, AMessageEndsOnceAMenuOrADialogCoversWhatItWasAbout) {
    const auto say = [&] {
        CUiSimpleTooltip::Shared().Show("Not yet");
        game.WaitFor("Not yet");
    };
    say();
    OpenCosts({});
    EXPECT_FALSE(game.Sees("Not yet"));
    say();
    game.Shot("message");
    CBaseGame::Instance().OpenDialog(
        Unowned([](CDialogMenu& dialog) { dialog.InitAsOneButton({}, "ExitDialog.Content"); }));
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("Not yet"));
}

TEST_F(MenusJourney, AMenuThatIsNotRegisteredDoesNotOpen) {
    OpenSamples();
    Menus().OpenMenu(EGlobalMenuId::Language, {}, {}, true);
    Menus().OpenDynamicPopUpOffer("no such offer", false);
    game.Wait(0.5f);
    EXPECT_EQ(MenuOverUnderlay(), "Samples");
}

TEST_F(MenusJourney, ALevelUpIsClaimedOnceAndOnlyThenDoQueuedPopUpsShow) {
    constexpr int level = 22; // Opens nothing that would load the game anew.
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.Progress.Level = level;
        player.state.Progress.LastSeenLevel = level - 1;
    });
    CLevelUpLocker& locker = Menus().LevelUpLocker;
    if (locker.LevelSeen) {
        locker.TryOpenLevelUpMenu(level);
    }
    game.WaitFor("NewLevel/Claim");

    locker.Lock(ELevelUpLocker::ContractIntro);
    game.Get<CMenuStartupQueue>().AddImmediateAction(
        {EStartupActionType::None, Bind(&Menus(), &CMenuManagerGlobal::OpenComingSoon), {}});
    game.Wait(3);
    EXPECT_FALSE(game.Sees("NewLevel/Claim"));
    locker.Unlock(ELevelUpLocker::ContractIntro);
    game.Wait(1);
    Back();
    game.Shot("level-up");
    EXPECT_FALSE(game.Sees("ComingSoon/Content"));

    const Vec2 claim = game.MiddleOf("NewLevel/Claim");
    game.Tap(claim);
    game.Tap(claim);
    game.WaitFor("ComingSoon/Content");
    game.Shot("coming-soon");
    game.Settle();
    EXPECT_EQ(std::ranges::count(game.Server().Received(), CHitClaimLevelRequest::HitType), 1);
    EXPECT_EQ(game.Managers().Progress->LastSeenLevel(), level);
}

TEST_F(MenusJourney, APopUpWaitsWhileThePlayerIsAskedWhetherToLeave) {
    Back();
    game.WaitFor(Tr("ExitDialog.Title"));
    game.Get<CMenuStartupQueue>().AddImmediateAction(
        {EStartupActionType::None, Bind(&Menus(), &CMenuManagerGlobal::OpenComingSoon), {}});
    game.Wait(3);
    EXPECT_FALSE(game.Sees("ComingSoon/Content"));

    Menus().OpenComingSoon();
    game.WaitFor("ComingSoon/Content");
    Back();
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Tr("ExitDialog.Title")));
    EXPECT_TRUE(game.Sees("ComingSoon/Content"));
}

TEST_F(MenusJourney, APopUpDoesNotTakeTheRestartPromptsPlace) {
    CBaseGame& root = CBaseGame::Instance();
    root.ErrorManager.ShowInactivityDialog();
    game.WaitFor(Tr("Dialog.Inactivity.Header"));
    game.Get<CMenuStartupQueue>().AddDelayedAction(
        {EStartupActionType::InstallFlexibleUpdate,
         [] { CBaseGame::Instance().ErrorManager.ShowFlexibleUpdateDialog(); },
         {}});
    game.Wait(5);
    EXPECT_TRUE(game.Sees(Tr("Dialog.Inactivity.Header")));

    root.BasicMenuManager->CloseCurrentMenu();
    game.WaitFor(Tr("Dialog.FlexibleUpdate.Header"));
}

TEST_F(MenusJourney, QueuedActionsRunOnceEachByPriority) {
    auto& queue = game.Get<CMenuStartupQueue>();
    std::string order;
    const auto note = [&](char letter, int priority, bool isValid = true) {
        return CStartupAction(EStartupActionType::None, Unowned([&order, letter] { order += letter; }), {}, priority,
                              Unowned([isValid] { return isValid; }));
    };
    OpenSamples();
    queue.AddDelayedAction(note('e', 1));
    queue.AddDelayedAction(note('d', 0));
    queue.AddImmediateAction(note('x', 0, false));
    queue.AddImmediateAction(
        {EStartupActionType::None, Unowned([&order] { order += 'y'; }), Unowned([] { return false; })});
    queue.AddImmediateAction({EStartupActionType::None,
                              Unowned([&] {
                                  order += 'a';
                                  queue.AddImmediateAction(note('b', 1));
                              }),
                              {}});
    game.Wait(3);
    EXPECT_EQ(order, "");

    Back();
    EXPECT_EQ(order, "ab");
    game.Wait(3);
    EXPECT_EQ(order, "abde");
}

TEST_F(MenusJourney, AMissingRequirementIsBoughtWithASecondTap) {
    const auto& dialog = OpenCosts({SCurrency{ECurrency::SoftCurrency, 150}, SMaterial{EMaterialId::Coal, 5}});
    game.Tap("Costs/Confirm");
    EXPECT_EQ(dialog.confirmations, 0);

    game.Tap("Requirement2/Pay");
    game.Shot("requirement-second-tap");
    game.Tap(game.MiddleOf("Costs/Title"));
    EXPECT_FALSE(game.CanTap("ConfirmPrice"));
    game.Wait(0.4f);
    EXPECT_FALSE(game.Sees("ConfirmPrice"));
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500);

    game.Tap("Requirement2/Pay");
    const int price = std::stoi(game.Text("ConfirmPrice/Price"));
    game.Tap("ConfirmPrice");
    game.Tap("Costs/Confirm");
    EXPECT_EQ(dialog.confirmations, 1);
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 5);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500 - price);
    ReconnectAndCompare(game);
}

TEST_F(MenusJourney, AMissingRequirementIsEarnedWithAVideo) {
    const EMaterialId part = CConfigStatic::Materials()
                                 .GetMaterialsBySpecialItemType(ESpecialItemType::VehicleRepairItem)
                                 .front()
                                 ->MaterialId;
    const int stock = game.Stock(part);
    OpenCosts({SMaterial{part, stock + 1}});
    game.Tap("Requirement1/Ad");
    game.WaitUntil([&] { return game.Stock(part) == stock + 1; }, "the video's reward");
    game.WaitFor("Requirement1/Met");
    ReconnectAndCompare(game);
}

TEST_F(MenusJourney, AFreelyPlacedListBindsViewsOnlyInSight) {
    CSampleMenu& menu = OpenSamples();
    const auto area = kit::ScrollArea(game.Find("Samples/Pages"), "Free");
    auto& list = area.view.Add<CUiSimplePooledScrollRect<CPlainRow, CUiSimplePooledScrollRectData>>();
    list.viewTemplate = Template<CPlainRow>("Row", &CPlainRow::Build);
    area.content.GetRectTransform().SetHeight(200 * 100);
    for (int i = 0; i < 200; ++i) {
        auto& item = *list.Data.emplace_back(std::make_shared<CUiSimplePooledScrollRectData>());
        item.Position = {0, -50 - 100 * i, 0};
        item.Margin = Vec2(50);
    }
    list.Init(*Container::Of(menu.Object().GetScene()));
    list.SetActive(true);
    EXPECT_TRUE(list.Data.front()->ActualObject);

    list.GetScrollRect().SetNormalizedPosition(AxisY, 0);
    game.Wait(0.2f);
    EXPECT_FALSE(list.Data.front()->ActualObject);
    EXPECT_TRUE(list.Data.back()->ActualObject);
    EXPECT_LE(list.GetAllActive().size(), 8u);
    list.SetActive(false);
    EXPECT_FALSE(list.GetFirstActive());
}

TEST_F(MenusJourney, AGatedItemShowsAsSoonAsTheTutorialGetsThere) {
    auto& progress = *game.Managers().Progress;
    progress.SetTutorialState(ETutorialState::DispatcherIsGoingForMaterial);
    GameObject& item = GameObject::Create("Gated");
    item.Add<CTutorialStateBasedItemSetActive>(STutorialThresholds{ETutorialState::MaterialClaimed})
        .Init(progress, *game.Managers().Contracts);
    EXPECT_FALSE(item.IsActiveSelf());
    progress.SetTutorialState(ETutorialState::MaterialClaimed);
    EXPECT_TRUE(item.IsActiveSelf());
    progress.SetTutorialState(ETutorialState::Done);
}

TEST_F(MenusJourney, ThePayButtonHidesWithoutAVariant) {
    game.Server().Web().SetRemoteValue("abtest_buymaterial_hardcurrency", "0");
    game.Skip(2 * 24 * 3600);
    game.Restart();
    OpenCosts({SCurrency{ECurrency::SoftCurrency, 12500}, SMaterial{EMaterialId::PlaneEngine2, 3},
               CDialogRequirementPopulationData{90000}});
    game.Shot("requirements");
    EXPECT_FALSE(game.Sees("Requirement2/Pay"));
    EXPECT_TRUE(game.CanTap("Requirement3/Help"));
}

TEST_F(MenusJourney, CostsGroupTheDigitsOfMoneyButNotOfGoods) {
    OpenCosts({SCurrency{ECurrency::SoftCurrency, 12500}, SMaterial{EMaterialId::Coal, 1500}});
    EXPECT_THAT(game.Text("Requirement1/Value"), testing::EndsWith("/ 12 500"));
    EXPECT_THAT(game.Text("Requirement2/Value"), testing::EndsWith("/ 1500"));
}

TEST_F(MenusJourney, OfTheRowsThatWantSomethingTheFirstIsPointedAt) {
    auto& arrows = game.Get<CHintArrowController>();
    auto& dialog = OpenCosts({SCurrency{ECurrency::SoftCurrency, 1}, SMaterial{EMaterialId::PlaneEngine1, 90},
                              SMaterial{EMaterialId::PlaneEngine2, 90}, SMaterial{EMaterialId::PlaneEngine3, 90}});
    dialog.PointAtAdButtonsOfRowsWithMissingMaterial(arrows);
    game.Wait(1);
    game.Shot("requirements-video");
    const auto shown = arrows.Object().FindAllInChildren<CHintArrow>();
    EXPECT_EQ(std::ranges::count_if(shown, [](const CHintArrow* arrow) { return arrow->IsInUse(); }), 1);
    EXPECT_TRUE(ArrowPointsAt(game, "Requirement2/Ad"));
}

TEST_F(MenusJourney, HardCurrencyIsExchangedForSoftCurrencyOnly) {
    Menus().OpenCurrencyExchangeMenu(ECurrency::SoftKey, 100000);
    game.WaitFor("Missing/Amount");
    EXPECT_FALSE(game.Sees("CurrencyExchange/Exchange"));
    Back();

    Menus().OpenCurrencyExchangeMenu(ECurrency::SoftCurrency, 500);
    game.Shot("currency-exchange");
    EXPECT_EQ(game.Text("Missing/Amount"), "x300");
    const int price = std::stoi(game.Text("Exchange/Price"));
    game.Tap("CurrencyExchange/Exchange");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), 500);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500 - price);
    ReconnectAndCompare(game);
}

TEST_F(MenusJourney, AConfirmationFollowsItsPriceAndClosesWhenTheOfferLapses) {
    int price = 12;
    int confirmations = 0;
    const auto ask = [&] {
        Menus().TryOpenHardCurrencyConfirmMenu(Unowned([&] { ++confirmations; }), Unowned([&] { return price; }),
                                               Unowned([&] { return price > 0; }));
    };
    ask();
    price = 11;
    game.Shot("confirm-hard-currency");
    EXPECT_EQ(game.Text("ConfirmHardCurrency/Price"), "11");
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Wait(0.5f);

    ask();
    price = 0;
    game.Wait(1);
    EXPECT_FALSE(Menus().IsActive());
    ask();
    game.WaitFor(Tr("ConfirmHardCurrency.SpeedupTooLate"));
    EXPECT_EQ(confirmations, 1);
}

TEST_F(MenusJourney, AListOf500KeepsOnlyItsVisibleViews) {
    auto& list = *OpenSamples().list;
    EXPECT_TRUE(game.Sees("No. 1"));
    game.Drag({640, 600}, {640, 250});
    game.Shot("pooled-list");
    EXPECT_FALSE(list.ViewAt(0));

    list.GetScrollRect().SetNormalizedPosition(AxisY, list.ScrollPositionOf(CSampleMenu::ItemCount - 1));
    game.Wait(0.2f);
    EXPECT_TRUE(game.Sees("No. 500"));
    EXPECT_LE(list.GetPoolList()->size(), 30u);

    auto& grid = kit::Node(list.GridGroup().Object()).Get<GridLayout>();
    grid.SetConstraint(GridConstraint::FixedColumnCount, 1);
    list.Reload();
    EXPECT_FLOAT_EQ(list.GetScrollRect().Content()->Height(),
                    (CSampleMenu::ItemCount - 1) * list.Stride().y + grid.CellSize().y);
}

TEST_F(MenusJourney, ALockedTabExplainsItselfAndIsNeverOpenedOn) {
    CSampleMenu& menu = OpenSamples();
    game.Tap("WidgetsTab");
    game.Tap("LockedTab");
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees(Tr("Generic.Tab.Locked")));
    EXPECT_EQ(menu.CurrentActiveTab(), 1);
    game.Tap("Samples/Close");

    for (const auto [asked, shown] : {std::pair{2, 1}, {7, 1}, {0, 0}}) {
        menu.OverrideTabIndexOnMenuOpen(asked);
        game.Wait(0.5f);
        EXPECT_EQ(OpenSamples().CurrentActiveTab(), shown);
        Back();
    }
}

TEST_F(MenusJourney, TheWidgetsAnswerTaps) {
    const OtherTexts texts({"en", "de"});
    CSampleMenu& menu = OpenSamples();
    int watched = 0;
    ELanguage language{};
    menu.Widget<CAdButton>().Init(EAdType::DiscardContract, ERewardedVideoSource::DiscardContract,
                                  Unowned([&] { ++watched; }));
    menu.Widget<CPriceButton>().SetPrice(ECurrency::HardCurrency, 1500);
    menu.Widget<CUiLastChanceSticker>().Set(CBaseGameShortcut::EpochTime() + 60);
    menu.Widget<CUiCarousel>().Init();
    menu.Widget<CUiCarousel>().SetActive(true);
    menu.Widget<CUiCarousel>().HideContent(1, true);
    auto& languages = menu.Widget<CDropdownMenuLanguages>();
    languages.Init();
    languages.Enable(ELanguage::En);
    languages.SetSelectCallback(Unowned([&](ELanguage chosen) { language = chosen; }));
    CUiMarkerWrapper marker(game.Find("ListTab"));
    marker.Set(
        *game.Get<CMainMenu>().MarkerManager, [] { return 3; }, EUiMarkerType::Critical, EUiMarkerTextType::Number);

    game.Tap("WidgetsTab");
    game.Tap("Carousel/Next");
    menu.Widget<CRankNotification>().showDuration = 100;
    menu.Widget<CRankNotification>().Set(-3);
    game.Tap("Widgets/Info");
    game.Get<CHintArrowController>().ShowAt(RectOf(game.Find("Widgets/GoTo")), EArrowDirection::Up, 40, 100);
    auto& advisor = game.Get<CAnimaRenderer>();
    advisor.SetActive(true);
    kit::Node(game.Find("Widgets"))
        .Box("Advisor")
        .Size(250, 450)
        .At(anchor::BottomRight)
        .Add<RawImage>()
        .SetTexture(advisor.GetRenderTexture());
    game.Shot("widgets");
    EXPECT_EQ(menu.Widget<CUiCarousel>().ActiveIndex(), 2);
    EXPECT_EQ(game.Text("Widgets/Price/Price"), "1 500");

    game.Tap("Languages/Header");
    game.Shot("dropdown");
    game.Tap("Deutsch");
    EXPECT_EQ(language, ELanguage::De);

    game.Tap("Widgets/Ad");
    game.WaitUntil([&] { return watched == 1; }, "the video's reward");
    bool isUnlocked = false;
    menu.Widget<CUiLockAnim>().PlayUnlockAnim(Unowned([&] { isUnlocked = true; }));
    game.WaitUntil([&] { return isUnlocked; }, "the lock to open");
    menu.Widget<CUiLockAnim>().Rewind();
}

TEST_F(MenusJourney, ATileShowsARewardOfAnyKind) {
    const auto panel = kit::Card(OpenSamples().Object()).Width(1500).At(anchor::Center);
    const auto rows = panel.Column("Rows", theme::GapLarge);
    for (const auto place : {CRewardTile::EAmountPlace::Below, CRewardTile::EAmountPlace::OnBadge}) {
        const auto row = rows.Row("Row", theme::GapLarge).Align(anchor::Top);
        for (const SRewardLook& look :
             {SRewardLook(SCurrency{ECurrency::HardCurrency, 1500}), SRewardLook(SMaterial{EMaterialId::Coal, 20}),
              SRewardLook(SMaterial{EMaterialId::PlaneEngine3, 1}), SRewardLook(EVehicleId::Petercar351),
              SRewardLook(ECityBuildingId::TwinPeaks), SRewardLook(CDispatcherReward{EDispatcher::Jacob}),
              SRewardLook(ECompanyIconFrame::Halloween), SRewardLook(ECompanyIcon::Easter),
              SRewardLook(ERewardId::ScrewBox, ERegion::Region1)}) {
            row.Part<CRewardTile>("Reward", CRewardTile::SStyle{.amountPlace = place}).Get<CRewardTile>().Show(look);
        }
    }
    game.Shot("reward-tiles");
    EXPECT_EQ(game.Text("Reward#1/Amount"), "x1 500");
    EXPECT_FALSE(game.Sees("Reward#4/Amount"));

    for (const ERewardId reward : EnumValues<ERewardId>()) {
        if (CConfigStatic::Rewards().Find(reward)) {
            EXPECT_TRUE(SRewardLook(reward, ERegion::Region1).picture) << EnumName(reward);
        }
    }
}

TEST_F(MenusJourney, AFreeUseOfAnAdButtonShowsNoVideoAndPlaysNone) {
    auto& ad = OpenSamples().Widget<CAdButton>();
    int rewards = 0;
    ad.Init(EAdType::DiscardContract, ERewardedVideoSource::DiscardContract, Unowned([&] { ++rewards; }));
    game.Tap("WidgetsTab");
    const bool isTokenHeld = game.Balance(ECurrency::SkipItToken) > 0;
    EXPECT_EQ(game.Sees("Ad/SkipIts"), isTokenHeld);
    EXPECT_NE(game.Sees("Ad/Icon"), isTokenHeld);

    ad.SetNextAdFree(true);
    game.Wait(0.2f);
    EXPECT_FALSE(game.Sees("Ad/Icon"));
    EXPECT_FALSE(game.Sees("Ad/SkipIts"));
    game.Tap("Widgets/Ad");
    EXPECT_EQ(rewards, 1);
}

TEST_F(MenusJourney, BackClosesOnlyWhatIsInFront) {
    auto& languages = OpenSamples().Widget<CDropdownMenuLanguages>();
    languages.Init();
    languages.Enable(ELanguage::En);
    game.Tap("WidgetsTab");
    const std::pair<std::string, std::string> cases[] = {
        {"Languages/Header", Format("Languages/Element{0}", ToUnderlying(ELanguage::En))},
        {"Widgets/Info", Tr("ExitDialog.Content")},
    };
    for (const auto& [button, opened] : cases) {
        game.Tap(button);
        game.WaitFor(opened);
        Back();
        EXPECT_FALSE(game.Sees(opened));
        EXPECT_TRUE(Menus().IsMenuActive(Samples)) << button;
    }

    const auto openDialog = [](bool canBeClosed) {
        CBaseGame::Instance().OpenDialog(Unowned([canBeClosed](CDialogMenu& dialog) {
            dialog.InitAsOneButton({}, "ExitDialog.Content").SetCanBeCloseByEscape(canBeClosed);
        }));
    };
    openDialog(false);
    game.WaitFor("Dialog/Confirm");
    Back();
    EXPECT_TRUE(game.Sees("Dialog/Confirm"));
    game.Tap("Dialog/Confirm");
    game.Wait(0.5f);
    openDialog(true);
    game.WaitFor("Dialog/Confirm");
    Back();
    EXPECT_FALSE(game.Sees("Dialog/Confirm"));
    EXPECT_TRUE(Menus().IsMenuActive(Samples));
    Back();
    EXPECT_FALSE(Menus().IsActive());
}

TEST_F(MenusJourney, AConfirmationInACornerStaysOnTheScreen) {
    const kit::Node menu(OpenSamples().Object());
    const auto corner = menu.Box("Corner").Size(60, 60).At(anchor::TopRight);
    auto& overlay = corner.Part<CUiConfirmOverlay>("Confirmation").Get<CUiConfirmOverlay>();
    overlay.Construct(game.Get<CInputController>(), game.Get<CEscapeController>());
    overlay.UseClickAnywhere();
    int confirmations = 0;
    overlay.Set(Unowned([&] { ++confirmations; }), ECurrency::HardCurrency, 12500);
    game.Shot("confirmation-in-a-corner");

    const Rect screen = menu.GetRectTransform().LocalRect();
    const RectTransform& face = RectOf(game.Find("ConfirmOverlay/Face"));
    const Rect bubble = face.RectIn(menu.GetRectTransform());
    EXPECT_LE(bubble.XMax(), screen.XMax());
    EXPECT_LE(bubble.YMax(), screen.YMax());

    const Vec2 middle = game.MiddleOf("ConfirmOverlay/Face");
    const float scale = menu.Get<Canvas>().ScaleFactor();
    game.Tap(middle - Vec2((face.Width() / 2 - 10) * scale, 0));
    EXPECT_EQ(confirmations, 1);

    overlay.Set(Unowned([&] { ++confirmations; }), ECurrency::HardCurrency, 12500);
    Back();
    EXPECT_FALSE(overlay.IsActive());
    EXPECT_TRUE(Menus().IsMenuActive(Samples));
    EXPECT_EQ(confirmations, 1);
}

TEST_F(MenusJourney, ADialogOfAnyLengthKeepsItsButtonInReach) {
    for (const int sentences : {60, 1}) {
        std::string text;
        for (int i = 0; i < sentences; ++i) {
            text += "The depot is closed for repairs until the morning. ";
        }
        bool isConfirmed = false;
        CBaseGame::Instance().OpenDialog(Unowned([&](CDialogMenu& dialog) {
            dialog.InitAsOneButton(Unowned([&] { isConfirmed = true; }), "ExitDialog.Content").SetTextContentRaw(text);
        }));
        game.Shot(Format("dialog-of-{0}", sentences));
        EXPECT_EQ(game.Find("Dialog/Content").Get<Label>().FontSize() < 32, sentences > 1);
        game.Tap("Dialog/Confirm");
        EXPECT_TRUE(isConfirmed);
        game.Wait(0.5f);
    }
}

TEST_F(MenusJourney, ARegionAndTheEvolutionHaveCardsOfTheirOwn) {
    const int regionLevel = CConfigStatic::Regions().GetRegion(ERegion::Region2)->RequiredPlayerLevel;
    for (const auto& [level, type] : {std::pair(regionLevel, EUnlockType::Region), {34, EUnlockType::Evolution}}) {
        CNewLevelMenu& menu = Menus().GetLevelUpMenu(level);
        menu.Set(level, {}, {});
        game.Wait(1.5f);
        menu.Object().FindInChildren<ScrollRect>()->SetNormalizedPosition(AxisX, 1);
        game.Shot(Format("level-up-{0}", type));
        EXPECT_TRUE(game.Sees(Tr(Format("LevelUpMenu.Unlock.Type.{0}", ToUnderlying(type)))));
        EXPECT_TRUE(game.Sees("Unlock/Shine"));
    }
}

TEST_F(MenusJourney, ALockHiddenWhileItOpensStaysAway) {
    auto& lock = OpenSamples().Widget<CUiLockAnim>();
    lock.PlayUnlockAnim([] { ADD_FAILURE(); });
    game.Wait(0.5f);
    lock.Object().Parent()->SetActive(false);
    lock.Object().Parent()->SetActive(true);
    game.Wait(1);
    EXPECT_FALSE(lock.Object().IsActiveSelf());
}

TEST_F(MenusJourney, TheGoToTooltipLeadsThereAndTheHandLetsTapsThrough) {
    auto& tooltips = game.Get<CTutorialTextTooltipsPool>();
    tooltips.AddHandTooltip({0, 0, 0}, {6, 0, 0}, 0);
    game.Get<CMainMenu>().TooltipWithGoTo->Show(std::make_shared<CGoToContracts>(), "Finish a contract first");
    game.Shot("guidance");
    game.Tap("TooltipWithGoTo/GoTo");
    game.WaitUntil([&] { return Menus().IsMenuActive(EGlobalMenuId::Contracts); }, "the contracts");
    tooltips.ClearAllTooltips();
    game.Wait(2);
    EXPECT_FALSE(tooltips.IsTutorialHandActive());
}

TEST_F(MenusJourney, OneTooltipTakesTheOthersPlace) {
    game.Get<CMainMenu>().TooltipWithGoTo->Show(std::make_shared<CGoToContracts>(), "Finish a contract first");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("Finish a contract first"));
    CUiSimpleTooltip::Shared().Show("Not yet");
    game.Wait(0.1f);
    EXPECT_FALSE(game.Sees("Finish a contract first"));
}

TEST_F(MenusJourney, TheQuickBuyAndThePermissionNoticeOpenAndClose) {
    Menus().OpenMenu<CMissingDollarsMenuNew>(
        EGlobalMenuId::MissingDollars,
        Unowned([](CCurrencyShortageMenuBase& menu) { menu.SetMenu(ECurrency::HardCurrency, 900); }));
    game.Shot("missing-dollars");
    game.Tap("MissingDollars/Close");
    Menus().OpenMenu(EGlobalMenuId::NotificationPermissionNeeded);
    game.Wait(1);
    game.Shot("notification-permission");
    game.Tap(Vec2(20, 360));
    game.WaitUntil([&] { return !Menus().IsActive(); }, "a tap beside it to close it");
}

TEST_F(MenusJourney, ACountdownThatJumpsPastZeroFiresOnce) {
    auto& countdown = OpenSamples().Widget<CUiCountdown>();
    int zeros = 0;
    countdown.Init({}, {}, Unowned([&] { ++zeros; }));
    countdown.SetTargetTime(CBaseGameShortcut::EpochTime() + 10);
    countdown.SetEnabled(true);
    game.Skip(30);
    game.Wait(3);
    EXPECT_EQ(zeros, 1);
}

TEST_F(MenusJourney, ADescriptionClosesOnlyOnceItHasPlayed) {
    Menus().OpenDescriptionMenu(EMenuDescriptionId::VehicleRepair);
    game.Wait(0.4f);
    game.Press(Key::Escape);
    game.Tap(Vec2{640, 600});
    game.Wait(3);
    game.Shot("description");
    EXPECT_TRUE(Menus().IsActive());
    game.Tap(Vec2{640, 600});
    game.Wait(0.5f);
    EXPECT_FALSE(Menus().IsActive());
}

TEST_F(MenusJourney, TheHighlightLetsTapsThroughOnlyAtItsTargetAndCanBeCancelledEarly) {
    auto& highlight = game.Get<CTutorialHighlight>();
    auto& tooltips = game.Get<CTutorialTextTooltipsPool>();
    OpenSamples();
    RectTransform& tab = RectOf(game.Find("WidgetsTab"));
    highlight.ShowAt(tab, Vec2(24), Vec2(0), 2);
    game.Wait(0.5f);
    EXPECT_FALSE(game.CanTap("WidgetsTab"));
    highlight.Disable();
    game.Wait(3);
    EXPECT_TRUE(game.CanTap("Samples/Close"));

    highlight.ShowAt(tab, Vec2(24), Vec2(0), 0);
    tooltips.AddTextTooltip({"Tap here to see all of the widgets that the game has", false, {0, -280}, {0, -120}, 180},
                            tab, 0.1f);
    game.Wait(2);
    game.Shot("tutorial-highlight");
    EXPECT_TRUE(game.CanTap("WidgetsTab"));
    EXPECT_FALSE(game.CanTap("Samples/Close"));
    Back();
    EXPECT_TRUE(Menus().IsActive());

    tooltips.ClearAllTooltips();
    highlight.Disable();
    game.Wait(0.5f);
    Back();
    EXPECT_FALSE(Menus().IsActive());
}

TEST_F(MenusJourney, TheHighlightLeavesThePlayerFreeWhenItsTargetIsCoveredOrGone) {
    auto& highlight = game.Get<CTutorialHighlight>();
    OpenSamples();
    GameObject& mark = game.Find("Samples/Window").CreateChild("Mark");
    RectTransform& target = kit::Node(mark).Size(90, 90).At(anchor::BottomLeft).Solid().GetRectTransform();
    highlight.ShowAt(target, Vec2(24), Vec2(0), 0);
    game.Get<CTutorialTextTooltipsPool>().PointAt(target, "Tutorial.Arrow.OpenShop");
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("Samples/Close"));
    EXPECT_TRUE(game.Sees("TutorialTooltip"));

    // The dialog leaves the mark in sight.
    Menus().OpenMenu<CMissingDollarsMenuNew>(
        EGlobalMenuId::MissingDollars,
        Unowned([](CCurrencyShortageMenuBase& menu) { menu.SetMenu(ECurrency::HardCurrency, 900); }));
    game.Wait(1);
    EXPECT_FALSE(game.Sees("TutorialTooltip"));
    game.Tap("MissingDollars/Close");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("TutorialTooltip"));
    EXPECT_FALSE(game.CanTap("Samples/Close"));

    mark.Destroy();
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Samples/Close"));
}

TEST_F(MenusJourney, TheHighlightLetsGoOfWhoeverTapsItsTargetInVain) {
    OpenSamples();
    const Vec2 target = game.MiddleOf("Samples/Window/Frame/Header");
    game.Get<CTutorialHighlight>().ShowAt(RectOf(game.Find("Samples/Window/Frame/Header")), Vec2(0), Vec2(0), 0);
    game.Wait(1);
    const auto tapFourTimes = [&](Vec2 first) {
        for (const Vec2& point : {first, Vec2(20, 700), Vec2(20, 700), target}) {
            game.Tap(point);
            game.Wait(1);
        }
    };
    tapFourTimes({20, 700});
    EXPECT_FALSE(game.CanTap("WidgetsTab"));
    tapFourTimes(target);
    EXPECT_TRUE(game.CanTap("WidgetsTab"));
}

TEST_F(MenusJourney, TheButtonsStayAwayUntilTheLastHiderLetsGo) {
    auto& mainMenu = game.Get<CMainMenu>();
    const Component& other = *mainMenu.ButtonsLayout;
    mainMenu.HideButtonsAnim(false, mainMenu);
    mainMenu.HideButtonsAnim(true, mainMenu);
    mainMenu.HideButtonsAnim(true, other);
    mainMenu.HideButtonsAnim(false, mainMenu);
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("WorldHud"));

    // A lock puts off what is asked for, and loses none of it.
    const CInputLock journey("Journey");
    mainMenu.ButtonsLayout->AddButtonsLock(journey);
    mainMenu.HideButtonsAnim(false, other);
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("WorldHud"));
    mainMenu.ButtonsLayout->RemoveButtonsLock(journey);
    game.Tap("WorldHud");
    game.WaitUntilInGame(EGameMode::World);
    EXPECT_FALSE(game.Sees("WorldHud"));
}

TEST_F(MenusJourney, TheUpdateIsOfferedOnlyOnceItCanBeInTheStore) {
    CBaseGame::Instance().BasicMenuManager->OpenNewUpdateMenu(1000, 1290);
    game.Tap("NewUpdate/Update");
    game.Wait(0.5f);
    game.Shot("new-update");
    EXPECT_TRUE(game.OpenedUrls().empty());
    game.Wait(11);
    game.Tap("NewUpdate/Update");
    EXPECT_EQ(game.OpenedUrls().size(), 1u);
}

TEST_F(MenusJourney, ALanguageWithOtherFontsIsChosenOnceTheyAreThere) {
    const OtherTexts texts({"en", "jp"});
    auto& languages = OpenSamples().Widget<CDropdownMenuLanguages>();
    ELanguage language{};
    languages.Init();
    languages.Enable(ELanguage::En);
    languages.SetSelectCallback(Unowned([&](ELanguage chosen) { language = chosen; }));
    game.Tap("WidgetsTab");
    game.Tap("Languages/Header");
    game.Tap("Element4");
    game.WaitUntil([&] { return language == ELanguage::Jp; }, "the fonts");
    EXPECT_TRUE(CFontAssetMappings::IsFontAvailable(ELanguage::Jp));
    game.Tap("Samples/Close");
}

TEST_F(MenusJourney, OnlyWebLinksOfTheConsentPageAreOpened) {
    auto& basicMenus = *CBaseGame::Instance().BasicMenuManager;
    basicMenus.OpenMenu(EBasicMenuId::GdprConsent);
    game.Shot("consent");
    auto& content = game.Find("GdprConsent/Content").Get<CTextWithHyperlinks>();
    for (const char* link : {"file:///etc/passwd", "https://www.tramvik.example/terms"}) {
        content.SetText(Format("<link={0}>Read_all_about_it</link>", link));
        game.Wait(0.1f);
        game.Tap(game.MiddleOf("GdprConsent/Content"));
    }
    EXPECT_EQ(game.OpenedUrls(), std::vector<std::string>{"https://www.tramvik.example/terms"});
    game.Tap("GdprConsent/Accept");
}

TEST(ValueFormatter, GroupsDigitsByThrees) {
    for (const auto& [value, text] :
         {std::pair{0, "0"}, {999, "999"}, {-150, "-150"}, {-1500, "-1 500"}, {1234567, "1 234 567"}}) {
        EXPECT_EQ(CValueFormatter::ToStringIntFormat(value), text);
    }
}

} // namespace

} // namespace tramvik
