/*
 * Checks which links are passed on for opening. Redirect catches the accepted ones in a list,
 * which in the end has to equal the allowed ones, unchanged and in order.
 */
#include "platform/os/UrlOpener.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(UrlOpener, OpensOnlyWebAndMailLinks) {
    std::vector<std::string> opened;
    UrlOpener::Redirect(Unowned([&](const std::string& url) { opened.push_back(url); }));
    // Schemes match regardless of case, and shell characters go through as they are.
    const std::vector<std::string> allowed = {"https://example.org/?a=$(b)", "HTTP://example.org", "mailto:a@b.org"};

    for (const std::string& url : allowed) {
        EXPECT_TRUE(UrlOpener::Open(url)) << url;
    }
    for (const char* url : {"", "https://", "file:///etc/passwd", "--help", "javascript:x", "https://a\nb"}) {
        EXPECT_FALSE(UrlOpener::Open(url)) << url;
    }

    EXPECT_EQ(opened, allowed);
}

} // namespace
} // namespace tramvik
