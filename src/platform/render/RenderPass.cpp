#include "platform/render/RenderPass.h"

#include "platform/base/Log.h"
#include "platform/render/Frame.h"

#include <algorithm>
#include <vector>

namespace tramvik {
namespace {

/// A destroyed pass leaves a gap, so that passes may come and go while the list is walked.
std::vector<RenderPass*>& RegisteredPasses() {
    static std::vector<RenderPass*> passes;
    return passes;
}

} // namespace

RenderPass::RenderPass() {
    std::vector<RenderPass*>& passes = RegisteredPasses();
    while (!passes.empty() && !passes.back()) {
        passes.pop_back();
    }
    passes.push_back(this);
}

RenderPass::~RenderPass() {
    std::ranges::replace(RegisteredPasses(), this, nullptr);
}

void frame::ForEachPass(FunctionRef<void(RenderPass&)> visit) {
    const std::vector<RenderPass*>& passes = RegisteredPasses();
    for (std::size_t index = 0; index < passes.size(); ++index) {
        if (RenderPass* pass = passes[index]) {
            RunGuarded([&] { visit(*pass); });
        }
    }
}

} // namespace tramvik
