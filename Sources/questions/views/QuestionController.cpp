#include "questions/views/QuestionController.h"

#include <QImage>

namespace {

QVariantList picturesOf(const CreatorQuestion& question)
{
    QVariantList pictures;
    const auto add = [&pictures](const ProjectImage& image) {
        if (!image.isNull())
            pictures.append(image.picture());
    };
    if (question.module.allowsPromptImage())
        add(question.image);
    else if (question.module.usesImageSlots())
        for (const QuizAsset& asset : question.visual.assets)
            add(asset.image);
    return pictures;
}

} // namespace

void QuestionController::setSession(ProjectSession* session)
{
    if (!m_project.take(session, this, &QuestionController::update))
        return;
    emit sessionChanged();
    update();
}

void QuestionController::setQuestion(qint64 id)
{
    if (m_id == id)
        return;
    m_id = id;
    emit questionChanged();
    update();
}

void QuestionController::setPrompt(const QString& prompt)
{
    if (session() && prompt != this->prompt())
        session()->updateQuestion(m_id, [&](CreatorQuestion& question) { question.setPrompt(prompt); });
}

int QuestionController::imageSlot() const
{
    if (!m_question->module.usesImageSlots())
        return m_question->module.allowsPromptImage() ? 0 : -1;
    const QList<QuizAsset>& assets = m_question->visual.assets;
    const auto free =
        std::find_if(assets.begin(), assets.end(), [](const QuizAsset& asset) { return asset.image.isNull(); });
    return free != assets.end() ? int(free - assets.begin()) : assets.isEmpty() ? -1 : 0;
}

void QuestionController::removePicture()
{
    if (session() && !takesSeveral())
        session()->updateQuestion(m_id, [](CreatorQuestion& question) {
            if (question.module.usesImageSlots())
                question.visual.replace(0, {}, {});
            else
                question.image = {};
        });
}

void QuestionController::update()
{
    const auto& questions = m_project.data().questions;
    const auto found = questions.find(m_id);
    if (found == questions.end() || found->second.sharesWith(m_question))
        return;
    m_question = found->second;
    emit changed();
    if (const QVariantList pictures = picturesOf(*m_question); std::exchange(m_pictures, pictures) != pictures)
        emit picturesChanged();
}
