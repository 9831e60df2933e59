#pragma once

#include "platform/Tasks.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"
#include "questions/views/QuestionController.h"

/// An entry of a catalogue in a list.
struct CatalogResultRow {
    Q_GADGET
    QML_VALUE_TYPE(catalogResult)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString note MEMBER note CONSTANT) ///< tells it from others of its title

public:
    QString title;
    QString note;
};

/// Searches a public catalogue for what a question is about, and takes over what its author picks. It does one thing at
/// a time; what was cancelled leaves no trace.
class CatalogSearch : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Each catalogue has its own.")
    Q_PROPERTY(QuestionController* question MEMBER m_question NOTIFY changed)
    Q_PROPERTY(QString query READ query WRITE setQuery NOTIFY queryChanged)
    Q_PROPERTY(bool blank READ blank NOTIFY queryChanged) ///< nothing is asked for yet
    Q_PROPERTY(QList<CatalogResultRow> results READ results NOTIFY resultsChanged)
    Q_PROPERTY(QString message READ message NOTIFY changed) ///< why there are none, or why one couldn't be taken
    Q_PROPERTY(bool busy READ busy NOTIFY changed)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed) ///< place of the result that is being taken; -1 for none

public:
    using QObject::QObject;

    const QString& query() const { return m_query; }
    void setQuery(const QString& query);
    bool blank() const { return m_query.trimmed().isEmpty(); }
    const QList<CatalogResultRow>& results() const { return m_results; }
    const QString& message() const { return m_message; }
    bool busy() const { return m_work.key().has_value(); }
    int chosen() const { return m_chosen; }

    Q_INVOKABLE void search();
    Q_INVOKABLE void choose(int result);
    Q_INVOKABLE void cancel();
    Q_INVOKABLE void clear(); ///< leaves only the query

signals:
    void changed();
    void resultsChanged(); ///< their list is shown anew, whoever had the keyboard there
    void queryChanged();
    void taken(); ///< the question has what was chosen

protected:
    QuestionController* question() const { return m_question; }

    virtual QCoro::Task<CatalogResult<QList<CatalogResultRow>>> find(QString text, std::stop_token stopped) = 0;
    /// Puts a result into the question, and gives what kept it from that. It touches nothing once it is stopped.
    virtual QCoro::Task<QString> take(int result, std::stop_token stopped) = 0;
    /// What is told when there are no results; a problem is why.
    virtual QString explain(std::optional<CatalogProblem> problem) const;

private:
    void show(const QList<CatalogResultRow>& results);
    void finish(const QString& message);

    QPointer<QuestionController> m_question;
    QString m_query;
    QList<CatalogResultRow> m_results;
    QString m_message;
    int m_chosen = -1;
    KeyedTask<int> m_work; ///< of the chosen result, or -1 while it is searched
};
