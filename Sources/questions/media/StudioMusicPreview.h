#pragma once

#include <QObject>

/// A clip that is tried out while the studio's music waits.
class StudioMusicPreview : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    virtual void stop() = 0;
};
