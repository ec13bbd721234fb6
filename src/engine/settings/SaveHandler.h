#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/json/Json.h"

#include <optional>

namespace tramvik {

/// Keeps one record in one enciphered file of the data folder. Errors are logged, never thrown.
class CSaveHandler {
public:
    /// A crash leaves the old file or the new one.
    template <class T> static void Save(const T& object, std::string_view filePath, int expectedVersion) {
        SaveJson([&] { return ToJson(object); }, filePath, expectedVersion);
    }

    /// Nothing when the file is missing or damaged. The version is not checked.
    template <class T> static std::optional<T> TryLoad(std::string_view filePath) {
        std::optional<T> result;
        LoadJson(filePath, [&](std::string_view json) { result = FromJson<T>(json); });
        return result;
    }

    static std::optional<int> GetFileVersion(std::string_view filePath);
    /// It exists and is as long as it says.
    static bool IsFileValid(std::string_view filePath);
    static void Delete(std::string_view filePath);
    static std::string FullFilePath(std::string_view filePath);

private:
    static void SaveJson(FunctionRef<std::string()> serialise, std::string_view filePath, int version);
    static void LoadJson(std::string_view filePath, FunctionRef<void(std::string_view)> deserialise);
};

} // namespace tramvik
