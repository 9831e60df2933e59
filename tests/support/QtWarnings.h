#pragma once

#include <QMessageLogContext>
#include <QStringList>

/// Collects what Qt and QML warn of as long as it lives.
class QtWarnings
{
public:
    QtWarnings()
    {
        s_told.clear();
        m_before = qInstallMessageHandler([](QtMsgType type, const QMessageLogContext&, const QString& text) {
            const bool silent = text.startsWith(u"PulseAudioService"); // there may be no loudspeaker
            if (type != QtDebugMsg && type != QtInfoMsg && !silent)
                s_told.append(text);
        });
    }
    QtWarnings(const QtWarnings&) = delete;
    QtWarnings& operator=(const QtWarnings&) = delete;
    ~QtWarnings() { qInstallMessageHandler(m_before); }

    /// Those since the last call.
    std::string take() { return std::exchange(s_told, {}).join(u'\n').toStdString(); }

private:
    static inline QStringList s_told;
    QtMessageHandler m_before;
};
