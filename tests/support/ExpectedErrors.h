#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// Any error line fails the running test, unless it contains one of the texts of a living `ExpectedErrors`.
/// Each of those texts must then be logged at least once before the object goes.
class ExpectedErrors {
public:
    ExpectedErrors(std::initializer_list<std::string_view> texts);
    ~ExpectedErrors();
    ExpectedErrors(const ExpectedErrors&) = delete;
    ExpectedErrors& operator=(const ExpectedErrors&) = delete;

    /// How many lines have matched so far.
    int Count() const;

    /// Counts `message` with the innermost object that expects it. False when none does.
    static bool Accept(std::string_view message);

private:
    struct Expectation {
        std::string text;
        int seen = 0;
    };

    std::vector<Expectation> expectations;
};

} // namespace tramvik
