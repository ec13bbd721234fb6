#include "platform/json/Json.h"

#include "platform/base/Strings.h"

namespace tramvik {
namespace {

/// Takes the first name off a list such as "Id, Value".
std::string_view TakeMemberName(std::string_view& names) {
    const std::string_view name = names.substr(0, names.find(','));
    names.remove_prefix(name.size());
    while (names.starts_with(',') || names.starts_with(' ')) {
        names.remove_prefix(1);
    }
    return name;
}

} // namespace

void RecordWriter::WriteNextKey(std::string_view& names) {
    writer.Key(TakeMemberName(names));
}

RecordReader::RecordReader(const JsonNode& source) : object(source), expected(source.begin()) {
    source.Expect(JsonKind::Object);
}

void RecordReader::Require(std::string_view names) const {
    while (!names.empty()) {
        const std::string_view name = TakeMemberName(names);
        const JsonNode* member = object.Find(name);
        if (!member || member->Kind() == JsonKind::Null) {
            object.Fail(std::string(name) + " is missing");
        }
    }
}

const JsonNode* RecordReader::FindNext(std::string_view& names) {
    const std::string_view name = TakeMemberName(names);
    const JsonNode* found = expected != object.end() && (*expected).Key() == name ? &*expected : object.Find(name);
    if (found) {
        expected = found->end();
    }
    return found;
}

std::int64_t detail::ReadEnumName(const JsonNode& node, const EnumInfo& info) {
    const std::optional<std::int64_t> value = info.Parse(node.AsString());
    if (!value) {
        node.Fail("the enumeration has no such member");
    }
    return *value;
}

std::int64_t detail::ReadIntegerKey(const JsonNode& member) {
    const std::optional<std::int64_t> key = ParseLong(member.Key());
    if (!key) {
        member.Fail("the key is not an integer");
    }
    return *key;
}

} // namespace tramvik
