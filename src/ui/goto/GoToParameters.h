#pragma once

#include "platform/base/Format.h"
#include <vector>

namespace tramvik {

/// Joins the parameters of a go-to request for the log.
class CGoToParameters {
public:
    explicit CGoToParameters(const char* afterKey = ":") : separator(afterKey) {}

    template <class T> CGoToParameters& Add(std::string_view key, const T& value) {
        text += Format("{0}{1}{2}{3}", text.empty() ? "" : " ", key, separator, value);
        return *this;
    }

    template <class T> CGoToParameters& AddUnless(std::string_view key, const T& value, const T& absent = T()) {
        return value == absent ? *this : Add(key, value);
    }

    template <class T> static std::string Join(const std::vector<T>& values) {
        std::string joined;
        for (const T& value : values) {
            joined += Format(joined.empty() ? "{0}" : ",{0}", value);
        }
        return joined;
    }

    const std::string& Text() const { return text; }

private:
    const char* separator;
    std::string text;
};

} // namespace tramvik
