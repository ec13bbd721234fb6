#include "app/Play.h"
#include "platform/base/ProcessState.h"

#include <iostream>

int main(int argc, char** argv) {
    using namespace tramvik;
    int status = 0;
    try {
        const SCommandLine line = SCommandLine::Parse({argv, argv + argc});
        if (line.help.empty()) {
            Play(line);
        }
        std::cout << line.help;
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << std::endl;
        status = 1;
    }
    ResetProcessState();
    return status;
}
