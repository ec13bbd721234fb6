#pragma once

#include "platform/scene/Template.h"

namespace tramvik {

/// Makes a template that is in no bundle loadable by a path while this object exists:
/// `const CResourceTemplate manager("Singletons/_BundleManager", Template<CManager>("Manager", &CManager::Build));`
class CResourceTemplate {
public:
    CResourceTemplate(std::string path, AnyTemplate source);
    ~CResourceTemplate();
    CResourceTemplate(const CResourceTemplate&) = delete;
    CResourceTemplate& operator=(const CResourceTemplate&) = delete;

    /// Empty when nothing has that path.
    static AnyTemplate Load(std::string_view path);

private:
    std::string path;
    AnyTemplate source;
};

} // namespace tramvik
