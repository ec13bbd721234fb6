/*
 * Checks the mapping between C++ types and JSON text, and the loose JsonValue beside it. The types
 * list their members through macros, which is what ToJson and FromJson work from. The tests write
 * one object in full, read sparse and broken input, and send numbers and containers there and
 * back.
 */
#include "platform/json/Json.h"

#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/json/JsonValue.h"
#include "platform/json/Nullable.h"

#include <gmock/gmock.h>
#include <map>
#include <random>

namespace tramvik {
namespace {

TRAMVIK_ENUM(EFruit, std::uint8_t, None = 0, Pear = 7)

struct Leaf {
    int Size = 1;
    int Age = 2;

    TRAMVIK_MEMBERS(Size, Age)
};

struct Plant {
    std::int64_t Id = 0;

    TRAMVIK_MEMBERS(Id)
};

// Its defaults differ from those of the member types, so a test can tell a kept default from a
// freshly made value: First starts as 8 and 9, while a new Leaf has 1 and 2.
struct Tree : Plant {
    EFruit Fruit{};
    bool IsAlive = true;
    float Height = 2;
    std::string Name;
    std::optional<std::string> Owner;
    Leaf First{8, 9};
    Nullable<Leaf> Last;
    std::vector<int> Rings{1, 2};

    // Places the base's members before these, so Id is written first.
    TRAMVIK_MEMBERS_AFTER(Plant, Fruit, IsAlive, Height, Name, Owner, First, Last, Rings)
};

TEST(Json, WritesEveryMemberUnderItsName) {
    Tree tree;
    tree.Id = INT64_MIN;
    tree.Fruit = EFruit::Pear;
    // Covers the escapes, a control character, valid UTF-8 and the byte 0xFF, which is not UTF-8
    // and is written as the replacement character. That byte is therefore lost when the text is
    // read back.
    tree.Name = "a\"\\\n\x01é\xFF";
    tree.Rings.clear();

    EXPECT_EQ(ToJson(tree, JsonStyle::Indented), R"({
  "Id": -9223372036854775808,
  "Fruit": 7,
  "IsAlive": true,
  "Height": 2.0,
  "Name": "a\"\\\n\u0001é�",
  "Owner": null,
  "First": {
    "Size": 8,
    "Age": 9
  },
  "Last": null,
  "Rings": []
})");
    EXPECT_EQ(FromJson<Tree>(ToJson(tree)).Name, "a\"\\\n\x01é�");
}

TEST(Json, ReadingReplacesWhatIsPresentAndKeepsTheRest) {
    // Names match regardless of case, and of repeated members the last wins, so Id ends as 4; 4.0
    // counts as an integer because it has no fraction. Unknown members are skipped, and enums may
    // be given by name.
    const auto tree = FromJson<Tree>(R"({"Unknown": [{"Id": 1}], "rings": [5], "id": 3, "Id": 4.0, "FRUIT": "Pear",
                                        "First": {"Size": 6}, "Last": {}, "Name": null, "Owner": ""})");

    // A nested object that is present is built anew and not merged: Age is 2, Leaf's default, not
    // the 9 that Tree had set. Rings is likewise replaced, not extended. A null Name becomes
    // empty, while Owner keeps an empty string apart from null.
    EXPECT_EQ(ToJson(tree), R"({"Id":4,"Fruit":7,"IsAlive":true,"Height":2.0,"Name":"","Owner":"",)"
                            R"("First":{"Size":6,"Age":2},"Last":{"Size":1,"Age":2},"Rings":[5]})");
    EXPECT_THROW(Tree().Last->Size = 1, Exception);
}

TEST(Json, RefusesWhatDoesNotFitWithoutQuotingIt) {
    // The numbers lie one past the limits of their types, such as 256 for the 8-bit enum. The
    // final case nests 100,000 brackets inside an unknown member, so skipping a value must also
    // end in a JsonError and not exhaust the stack.
    const std::string cases[] = {"",
                                 "null",
                                 "[]",
                                 R"({"Id": 1)",
                                 R"({} secret)",
                                 R"({"Id": "secret"})",
                                 R"({"Id": null})",
                                 R"({"Id": 1.5})",
                                 R"({"Id": 9223372036854775808})",
                                 R"({"Rings": [2147483648]})",
                                 R"({"Fruit": 256})",
                                 R"({"Fruit": "secret"})",
                                 R"({"IsAlive": 1})",
                                 R"({"Name": 5})",
                                 R"({"First": []})",
                                 R"({"Rings": {}})",
                                 R"({"Height": "secret"})",
                                 R"({"Unknown": )" + std::string(100'000, '[') + std::string(100'000, ']') + "}"};
    for (const std::string& text : cases) {
        EXPECT_THAT([&] { FromJson<Tree>(text); },
                    testing::ThrowsMessage<JsonError>(testing::Not(testing::HasSubstr("secret"))))
            << text.substr(0, 40);
    }
}

TEST(Json, RealNumbersReadBackExactly) {
    std::mt19937_64 bits(1);
    std::vector<double> doubles{0.1, 1e21, -HUGE_VAL, 123456789012345678900.0};
    std::vector<float> floats{0.1f, 16777216.f, HUGE_VALF};
    for (int i = 0; i < 2000; ++i) {
        // The exponent runs from -150 to 49 and the integer stays within 2^64, so the products
        // stay below about 2^113 and fit a float too.
        doubles.push_back(std::ldexp(static_cast<double>(bits()), i % 200 - 150));
        floats.push_back(static_cast<float>(doubles.back()));
    }

    EXPECT_EQ(FromJson<std::vector<double>>(ToJson(doubles)), doubles);
    EXPECT_EQ(FromJson<std::vector<float>>(ToJson(floats)), floats);
    // Written with the shortest digits that identify the float; going through double would give
    // 0.10000000149 and more.
    EXPECT_EQ(ToJson(0.1f), "0.1");
    // NaN is unequal to itself, so it cannot join the vectors compared above.
    EXPECT_TRUE(std::isnan(FromJson<double>(ToJson(std::nan("")))));
}

struct Orchard {
    OrderedMap<EFruit, Leaf> ByFruit;
    std::map<std::string, std::vector<bool>> ByName;
    OrderedSet<int> Rows;
    std::set<std::string> Tags;
    JsonValue Notes;

    TRAMVIK_MEMBERS(ByFruit, ByName, Rows, Tags, Notes)
};

TEST(Json, MapsSetsAndLooseValuesRoundTrip) {
    // Enum keys are written as number strings, and Rows keeps 9 before 1 because OrderedSet does
    // not sort.
    const std::string text = R"({"ByFruit":{"7":{"Size":3,"Age":4}},"ByName":{"a":[true,false]},"Rows":[9,1],)"
                             R"("Tags":["x"],"Notes":{"any":[1,2.5,null,"s",false,{}]}})";

    EXPECT_EQ(ToJson(FromJson<Orchard>(text)), text);
}

TEST(JsonValue, BuildsParsesAndAnswersMissesWithNothing) {
    JsonValue built = JsonValue::Object({{"Port", 1}});
    built.Set("Port", 1100);
    // Set returns the stored value, and Append turns its null into an array.
    built.Set("Hosts", nullptr).Append("local");
    const JsonValue parsed = JsonValue::Parse(built.ToString());

    EXPECT_EQ(parsed, built);
    EXPECT_EQ(parsed["Port"].AsInteger(), 1100);
    EXPECT_EQ(parsed["Hosts"].Items().at(0).AsString(), "local");
    EXPECT_FALSE(parsed["Port"].AsString());
    // A missing member reads as null, so lookups can be chained without checks.
    EXPECT_TRUE(parsed["No"]["Such"].IsNull());
    EXPECT_FALSE(JsonValue::TryParse("{"));
}

} // namespace
} // namespace tramvik
