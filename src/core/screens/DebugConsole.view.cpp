#include "core/screens/DebugConsole.h"

#include "art/kit/Kit.h"

namespace tramvik {

CDebugConsole& CDebugConsole::Build(GameObject& root) {
    auto& console = root.Add<CDebugConsole>();
    console.text = kit::Node(root)
                       .Label("Lines", theme::OnScene(theme::Caption).Left().Untrusted())
                       .Hug()
                       .At(anchor::Left, {theme::GapLarge, 0});
    return console;
}

} // namespace tramvik
