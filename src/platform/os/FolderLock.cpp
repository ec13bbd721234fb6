#include "platform/os/FolderLock.h"

#include "platform/os/Files.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace tramvik {

FolderLock::FolderLock(const std::string& folder) {
    Files::CreateFolder(folder);
    descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0) {
        throw FileError("Cannot open " + folder + ": " + std::strerror(errno));
    }
    // A file system that has no locks must not keep the game from starting.
    held = flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    close(descriptor);
}

} // namespace tramvik
