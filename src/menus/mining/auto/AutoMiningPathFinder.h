#pragma once

namespace tramvik {

class CMiningCellCard;
class CMiningGridViewer;

/// Decides where auto-mining digs: to the gold and the chests in view, and downwards when there are none.
class CAutoMiningPathFinder {
public:
    /// The next cell to hit on the way that takes the fewest hits. Null when no way leads anywhere.
    static CMiningCellCard* FindNextCell(const CMiningGridViewer& board);
};

} // namespace tramvik
