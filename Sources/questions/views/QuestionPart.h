#pragma once

#include "platform/Followed.h"
#include "questions/views/QuestionController.h"

#include <concepts>
#include <functional>

/// Where in a question a part lies. It is found by one function that serves for looking and for changing; a part that
/// has gone gives nothing:
///
///     QuestionPlace<QuizTextSolution> place = [](auto& question) { return &question.solution; };
template <class Record>
class QuestionPlace
{
public:
    template <class Find>
        requires std::invocable<Find, const CreatorQuestion&>
    QuestionPlace(Find find) : m_look(find), m_reach(find)
    {
    }

    const Record* operator()(const CreatorQuestion& question) const { return m_look(question); }
    Record* operator()(CreatorQuestion& question) const { return m_reach(question); }

    /// The place of a member of that part.
    template <class Member>
    QuestionPlace<Member> member(Member Record::*member) const
    {
        return [place = *this, member](auto& question) {
            auto* record = place(question);
            return record ? &(record->*member) : nullptr;
        };
    }

private:
    std::function<const Record*(const CreatorQuestion&)> m_look;
    std::function<Record*(CreatorQuestion&)> m_reach;
};

/// A part of a question as views show and change it. It tells of changes only when this part has changed.
class QuestionPart : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY questionChanged)

public:
    using QObject::QObject;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);

signals:
    void questionChanged();
    void questionEdited(); ///< something in it has changed, be it this part or another one
    void changed();

protected:
    virtual void follow() = 0; ///< the question has changed, or is another one

private:
    Followed<QuestionController> m_question;
};

/// The part that a record of this type is. Its subclasses have the record's fields as properties:
///
///     class QuizTextRulesController : public QuestionPartOf<QuizTextRules>
///     {
///         Q_OBJECT
///         QML_ELEMENT
///     public:
///         explicit QuizTextRulesController(QObject* parent = nullptr)
///             : QuestionPartOf([](auto& question) { return &question.rules; }, parent) {}
///         QUIZ_FIELD(bool, caseSensitive)
///         …
template <class Record>
class QuestionPartOf : public QuestionPart
{
public:
    explicit QuestionPartOf(QuestionPlace<Record> place, QObject* parent = nullptr)
        : QuestionPart(parent), m_place(std::move(place))
    {
    }

    const Record& data() const { return m_record; } ///< as it was last, also when it has gone
    const QuestionPlace<Record>& place() const { return m_place; }

    /// Changes the part, if it is still there. See QuestionController::edit.
    template <class Edit>
    bool edit(Edit&& edit)
    {
        return question() && question()->edit([&](CreatorQuestion& question) {
            Record* record = m_place(question);
            if (record)
                edit(*record);
            return record != nullptr;
        });
    }

protected:
    void follow() override
    {
        const Record* record = question() ? m_place(question()->data()) : nullptr;
        if (!record || records::Codec<Record>::same(*record, m_record))
            return;
        m_record = *record;
        emit changed();
    }

private:
    const QuestionPlace<Record> m_place;
    Record m_record;
};
