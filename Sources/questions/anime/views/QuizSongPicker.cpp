/*
 * Lists the songs of the question's show, checks which can be heard, and loads the chosen one's
 * sound. A new show id makes follow call searchAgain; find then fills m_songs, and probe sorts
 * songs into m_previews or m_silent. choose writes the song into the question and, if a preview is
 * known, starts load to fetch the clip. Each of the three tasks checks its stop token after
 * waiting and before it touches members, because the question or the show may have changed
 * meanwhile.
 */
#include "questions/anime/views/QuizSongPicker.h"

#include "questions/catalog/web/QuizAnimeThemes.h"
#include "questions/media/MediaQuestion.h"

using namespace Qt::StringLiterals;

namespace {

QString kindOf(bool ending) { return ending ? u"ED"_s : u"OP"_s; }

QString labelOf(const QuizAnimeSong& song)
{
    // An opening with number 2, title "Blue" and artist "Band" becomes "OP 2 · Blue – Band". The
    // title is appended after the arg calls, so a percent sign in it can't be taken for a
    // placeholder.
    const QString label = u"%1 %2 · "_s.arg(kindOf(song.ending)).arg(song.number) + song.title;
    return song.artist.isEmpty() ? label : label + u" – "_s + song.artist;
}

} // namespace

void QuizSongPicker::setQuestion(QuestionController* question)
{
    if (!m_question.change(question, this))
        return;
    if (question)
        connect(question, &QuestionController::changed, this, &QuizSongPicker::follow);
    // The signal reports later edits only, so the question's present state is taken in here.
    follow();
}

const QuizAnimeState& QuizSongPicker::anime() const
{
    // Stands in while there is no question, so the getters need no check of their own. It is
    // static because a reference to it is returned.
    static const QuizAnimeState none;
    return m_question ? m_question->data().anime : none;
}

QList<QuizAnimeSong> QuizSongPicker::choices() const
{
    QList<QuizAnimeSong> choices = m_songs;
    // Places passed to choose and returned by chosen count within this filtered list, not within
    // m_songs.
    choices.removeIf([this](const QuizAnimeSong& song) { return song.ending != anime().ending; });
    return choices;
}

void QuizSongPicker::follow()
{
    const auto show = anime().hit ? std::optional(anime().hit->id) : std::nullopt;
    // This runs on every edit of the question, so only another show id may start a search; editing
    // the artist, say, must not empty the list.
    if (m_show != show) {
        m_show = show;
        searchAgain();
    }
    emit changed();
}

void QuizSongPicker::searchAgain()
{
    // Running tasks are stopped before the data that they would write to is cleared.
    m_finding.cancel();
    m_probing.cancel();
    m_loading.cancel();
    m_songs.clear();
    m_previews.clear();
    m_silent.clear();
    m_failed = false;
    m_searching = m_show.has_value();
    if (m_show)
        m_finding.start(*m_show, [this, show = *m_show](std::stop_token stopped) { return find(show, stopped); });
    emit changed();
}

QCoro::Task<> QuizSongPicker::find(qint64 show, std::stop_token stopped)
{
    auto asking = QuizAnimeThemes::songs(show, stopped);
    const CatalogResult<QList<QuizAnimeSong>> songs = co_await asking;
    if (stopped.stop_requested())
        co_return;
    m_searching = false;
    m_failed = !songs;
    // A failed search leaves an empty list, and m_failed tells it from a show without songs.
    m_songs = songs.value_or(QList<QuizAnimeSong>());
    probe();
    emit changed();
}

/// Looks for the sound of all songs on the list, one after the other.
void QuizSongPicker::probe()
{
    // Only songs of the wanted kind are checked; setEnding calls this again for the other kind.
    const QList<QuizAnimeSong> songs = choices();
    QStringList ids;
    for (const QuizAnimeSong& song : songs)
        ids.append(song.id);
    m_probing.start(ids, [this, songs](std::stop_token stopped) { return probe(songs, stopped); });
}

// The list is taken by value because the coroutine goes on after its caller has returned, and
// m_songs may be replaced while it waits.
QCoro::Task<> QuizSongPicker::probe(QList<QuizAnimeSong> songs, std::stop_token stopped)
{
    for (const QuizAnimeSong& song : std::as_const(songs)) {
        // Songs already settled are skipped, so switching from openings to endings and back
        // doesn't check them twice.
        if (song.audio.isEmpty() || m_previews.contains(song.id) || m_silent.contains(song.id))
            continue;
        auto looking = QuizThemePreview::firstPlayable(song, stopped);
        const std::optional<QuizThemePreview> preview = co_await looking;
        if (stopped.stop_requested())
            co_return;
        if (preview)
            m_previews.insert(song.id, *preview);
        else
            m_silent.insert(song.id);
        // Reported after each song, so the list shows results as they come in.
        emit changed();
    }
}

QString QuizSongPicker::statusOf(const QuizAnimeSong& song) const
{
    // The order of the tests matters: a song that has audio but is in neither collection is still
    // waiting for its check.
    return m_previews.contains(song.id) ? u"Hörprobe verfügbar"_s
           : song.audio.isEmpty()       ? u"Keine Hörprobe hinterlegt"_s
           : m_silent.contains(song.id) ? u"Hörprobe nicht abspielbar"_s
                                        : u"Hörprobe wird geprüft …"_s;
}

QStringList QuizSongPicker::songs() const
{
    QStringList songs;
    for (const QuizAnimeSong& song : choices())
        songs.append(labelOf(song) + u" · "_s + statusOf(song));
    return songs;
}

int QuizSongPicker::chosen() const
{
    const QList<QuizAnimeSong> songs = choices();
    const auto song =
        std::find_if(songs.begin(), songs.end(), [this](const auto& song) { return song.id == anime().songID; });
    return song == songs.end() ? -1 : int(song - songs.begin());
}

QString QuizSongPicker::chosenTitle() const { return chosen() < 0 ? QString() : labelOf(choices()[chosen()]); }

QString QuizSongPicker::stored() const
{
    const QuizAnimeState& state = anime();
    // Covers a question with a song id that the list lacks, for instance while the search is
    // running or after it failed. The label is then built from the fields stored in the question.
    return typed() || chosen() >= 0 ? QString()
                                    : u"%1 %2 · "_s.arg(kindOf(state.ending)).arg(state.songNumber) + state.songName
                                          + u" – "_s + state.artist;
}

QString QuizSongPicker::source() const
{
    // The address alone isn't enough: without a clip in the question there is no sound whose
    // source could be shown.
    return hasClip() && anime().previewSource ? anime().previewSource->toString(QUrl::FullyEncoded) : QString();
}

QString QuizSongPicker::sourceHost() const
{
    const QString host = anime().previewSource.value_or(QUrl()).host();
    return host.isEmpty() ? u"Quelle"_s : host;
}

void QuizSongPicker::setEnding(bool ending)
{
    if (anime().ending == ending)
        return;
    // The old song and its preview clip are dropped before the kind changes, because a song of the
    // former kind would no longer be among the choices.
    choose(-1);
    m_question->edit([ending](CreatorQuestion& question) { question.anime.ending = ending; });
    probe();
    emit changed();
}

void QuizSongPicker::choose(int place)
{
    const QList<QuizAnimeSong> songs = choices();
    const auto song = place < 0 ? std::nullopt : std::optional(songs.value(place));
    // A clip without a preview address is the author's own. It stays in the question, and no
    // preview is loaded in its place.
    const bool keepsClip = ownClip();
    m_loading.cancel();
    m_question->edit([&song](CreatorQuestion& question) {
        // Tested before setSong, which clears previewSource; afterwards a preview could not be
        // told from the author's own clip.
        if (question.anime.previewSource) // it goes with the song that it is of
            question.media = {};
        question.anime.setSong(song);
    });
    // Sound is fetched only if the check has already found a preview. Otherwise the song is taken
    // without sound, and choosing it again later can load it.
    if (song && !keepsClip && m_previews.contains(song->id))
        m_loading.start(song->id, [this, song = *song, preview = m_previews[song->id]](std::stop_token stopped) {
            return load(song, preview, stopped);
        });
    emit changed();
}

QCoro::Task<> QuizSongPicker::load(QuizAnimeSong song, QuizThemePreview preview, std::stop_token stopped)
{
    auto loading = preview.load(stopped);
    const MediaResult<QuizMediaSource::Pointer> media = co_await loading;
    if (stopped.stop_requested())
        co_return;
    // Comes only after the stop token has been checked, since this ends the very task that is
    // running here.
    m_loading.cancel();
    if (!media) {
        // A preview that fails to load counts as silent from now on, so loadable() turns false and
        // the status says that it can't be played.
        m_previews.remove(song.id);
        m_silent.insert(song.id);
    } else if (m_question && anime().songID == song.id && !hasClip()) {
        // Reached only if the same song is still chosen and no clip has arrived during the
        // download; otherwise the loaded sound is dropped.
        m_question->edit([&](CreatorQuestion& question) {
            takeClip(question, *media);
            // Marks the clip as a preview, so ownClip() is false and the next choose may remove
            // it.
            question.anime.previewSource = preview.url;
        });
    }
    emit changed();
}

void QuizSongPicker::cancel()
{
    // Stops only the loading of the sound; the chosen song stays in the question.
    m_loading.cancel();
    emit changed();
}
