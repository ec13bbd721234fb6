/*
 * Maps message types to classes and back through one table built at compile time from the
 * catalogue lists. GetIncomingEmptyHit searches it by EHit to create an object; HitToJson and
 * FillHitFromJson search it by the object's dynamic type, then call the function stored for that
 * class. The table is constant, so lookups need no lock.
 */
#include "protocol/codec/HitRegistry.h"

#include "platform/base/Format.h"
#include "platform/json/Json.h"
#include "protocol/codec/HitCatalogue.h"
#include "protocol/hits/BaseRequestData.h"
#include "protocol/ids/CityBuildingId.h"

#include <algorithm>

namespace tramvik {
namespace {

struct SHitClass {
    EHit type;
    const std::type_info* id;
    CHitBase* (*create)();
    void (*write)(RecordWriter&, CHitBase&);
    void (*read)(RecordReader&, CHitBase&);
};

template <class Hit> constexpr SHitClass DescribeHitClass(EHit type) {
    return {type, &typeid(Hit), []() -> CHitBase* { return new Hit; },
            [](RecordWriter& writer, CHitBase& hit) { static_cast<Hit&>(hit).VisitMembers(writer); },
            [](RecordReader& reader, CHitBase& hit) { static_cast<Hit&>(hit).VisitMembers(reader); }};
}

template <class Hit> constexpr SHitClass DescribeHitClass() {
    // CHitResponseBase gets its type by hand; the other branch is then not instantiated, so
    // Hit::HitType is not looked up in it.
    if constexpr (std::is_same_v<Hit, CHitResponseBase>) {
        return DescribeHitClass<Hit>(EHit::BaseResponse);
    } else {
        return DescribeHitClass<Hit>(Hit::HitType);
    }
}

template <class... Requests, class... Responses>
constexpr auto DescribeHitClasses(HitList<Requests...>, HitList<Responses...>) {
    // A response named by a request needs no listing of its own: 2 requests and 1 lone response
    // give 2 + 2 + 1 = 5 rows.
    return std::to_array({DescribeHitClass<Requests>()..., DescribeHitClass<typename Requests::Response>()...,
                          DescribeHitClass<Responses>()...});
}

constexpr auto HitClasses = DescribeHitClasses(RequestCatalogue(), LoneResponseCatalogue());

const SHitClass& ClassOfHit(const CHitBase& hit) {
    for (const SHitClass& hitClass : HitClasses) {
        // The match is exact, so a class merely derived from a listed one ends in the throw below.
        if (*hitClass.id == typeid(hit)) {
            return hitClass;
        }
    }
    throw Exception(Format("{0} is not in the catalogue of messages.", TypeName(typeid(hit))));
}

} // namespace

std::shared_ptr<CHitBase> CConfigIncomingDataPreparer::GetIncomingEmptyHit(EHit type) {
    const auto found = std::ranges::find(HitClasses, type, &SHitClass::type);
    if (found == HitClasses.end()) {
        return nullptr;
    }
    // Must stay alive during create, so that the scope covers the message's constructor.
    const CBlankRequestScope blank;
    return std::shared_ptr<CHitBase>(found->create());
}

std::string HitToJson(const CHitBase& hit) {
    JsonWriter writer(JsonStyle::Indented);
    RecordWriter members(writer);
    writer.BeginObject();
    ClassOfHit(hit).write(members, const_cast<CHitBase&>(hit));
    writer.EndObject();
    return writer.TakeText();
}

void FillHitFromJson(std::string_view text, CHitBase& hit) {
    // Looked up before parsing, so an unlisted class throws with the message untouched.
    const SHitClass& hitClass = ClassOfHit(hit);
    const JsonDocument document(text);
    RecordReader members(document.Root());
    hitClass.read(members, hit);
    // Set last, because the read may have put the text's own value there.
    hit.Hit = hitClass.type;
}

} // namespace tramvik
