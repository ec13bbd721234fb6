#pragma once

#include "platform/base/Color.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace tramvik {

enum class PixelFormat : std::uint8_t { Rgba, Red };

/// Pixels in memory, with straight alpha. Row 0 is the bottom one, as everywhere on screen.
class Bitmap {
public:
    Bitmap() = default;
    /// Transparent black.
    Bitmap(int width, int height, PixelFormat format = PixelFormat::Rgba);
    Bitmap(int width, int height, Color32 fill);

    /// Reads a PNG or JPEG file's bytes; nothing when they are damaged or the picture is absurdly large.
    static std::optional<Bitmap> Decode(std::span<const std::uint8_t> file);
    std::vector<std::uint8_t> EncodePng() const;
    /// Creates missing folders; throws when the file cannot be written.
    void SavePng(const std::string& path) const;

    int Width() const { return width; }
    int Height() const { return height; }
    PixelFormat Format() const { return format; }
    int BytesPerPixel() const { return format == PixelFormat::Rgba ? 4 : 1; }

    Color32 Pixel(int x, int y) const;
    void SetPixel(int x, int y, Color32 color);
    std::span<std::uint8_t> Row(int y);
    std::span<const std::uint8_t> Row(int y) const;
    std::span<std::uint8_t> Bytes() { return bytes; }
    std::span<const std::uint8_t> Bytes() const { return bytes; }

    /// Overwrites the area whose bottom left is (x, y). The source must fit and have the same format.
    void Paste(int x, int y, const Bitmap& source);

private:
    std::size_t OffsetOf(int x, int y) const;

    int width = 0;
    int height = 0;
    PixelFormat format = PixelFormat::Rgba;
    std::vector<std::uint8_t> bytes;
};

} // namespace tramvik
