/*
 * Offers the fonts of questions as QML properties and static functions. Each is chosen anew at
 * every call from the fonts of VelariTypography, by the one flag in the shared object. QML reads
 * them again on fontsChanged, which follows both a change of the flag and a change in the
 * typography.
 */
#pragma once

#include "VelariUI/Typography/Typography.h"

class Preferences;

/// The fonts inside questions, which a person can have extra large.
class VelariQuestionType : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool large READ large WRITE setLarge NOTIFY largeChanged)

    using Type = VelariTypography;

public:
// The getter is static and keeps nothing, so a font is never older than the call.
#define VELARI_FONT(NAME, FONT)                                                                                        \
    Q_PROPERTY(QFont NAME READ NAME NOTIFY fontsChanged)                                                               \
    static QFont NAME() { return FONT; }

    // Some fonts are made from others here: changing detail also changes caption, metric and
    // captionMetric. When large, detail takes the font that body has otherwise.
    VELARI_FONT(title, isLarge() ? Type::moduleHeadingLarge() : Type::moduleHeading())
    VELARI_FONT(heading, isLarge() ? Type::questionLargeHeading() : Type::pageTitle())
    VELARI_FONT(headingMetric, Type::digits(heading()))
    VELARI_FONT(body, isLarge() ? Type::title() : Type::page())
    VELARI_FONT(numericInput, Type::digits(body()))
    VELARI_FONT(label, isLarge() ? Type::questionLargeLabel() : Type::pageLabel())
    VELARI_FONT(detail, isLarge() ? Type::page() : Type::section())
    VELARI_FONT(caption, detail())
    VELARI_FONT(metric, Type::digits(detail()))
    VELARI_FONT(captionMetric, metric())
    VELARI_FONT(detailLabel, isLarge() ? Type::pageLabel() : Type::sectionLabel())
    VELARI_FONT(action, detailLabel())
    VELARI_FONT(detailEmphasis, isLarge() ? Type::pageTitle() : Type::sectionTitle())
    VELARI_FONT(captionEmphasis, detailEmphasis())
#undef VELARI_FONT

    static VelariQuestionType& shared();
    static VelariQuestionType* create(QQmlEngine*, QJSEngine*);

    /// Takes the person's choice from the studio's preferences and keeps it there from now on.
    void rememberIn(Preferences& preferences);

    bool large() const { return m_large; }
    void setLarge(bool large);

signals:
    void largeChanged();
    void fontsChanged();

private:
    // Private, so that shared() makes the only object and QML has to get it through create().
    VelariQuestionType();
    static bool isLarge() { return shared().m_large; }

    bool m_large = false;
};
