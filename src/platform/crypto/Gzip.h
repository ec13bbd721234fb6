#pragma once

#include "platform/base/Exception.h"

#include <string>
#include <string_view>

namespace tramvik {

/// A stream is damaged, cut off, or not gzip.
class GzipError : public Exception {
public:
    using Exception::Exception;
};

/// A stream holds more than its reader will take.
class GzipTooLongError : public GzipError {
public:
    using GzipError::GzipError;
};

/// An RFC 1952 stream at the default level, without a file name.
std::string Gzip(std::string_view bytes);

/// Throws `GzipError`. The limit is the caller's to choose, since a small stream can hold a thousand times its size.
std::string Gunzip(std::string_view stream, std::size_t maxBytes);

} // namespace tramvik
