/*
 * Judges a tap on a button by comparing the player's amounts before and after it with what could
 * be read on the screen. One path collects the numbers in the labels around the button, the other
 * takes the price from the button's own icon and text, and both turn text into numbers with the
 * same parser. The check itself reads nothing from the scene: it works on the price and numbers
 * stored in the promise, so these have to be gathered while the button still shows them.
 */
#include "support/app/Promise.h"

#include "art/kit/Faces.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "engine/menus/MenuBase.h"
#include "platform/base/Format.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/MaterialId.h"
#include "support/platform/ScreenReader.h"

#include <cctype>

namespace tramvik {

namespace {

bool IsDigitAt(std::string_view text, std::size_t place) {
    // The cast matters because a negative char, such as a byte of a UTF-8 sequence, is not a valid
    // argument for isdigit.
    return place < text.size() && std::isdigit(static_cast<unsigned char>(text[place]));
}

/// Reads 1234 and 50 in "1 234 / 50".
std::vector<int> NumbersIn(std::string_view text) {
    // Nine digits fit in a 32-bit int, while std::stoi would throw on a longer run that overflows
    // it.
    constexpr std::size_t MostDigits = 9;
    std::vector<int> numbers;
    std::string digits;
    // Runs one step past the end, so that a number at the very end is stored too.
    for (std::size_t place = 0; place <= text.size(); ++place) {
        // A space before a digit keeps the number open: "1 234" becomes 1234, but "5 10" also
        // becomes 510. Signs are dropped, and a comma or point splits a number.
        const bool parts = place < text.size() && text[place] == ' ' && IsDigitAt(text, place + 1);
        if (IsDigitAt(text, place)) {
            digits += text[place];
        } else if (!parts && !digits.empty()) {
            if (digits.size() <= MostDigits) {
                numbers.push_back(std::stoi(digits));
            }
            digits.clear();
        }
    }
    return numbers;
}

/// Whatever else stands on the card of a bonus such as "+24", which comes on top of it.
std::vector<int> AmountsBeside(const Label& bonus, const std::vector<const Label*>& labels) {
    std::vector<int> amounts;
    // Climbs from the label's parent and stops at the first ancestor where another label holds a
    // number, so amounts from farther away stay out.
    for (const GameObject* card = bonus.Object().Parent(); card && amounts.empty(); card = card->Parent()) {
        for (const Label* label : labels) {
            if (label != &bonus && label->Object().IsWithin(*card)) {
                const std::vector<int> found = NumbersIn(label->PlainText());
                amounts.insert(amounts.end(), found.begin(), found.end());
            }
        }
    }
    return amounts;
}

/// The id of the currency or material in the picture; empty if it shows neither.
std::string GoodsIn(const Image& image) {
    const SpritePtr& sprite = image.GetSprite();
    const std::string name = sprite ? sprite->name : "";
    const std::size_t kindEnd = name.find('_');
    const bool isGoods = name.starts_with("Currency_") || name.starts_with("Material_");
    // "Currency_SoftCurrency" gives "SoftCurrency"; only the first underscore divides, so later
    // ones stay in the id.
    return isGoods ? name.substr(kindEnd + 1) : "";
}

/// Comes along with other things, in amounts that no button names.
bool ComesByTheWay(const std::string& id) {
    static const std::set<std::string> all{"TransportToken", "EventToken", "Mail", "DeliveryNegotiationPatience"};
    return all.contains(id);
}

/// A new level shows all that it gives of these as one sum.
bool IsVehiclePart(const std::string& id) {
    const auto material = ParseEnum<EMaterialId>(id);
    return material && CConfigStatic::Merging().IsEvolutionItem(*material);
}

} // namespace

std::set<int> NumbersInSightOf(const GameObject& button) {
    std::vector<const Label*> labels = screen_reader::Labels();
    if (const auto* menu = button.FindInParents<CMenuBase>()) {
        // A label may now be listed twice, which does no harm because the results end up in a set.
        for (const ScrollRect* list : menu->Object().FindAllInChildren<ScrollRect>()) {
            const std::vector<Label*> listed = list->Object().FindAllInChildren<Label>();
            labels.insert(labels.end(), listed.begin(), listed.end());
        }
    }
    std::set<int> numbers;
    for (const Label* label : labels) {
        const std::vector<int> found = NumbersIn(label->PlainText());
        numbers.insert(found.begin(), found.end());
        if (label->PlainText().starts_with('+') && !found.empty()) {
            for (const int amount : AmountsBeside(*label, labels)) {
                // With "+24" beside "100", the set holds 24, 100 and their sum 124.
                numbers.insert(amount + found.front());
            }
        }
    }
    return numbers;
}

Amounts PriceOn(const GameObject& button) {
    const GameObject* icon = button.FindChild("PriceIcon");
    const GameObject* text = button.FindChild("Price");
    if (!button.Find<kit::ButtonFace>() || !icon || !text || !icon->IsActiveSelf() || !text->IsActiveSelf()) {
        return {};
    }
    const std::string id = GoodsIn(icon->Get<Image>());
    const std::vector<int> amounts = NumbersIn(text->Get<Label>().PlainText());
    // Only the first number counts, so "50 / 200" is a price of 50.
    return id.empty() || amounts.empty() ? Amounts() : Amounts{{id, amounts.front()}};
}

// Returns the first breach in the order of the ids. Each id in after must also be in before, or
// at() throws.
std::string Promise::FindBreach(const Amounts& before, const Amounts& after) const {
    constexpr int MostShownOneByOne = 3;
    if (!isBinding) {
        return {};
    }
    // Summed ahead of the checks, since each part may be covered by the total: gains of 5 and 7
    // pass if 12 was shown.
    int vehicleParts = 0;
    for (const auto& [id, amount] : after) {
        vehicleParts += IsVehiclePart(id) ? amount - before.at(id) : 0;
    }
    for (const auto& [id, amount] : after) {
        const int change = amount - before.at(id);
        const auto asked = price.find(id);
        // Only a fall is held against the price, and it must match exactly.
        if (change < 0 && asked != price.end() && -change != asked->second) {
            return Format("it asked for {0} of {1}, and took {2}", asked->second, id, -change);
        }
        // A load that is hurried on showed its number when it was sent for.
        const bool isLoad = change > 0 && !price.empty() && ParseEnum<EMaterialId>(id);
        // Changes of up to three pass without a number, as does a material gained from a button
        // with a price.
        const bool needsNumber = std::abs(change) > MostShownOneByOne && !isLoad;
        const bool isShown =
            numbers.contains(std::abs(change)) || (IsVehiclePart(id) && numbers.contains(vehicleParts));
        // Taxes go on coming in until the finger is up.
        const bool isCoinOrTwoMore =
            id == "SoftCurrency" && change > 0 && (numbers.contains(change - 1) || numbers.contains(change - 2));
        // If 100 was shown, a gain of 101 or 102 SoftCurrency still passes, but 103 does not.
        if (needsNumber && !isShown && !isCoinOrTwoMore && !ComesByTheWay(id)) {
            return Format("it {0} {1} of {2}, which stood nowhere", change < 0 ? "took" : "gave", std::abs(change), id);
        }
    }
    return {};
}

} // namespace tramvik
