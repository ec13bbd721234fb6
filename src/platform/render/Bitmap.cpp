/*
 * Keeps pixels bottom row first and converts them to and from image files through SDL, whose
 * surfaces begin with the top row. Decoding checks the side that the header claims before a
 * decoder runs, converts the surface to RGBA and copies it row by row, flipped. Encoding goes the
 * other way and gathers SDL's output in a vector through a write callback. Access to pixels and
 * rows goes through OffsetOf, which throws for a position outside the bitmap.
 */
#include "platform/render/Bitmap.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/os/Files.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <limits>
#include <memory>

namespace tramvik {
namespace {

constexpr int LargestBitmapSide = 16384;
constexpr std::uint32_t LargestDecodedSide = 4096;

using SdlSurface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
using SdlStream = std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)>;

// Bytes past the end of the file count as 0, so a truncated header cannot cause a read outside it.
// The bytes 01 02 give 1 << 8 | 2 = 258; `length` may be at most 4, or the first bytes are shifted
// out.
std::uint32_t BigEndianAt(std::span<const std::uint8_t> file, std::size_t offset, std::size_t length) {
    std::uint32_t value = 0;
    for (std::size_t index = offset; index < offset + length; ++index) {
        value = value << 8 | (index < file.size() ? file[index] : 0);
    }
    return value;
}

/// The longer side that a file's header claims, read before a decoder allocates that much.
std::uint32_t ClaimedPngSide(std::span<const std::uint8_t> file) {
    // A PNG has an 8-byte signature, then the length and type of its IHDR chunk, 4 bytes each.
    // Width and height follow at 16 and 20.
    return std::max(BigEndianAt(file, 16, 4), BigEndianAt(file, 20, 4));
}

// Walks the segments after the 2-byte start marker. A segment's length counts its own two bytes
// but not the marker, hence the added 2, which also moves the loop forward when the length reads
// as 0. In a frame header, marker, length and a precision byte come first, so height and width are
// at 5 and 7.
std::uint32_t ClaimedJpegSide(std::span<const std::uint8_t> file) {
    for (std::size_t segment = 2; segment < file.size(); segment += 2 + BigEndianAt(file, segment + 2, 2)) {
        const std::uint32_t marker = BigEndianAt(file, segment, 2);
        if (marker >= 0xFFC0 && marker <= 0xFFC2) {
            return std::max(BigEndianAt(file, segment + 5, 2), BigEndianAt(file, segment + 7, 2));
        }
    }
    // Without a frame header the side is unknown; the largest value makes DecodeSurface refuse the
    // file.
    return std::numeric_limits<std::uint32_t>::max();
}

SDL_Surface* DecodeSurface(std::span<const std::uint8_t> file) {
    if (file.empty() || file.size() > static_cast<std::size_t>(std::numeric_limits<int>::max())) {
        return nullptr;
    }
    // The stream reads straight from `file` without copying it, and takes its size as an int,
    // which is why larger files are refused above.
    const SdlStream stream(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), SDL_RWclose);
    if (IMG_isPNG(stream.get()) && ClaimedPngSide(file) <= LargestDecodedSide) {
        return IMG_LoadPNG_RW(stream.get());
    }
    if (IMG_isJPG(stream.get()) && ClaimedJpegSide(file) <= LargestDecodedSide) {
        return IMG_LoadJPG_RW(stream.get());
    }
    return nullptr;
}

std::uint8_t* SurfaceRowFromBottom(const SDL_Surface& surface, int y) {
    // In a surface of 4 rows, y = 0 gives row 3 and y = 3 gives row 0. The pitch is used because
    // rows may be padded.
    return static_cast<std::uint8_t*>(surface.pixels) + static_cast<std::ptrdiff_t>(surface.h - 1 - y) * surface.pitch;
}

std::size_t AppendToVector(SDL_RWops* stream, const void* data, std::size_t size, std::size_t count) {
    auto& file = *static_cast<std::vector<std::uint8_t>*>(stream->hidden.unknown.data1);
    const auto* first = static_cast<const std::uint8_t*>(data);
    // SDL passes `count` items of `size` bytes each and expects the number of items written, not
    // of bytes.
    file.insert(file.end(), first, first + size * count);
    return count;
}

} // namespace

Bitmap::Bitmap(int columns, int rows, PixelFormat pixelFormat) : width(columns), height(rows), format(pixelFormat) {
    if (width < 0 || height < 0 || width > LargestBitmapSide || height > LargestBitmapSide) {
        throw Exception(tramvik::Format("A bitmap cannot be {0} x {1}", width, height));
    }
    // The product is computed as an int. The side limit keeps it in range: 16384 * 16384 * 4 is
    // 1,073,741,824.
    bytes.resize(static_cast<std::size_t>(width * height * BytesPerPixel()));
}

Bitmap::Bitmap(int columns, int rows, Color32 fill) : Bitmap(columns, rows) {
    for (std::size_t offset = 0; offset < bytes.size(); offset += sizeof fill) {
        std::memcpy(&bytes[offset], &fill, sizeof fill);
    }
}

std::optional<Bitmap> Bitmap::Decode(std::span<const std::uint8_t> file) {
    const SdlSurface decoded(DecodeSurface(file), SDL_FreeSurface);
    // RGBA32 means the byte order R, G, B, A on any machine, which is the order that Pixel reads.
    const SdlSurface rgba(decoded ? SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                          SDL_FreeSurface);
    if (!rgba) {
        return std::nullopt;
    }

    Bitmap bitmap(rgba->w, rgba->h);
    for (int y = 0; y < bitmap.height; ++y) {
        std::copy_n(SurfaceRowFromBottom(*rgba, y), bitmap.Row(y).size(), bitmap.Row(y).data());
    }
    return bitmap;
}

std::vector<std::uint8_t> Bitmap::EncodePng() const {
    const SdlSurface surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32),
                             SDL_FreeSurface);
    // A surface that could not be created skips the loop and is reported by the throw below.
    for (int y = 0; surface && y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Color32 pixel = Pixel(x, y);
            // Going through Pixel turns a Red bitmap into opaque grey, so both formats can be
            // written as RGBA.
            std::memcpy(SurfaceRowFromBottom(*surface, y) + x * 4, &pixel, sizeof pixel);
        }
    }

    std::vector<std::uint8_t> file;
    SDL_RWops stream{};
    stream.write = AppendToVector;
    stream.hidden.unknown.data1 = &file;
    // The 0 tells SDL not to close the stream, which lives on this function's stack.
    if (!surface || IMG_SavePNG_RW(surface.get(), &stream, 0) != 0) {
        throw Exception(tramvik::Format("Cannot encode a PNG: {0}", SDL_GetError()));
    }
    return file;
}

void Bitmap::SavePng(const std::string& path) const {
    // Encoding comes first, so when it throws, nothing has been written to `path`.
    Files::WriteBytes(path, EncodePng());
}

Color32 Bitmap::Pixel(int x, int y) const {
    const std::uint8_t* pixel = &bytes[OffsetOf(x, y)];
    if (format == PixelFormat::Red) {
        return {pixel[0], pixel[0], pixel[0], 255};
    }
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

void Bitmap::SetPixel(int x, int y, Color32 color) {
    // A Red bitmap takes the first byte of the color and drops the others.
    std::memcpy(&bytes[OffsetOf(x, y)], &color, static_cast<std::size_t>(BytesPerPixel()));
}

std::span<std::uint8_t> Bitmap::Row(int y) {
    return Bytes().subspan(OffsetOf(0, y), static_cast<std::size_t>(width * BytesPerPixel()));
}

std::span<const std::uint8_t> Bitmap::Row(int y) const {
    return Bytes().subspan(OffsetOf(0, y), static_cast<std::size_t>(width * BytesPerPixel()));
}

void Bitmap::Paste(int x, int y, const Bitmap& source) {
    if (source.bytes.empty()) {
        return;
    }
    // Subtracting the source's size avoids the overflow that a large x plus its width could cause.
    // With widths 10 and 4, x may be 0 to 6.
    if (source.format != format || x < 0 || y < 0 || x > width - source.width || y > height - source.height) {
        throw Exception("The pasted bitmap does not fit or has another format");
    }
    for (int row = 0; row < source.height; ++row) {
        std::ranges::copy(source.Row(row), &bytes[OffsetOf(x, y + row)]);
    }
}

std::size_t Bitmap::OffsetOf(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) {
        throw Exception(tramvik::Format("Pixel {0}, {1} is outside a bitmap of {2} x {3}", x, y, width, height));
    }
    // Pixel (3, 2) of an Rgba bitmap 100 wide starts at byte (2 * 100 + 3) * 4 = 812.
    return static_cast<std::size_t>((y * width + x) * BytesPerPixel());
}

} // namespace tramvik
