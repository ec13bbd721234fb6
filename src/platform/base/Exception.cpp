#include "platform/base/Exception.h"

#include "platform/base/Strings.h"

#include <cstdlib>
#include <cxxabi.h>
#include <execinfo.h>
#include <memory>

#if __has_feature(address_sanitizer)
#include <sanitizer/common_interface_defs.h>
#endif

namespace tramvik {
namespace {

std::string DescribeFrame(void* address) {
#if __has_feature(address_sanitizer)
    std::array<char, 512> text{};
    // A return address points past its call, possibly into the next line.
    __sanitizer_symbolize_pc(static_cast<char*>(address) - 1, "%f %s:%l", text.data(), text.size());
    return text.data();
#else
    const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(&address, 1), &std::free);
    return names ? *names : "?";
#endif
}

} // namespace

StackTrace StackTrace::Capture() {
    StackTrace trace;
    trace.depth = backtrace(trace.frames.data(), static_cast<int>(trace.frames.size()));
    return trace;
}

std::string StackTrace::ToString() const {
    std::string text;
    for (int i = 1; i < depth; ++i) {
        const std::string frame = DescribeFrame(frames[i]);
        if (frame.find("testing::") != std::string::npos) {
            break;
        }
        if (frame.find("StackTrace::Capture") == std::string::npos) {
            text += "    at " + Replace(frame, "tramvik::", "") + "\n";
        }
    }
    return text;
}

std::string TypeName(const std::type_info& type) {
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    return Replace(name ? name.get() : type.name(), "tramvik::", "");
}

} // namespace tramvik
