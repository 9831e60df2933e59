#pragma once

#include "platform/Desktop.h"
#include "platform/Surroundings.h"

#include <QQmlApplicationEngine>

/// A small window for what must be said while there is no studio. It reads no file: the drive they lie on may be the
/// reason.
class StudioNotice
{
public:
    StudioNotice(const QString& title, const QString& message);

    void waitUntilRead() const;

private:
    Surroundings m_surroundings;
    const Desktop m_desktop{m_surroundings};
    QQmlApplicationEngine m_engine;
};
