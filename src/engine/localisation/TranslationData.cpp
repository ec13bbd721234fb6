#include "engine/localisation/TranslationData.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Strings.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

namespace {

constexpr std::string_view FieldSeparator = "\":\"";
constexpr std::string_view AliasTag = "<key>";
constexpr std::string_view NewTag = "<new>";
constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
constexpr int MaxAliasSteps = 16;

std::string chosenTextFolder;
const ResetHook resetTextFolder([] { chosenTextFolder.clear(); });

std::string_view WithoutQuotes(std::string_view field) {
    const size_t first = field.find_first_not_of('"');
    return first == field.npos ? "" : field.substr(first, field.find_last_not_of('"') - first + 1);
}

/// The language's files joined, in the order of their names.
std::optional<std::string> ReadTable(std::string_view lang) {
    if (!Paths::IsPlainName(lang)) {
        return std::nullopt;
    }
    const std::string place = Paths::Join(CTranslationData::Folder(), lang);
    std::vector<std::string> paths = {place + ".txt"};
    for (const std::string& name : Files::List(place)) {
        if (name.ends_with(".txt")) {
            paths.push_back(Paths::Join(place, name));
        }
    }

    std::optional<std::string> table;
    for (const std::string& path : paths) {
        if (const auto text = Files::Read(path)) {
            std::string& joined = table ? *table : table.emplace();
            joined.append(*text, text->starts_with(ByteOrderMark) ? ByteOrderMark.size() : 0).push_back('\n');
        }
    }
    return table;
}

} // namespace

std::string CTranslationData::Folder() {
    return chosenTextFolder.empty() ? Paths::Assets("texts") : chosenTextFolder;
}

void CTranslationData::SetFolder(std::string folder) {
    chosenTextFolder = std::move(folder);
}

void CTranslationData::Load(std::string_view lang, bool doEscapeTags) {
    currentLang = lang;
    if (const auto table = ReadTable(lang)) {
        Parse(*table, doEscapeTags);
    }
}

void CTranslationData::Parse(std::string_view table, bool doEscapeTags) {
    Clear();
    const std::string lines = Replace(table, "\r", "\n");
    for (const std::string_view line : SplitViews(lines, '\n')) {
        ParseLine(line, doEscapeTags);
    }
}

void CTranslationData::ParseLine(std::string_view line, bool doEscapeTags) {
    const std::string key(WithoutQuotes(line.substr(0, line.find(FieldSeparator))));
    for (int skipped = 0; skipped < 3; ++skipped) {
        const size_t separator = line.find(FieldSeparator);
        if (separator == line.npos) {
            return;
        }
        line.remove_prefix(separator + FieldSeparator.size());
    }

    std::string_view text = WithoutQuotes(line.substr(0, line.find(FieldSeparator)));
    TranslationValue value;
    if (doEscapeTags && text.starts_with(AliasTag)) {
        value.Flag = TranslationFlags::IsKey;
        text.remove_prefix(AliasTag.size());
    } else if (doEscapeTags && text.starts_with(NewTag)) {
        value.Flag = TranslationFlags::IsNew;
        text.remove_prefix(NewTag.size());
    }
    value.Text = Replace(text, "\\n", "\n");

    if (!data.TryAdd(key, value) && data.At(key) != value) {
        Log::Warning(Format("The text {0} is given twice in the language {1}", key, currentLang));
    }
}

bool CTranslationData::KeyExists(std::string_view key) const {
    return !key.empty() && data.Contains(std::string(key));
}

std::string CTranslationData::GetText(std::string_view key) const {
    for (int step = 0; step < MaxAliasSteps && !key.empty(); ++step) {
        const TranslationValue* value = data.Find(std::string(key));
        if (!value || value->Flag == TranslationFlags::IsNew) {
            break;
        }
        if (value->Flag != TranslationFlags::IsKey) {
            return value->Text;
        }
        key = value->Text;
    }
    return {};
}

bool CTranslationData::HasFlag(std::string_view key, TranslationFlags flag) const {
    const TranslationValue* value = data.Find(std::string(key));
    return value && tramvik::HasFlag(value->Flag, flag);
}

std::vector<std::string> CTranslationData::GetAllValues() const {
    std::vector<std::string> texts;
    for (const auto& [key, value] : data) {
        texts.push_back(value.Text);
    }
    return texts;
}

} // namespace tramvik
