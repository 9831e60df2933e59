/*
 * Makes assignments, answers and keys for tests of offline quizzes. sampleAssignment fills in
 * questions under random keys, questionAt picks one of them by its place, and answerTo looks up a
 * right or wrong choice for it in the same assignment. SampleKeys provides a key for each account
 * without storing any.
 */
#pragma once

#include "offline/OfflineAssignmentRecord.h"
#include "offline/OfflineQuizKeys.h"

#include <QCryptographicHash>

// As an inline variable this is one object for the whole program, so its random ids agree between
// all source files of a run but differ from run to run.
inline const OfflineAssignmentID sampleID{QUuid::createUuid(), 7, QUuid::createUuid(), QUuid::createUuid(),
                                          QUuid::createUuid(), 12};

/// Two choices for each question, of which the first is right.
inline OfflineAssignment sampleAssignment(const OfflineAssignmentID& id = sampleID, int questions = 2)
{
    OfflineAssignment assignment;
    assignment.group = id.group;
    assignment.id = id.id;
    assignment.project = id.project;
    assignment.revision = id.revision;
    assignment.user = id.user;
    assignment.expires = 4'000'000'000;
    for (int i = 0; i < questions; ++i) {
        // Kept in a variable because the same key has to appear among the choices and in the
        // solution.
        const QString right = OfflineAssignment::key(QUuid::createUuid());
        OfflineAssignment::Question question;
        question.prompt = QStringLiteral("Welcher Fluss fließt durch Dresden?");
        question.choices = {{right, QStringLiteral("Elbe")},
                            {OfflineAssignment::key(QUuid::createUuid()), QStringLiteral("Oder")}};
        question.solution = {right};
        assignment.questions.emplace(OfflineAssignment::key(QUuid::createUuid()), question);
    }
    return assignment;
}

/// The id of a question by its place, and an answer to it.
inline QUuid questionAt(const OfflineAssignment& assignment, int place)
{
    // The place counts from 0 in the container's own order, which needn't be the order of
    // creation, as the keys are random. It must be less than the number of questions.
    return uuidFromText(std::next(assignment.questions.begin(), place)->first);
}
inline QStringList answerTo(const OfflineAssignment& assignment, const QUuid& question, bool right)
{
    const OfflineAssignment::Question& asked = assignment.questions.at(OfflineAssignment::key(question));
    // Takes the first choice whose presence in the solution equals `right`: Elbe for true, Oder
    // for false. The list is empty if no choice fits, and at() throws for a question that isn't in
    // the assignment.
    for (const auto& [key, text] : asked.choices)
        if (asked.solution.contains(key) == right)
            return {key};
    return {};
}

/// A key for every account, the same each time.
struct SampleKeys : OfflineQuizKeys {
    OfflineResult<QByteArray> key(const QUuid& account, bool) override
    {
        // The hash depends on nothing but the account and has 32 bytes, so separate SampleKeys
        // objects agree on it. The flag makes no difference here.
        return QCryptographicHash::hash(account.toRfc4122(), QCryptographicHash::Sha256);
    }
};
