#pragma once

#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>

namespace tramvik {

class Driver;

inline constexpr std::string_view DriveCommandsHelp = R"(Commands, one a line on standard input:
  wait SECONDS      let time pass
  skip SECONDS      move the clocks on at once
  tap NAME          an object's name, a path such as Warehouse/Coal or Card#2/Collect, or a text on screen
  tap X Y           in pixels from the top left, as in a shot
  again [SECONDS]   a hasty tap where the last one was, so long after it: 0.2, as in a double tap, unless given
  drag X Y X Y
  pinch X Y X Y N [1]
                    two fingers there, which end N times as far apart; the second lifts first, or with 1 the first
  wheel N           where the pointer last was
  key NAME          Escape, Enter, Backspace, Left...
  type TEXT
  size W H          resize the screen
  list              the visible texts, and the tappable things with their rectangles
  shot FILE
  restart)";

/// A command that only the driven stage has. False if it does not know the verb.
using DriveCommand = std::function<bool(const std::string& verb, const std::string& rest)>;

/// Runs commands until the input ends. One that fails is reported and the rest still run. False if any failed.
bool RunDriveScript(Driver& driver, std::istream& input, std::ostream& output, const DriveCommand& ownCommand = {});

} // namespace tramvik
