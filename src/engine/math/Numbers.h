#pragma once

#include <string>

namespace tramvik {

/// The texts of numbers on labels, each formatted once. Main thread only.
class CNumbers {
public:
    /// Rounded to one decimal, half to even: 12.34 is "12.3" and 7 is "7".
    static const std::string& Get(float value);
    static const std::string& Get(int value);
};

} // namespace tramvik
