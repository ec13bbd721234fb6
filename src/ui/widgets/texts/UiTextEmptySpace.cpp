#include "ui/widgets/texts/UiTextEmptySpace.h"

#include "art/kit/Kit.h"
#include "art/kit/Words.h"

namespace tramvik {

CUiTextEmptySpace& CUiTextEmptySpace::Build(GameObject& root, std::string_view emoji, const kit::Words& words) {
    kit::EmptyState(kit::Node(root).Fill().Hidden(), emoji, words);
    return root.Add<CUiTextEmptySpace>();
}

void CUiTextEmptySpace::SetVisible(bool state) {
    Object().SetActive(state);
}

} // namespace tramvik
