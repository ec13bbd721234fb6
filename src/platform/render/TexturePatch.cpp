#include "platform/render/TexturePatch.h"

#include "platform/base/Log.h"
#include "platform/os/ThreadPool.h"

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

TexturePatch::TexturePatch(Int2 bottomLeft, int levelCount, std::function<Bitmap()> paint)
    : corner(bottomLeft), mipLevels(levelCount), painter(paint) {
    const auto result = std::make_shared<std::promise<std::vector<Bitmap>>>();
    painting = result->get_future();
    ThreadPool::Run(
        [result, levelCount, paint = std::move(paint)] { result->set_value(PaintLevels(paint, levelCount)); });
}

std::vector<Bitmap> TexturePatch::TakeLevels() const {
    return painting.valid() ? painting.get() : PaintLevels(painter, mipLevels);
}

} // namespace tramvik
