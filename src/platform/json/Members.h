#pragma once

/// Inside a struct, makes it a record: lists the members that Json.h writes and reads, each under its own name.
/// It costs nothing to compile until the record is serialised.
#define TRAMVIK_MEMBERS(...)                                                                                           \
    template <class Visitor> void VisitMembers(Visitor& visitor) {                                                     \
        visitor(#__VA_ARGS__, __VA_ARGS__);                                                                            \
    }

/// The same for a record that adds its members to those of `Base`.
#define TRAMVIK_MEMBERS_AFTER(Base, ...)                                                                               \
    template <class Visitor> void VisitMembers(Visitor& visitor) {                                                     \
        Base::VisitMembers(visitor);                                                                                   \
        visitor(#__VA_ARGS__, __VA_ARGS__);                                                                            \
    }
