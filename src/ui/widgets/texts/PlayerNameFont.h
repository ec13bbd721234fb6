#pragma once

namespace tramvik {

class Label;

/// Writes a label in the font that has the letters of most languages, while its bundle is loaded. Players choose
/// their names in any of them.
void UsePlayerNameFont(Label& label);

} // namespace tramvik
