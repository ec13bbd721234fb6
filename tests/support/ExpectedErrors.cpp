#include "support/ExpectedErrors.h"

#include "platform/base/Strings.h"

#include <gtest/gtest.h>
#include <mutex>

namespace tramvik {
namespace {

std::mutex expectedErrorsMutex;
std::vector<ExpectedErrors*> livingExpectedErrors;

} // namespace

ExpectedErrors::ExpectedErrors(std::initializer_list<std::string_view> texts) {
    for (const std::string_view text : texts) {
        expectations.push_back({std::string(text)});
    }
    const std::lock_guard lock(expectedErrorsMutex);
    livingExpectedErrors.insert(livingExpectedErrors.begin(), this);
}

ExpectedErrors::~ExpectedErrors() {
    const std::lock_guard lock(expectedErrorsMutex);
    std::erase(livingExpectedErrors, this);
    for (const Expectation& expectation : expectations) {
        EXPECT_GT(expectation.seen, 0) << "An expected error was not logged: " << expectation.text;
    }
}

int ExpectedErrors::Count() const {
    const std::lock_guard lock(expectedErrorsMutex);
    int count = 0;
    for (const Expectation& expectation : expectations) {
        count += expectation.seen;
    }
    return count;
}

bool ExpectedErrors::Accept(std::string_view message) {
    const std::lock_guard lock(expectedErrorsMutex);
    for (ExpectedErrors* errors : livingExpectedErrors) {
        for (Expectation& expectation : errors->expectations) {
            if (ContainsText(message, expectation.text)) {
                ++expectation.seen;
                return true;
            }
        }
    }
    return false;
}

} // namespace tramvik
