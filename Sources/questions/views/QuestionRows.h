#pragma once

#include "platform/Followed.h"
#include "platform/KeyedList.h"
#include "questions/views/QuestionPart.h"

/// The rows of a list in a question: answers, pairs, spellings, words. Each is known by its id, so it keeps its view,
/// and with that the keyboard, while others come, go and move. A delegate gets the row's own part of the question:
///
///     Repeater { model: QuizAnswers { question: root.question }
///         delegate: Row { required property QuizAnswer row; … } }
class QuestionRows : public KeyedList
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY questionChanged)

public:
    using KeyedList::KeyedList;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);
    int count() const override { return int(m_rows.size()); }
    Q_INVOKABLE QuestionPart* at(int index) const;

    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

signals:
    void questionChanged();
    void followed(); ///< the rows are those of the question as it is now

protected:
    /// Documents of strangers may give an id to several rows: then they are told apart by their order.
    struct Key {
        QUuid id;
        int repetition = 0;
        bool operator==(const Key&) const = default;
    };
    template <class List>
    static auto* find(List& list, Key key)
    {
        for (auto& record : list)
            if (record.id == key.id && key.repetition-- == 0)
                return &record;
        return decltype(&*list.begin())(nullptr);
    }

    virtual QList<QUuid> ids(const CreatorQuestion& question) const = 0;
    virtual QuestionPart* make(const Key& key) = 0;

private:
    struct Row {
        Key key;
        QuestionPart* part;
    };
    void followQuestion();

    Followed<QuestionController> m_question;
    QList<Row> m_rows;
};

/// The rows of a list of records. `Part` is a QuestionPartOf<Record> that is made from its place.
template <class Part, class Record>
class QuestionRowsOf : public QuestionRows
{
public:
    explicit QuestionRowsOf(QuestionPlace<QList<Record>> list, QObject* parent = nullptr)
        : QuestionRows(parent), m_list(std::move(list))
    {
    }

    /// Takes a row out of the question.
    void erase(const Part* row)
    {
        question()->edit([&](CreatorQuestion& question) {
            if (const Record* record = row->place()(question))
                m_list(question)->removeAt(record - m_list(question)->constData());
        });
    }

protected:
    QList<QUuid> ids(const CreatorQuestion& question) const override
    {
        QList<QUuid> ids;
        if (const QList<Record>* list = m_list(question))
            for (const Record& record : *list)
                ids.append(record.id);
        return ids;
    }
    QuestionPart* make(const Key& key) override
    {
        return new Part([list = m_list, key](auto& question) {
            auto* records = list(question);
            return records ? find(*records, key) : nullptr;
        });
    }

private:
    const QuestionPlace<QList<Record>> m_list;
};
