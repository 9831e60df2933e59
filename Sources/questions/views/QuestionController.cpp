/*
 * Carries out the changes that views ask for. Each of them is a small function handed to `edit`,
 * which applies it to a copy and drops that copy if it equals the question as it was. A copy that
 * differs goes to `store`, which unless overridden calls `show`, where it takes the old question's
 * place and the listeners are told.
 */
#include "questions/views/QuestionController.h"

void QuestionController::show(Shared<CreatorQuestion> question)
{
    if (question.sharesWith(m_question))
        return;
    // From here on `question` holds the former one, which the comparison of the images below
    // needs.
    m_question.swap(question);
    ++m_revision;
    emit replaced();
    emit changed();
    if (!records::Codec<ProjectImage>::same(question->image, m_question->image))
        emit imageChanged();
}

QString QuestionController::summary() const
{
    const CreatorQuestion::Summary summary = data().summary();
    return QStringLiteral("%1 %2").arg(QString::number(summary.count), summary.label);
}

QString QuestionController::solutionTitle() const
{
    return data().module == CreatorQuestionModule::acronym ? QStringLiteral("Vollform")
                                                           : QStringLiteral("Richtige Antwort");
}

void QuestionController::setPrompt(const QString& prompt)
{
    edit([&](CreatorQuestion& question) { question.setPrompt(prompt); });
}

void QuestionController::setNoteText(const QString& note)
{
    edit([&](CreatorQuestion& question) { question.setNoteText(note); });
}

void QuestionController::removeImage()
{
    edit([](CreatorQuestion& question) { question.image = {}; });
}

bool QuestionController::dropImages(int slot, const QList<QUrl>& files)
{
    // `all_of` is true of an empty list, so that case is asked for first.
    if (files.isEmpty() || !std::all_of(files.begin(), files.end(), [](const QUrl& file) { return file.isLocalFile(); }))
        return false;
    emit imagesDropped(slot, files);
    return true;
}

void QuestionController::addAnswer()
{
    edit([](CreatorQuestion& question) { question.addAnswer(); });
}

void QuestionController::fillAnswers()
{
    // The whole list is replaced by blank answers, so none written before is kept.
    edit([](CreatorQuestion& question) { question.answers = QList<CreatorQuestion::Answer>(question.minimumAnswers()); });
}

void QuestionController::selectAnswerMode(int mode)
{
    edit([&](CreatorQuestion& question) { question.selectAnswerMode(QuizAnswerMode(mode)); });
}

void QuestionController::selectMultipleWords(bool multiple)
{
    edit([&](CreatorQuestion& question) {
        question.multipleWords = multiple;
        if (!multiple)
            question.keepFirstCorrect();
    });
}

void QuestionController::repairBinaryChoices()
{
    edit([](CreatorQuestion& question) { question.repairBinaryChoices(); });
}
