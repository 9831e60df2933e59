/*
 * Paints test pictures and turns loose QML settings into a filter. The numbered picture is the
 * painted house with a figure on top, so both have the same size.
 */
#include "samples/SamplePictures.h"

#include "platform/PictureFile.h"
#include "questions/visual/QuizVisualState.h"

#include <QPainter>

QImage SamplePictures::picture(const QString& file) const
{
    if (!file.isEmpty())
        return readPicture(file, 1600);
    QImage image(1200, 900, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    QLinearGradient sky(0, 0, 0, 900);
    sky.setColorAt(0, QColor(0x5A, 0x9B, 0xD8));
    sky.setColorAt(1, QColor(0xE8, 0xF1, 0xF5));
    // A new QImage holds uninitialised pixels, so the sky has to cover all of it first.
    painter.fillRect(image.rect(), sky);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0x6F, 0x9E, 0x4C));
    // The hill's top lies at 1100 - 420 = 680. The wall ends at 420 + 280 = 700, so the house
    // stands a little inside the hill and no sky shows beneath it.
    painter.drawEllipse(QPoint(600, 1100), 1100, 420);
    painter.fillRect(430, 420, 340, 280, QColor(0xC4, 0x52, 0x38));
    painter.setBrush(QColor(0x4A, 0x2A, 0x24));
    painter.drawPolygon(QPolygon({{380, 430}, {600, 230}, {820, 430}}));
    painter.fillRect(560, 560, 80, 140, QColor(0xF2, 0xD4, 0x7A));
    return image;
}

QImage SamplePictures::numbered(int number) const
{
    QImage image = picture();
    QPainter painter(&image);
    QFont font;
    font.setPixelSize(260);
    painter.setFont(font);
    painter.setPen(Qt::white);
    painter.drawText(image.rect().adjusted(40, 0, 0, 0), Qt::AlignLeft | Qt::AlignTop, QString::number(number));
    return image;
}

QuizFilter SamplePictures::filter(const QVariantMap& settings) const
{
    const auto text = [&](const QString& key) { return settings.value(key).toString().toStdString(); };
    // A name that no kind has falls back to a plain picture. The state is then made for that kind,
    // so an intensity that isn't given stays at the state's own value, while progress starts at 0.
    const auto kind = records::named<QuizVisualKind>(text(QStringLiteral("kind"))).value_or(QuizVisualKind::picture);
    QuizVisualState state(kind);
    state.effect = records::named<QuizImageEffect>(text(QStringLiteral("effect"))).value_or(QuizImageEffect::none);
    state.intensity = settings.value(QStringLiteral("intensity"), state.intensity).toDouble();
    return {kind, state, settings.value(QStringLiteral("progress")).toDouble()};
}
