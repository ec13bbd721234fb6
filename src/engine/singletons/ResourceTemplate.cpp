/*
 * Keeps a list of the living CResourceTemplate objects and finds a template by its path.
 */
#include "engine/singletons/ResourceTemplate.h"

namespace tramvik {

namespace {

std::vector<const CResourceTemplate*>& ResourceTemplates() {
    // Made on first use, so global templates can register whatever their order of construction.
    static std::vector<const CResourceTemplate*> all;
    return all;
}

} // namespace

CResourceTemplate::CResourceTemplate(std::string path, AnyTemplate source)
    : path(std::move(path)), source(std::move(source)) {
    ResourceTemplates().push_back(this);
}

CResourceTemplate::~CResourceTemplate() {
    std::erase(ResourceTemplates(), this);
}

AnyTemplate CResourceTemplate::Load(std::string_view path) {
    // The earliest registered wins if two share a path.
    for (const CResourceTemplate* known : ResourceTemplates()) {
        if (known->path == path) {
            return known->source;
        }
    }
    return {};
}

} // namespace tramvik
