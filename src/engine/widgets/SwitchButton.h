#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class Button;
class Image;
class Label;

/// Steps through translated options with a previous and a next button, wrapping at both ends.
class CSwitchButtonBase : public UiComponent {
public:
    int CurrentComponentIndex() const { return currentComponentIndex; }
    void PreviousOption() { UpdateComponent(currentComponentIndex - 1); }
    void NextOption() { UpdateComponent(currentComponentIndex + 1); }
    void UpdateComponent(int componentIndex);

    // The view fills these in; the text may stay empty.
    Ref<Button> previousButton;
    Ref<Button> nextButton;
    Ref<Label> currentComponentText;
    std::vector<std::string> componentTextKeys;

protected:
    virtual int OptionsCount() const;
    virtual void RefreshComponent() = 0;
    void Awake() override;

private:
    void RefreshComponentText();

    int currentComponentIndex = 0;
};

/// A switch whose options are pictures.
class CSwitchButtonImage : public CSwitchButtonBase {
public:
    Ref<Image> currentImage;
    std::vector<SpritePtr> sprites;

protected:
    int OptionsCount() const override;
    void RefreshComponent() override;
};

} // namespace tramvik
