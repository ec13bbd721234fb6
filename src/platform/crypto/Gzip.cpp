/*
 * Packs and unpacks gzip data in memory with zlib. Packing is done in one call into a buffer of
 * the largest possible size, whereas unpacking goes chunk by chunk, so that the caller's limit is
 * checked before the result grows. In both, a closer frees zlib's state on every way out once the
 * start has succeeded.
 */
#include "platform/crypto/Gzip.h"

#include <memory>

#define ZLIB_CONST
#include <zlib.h>

namespace tramvik {
namespace {

// Adding 16 tells zlib to use the gzip header and trailer instead of its own.
constexpr int GzipWindowBits = MAX_WBITS + 16;
constexpr int GzipMemoryLevel = 8;

using ZlibCloser = std::unique_ptr<z_stream, int (*)(z_stream*)>;

z_stream ZlibStreamOver(std::string_view input) {
    if (input.size() > INT_MAX) {
        throw GzipTooLongError("The input is too long for gzip.");
    }
    // The fields left out are zero, which selects zlib's default allocators.
    return {.next_in = reinterpret_cast<const Bytef*>(input.data()), .avail_in = static_cast<uInt>(input.size())};
}

} // namespace

std::string Gzip(std::string_view bytes) {
    z_stream zlib = ZlibStreamOver(bytes);
    if (deflateInit2(&zlib, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindowBits, GzipMemoryLevel, Z_DEFAULT_STRATEGY)) {
        throw GzipError("The compressor could not start.");
    }
    const ZlibCloser closer(&zlib, deflateEnd);
    // The bound needs the initialised stream, and it lets a single `Z_FINISH` call complete.
    std::string stream(deflateBound(&zlib, bytes.size()), '\0');
    zlib.next_out = reinterpret_cast<Bytef*>(stream.data());
    zlib.avail_out = static_cast<uInt>(stream.size());
    if (deflate(&zlib, Z_FINISH) != Z_STREAM_END) {
        throw GzipError("The compressor failed.");
    }
    stream.resize(zlib.total_out);
    return stream;
}

std::string Gunzip(std::string_view stream, std::size_t maxBytes) {
    z_stream zlib = ZlibStreamOver(stream);
    if (inflateInit2(&zlib, GzipWindowBits) != Z_OK) {
        throw GzipError("The decompressor could not start.");
    }
    const ZlibCloser closer(&zlib, inflateEnd);
    std::string bytes;
    char chunk[32 * 1024];
    while (true) {
        zlib.next_out = reinterpret_cast<Bytef*>(chunk);
        zlib.avail_out = sizeof(chunk);
        const int status = inflate(&zlib, Z_NO_FLUSH);
        // A stream that is cut off ends up here too: with no input left, `inflate` reports
        // `Z_BUF_ERROR`.
        if (status != Z_OK && status != Z_STREAM_END) {
            throw GzipError("The gzip stream is damaged or cut off.");
        }
        const std::size_t count = sizeof(chunk) - zlib.avail_out;
        // The result never exceeds the limit, so the subtraction cannot wrap. With a limit of 100
        // and 90 bytes held, a chunk of 20 throws.
        if (count > maxBytes - bytes.size()) {
            throw GzipTooLongError("The gzip stream holds too much data.");
        }
        bytes.append(chunk, count);
        if (status == Z_STREAM_END) {
            if (zlib.avail_in == 0) {
                return bytes;
            }
            // A stream may be several members in a row.
            inflateReset(&zlib);
        }
    }
}

} // namespace tramvik
