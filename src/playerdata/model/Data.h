#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "platform/base/Format.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// One value held twice. Game code shows and decides by `LocalValue`; answers write `ServerValue`.
template <class T> class CData : public IPlayerIsConsistent {
public:
    CData() = default;
    explicit CData(const T& defaultVal) : LocalValue(defaultVal), ServerValue(defaultVal) {}
    CData(const T& localValue, const T& serverValue) : LocalValue(localValue), ServerValue(serverValue) {}

    CData& UpdateValue(T newValue, EPlayerDataType dataType) {
        if (HasFlag(dataType, EPlayerDataType::Local)) {
            LocalValue = newValue;
        }
        if (HasFlag(dataType, EPlayerDataType::Remote)) {
            ServerValue = newValue;
        }
        return *this;
    }

    /// The local copy when it is selected, else the server's.
    const T& GetValue(EPlayerDataType dataType) const {
        return HasFlag(dataType, EPlayerDataType::Local) ? LocalValue : ServerValue;
    }

    bool IsConsistent(bool = false, bool = false) const override { return LocalValue == ServerValue; }

    std::string ToString() const override {
        return Format("{0}: {1}, {2}: {3}", "LocalValue", LocalValue, "ServerValue", ServerValue);
    }

    T LocalValue{};
    T ServerValue{};
};

using CDataInt = CData<int>;
using CDataLong = CData<std::int64_t>;
using CDataNullableLong = CData<std::optional<std::int64_t>>;
using CDataBool = CData<bool>;
using CDataString = CData<std::string>;
using CDataNullableString = CData<std::optional<std::string>>;
using CDataInt2 = CData<SInt2>;
template <class T> using CDataEnum = CData<T>;

/// A fraction whose copies may be a hundredth apart, compared as floats.
template <class T> class CDataApproximate final : public CData<T> {
public:
    using CData<T>::CData;

    bool IsConsistent(bool debug = false, bool logErrors = false) const override;
};

using CDataFloat = CDataApproximate<float>;
using CDataDouble = CDataApproximate<double>;

/// A number that accrues with time on both sides, so that its copies may differ within the server's tolerance.
template <class T> class CDataTolerance final : public CData<T> {
public:
    using CData<T>::CData;

    bool IsConsistent(bool debug = false, bool logErrors = false) const override;
};

using CDataIntTolerance = CDataTolerance<int>;
using CDataLongTolerance = CDataTolerance<std::int64_t>;
using CDataFloatTolerance = CDataTolerance<float>;
using CDataDoubleTolerance = CDataTolerance<double>;

} // namespace tramvik
