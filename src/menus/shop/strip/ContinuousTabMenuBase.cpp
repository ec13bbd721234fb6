#include "menus/shop/strip/ContinuousTabMenuBase.h"

namespace tramvik {

CMenuBase& CContinuousTabMenuBase::Init(CMenuManagerBase& menuManager) {
    CMenuTramvikBase::Init(menuManager);
    layout->Init();
    layout->OnMove().AddListener(Bind(this, &CContinuousTabMenuBase::OnLayoutMove));
    for (size_t index = 0; index < tabButtons.size(); ++index) {
        tabButtons[index]->Init(*this, static_cast<int>(index));
    }
    return *this;
}

void CContinuousTabMenuBase::SwitchTab(int index) {
    layout->ScrollToSegment(index, MenuState() == EMenuState::Closed);
}

void CContinuousTabMenuBase::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    layout->Enable();
    layout->UpdateSegments();
    OnLayoutMove();
}

void CContinuousTabMenuBase::MenuCloseEnd() {
    layout->Disable();
    CMenuTramvikBase::MenuCloseEnd();
}

void CContinuousTabMenuBase::OnLayoutMove() {
    const int current = layout->GetCurrentSegment();
    if (const int last = std::exchange(currentActiveButton, current); last != CTabMenuBase::NoTab && last != current) {
        tabButtons.at(static_cast<size_t>(last))->SetState(ETabMenuState::Inactive);
    }
    tabButtons.at(static_cast<size_t>(current))->SetState(ETabMenuState::Active);
}

} // namespace tramvik
