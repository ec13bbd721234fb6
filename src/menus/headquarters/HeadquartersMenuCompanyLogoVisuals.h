#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"

namespace tramvik {

class GameObject;
class Image;
class Label;

/// A company's logo inside its frame.
class CHeadquartersMenuCompanyLogoVisuals final : public UiComponent {
public:
    static CHeadquartersMenuCompanyLogoVisuals& Build(GameObject& root, float size);

    /// Without a frame, the logo alone.
    void Set(ECompanyIcon icon, ECompanyIconFrame frame = ECompanyIconFrame::None);

private:
    Ref<Image> logoImage;
    Ref<Image> frameImage;
    Ref<Label> regionNumber;
};

} // namespace tramvik
