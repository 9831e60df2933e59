/*
 * Turns the member ids of one stage into rows of a list. Setting another session or stage ends in
 * update(), which builds the rows afresh with current() and compares them with those held. Other
 * ids reset the model; otherwise only rows whose question was replaced are announced. data() reads
 * nothing but the held rows.
 */
#include "board/views/cards/CreatorMembers.h"

using namespace Qt::StringLiterals;

namespace {

QString headingOf(const CreatorQuestion& question, int place)
{
    // Places count from 0 and are shown from 1, so place 0 gives "1 · " and the title of the
    // module.
    return u"%1 · %2"_s.arg(place + 1).arg(question.module.title());
}

QString spokenHeadingOf(const CreatorQuestion& question, int place)
{
    return u"Frage %1, %2"_s.arg(place + 1).arg(question.module.title());
}

QString titleOf(const CreatorQuestion& question)
{
    const QString title = question.title();
    // A title that merely repeats the module's becomes empty, as the heading already shows it.
    return sameText(title, question.module.title()) ? QString() : title;
}

QString summaryOf(const CreatorQuestion& question, bool whole)
{
    const auto [count, label] = question.summary();
    // Recognised by its text, so it has to match the label from summary() exactly. A count of 4
    // gives "4 Antworten", or "4 Antwortmöglichkeiten" when whole.
    const bool isLong = label == u"Antwortmöglichkeiten"_s;
    return u"%1 %2"_s.arg(count).arg(isLong && !whole ? u"Antworten"_s : label);
}

} // namespace

void CreatorMembers::setSession(ProjectSession* session)
{
    if (!m_project.take(session, this, &CreatorMembers::update))
        return;
    emit sessionChanged();
    update();
}

void CreatorMembers::setStage(qint64 stage)
{
    if (m_stage == stage)
        return;
    m_stage = stage;
    emit stageChanged();
    update();
}

int CreatorMembers::place(qint64 question) const
{
    const auto row = std::find_if(m_rows.begin(), m_rows.end(), [=](const Row& row) { return row.id == question; });
    return row == m_rows.end() ? -1 : int(row - m_rows.begin());
}

std::vector<CreatorMembers::Row> CreatorMembers::current() const
{
    std::vector<Row> rows;
    const CreatorProject& project = m_project.data();
    const auto stage = std::find_if(project.floors.begin(), project.floors.end(),
                                    [this](const ProjectFloor& floor) { return floor.id == m_stage; });
    if (stage == project.floors.end())
        return rows;
    // An id without a question in the project is skipped, so later rows move up and places have no
    // gaps.
    for (const qint64 id : stage->members)
        if (const auto question = project.questions.find(id); question != project.questions.end())
            rows.push_back({id, question->second});
    return rows;
}

void CreatorMembers::update()
{
    std::vector<Row> rows = current();
    const auto sameQuestion = [](const Row& a, const Row& b) { return a.id == b.id; };
    // With both ends given, lists of different length are unequal too. Past this block, one place
    // therefore means the same question in both lists.
    if (!std::equal(rows.begin(), rows.end(), m_rows.begin(), m_rows.end(), sameQuestion)) {
        beginResetModel();
        m_rows = std::move(rows);
        endResetModel();
        // Also emitted when the questions were only reordered and the count is the same.
        emit countChanged();
        return;
    }
    for (int place = 0; place < count(); ++place)
        if (!rows[size_t(place)].question.sharesWith(m_rows[size_t(place)].question)) {
            m_rows[size_t(place)] = rows[size_t(place)];
            emit dataChanged(index(place), index(place));
        }
}

QVariant CreatorMembers::data(const QModelIndex& index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    const Row& row = m_rows[size_t(index.row())];
    switch (role) {
    case question: return row.id;
    case heading: return headingOf(row.question, index.row());
    case spokenHeading: return spokenHeadingOf(row.question, index.row());
    case title: return titleOf(row.question);
    case kindSymbol: return row.question->module.symbol();
    // Inside the class, color is the role; the :: reaches the function.
    case color: return int(::color(row.question->module.category()));
    case summary: return summaryOf(row.question, false);
    case wholeSummary: return summaryOf(row.question, true);
    case hasNote: return !row.question->noteText().isEmpty();
    case hasImage: return row.question->hasImage();
    default: return {};
    }
}

QHash<int, QByteArray> CreatorMembers::roleNames() const
{
    QHash<int, QByteArray> names;
    const QMetaEnum roles = QMetaEnum::fromType<Role>();
    // The keys of Role are the names that QML uses, so renaming one changes what delegates must
    // ask for.
    for (int i = 0; i < roles.keyCount(); ++i)
        names.insert(roles.value(i), roles.key(i));
    return names;
}
