#include "platform/render/TexturePatch.h"

#include "platform/base/Log.h"
#include "platform/os/ThreadPool.h"

#include <mutex>
#include <utility>

namespace tramvik {
namespace {

Bitmap Halved(const Bitmap& picture) {
    Bitmap half(picture.Width() / 2, picture.Height() / 2, picture.Format());
    const auto channels = static_cast<std::size_t>(picture.BytesPerPixel());
    for (int y = 0; y < half.Height(); ++y) {
        const std::span<const std::uint8_t> lower = picture.Row(2 * y);
        const std::span<const std::uint8_t> upper = picture.Row(2 * y + 1);
        const std::span<std::uint8_t> row = half.Row(y);
        for (std::size_t byte = 0; byte < row.size(); ++byte) {
            const std::size_t left = 2 * byte - byte % channels;
            const std::size_t right = left + channels;
            row[byte] = static_cast<std::uint8_t>((lower[left] + lower[right] + upper[left] + upper[right] + 2) / 4);
        }
    }
    return half;
}

std::vector<Bitmap> PaintLevels(const std::function<Bitmap()>& painter, int count) {
    std::vector<Bitmap> levels;
    if (RunGuarded([&] { levels.push_back(painter()); })) {
        while (std::ssize(levels) < count) {
            levels.push_back(Halved(levels.back()));
        }
    }
    return levels;
}

} // namespace

/// Done by the worker or by the one who needs it, whichever comes first.
struct TexturePatch::Painting {
    Painting(std::function<Bitmap()> paint, int count) : painter(std::move(paint)), levelCount(count) {}

    std::vector<Bitmap>& Finish() {
        std::call_once(once, [this] { levels = PaintLevels(painter, levelCount); });
        return levels;
    }

    std::function<Bitmap()> painter;
    int levelCount;
    std::once_flag once;
    std::vector<Bitmap> levels;
};

TexturePatch::TexturePatch(Int2 bottomLeft, int levelCount, std::function<Bitmap()> paint)
    : corner(bottomLeft), mipLevels(levelCount), painter(paint) {
    painting = std::make_shared<Painting>(std::move(paint), levelCount);
    ThreadPool::Run([painting = painting] { painting->Finish(); });
}

std::vector<Bitmap> TexturePatch::TakeLevels() const {
    const std::shared_ptr<Painting> first = std::exchange(painting, nullptr);
    return first ? std::move(first->Finish()) : PaintLevels(painter, mipLevels);
}

} // namespace tramvik
