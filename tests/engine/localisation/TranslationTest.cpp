#include "engine/localisation/Translation.h"

#include "engine/localisation/CountryCodes.h"
#include "engine/localisation/DeviceLanguage.h"
#include "engine/localisation/TextTranslation.h"
#include "engine/localisation/TextValidation.h"
#include "engine/localisation/TranslationLibrary.h"
#include "platform/base/Log.h"
#include "platform/os/Device.h"
#include "platform/os/Files.h"
#include "platform/text/Label.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class Translation : public SceneTest {
protected:
    void SetUp() override {
        Files::Write(folder.Path("en/a.txt"), R"("Hello":"":"":"Hello"
"Short":"":"line"
"Lines":"x":"y":"one\ntwo":"dropped"
"Level":"":"":"Level {0}")");
        Files::Write(folder.Path("en/b.txt"), R"("Fresh":"":"":"Fresh"
"Greeting":"":"":"Greeting"
"Loop":"":"":"Loop"
"Building.7.Name":"":"":"Depot")");
        Files::Write(folder.Path("cs.txt"), "\"Hello\":\"\":\"\":\"Ahoj\"\r\n"
                                            R"("Fresh":"":"":"<new>Nový"
"Greeting":"":"":"<key>Hello"
"Loop":"":"":"<key>Loop"
"Czech":"":"":"Jen {0}")");
        CTranslationData::SetFolder(folder.Path());
        Device::Overrides().locale = "sk_SK";
    }

    TemporaryFolder folder;
};

TEST_F(Translation, LookupsFallBackToEnglish) {
    CTranslation& translation = CTranslation::Instance();
    EXPECT_EQ(Tr("Hello"), "Hello");
    translation.SetLanguage({});
    EXPECT_EQ(translation.CurrentLanguage(), "cs");

    const std::pair<const char*, const char*> cases[] = {
        {"Hello", "Ahoj"}, {"Greeting", "Ahoj"},  {"Fresh", "Fresh"},
        {"Loop", "Loop"},  {"Lines", "one\ntwo"}, {"Short", ""},
    };
    for (const auto& [key, text] : cases) {
        EXPECT_EQ(Tr(key), text) << key;
    }
    EXPECT_EQ(Tr("Level", 12), "Level 12");
    EXPECT_EQ(Tr("Czech", 1), "");
    EXPECT_EQ(CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::CityBuildingName, 7), "Depot");
    EXPECT_THAT(translation.MissingKeys(), testing::ElementsAre("Czech", "Short"));

    translation.SetLanguage("en/../cs");
    EXPECT_EQ(Tr("Hello"), "Hello");
}

TEST_F(Translation, LabelsFollowTheLanguageWhileTheyShowAndNobodyElseWritesThem) {
    auto& visible = Spawn<Label>();
    auto& hidden = Spawn<Label>();
    auto& rewritten = Spawn<Label>();
    hidden.Object().SetActive(false);
    CTextTranslation::Show(visible, "Hello").capitalize = true;
    CTextTranslation::Show(hidden, "Hello");
    CTextTranslation::Show(rewritten, "Hello");
    rewritten.SetText("42");

    CTranslation::Instance().SetLanguage("cs");
    StepFrames();
    EXPECT_EQ(visible.PlainText(), "AHOJ");
    EXPECT_EQ(hidden.Text(), "Hello");
    EXPECT_EQ(rewritten.Text(), "42");
    hidden.Object().SetActive(true);
    EXPECT_EQ(hidden.Text(), "Ahoj");
}

class CTestValidation final : public CTextValidation {
    std::vector<char32_t> GetUnicodeCharacters() override {
        return {U'a', U'(', U'😀', CTranslation::Instance().CurrentLanguage() == "cs" ? U'č' : U'c'};
    }
};

TEST_F(Translation, TypedTextKeepsOnlyWhatTheLanguageCanDraw) {
    auto& validation = Spawn<CTestValidation>();
    validation.Init();
    EXPECT_EQ(validation.ParsePlayerInput("a(čc😀\n"), "ac");
    CTranslation::Instance().SetLanguage("cs");
    EXPECT_EQ(validation.ParsePlayerInput("a(čc😀\n"), "ač");
}

TEST(DeviceLanguage, TakesTheFirstSupportedCandidate) {
    const std::vector<std::string> supported = {"en", "jp", "zh", "zh-hant", "pt"};
    const std::pair<const char*, const char*> cases[] = {
        {"ja_JP", "jp"}, {"zh_CN", "zh-hant"}, {"zh", "zh"}, {"pt_BR", "pt"}, {"sk_SK", "en"}, {"hi_IN", "en"},
    };
    for (const auto& [locale, code] : cases) {
        EXPECT_EQ(ChooseLanguage(locale, supported), code) << locale;
    }
}

TEST(ShippedTexts, NoKeyHasTwoTexts) {
    const LogHook conflicts([](const LogEntry& entry) { ADD_FAILURE() << entry.message; });
    CTranslationData english;
    english.Load("en");
    EXPECT_TRUE(english.KeyExists("Region.Locked"));
}

TEST(CountryCodes, EveryCountryReadsBackFromBothOfItsCodes) {
    for (const ECountryCode code : EnumValues<ECountryCode>()) {
        if (!CCountryCodes::IsEmpty(code)) {
            EXPECT_EQ(CCountryCodes::GetStringTwoCharFormat(code), EnumName(code));
            EXPECT_EQ(CCountryCodes::GetCode(CCountryCodes::GetStringThreeCharFormat(code)), code);
        }
    }
    EXPECT_EQ(ToUnderlying(CCountryCodes::GetCode("us")), 50);
    EXPECT_EQ(ToUnderlying(CCountryCodes::GetCode("xkx")), 29);
    const ExpectedErrors errors{"There is no country u"};
    EXPECT_EQ(CCountryCodes::GetCode("u"), ECountryCode::None);
}

} // namespace
} // namespace tramvik
