/*
 * Starts, pauses and fades the music, and remembers the user's wish. If the wish is off, making a
 * player is put off until the first toggle(); otherwise start() makes it. The player answers
 * later, and m_beginning holds off further toggles until then.
 */
#include "app/views/StudioMusic.h"

namespace {

const QString enabledKey = QStringLiteral("studio.music.enabled.v1");
constexpr double fadeOut = 0.08;
constexpr double fadeBack = 0.2;

} // namespace

bool StudioMusicPreference::enabled() const { return preferences->get<bool>(enabledKey).value_or(true); }

void StudioMusicPreference::setEnabled(bool enabled) const { preferences->set(enabledKey, enabled); }

StudioMusic::StudioMusic(StudioMusicPreference preference, MakePlayer makePlayer, QObject* parent)
    : QObject(parent), m_preference(std::move(preference)), m_makePlayer(std::move(makePlayer)),
      m_deferred(!m_preference.enabled())
{
}

void StudioMusic::start()
{
    if (m_deferred || m_player)
        return;
    m_player = m_makePlayer();
    if (m_player)
        begin(true);
    emit changed();
}

void StudioMusic::toggle()
{
    if (m_beginning)
        return;
    if (std::exchange(m_deferred, false))
        m_player = m_makePlayer();

    // After a failed automatic start nothing plays, but the wish is still on. This toggle turns it
    // off; the next one tries again.
    if (std::exchange(m_automaticStartFailed, false)) {
        m_preference.setEnabled(false);
    } else if (m_isPlaying) {
        m_player->pause();
        m_isPlaying = false;
        m_preference.setEnabled(false);
    } else if (m_player) {
        begin(false);
    }
    emit changed();
}

/// The sound system may take its time to answer.
void StudioMusic::begin(bool automatic)
{
    m_beginning = true;
    m_player->setVolume(m_preview ? 0 : volume);
    m_player->play().then(this, [this, automatic](bool plays) {
        // Only an automatic start can set the failure mark, and only a start by the user that
        // succeeds stores the wish.
        m_beginning = false;
        m_isPlaying = plays;
        if (automatic)
            m_automaticStartFailed = !plays;
        else if (plays)
            m_preference.setEnabled(true);
        emit changed();
    });
}

void StudioMusic::preview(StudioMusicPreview* clip, bool active)
{
    if (!active) {
        leave(clip);
        return;
    }
    // The other one tells at once that it has stopped. By then the music waits for this one.
    StudioMusicPreview* other = std::exchange(m_preview, clip);
    // m_preview already names the new clip, so leave() ignores the old one's farewell and the
    // music doesn't swell in between.
    if (other && other != clip)
        other->stop();
    // The same clip may report itself active repeatedly, and one connection is enough.
    connect(clip, &QObject::destroyed, this, &StudioMusic::leave, Qt::UniqueConnection);
    if (m_player)
        m_player->setVolume(0, fadeOut);
}

void StudioMusic::leave(QObject* clip)
{
    if (!clip || clip != m_preview)
        return;
    m_preview = nullptr;
    if (m_player)
        m_player->setVolume(volume, fadeBack);
}
