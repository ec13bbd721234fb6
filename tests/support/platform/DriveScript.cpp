#include "support/platform/DriveScript.h"

#include "platform/base/Exception.h"
#include "platform/base/Strings.h"
#include "support/platform/DoubleTap.h"
#include "support/platform/Driver.h"
#include "support/platform/ScreenReader.h"

#include <sstream>

namespace tramvik {

namespace {

const std::pair<std::string_view, Key> DriveKeys[] = {
    {"Escape", Key::Escape},
    {"Back", Key::Escape},
    {"Enter", Key::Enter},
    {"Tab", Key::Tab},
    {"Backspace", Key::Backspace},
    {"Delete", Key::Delete},
    {"Left", Key::Left},
    {"Right", Key::Right},
    {"Up", Key::Up},
    {"Down", Key::Down},
    {"Home", Key::Home},
    {"End", Key::End},
    {"E", Key::E},
    {"Q", Key::Q},
    {"W", Key::W},
};

Key DriveKeyNamed(const std::string& name) {
    for (const auto& [known, key] : DriveKeys) {
        if (EqualsIgnoringCase(known, name)) {
            return key;
        }
    }
    throw Exception("There is no key \"" + name + "\"");
}

/// Empty unless the text is numbers and nothing else.
std::vector<float> ReadNumbers(const std::string& text) {
    std::istringstream stream(text);
    std::vector<float> numbers;
    for (float number = 0; !(stream >> std::ws).eof(); numbers.push_back(number)) {
        if (!(stream >> number)) {
            return {};
        }
    }
    return numbers;
}

void RunDriveCommand(Driver& driver, const std::string& verb, const std::string& rest, std::ostream& output) {
    const std::vector<float> n = ReadNumbers(rest);
    if (verb == "wait" && n.size() == 1 && n[0] >= 0) {
        driver.Wait(n[0]);
    } else if (verb == "skip" && n.size() == 1 && n[0] >= 0) {
        driver.Skip(n[0]);
    } else if (verb == "tap" && n.size() == 2) {
        driver.Tap(Vec2(n[0], n[1]));
    } else if (verb == "tap" && !rest.empty()) {
        driver.Tap(rest);
    } else if (verb == "again" && (rest.empty() || n.size() == 1)) {
        if (!TapAgain(driver, n.empty() ? 0.2f : n[0])) {
            output << "It reached nothing." << std::endl;
        }
    } else if (verb == "drag" && n.size() == 4) {
        driver.Drag({n[0], n[1]}, {n[2], n[3]});
    } else if (verb == "pinch" && (n.size() == 5 || (n.size() == 6 && n[5] == 1)) && n[4] > 0) {
        const PinchEnd end = n.size() == 6 ? PinchEnd::FirstLiftsFirst : PinchEnd::SecondLiftsFirst;
        driver.Pinch({Vec2(n[0], n[1]), Vec2(n[2], n[3])}, n[4], end);
    } else if (verb == "wheel" && n.size() == 1) {
        driver.Wheel(n[0]);
    } else if (verb == "size" && n.size() == 2 && n[0] >= 1 && n[1] >= 1) {
        driver.Resize(Int2(n[0], n[1]));
    } else if (verb == "key") {
        driver.Press(DriveKeyNamed(rest));
    } else if (verb == "type") {
        driver.Type(rest);
    } else if (verb == "list") {
        output << screen_reader::List() << std::flush;
    } else if (verb == "shot" && !rest.empty()) {
        driver.SavePicture(rest);
        driver.CheckScreen();
    } else if (verb == "restart") {
        driver.Restart();
    } else {
        throw Exception("Not understood. " + std::string(DriveCommandsHelp));
    }
}

} // namespace

bool RunDriveScript(Driver& driver, std::istream& input, std::ostream& output, const DriveCommand& ownCommand) {
    bool succeeded = true;
    for (std::string line; std::getline(input, line);) {
        std::istringstream words(line);
        std::string verb;
        std::string rest;
        std::getline(words >> verb >> std::ws, rest);
        if (verb.empty() || verb.starts_with('#')) {
            continue;
        }
        try {
            if (!ownCommand || !ownCommand(verb, rest)) {
                RunDriveCommand(driver, verb, rest, output);
            }
        } catch (const std::exception& failure) {
            output << "FAILED " << line << "\n" << failure.what() << std::endl;
            succeeded = false;
        }
    }
    return succeeded;
}

} // namespace tramvik
