#pragma once

#include "platform/Preferences.h"
#include "VelariUI/Appearance/Appearance.h"

/// The look that the user chose: colours, question type and dots of the board. It is remembered across launches, for
/// all accounts, and there is one for the whole studio.
class StudioAppearance : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The studio has one.")
    Q_PROPERTY(int gridInk READ gridInk NOTIFY gridInkChanged)        ///< of the board's dots, 0xRRGGBB
    Q_PROPERTY(QColor gridColor READ gridColor NOTIFY gridInkChanged) ///< what the grid ink looks like
    Q_PROPERTY(int automaticGrid MEMBER automaticGrid CONSTANT)       ///< the grid ink that goes with the appearance

public:
    static constexpr int automaticGrid = -1;
    static constexpr double readableContrast = 4.5;

    /// Takes up the look that was chosen last: it comes before the first window.
    explicit StudioAppearance(std::shared_ptr<Preferences> preferences, QObject* parent = nullptr);

    /// The own appearance that a person means by "#29565A"; undefined for any other text.
    Q_INVOKABLE static QVariant parse(const QString& text);
    /// "#29565A".
    Q_INVOKABLE static QString hex(const QColor& color);
    Q_INVOKABLE static bool readable(const VelariAppearance& appearance);

    /// Remembers the appearance and makes it the current one. One that isn't readable changes nothing.
    Q_INVOKABLE void apply(const VelariAppearance& appearance);
    /// The own appearance that was applied last, whatever preset came after it.
    Q_INVOKABLE VelariAppearance custom() const;

    int gridInk() const;
    QColor gridColor() const;
    Q_INVOKABLE void setGridColor(const QColor& color);
    Q_INVOKABLE void resetGrid();

signals:
    void gridInkChanged();

private:
    std::optional<VelariAppearance> stored(const QString& key) const;

    const std::shared_ptr<Preferences> m_preferences;
};
