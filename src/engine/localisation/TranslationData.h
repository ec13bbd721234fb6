#pragma once

#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"

#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// `IsNew` marks a text that is not translated yet, `IsKey` one that names another key.
TRAMVIK_FLAGS(TranslationFlags, int, None = 1, IsNew = 2, IsKey = 4)

/// The texts of one language. A line of a table is `"Key":"":"":"Text"`; any other line is ignored.
class CTranslationData {
public:
    /// Where the tables are: "texts" among the assets. A language is a file `<code>.txt`, or a folder `<code>` of them.
    static std::string Folder();
    static void SetFolder(std::string folder);

    /// A language without a table leaves the texts as they were.
    void Load(std::string_view lang, bool doEscapeTags = true);
    /// With `doEscapeTags`, a text may begin with `<key>` or `<new>`. Of two lines with one key, the first holds.
    void Parse(std::string_view table, bool doEscapeTags = true);
    void Clear() { data.Clear(); }

    const std::string& CurrentLang() const { return currentLang; }
    bool KeyExists(std::string_view key) const;
    /// Empty for an unknown key, a text marked new and aliases that go round in a circle.
    std::string GetText(std::string_view key) const;
    bool HasFlag(std::string_view key, TranslationFlags flag) const;
    /// The texts as written, in order.
    std::vector<std::string> GetAllValues() const;

private:
    struct TranslationValue {
        std::string Text;
        TranslationFlags Flag = {};

        bool operator==(const TranslationValue&) const = default;
    };

    void ParseLine(std::string_view line, bool doEscapeTags);

    OrderedMap<std::string, TranslationValue> data;
    std::string currentLang = "en";
};

} // namespace tramvik
