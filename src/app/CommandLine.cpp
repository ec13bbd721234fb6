#include "app/CommandLine.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Strings.h"
#include "platform/json/Json.h"
#include "platform/net/Tcp.h"
#include "platform/os/Files.h"

#include <CLI/CLI.hpp>

namespace tramvik {

namespace {

constexpr int SmallestWindowSide = 320;
constexpr int LargestWindowSide = 8192;
constexpr int HighestServerPort = 65'535;

/// The same members as the file that the game makes for its own keys.
struct SKeysFile {
    std::string r1;
    std::string r2;
    std::string r3;
    std::string r4;

    TRAMVIK_MEMBERS(r1, r2, r3, r4)
};

template <class E> E ParseNamed(const std::string& name, std::string_view what, E example) {
    const std::optional<E> value = name.empty() ? E::None : ParseEnum<E>(name);
    if (!value || !IsDefined(*value)) {
        throw Exception(Format("There is no {0} \"{1}\". Try {2}.", what, name, example));
    }
    return *value;
}

Int2 ParseWindowSize(const std::string& text) {
    const std::vector<std::string> sides = Split(text, 'x');
    const Int2 size(ParseInt(sides.front()).value_or(0), ParseInt(sides.back()).value_or(0));
    if (sides.size() != 2 || std::min(size.x, size.y) < SmallestWindowSide ||
        std::max(size.x, size.y) > LargestWindowSide) {
        throw Exception(Format("--size takes WxH, each from {0} to {1}, not \"{2}\".", SmallestWindowSide,
                               LargestWindowSide, text));
    }
    return size;
}

CServerConfig ParseServerAddress(const std::string& text) {
    const size_t colon = text.rfind(':');
    const int port = colon == std::string::npos ? 0 : ParseInt(text.substr(colon + 1)).value_or(0);
    if (colon == 0 || port < 1 || port > HighestServerPort) {
        throw Exception(Format("--server takes HOST:PORT, not \"{0}\".", text));
    }
    const std::string host = text.substr(0, colon);
    const std::string address = ResolveHost(host);
    if (address.empty()) {
        throw Exception(Format("The host \"{0}\" cannot be found.", host));
    }
    return {address, port, EServerDb::Master, EServerSubType::Main};
}

} // namespace

SChannelKeys ReadKeysFile(const std::string& path) {
    const std::optional<std::string> text = Files::Read(path);
    if (!text) {
        throw Exception(Format("The keys file {0} cannot be read.", path));
    }
    try {
        const auto file = FromJson<SKeysFile>(*text);
        const SChannelKeys keys{file.r1, file.r2, file.r3, file.r4};
        CClientCrypt(keys).GetCrypted("{}");
        CServerCrypt(keys).GetCrypted("{}");
        return keys;
    } catch (const std::exception&) {
        throw Exception(Format("{0} does not hold the four keys r1 to r4.", path));
    }
}

ELikeABossPreset ParsePreset(const std::string& name) {
    return ParseNamed(name, "preset", ELikeABossPreset::PlayerLevel19);
}

ELiveEvent ParseLiveEvent(const std::string& name) {
    return ParseNamed(name, "event", EnumValues<ELiveEvent>().at(1));
}

SCommandLine SCommandLine::Parse(std::span<const char* const> arguments) {
    SCommandLine line;
    std::string preset;
    std::string event;
    std::string size = "1280x720";
    std::string server;
    std::string keys;

    CLI::App options("Tramvik: build a city and move the world's goods.", "./play");
    options.add_option("--data", line.dataFolder, "Keeps the player and the settings in this folder")->type_name("DIR");
    options.add_option("--preset", preset, "Starts a new player from a prepared state, such as PlayerLevel19")
        ->type_name("NAME");
    auto* eventOption = options.add_option("--event", event, "Runs this live event today")->type_name("NAME");
    options.add_option("--size", size, "The window in pixels")->type_name("WxH");
    options.add_flag("--fullscreen", line.fullscreen, "Covers the desktop");
    auto* keysOption = options.add_option("--keys", keys, "The cipher keys of that server")->type_name("FILE");
    keysOption->needs(options.add_option("--server", server, "Plays on a server elsewhere")
                          ->type_name("HOST:PORT")
                          ->needs(keysOption)
                          ->excludes(eventOption));
    try {
        options.parse(static_cast<int>(arguments.size()), arguments.data());
    } catch (const CLI::CallForHelp&) {
        return {.help = options.help()};
    } catch (const CLI::ParseError& error) {
        throw Exception(Format("{0}. Try ./play --help.", error.what()));
    }

    line.size = ParseWindowSize(size);
    line.launch.preset = ParsePreset(preset);
    line.launch.event = ParseLiveEvent(event);
    if (*keysOption) {
        line.launch.server = ParseServerAddress(server);
        line.launch.keys = ReadKeysFile(keys);
    }
    return line;
}

} // namespace tramvik
