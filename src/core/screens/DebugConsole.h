#pragma once

#include "platform/base/Log.h"
#include "platform/scene/Component.h"

#include <deque>
#include <mutex>

namespace tramvik {

class Label;

/// The latest warnings and errors, over the game, for a build that has no terminal.
class CDebugConsole final : public Component {
public:
    static CDebugConsole& Build(GameObject& root);

private:
    void Update() override;

    /// On any thread.
    void Record(const LogEntry& entry);

    Ref<Label> text;
    std::mutex lock;
    std::deque<std::string> lines;
    LogHook hook{[this](const LogEntry& entry) { Record(entry); }};
};

} // namespace tramvik
