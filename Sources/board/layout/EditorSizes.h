#pragma once

#include "board/BoardState.h"
#include "model/CreatorProject.h"

/// Whether a view of the board has no room for large editors.
constexpr bool isCompact(double viewHeight) { return viewHeight < 550; }

/// The size to which a floor opens: that of the list of its questions, or of the editor of the one that it shows.
QSizeF editorSize(const ProjectFloor& floor, const CreatorProject& project, const BoardState& board);

/// Brings the opened floors to the sizes of their editors. With a time to start at they grow or shrink by motion.
void resizeEditors(BoardState& board, const CreatorProject& project, std::optional<double> startingAt);

/// Lets the other floors make room anew after some have moved, come or gone.
void refreshExpandedLayout(BoardState& board, const CreatorProject& project);
