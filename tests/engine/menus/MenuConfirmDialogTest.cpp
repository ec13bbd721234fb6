#include "engine/menus/MenuConfirmDialog.h"

#include "engine/menus/MenuManagerBase.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "support/ExpectedErrors.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

constexpr std::string_view PlainKey = "Region.Locked";
constexpr std::string_view KeyWithArguments = "Factory.UnlocksAt";

class CTestDialog final : public CMenuConfirmDialog<CTestDialog> {
public:
    static void Build(GameObject& root) {
        auto& dialog = root.Add<CTestDialog>();
        dialog.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
        dialog.header = root.CreateChild("Header").Add<Label>();
        dialog.content = root.CreateChild("Content").Add<Label>();
        for (const EConfirmDialogButtonId id : EnumValues<EConfirmDialogButtonId>()) {
            const Vec2 place(100 * static_cast<int>(id), 0);
            GameObject& face = RectTransform::Create(ToString(id), root).Place({0, 0}, place, {90, 40}).Object();
            face.Add<Image>();
            face.CreateChild("Caption").Add<Label>();
            dialog.buttons.push_back({id, face.Add<Button>()});
        }
    }

    int GetMenuId() const override { return 0; }

    using CMenuConfirmDialog::content;
    using CMenuConfirmDialog::finalAction;
    using CMenuConfirmDialog::header;

private:
    std::string_view DefaultHeaderText() const override { return PlainKey; }
    std::string_view DefaultConfirmButtonText() const override { return PlainKey; }
    std::string_view DefaultPositiveButtonText() const override { return PlainKey; }
    std::string_view DefaultNegativeButtonText() const override { return PlainKey; }
};

class CDialogManager final : public CMenuManagerBase {};

class ConfirmDialog : public UiTest {
protected:
    ConfirmDialog() : manager(screen.Add<CDialogManager>()) {
        manager.menusTemplates = {{Template<CTestDialog>("Dialog", &CTestDialog::Build)}};
        manager.Init();
        dialog = manager.GetMenu<CTestDialog>(0);
    }

    void Ask(const Action<>& onPositive) {
        manager.OpenMenu<CTestDialog>(0, Unowned([this, onPositive](CTestDialog& opened) {
                                          opened.InitAsTwoButtons(onPositive, KeyWithArguments, "Mill", 7);
                                          opened.finalAction = Unowned([this] { story += "final "; });
                                      }));
    }

    void Answer(std::string_view button) {
        StepSeconds(1);
        Tap(dialog->Object().FindChild(button)->GetTransform());
        StepSeconds(1);
    }

    CDialogManager& manager;
    Ref<CTestDialog> dialog;
    std::string story;
    const Action<> sayYes = Unowned([this] { story += "yes "; });
};

} // namespace

TEST_F(ConfirmDialog, RunsOnlyThePressedButtonsActionAndCloses) {
    EXPECT_FALSE(dialog->CanBeClosedByEscape());
    Ask(sayYes);
    EXPECT_EQ(dialog->content->Text(), Tr(KeyWithArguments, "Mill", 7));
    EXPECT_EQ(dialog->header->Text(), Tr(PlainKey));
    EXPECT_EQ(dialog->SetHeaderText("").header->Text(), "");
    Answer("Confirm");
    EXPECT_TRUE(dialog->IsActive());
    Answer("Negative");
    EXPECT_EQ(story, "final ");

    Ask(sayYes);
    Answer("Positive");
    Ask(sayYes);
    EXPECT_TRUE(manager.TryEscapeCurrentMenu());
    StepSeconds(1);
    EXPECT_EQ(story, "final yes final final ");
    EXPECT_FALSE(manager.IsActive());
}

TEST_F(ConfirmDialog, AnAnswerMayAskTheNextQuestion) {
    Ask(Unowned([this] { Ask(sayYes); }));
    Answer("Positive");
    EXPECT_EQ(dialog->MenuState(), EMenuState::Opened);
    Answer("Positive");
    EXPECT_EQ(story, "final yes final ");
}

TEST_F(ConfirmDialog, AFailedAnswerCanBeGivenAgainIfThereIsNoOtherWayOut) {
    const ExpectedErrors errors{"out of ink"};
    const Action<> sign = Unowned([this] {
        story += "signs ";
        throw Exception("out of ink");
    });
    Ask(sign);
    StepSeconds(1);
    dialog->SetCanBeCloseByEscape(false);
    Answer("Positive");
    Answer("Positive");
    EXPECT_EQ(story, "signs signs ");
    EXPECT_TRUE(manager.IsActive());

    dialog->SetCanBeCloseByEscape(true);
    Answer("Positive");
    EXPECT_EQ(story, "signs signs signs final ");
    EXPECT_FALSE(manager.IsActive());
}

} // namespace tramvik
