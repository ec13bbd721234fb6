#include "platform/text/RichText.h"

#include "platform/base/Utf8.h"

#include <unicode/uchar.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace tramvik {

namespace {

constexpr std::string_view LessThanTag = "<lt>";
constexpr std::size_t LongestTag = 2048;
constexpr float LongestTagLength = 2000;

constexpr std::pair<std::string_view, std::string_view> TagColorNames[] = {
    {"black", "#000000"},  {"white", "#ffffff"},  {"red", "#ff0000"},    {"green", "#00ff00"}, {"blue", "#0000ff"},
    {"yellow", "#ffff00"}, {"orange", "#ff8000"}, {"purple", "#a020f0"}, {"grey", "#808080"},
};

std::optional<Color> ParseTagColor(std::string_view value) {
    for (const auto& [name, code] : TagColorNames) {
        if (value == name) {
            value = code;
        }
    }
    return Color::Parse(value);
}

std::optional<float> ParseTagLength(std::string_view value, float fontSize) {
    if (value.starts_with('+')) {
        value.remove_prefix(1);
    }
    float number = 0;
    const auto [rest, error] = std::from_chars(value.data(), value.data() + value.size(), number);
    if (error != std::errc() || !std::isfinite(number)) {
        return std::nullopt;
    }
    const std::string_view unit(rest, value.data() + value.size());
    if (unit == "%") {
        number *= fontSize / 100;
    } else if (unit == "em") {
        number *= fontSize;
    } else if (!unit.empty() && unit != "px") {
        return std::nullopt;
    }
    return std::clamp(number, -LongestTagLength, LongestTagLength);
}

/// Walks markup, keeping a stack for each kind of tag, so that tags need not nest properly.
class MarkupReader {
public:
    explicit MarkupReader(float baseSize) : fontSize(baseSize) {}

    RichText Read(std::string_view markup) {
        while (!markup.empty()) {
            if (markup.front() == '<') {
                const std::size_t end = markup.substr(0, LongestTag).find_first_of("<>", 1);
                if (end != std::string_view::npos && markup[end] == '>' && ApplyTag(markup.substr(1, end - 1))) {
                    markup.remove_prefix(end + 1);
                    continue;
                }
            }
            const std::string_view words = markup.substr(0, markup.find('<', 1));
            Append(words);
            markup.remove_prefix(words.size());
        }
        return std::move(text);
    }

private:
    void Append(std::string_view words) {
        const CharacterFormat format{.color = colors.empty() ? std::nullopt : std::optional(colors.back()),
                                     .size = sizes.empty() ? fontSize : sizes.back(),
                                     .rise = rise,
                                     .link = link,
                                     .bold = bold > 0,
                                     .underline = underline > 0,
                                     .noBreak = noBreak > 0};
        for (const char32_t character : ToUtf32(words)) {
            text.characters.push_back(uppercase > 0 ? u_toupper(static_cast<UChar32>(character)) : character);
            text.formats.push_back(format);
        }
    }

    bool ApplyTag(std::string_view tag) {
        const std::size_t equals = tag.find('=');
        std::string name(tag.substr(0, equals));
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
        if (name.starts_with('/')) {
            return Close(std::string_view(name).substr(1));
        }
        if (equals == std::string_view::npos) {
            return Open(name);
        }
        std::string_view value = tag.substr(equals + 1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"') {
            value = value.substr(1, value.size() - 2);
        }
        return Open(name, value);
    }

    int* DepthOf(std::string_view name) {
        const std::pair<std::string_view, int*> switches[] = {
            {"b", &bold}, {"u", &underline}, {"nobr", &noBreak}, {"uppercase", &uppercase}};
        for (const auto& [tag, depth] : switches) {
            if (name == tag) {
                return depth;
            }
        }
        return nullptr;
    }

    bool Open(std::string_view name) {
        if (int* depth = DepthOf(name)) {
            ++*depth;
        } else if (name == "br") {
            Append("\n");
        } else if (name == "lt") {
            Append("<");
        } else {
            return false;
        }
        return true;
    }

    bool Open(std::string_view name, std::string_view value) {
        if (name == "link") {
            link = static_cast<int>(text.links.size());
            text.links.emplace_back(value);
            return true;
        }
        if (name == "color") {
            const std::optional<Color> color = ParseTagColor(value);
            if (color) {
                colors.push_back(*color);
            }
            return color.has_value();
        }
        const std::optional<float> length = ParseTagLength(value, fontSize);
        if (length && name == "voffset") {
            rise = *length;
            return true;
        }
        if (length && name == "size") {
            const bool relative = value.starts_with('+') || value.starts_with('-');
            sizes.push_back(std::max(1.0f, relative ? fontSize + *length : *length));
            return true;
        }
        return false;
    }

    bool Close(std::string_view name) {
        if (int* depth = DepthOf(name)) {
            *depth = std::max(0, *depth - 1);
        } else if (name == "color") {
            PopIfAny(colors);
        } else if (name == "size") {
            PopIfAny(sizes);
        } else if (name == "voffset") {
            rise = 0;
        } else if (name == "link") {
            link = -1;
        } else {
            return false;
        }
        return true;
    }

    static void PopIfAny(auto& stack) {
        if (!stack.empty()) {
            stack.pop_back();
        }
    }

    RichText text;
    float fontSize;
    std::vector<Color> colors;
    std::vector<float> sizes;
    float rise = 0;
    int link = -1;
    int bold = 0;
    int underline = 0;
    int noBreak = 0;
    int uppercase = 0;
};

} // namespace

RichText RichText::Parse(std::string_view markup, float fontSize) {
    return MarkupReader(fontSize).Read(markup);
}

RichText RichText::Plain(std::string_view text, float fontSize) {
    RichText plain;
    plain.characters = ToUtf32(text);
    CharacterFormat format;
    format.size = fontSize;
    plain.formats.assign(plain.characters.size(), format);
    return plain;
}

std::string RichText::Escape(std::string_view text) {
    std::string escaped;
    for (const char byte : text) {
        if (byte == '<') {
            escaped += LessThanTag;
        } else {
            escaped += byte;
        }
    }
    return escaped;
}

std::string RichText::Capitals(std::string_view markup) {
    return "<uppercase>" + std::string(markup) + "</uppercase>";
}

} // namespace tramvik
