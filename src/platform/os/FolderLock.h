#pragma once

#include <string>

namespace tramvik {

/// Claims a folder for this process. The claim ends with this object, or with the process however that ends.
class FolderLock {
public:
    /// Makes the folder if need be. Throws `FileError` when it cannot be opened.
    explicit FolderLock(const std::string& folder);
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;
    ~FolderLock();

    /// False when somebody else was first.
    bool IsHeld() const { return held; }

private:
    int descriptor = -1;
    bool held = false;
};

} // namespace tramvik
