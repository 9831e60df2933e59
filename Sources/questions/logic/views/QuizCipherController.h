#pragma once

#include "platform/Followed.h"
#include "questions/views/QuestionPart.h"

/// How the solution of a question becomes a cipher or an anagram.
class QuizCipherController : public QuestionPartOf<QuizCipherState>
{
    Q_OBJECT
    QML_ELEMENT
    // These depend on the whole question.
    Q_PROPERTY(bool anagram READ anagram NOTIFY puzzleChanged)     ///< its letters are only shuffled
    Q_PROPERTY(QString heading READ heading NOTIFY questionEdited) ///< what players are told about the puzzle
    Q_PROPERTY(QString puzzle READ puzzle NOTIFY puzzleChanged)    ///< what players see; empty when there is a problem
    Q_PROPERTY(QString problem READ problem NOTIFY puzzleChanged)  ///< why the solution can't be used

public:
    explicit QuizCipherController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.cipher; }, parent)
    {
    }

    QUIZ_CHOICE(method)
    QUIZ_FIELD(int, shift)
    QUIZ_FIELD(bool, showShift)

    bool anagram() const { return m_anagram; }
    QString heading() const { return data().heading(m_anagram); }
    QString puzzle() const { return m_puzzle; }
    QString problem() const { return m_problem; }

    Q_INVOKABLE void mix(); ///< the letters of an anagram, into another order than the one shown

signals:
    void puzzleChanged();

private:
    void follow() override;

    bool m_anagram = false;
    QString m_puzzle;
    QString m_problem;
};

/// The ciphers, by name.
class QuizCipherMethods : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizCipherMethod)
    QML_SINGLETON
    Q_PROPERTY(QList<int> all READ all CONSTANT)

public:
    QUIZ_CASE(QuizCipherMethod, caesar)
    QUIZ_CASE(QuizCipherMethod, morse)
    QUIZ_CASE(QuizCipherMethod, binary)
    QUIZ_CASE(QuizCipherMethod, atbash)

    static QList<int> all() { return {caesar, morse, binary, atbash}; }
    Q_INVOKABLE static QString title(int method) { return ::title(QuizCipherMethod(method)); }
    Q_INVOKABLE static QString instruction(int method) { return help(QuizCipherMethod(method)).instruction; }
    Q_INVOKABLE static QString example(int method) { return help(QuizCipherMethod(method)).example; }
};

/// One attempt at finding the word behind a cipher or an anagram: the reply grows from letters that are typed or
/// picked.
class CipherAttempt : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizCipherController* cipher READ cipher WRITE setCipher NOTIFY changed)
    Q_PROPERTY(QString reply MEMBER m_reply WRITE setReply NOTIFY changed)
    Q_PROPERTY(int steps MEMBER m_steps NOTIFY changed)         ///< by which Caesar's alphabet is turned back
    Q_PROPERTY(QString candidate READ candidate NOTIFY changed) ///< what the cipher reads as then
    Q_PROPERTY(bool checked READ checked NOTIFY changed)
    Q_PROPERTY(bool correct READ correct NOTIFY changed)

    Q_PROPERTY(QStringList tiles READ tiles NOTIFY changed) ///< the letters of an anagram
    Q_PROPERTY(QList<bool> used READ used NOTIFY changed)   ///< which of them are in the reply
    Q_PROPERTY(QStringList alphabet READ alphabet CONSTANT)
    Q_PROPERTY(QStringList codes READ codes NOTIFY changed) ///< of the alphabet

public:
    using QObject::QObject;

    QuizCipherController* cipher() const { return m_cipher; }
    void setCipher(QuizCipherController* cipher);
    void setReply(const QString& reply);
    QString candidate() const;
    bool checked() const { return m_correct.has_value(); }
    bool correct() const { return m_correct.value_or(false); }

    QStringList tiles() const;
    QList<bool> used() const;
    static QStringList alphabet();
    QStringList codes() const;
    Q_INVOKABLE static QString spelled(const QString& code) { return QuizCipherState::spelled(code); } ///< to be heard

    Q_INVOKABLE void removeLast();
    Q_INVOKABLE void restart();
    Q_INVOKABLE void check();

signals:
    void changed();

private:
    Followed<QuizCipherController> m_cipher;
    QString m_reply;
    int m_steps = 0;
    std::optional<bool> m_correct;
};
