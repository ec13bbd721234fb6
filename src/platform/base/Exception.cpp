#include "platform/base/Exception.h"

#include "platform/base/Strings.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dwarf.h>
#include <elfutils/libdwfl.h>
#include <execinfo.h>
#include <map>
#include <memory>
#include <mutex>
#include <unistd.h>

namespace tramvik {
namespace {

std::string Demangle(const char* name) {
    const std::unique_ptr<char, decltype(&std::free)> readable(abi::__cxa_demangle(name, nullptr, nullptr, nullptr),
                                                               &std::free);
    return readable ? readable.get() : name;
}

/// Names the code at an address, from the debug information of the program and its libraries.
class Symbols {
public:
    Symbols() {
        dwfl_linux_proc_report(session.get(), getpid());
        dwfl_report_end(session.get(), nullptr, nullptr);
    }

    /// The function at the address, after those that the compiler has put into it in place of a call.
    std::vector<std::string> FunctionsAt(Dwarf_Addr address) {
        Dwfl_Module* module = dwfl_addrmodule(session.get(), address);
        const char* symbol = module ? dwfl_module_addrname(module, address) : nullptr;
        const std::string function = symbol ? Demangle(symbol) : "?";
        Dwarf_Addr bias = 0;
        Dwarf_Die* unit = module ? FindUnit(*module, address, bias) : nullptr;
        if (!unit) {
            return {function};
        }

        std::string place = PlaceOf(dwarf_getsrc_die(unit, address - bias));
        std::vector<std::string> functions;
        Dwarf_Die* found = nullptr;
        const int count = dwarf_getscopes(unit, address - bias, &found);
        const std::unique_ptr<Dwarf_Die, decltype(&std::free)> scopes(found, &std::free);
        for (int i = 0; i < count; ++i) {
            if (dwarf_tag(&found[i]) == DW_TAG_inlined_subroutine) {
                functions.push_back(NameOf(found[i]) + place);
                place = PlaceOfCall(*unit, found[i]);
            }
        }
        functions.push_back(function + place);
        return functions;
    }

private:
    // Compilers need not write the index from addresses to units that the library's own search reads.
    static Dwarf_Die* FindUnit(Dwfl_Module& module, Dwarf_Addr address, Dwarf_Addr& bias) {
        Dwarf_Die* unit = nullptr;
        while ((unit = dwfl_module_nextcu(&module, unit, &bias)) && dwarf_haspc(unit, address - bias) != 1) {
        }
        return unit;
    }

    static std::string NameOf(Dwarf_Die& function) {
        Dwarf_Attribute attribute;
        const char* linkage = dwarf_formstring(dwarf_attr_integrate(&function, DW_AT_linkage_name, &attribute));
        const char* name = linkage ? linkage : dwarf_diename(&function);
        return name ? Demangle(name) : "?";
    }

    static std::string PlaceOf(Dwarf_Line* line) {
        int number = 0;
        const char* file = dwarf_linesrc(line, nullptr, nullptr);
        dwarf_lineno(line, &number);
        return file ? " " + std::string(file) + ":" + std::to_string(number) : "";
    }

    static std::string PlaceOfCall(Dwarf_Die& unit, Dwarf_Die& inlined) {
        Dwarf_Files* files = nullptr;
        Dwarf_Attribute attribute;
        Dwarf_Word file = 0;
        Dwarf_Word line = 0;
        if (dwarf_getsrcfiles(&unit, &files, nullptr) != 0 ||
            dwarf_formudata(dwarf_attr(&inlined, DW_AT_call_file, &attribute), &file) != 0 ||
            dwarf_formudata(dwarf_attr(&inlined, DW_AT_call_line, &attribute), &line) != 0) {
            return "";
        }
        const char* path = dwarf_filesrc(files, file, nullptr, nullptr);
        return path ? " " + std::string(path) + ":" + std::to_string(line) : "";
    }

    static constexpr Dwfl_Callbacks callbacks{.find_elf = &dwfl_linux_proc_find_elf,
                                              .find_debuginfo = &dwfl_standard_find_debuginfo};
    std::unique_ptr<Dwfl, decltype(&dwfl_end)> session{dwfl_begin(&callbacks), &dwfl_end};
};

std::vector<std::string> FunctionsAt(void* returnAddress) {
    // Never destroyed: late threads may still report an error.
    static std::mutex mutex;
    static auto& symbols = *new Symbols;
    // An error that repeats in every frame has the same stack each time, and the search is slow.
    static auto& known = *new std::map<void*, std::vector<std::string>>;
    const std::lock_guard lock(mutex);
    const auto [entry, isNew] = known.try_emplace(returnAddress);
    if (isNew) {
        // A return address points past its call, possibly into the next line.
        entry->second = symbols.FunctionsAt(reinterpret_cast<Dwarf_Addr>(returnAddress) - 1);
    }
    return entry->second;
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
        for (const std::string& function : FunctionsAt(frames[i])) {
            if (function.find("testing::") != std::string::npos) {
                return text;
            }
            if (function.find("StackTrace::Capture") == std::string::npos) {
                text += "    at " + Replace(function, "tramvik::", "") + "\n";
            }
        }
    }
    return text;
}

std::string TypeName(const std::type_info& type) {
    return Replace(Demangle(type.name()), "tramvik::", "");
}

} // namespace tramvik
