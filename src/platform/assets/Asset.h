#pragma once

#include "platform/scene/Template.h"

#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

namespace tramvik {

/// A file of a bundle, as it stands.
struct DataFile {
    std::string name;
    std::string bytes;
};

/// What loading a T gives: a template for a component class or `GameObject`, else a shared pointer. Empty for a miss.
template <class T>
using Loaded = std::conditional_t<std::is_same_v<T, GameObject>, AnyTemplate,
                                  std::conditional_t<std::is_base_of_v<Component, T>, Template<T>, std::shared_ptr<T>>>;

/// A template, or a shared object of any class: a sprite, mesh, material, sound or table.
class Asset {
public:
    Asset() = default;
    Asset(AnyTemplate builder) : builder(std::move(builder)) {}
    template <class T>
    Asset(const std::shared_ptr<T>& shared)
        : object(std::const_pointer_cast<std::remove_const_t<T>>(shared)), type(&typeid(T)) {}

    /// Empty unless it was made from a pointer to exactly T. A template passes for any component class, since what
    /// its root carries is known only once it is built.
    template <class T> Loaded<T> As() const {
        if constexpr (std::is_base_of_v<AnyTemplate, Loaded<T>>) {
            return Loaded<T>(builder);
        } else {
            return object && *type == typeid(T) ? std::static_pointer_cast<T>(object) : nullptr;
        }
    }
    template <class T> bool Is() const { return static_cast<bool>(As<T>()); }

    explicit operator bool() const { return object || builder; }
    bool operator==(const Asset& other) const { return object == other.object && builder == other.builder; }
    /// Whether anybody but this handle holds the shared object.
    bool IsShared() const { return object.use_count() > 1; }

private:
    AnyTemplate builder;
    std::shared_ptr<void> object;
    const std::type_info* type = nullptr;
};

/// A main asset followed by its sub-assets.
using AssetList = std::vector<Asset>;

} // namespace tramvik
