#pragma once

#include <QObject>

/// What the screens of the entry agree upon.
class StudioEntryPolicy : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double compactWindowWidth MEMBER compactWindowWidth CONSTANT)

public:
    /// In a narrower window the entry panel puts its parts below each other.
    static constexpr double compactWindowWidth = 880;

    /// Whether the way in is taken without animations.
    Q_INVOKABLE static bool direct(bool reducedMotion, bool screenReader) { return reducedMotion || screenReader; }

    /// Whether the choice of a project's mode takes no input: one was chosen, or the screen is still appearing.
    Q_INVOKABLE static bool choicesDisabled(bool direct, bool emerging, bool selected)
    {
        return selected || (emerging && !direct);
    }
};
