/*
 * Keeps the process-wide list of features and each router's table from request type to handler.
 * Registrations insert into the list in sorted order, and a server later walks it to fill its
 * router.
 */
#include "sandbox/server/Feature.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "protocol/ids/Hit.h"

#include <algorithm>

namespace tramvik::sandbox {

namespace {

std::vector<SFeature>& RegisteredFeatures() {
    // Made at first use, so registrations in static objects of different source files may run in
    // any order.
    static std::vector<SFeature> features;
    return features;
}

} // namespace

const CRouter::Handler* CRouter::Find(EHit type) const {
    const auto found = handlers.find(type);
    return found == handlers.end() ? nullptr : &found->second;
}

void CRouter::Add(EHit type, Handler handler) {
    if (!handlers.emplace(type, std::move(handler)).second) {
        throw Exception(Format("{0} has two handlers", type));
    }
}

FeatureRegistration::FeatureRegistration(const SFeature& feature) {
    const auto order = [](const SFeature& each) { return std::pair(each.stage, each.name); };
    auto& features = RegisteredFeatures();
    features.insert(std::ranges::upper_bound(features, order(feature), {}, order), feature);
}

const std::vector<SFeature>& Features() {
    return RegisteredFeatures();
}

} // namespace tramvik::sandbox
