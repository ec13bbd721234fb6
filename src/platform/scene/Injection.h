#pragma once

#include "platform/scene/TypeKey.h"

#include <type_traits>
#include <vector>

namespace tramvik {

/// Supplies the arguments of `Construct` methods. The container implements it.
class Resolver {
public:
    /// The nearest binding of `wanted`, or null.
    virtual void* Lookup(const TypeKey& wanted) = 0;
    /// Every binding of `wanted`, the nearest container's first.
    virtual std::vector<void*> LookupAll(const TypeKey& wanted) = 0;
    /// As `Lookup`, but a miss throws an error that names both classes.
    void* Require(const TypeKey& wanted, const TypeKey& client);

protected:
    ~Resolver() = default;
};

/// A class that has a `Construct` and is derived from inherits this as well, so that its `Construct` runs (first)
/// although the derived class's hides it: `class CMenu : public Component, public InjectedBase<CMenu>`.
template <class Self> struct InjectedBase {
    template <class Below>
        requires(!std::is_base_of_v<Below, Self>)
    friend Self* NearestInjectedBase(Self* self, Below*) {
        return self;
    }
};

namespace detail {

template <class Parameter> struct Dependency {
    static_assert(sizeof(Parameter*) == 0, "Construct takes T& (required), T* (optional) or std::vector<T*> (all)");
};

template <class T> struct Dependency<T&> {
    static T& From(Resolver& resolver, const TypeKey& client) {
        return *static_cast<T*>(resolver.Require(KeyOf<T>(), client));
    }
};

template <class T> struct Dependency<T*> {
    static T* From(Resolver& resolver, const TypeKey&) { return static_cast<T*>(resolver.Lookup(KeyOf<T>())); }
};

template <class T> struct Dependency<std::vector<T*>> {
    static std::vector<T*> From(Resolver& resolver, const TypeKey&) {
        std::vector<T*> all;
        for (void* bound : resolver.LookupAll(KeyOf<T>())) {
            all.push_back(static_cast<T*>(bound));
        }
        return all;
    }
};

template <class T> struct Dependency<const std::vector<T*>&> : Dependency<std::vector<T*>> {};

template <class T, class Owner, class... Parameters>
void CallConstruct(T& target, void (Owner::*construct)(Parameters...), Resolver& resolver, const TypeKey& client) {
    if constexpr (std::is_same_v<T, Owner>) {
        (target.*construct)(Dependency<Parameters>::From(resolver, client)...);
    } else {
        static_assert(std::is_base_of_v<InjectedBase<Owner>, Owner>,
                      "A base class with a Construct must inherit InjectedBase<itself>");
    }
}

template <class T>
concept HasConstruct = requires { &T::Construct; };

template <class T>
concept HasInjectedBase = requires(T* target) { NearestInjectedBase(target, target); };

/// Calls the `Construct` of each of T's classes that has one, base before derived.
template <class T> void ConstructChain(T& target, Resolver& resolver, const TypeKey& client) {
    if constexpr (HasInjectedBase<T>) {
        ConstructChain(*NearestInjectedBase(&target, &target), resolver, client);
    }
    if constexpr (HasConstruct<T>) {
        CallConstruct(target, &T::Construct, resolver, client);
    }
}

} // namespace detail

} // namespace tramvik
