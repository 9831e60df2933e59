#pragma once

#include <QString>

class QQuickWindow;

/// Does to a window what a person would. Each step is a word and what belongs to it; steps are separated by semicolons:
///
///     press 400,300; move 600,350; shot carried.png; release; wait 400; key Ctrl+A; type Wo?
///
/// Places are points of the window. False when a step can't be read.
bool act(QQuickWindow& window, const QString& steps);
