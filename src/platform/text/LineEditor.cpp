#include "platform/text/LineEditor.h"

#include "platform/base/Utf8.h"
#include "platform/text/ShapedText.h"

#include <unicode/uchar.h>

#include <algorithm>

namespace tramvik {

std::string LineEditor::Text() const {
    return ToUtf8(characters);
}

void LineEditor::SetText(std::string_view text) {
    characters = ToUtf32(text);
    MoveTo(Length());
}

std::string LineEditor::SelectedText() const {
    return ToUtf8(characters.substr(SelectionBegin(), SelectionEnd() - SelectionBegin()));
}

void LineEditor::MoveTo(int position, bool selecting) {
    caret = std::clamp(position, 0, Length());
    if (!selecting) {
        anchor = caret;
    }
}

void LineEditor::Step(int direction, bool selecting) {
    if (HasSelection() && !selecting) {
        MoveTo(direction < 0 ? SelectionBegin() : SelectionEnd());
    } else {
        MoveTo(NextBoundary(direction), selecting);
    }
}

void LineEditor::SelectAll() {
    anchor = 0;
    caret = Length();
}

void LineEditor::Insert(std::string_view typed) {
    EraseSelection();
    for (char32_t character : ToUtf32(typed)) {
        if (characterLimit > 0 && Length() >= characterLimit) {
            return;
        }
        if (u_charType(static_cast<UChar32>(character)) == U_CONTROL_CHAR) {
            continue;
        }
        if (filter) {
            character = filter(Text(), caret, character);
        }
        if (character != 0) {
            characters.insert(caret, 1, character);
            MoveTo(caret + 1);
        }
    }
}

void LineEditor::Erase(int direction) {
    if (!HasSelection()) {
        Step(direction, true);
    }
    EraseSelection();
}

void LineEditor::EraseSelection() {
    const int begin = SelectionBegin();
    characters.erase(begin, SelectionEnd() - begin);
    MoveTo(begin);
}

int LineEditor::NextBoundary(int direction) const {
    int position = caret + direction;
    while (position > 0 && position < Length() && ExtendsCluster(characters[position - 1], characters[position])) {
        position += direction;
    }
    return position;
}

} // namespace tramvik
