#pragma once

#include <functional>
#include <map>
#include <string>

namespace tramvik {

/// What a measurement found, by name. A name ends in its unit.
using Figures = std::map<std::string, double>;

/// Registers a benchmark that measures once, in a new copy of this program, and shows the figures as its counters.
/// What a process has loaded or allocated stays with it, so first uses and memory can be measured in no other way.
/// `launcher` is put before the program on the command line, such as `env NAME=value`.
void RegisterInOwnProcess(const std::string& name, std::function<Figures()> measure, const std::string& launcher = {});

/// Inside such a measurement: the time since its process was started.
double SecondsSinceProcessStart();

} // namespace tramvik
