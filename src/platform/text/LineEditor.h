#pragma once

#include "platform/base/Callback.h"

#include <string>
#include <string_view>

namespace tramvik {

/// Gives the character to insert at `index` of `text` in place of the typed one, or 0 to refuse it.
using CharacterFilter = Callback<char32_t(const std::string& text, int index, char32_t typed)>;

/// One line of text with a caret and a selection. Positions count code points.
class LineEditor {
public:
    std::string Text() const;
    /// Bypasses the filter and the limit, and leaves the caret at the end.
    void SetText(std::string_view text);
    int Length() const { return static_cast<int>(characters.size()); }

    int Caret() const { return caret; }
    int SelectionBegin() const { return std::min(caret, anchor); }
    int SelectionEnd() const { return std::max(caret, anchor); }
    bool HasSelection() const { return caret != anchor; }
    std::string SelectedText() const;

    void MoveTo(int position, bool selecting = false);
    /// Moves over one whole symbol: -1 back, +1 forward.
    void Step(int direction, bool selecting = false);
    void SelectAll();

    /// Replaces the selection. Control characters, and what the filter or the limit refuses, are left out.
    void Insert(std::string_view typed);
    /// Erases the selection, or else the symbol before (-1) or after (+1) the caret.
    void Erase(int direction);

    CharacterFilter filter;
    /// No limit when zero.
    int characterLimit = 0;

private:
    void EraseSelection();
    int NextBoundary(int direction) const;

    std::u32string characters;
    int caret = 0;
    int anchor = 0;
};

} // namespace tramvik
