#pragma once

namespace tramvik {

class Label;
class RectTransform;

/// Makes the box as narrow as the number of its words' lines allows, so that no word is left alone on the last one.
void BalanceLines(RectTransform& box, const Label& words, float widest, float narrowest);

} // namespace tramvik
