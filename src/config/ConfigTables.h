#pragma once

#include <array>
#include <cstddef>
#include <memory>

namespace tramvik {

/// Builds and owns one set of all configuration tables. The game reads the process's set through CConfigStatic.
///
/// A table's constructor may read the tables made before it: while a set is under construction, the root answers the
/// constructing thread from that set.
class CConfigTables {
public:
    CConfigTables();

    template <class TTable> static const TTable& Read() {
        return *static_cast<const TTable*>(Current().Require(SlotOf<TTable>()));
    }

private:
    static const CConfigTables& Current();
    static std::size_t NextSlot();

    template <class TTable> static std::size_t SlotOf() {
        static const std::size_t slot = NextSlot();
        return slot;
    }

    template <class TTable, class... TArgs> TTable& Create(const TArgs&... args);
    void CreateAll();
    const void* Require(std::size_t slot) const;

    std::array<std::shared_ptr<const void>, 64> tables;
};

} // namespace tramvik
