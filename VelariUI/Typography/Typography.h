/*
 * Hands QML its fonts as properties of a singleton and builds each QFont afresh when it is read.
 * The getters are static: they go through on() for a text style or fixed() for a set size, and
 * spaced() adds letter spacing to a font from on(). The properties share the signal changed(),
 * which makes bindings read them again. The invokable functions have no signal: a binding calls
 * them again only when something else that it reads changes.
 */
#pragma once

#include <QFont>
#include <QObject>
#include <QtQml/qqml.h>

#include <algorithm>

class QJSEngine;
class QQmlEngine;

/// The fonts of the studio, named by their role. Those on a text style grow with the desktop's text size; those of a
/// fixed size belong into frames of a fixed size. Headings come with the letter spacing that suits them. Some fonts
/// still wait for their use.
class VelariTypography : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    /// Sizes of the text styles at the usual text size.
    enum Style {
        questionHeadingLarge = 27,
        largeTitle = 26,
        questionHeading = 24,
        title1 = 22,
        title2 = 17,
        title3 = 15,
        // Same value as running, so on() can't tell the two apart: heading and primaryAction are
        // both 13 at weight 600. To make them differ, one of the two needs another number.
        headline = 13,
        running = 13,
        callout = 12,
        small = 11,
        smallest = 10,
    };
    // The numbers are those of QFont::Weight. The enum is unscoped so that its values turn into
    // int by themselves, which the weight constants below rely on.
    enum Weight { light = 300, regular = 400, medium = 500, semibold = 600, bold = 700, heavy = 800 };
    // Scoped, unlike the two above: the class has members called digits and emojis too, and plain
    // enumerators of these names would clash with them. For the same reason no font may be named
    // like a Style or a Weight.
    enum class Cut {
        plain,
        digits, ///< digits of one width, so that a number that changes doesn't jump
        monospaced,
        emojis, ///< every sign that can be an emoji is one
    };

    static QFont on(Style style, Weight weight = regular, Cut cut = Cut::plain);
    // The letter spacing is in pixels here. Whoever has a fraction multiplies it by the size
    // first, as modeHeading() and entryHeading() do.
    static QFont fixed(double size, Weight weight, double letterSpacing = 0, Cut cut = Cut::plain);
    // Takes the font by value and so changes a copy. It serves fonts on text styles, since on()
    // has no parameter for spacing: cipherPrompt is the font of cipherText with 3 pixels added
    // between letters.
    static QFont spaced(QFont font, double letterSpacing);

public:
    // Letter spacing in pixels; of entry and mode headings as a fraction of their size.
    static constexpr double entryHeadingTracking = -0.035;
    static constexpr double modeHeadingTracking = -0.03;
    // From here on the values are pixels and fit the size they are used with. The smaller greeting
    // therefore has its own: -1.6 at 43 is about -0.037 of the size, -1.0 at 32 about -0.031.
    static constexpr double greetingTracking = -1.6;
    static constexpr double greetingCompactTracking = -1.0;
    static constexpr double coverTitleTracking = -2.0;
    static constexpr double coverCompactTracking = -1.0;
    static constexpr double widgetValueTracking = -1.0;
    static constexpr double galleryHeadingTracking = -0.45;
    static constexpr double rosterHeadingTracking = -0.4;
    static constexpr double wordmarkTracking = 1.6;
    static constexpr double coverModeTracking = 1.7;
    static constexpr double cipherTracking = 3.0;

// One entry makes both the property and the static getter that it reads, so C++ can call
// VelariTypography::body() without an object. The commas inside on(...) or fixed(...) don't split
// the macro's arguments because parentheses enclose them. Every entry notifies through changed(),
// even one of a fixed size.
#define VELARI_FONT(NAME, FONT)                                                                                        \
    Q_PROPERTY(QFont NAME READ NAME NOTIFY changed)                                                                    \
    static QFont NAME() { return FONT; }

    // On text styles, from large to small.
    VELARI_FONT(moduleHeadingLarge, on(questionHeadingLarge, semibold))
    VELARI_FONT(display, on(largeTitle))
    VELARI_FONT(channelTitle, on(largeTitle, medium))
    VELARI_FONT(emojis, on(largeTitle, regular, Cut::emojis))
    VELARI_FONT(moduleHeading, on(questionHeading, semibold))
    VELARI_FONT(title, on(title1))
    VELARI_FONT(rating, on(title1, medium))
    VELARI_FONT(questionLargeLabel, on(title1, medium))
    VELARI_FONT(questionLargeHeading, on(title1, semibold))
    VELARI_FONT(catalogTitle, on(title1, semibold))
    VELARI_FONT(wheelValue, on(title1, bold, Cut::digits))
    VELARI_FONT(page, on(title2))
    VELARI_FONT(pageLabel, on(title2, medium))
    VELARI_FONT(pageTitle, on(title2, semibold))
    VELARI_FONT(pageEmphasis, on(title2, bold))
    VELARI_FONT(questionTitle, on(title2, semibold))
    VELARI_FONT(section, on(title3))
    VELARI_FONT(sectionLabel, on(title3, medium))
    VELARI_FONT(sectionTitle, on(title3, semibold))
    VELARI_FONT(sectionEmphasis, on(title3, bold))
    VELARI_FONT(elementSymbol, on(title3, bold))
    VELARI_FONT(sectionMetric, on(title3, regular, Cut::digits))
    VELARI_FONT(cipherPrompt, spaced(on(title3, semibold, Cut::monospaced), cipherTracking))
    VELARI_FONT(cipherText, on(title3, semibold, Cut::monospaced))
    VELARI_FONT(cipherCandidate, on(title3, regular, Cut::monospaced))
    VELARI_FONT(heading, on(headline, semibold))
    VELARI_FONT(headingMetric, on(headline, semibold, Cut::digits))
    VELARI_FONT(body, on(running))
    VELARI_FONT(label, on(running, medium))
    VELARI_FONT(primaryAction, on(running, semibold))
    VELARI_FONT(numericInput, on(running, regular, Cut::digits))
    VELARI_FONT(questionCompact, on(running, medium))
    VELARI_FONT(questionPreview, on(running))
    VELARI_FONT(detail, on(callout))
    VELARI_FONT(detailLabel, on(callout, medium))
    VELARI_FONT(action, on(callout, medium))
    VELARI_FONT(detailEmphasis, on(callout, semibold))
    VELARI_FONT(metric, on(callout, regular, Cut::digits))
    VELARI_FONT(score, on(callout, bold, Cut::digits))
    VELARI_FONT(caption, on(small))
    VELARI_FONT(captionLabel, on(small, medium))
    VELARI_FONT(captionEmphasis, on(small, semibold))
    VELARI_FONT(markerNumber, on(small, bold))
    VELARI_FONT(captionMetric, on(small, regular, Cut::digits))
    VELARI_FONT(code, on(small, regular, Cut::monospaced))
    VELARI_FONT(zoomValue, on(small, medium, Cut::monospaced))
    VELARI_FONT(wordmark, spaced(on(small, medium, Cut::monospaced), wordmarkTracking))
    VELARI_FONT(finePrint, on(smallest))
    VELARI_FONT(fineMetric, on(smallest, regular, Cut::digits))

    // Of a fixed size, from small to large.
    VELARI_FONT(windowSymbol, fixed(6, heavy))
    VELARI_FONT(portraitOverflow, fixed(12, semibold, 0, Cut::digits))
    VELARI_FONT(coverMode, fixed(12, semibold, coverModeTracking))
    VELARI_FONT(coverArrow, fixed(13, semibold))
    VELARI_FONT(collapseSymbol, fixed(15, semibold))
    VELARI_FONT(widgetPreviewValue, fixed(15, semibold))
    VELARI_FONT(toolSymbol, fixed(16, medium))
    VELARI_FONT(galleryTitle, fixed(16, medium))
    VELARI_FONT(providerMark, fixed(16, semibold))
    VELARI_FONT(themeCheck, fixed(17, semibold))
    VELARI_FONT(floorSymbol, fixed(20, medium))
    VELARI_FONT(rosterHeadingCompact, fixed(20, medium, rosterHeadingTracking))
    VELARI_FONT(galleryHeading, fixed(21, medium, galleryHeadingTracking))
    VELARI_FONT(projectSymbol, fixed(22, light))
    VELARI_FONT(rosterHeading, fixed(22, medium, rosterHeadingTracking))
    VELARI_FONT(coverShallow, fixed(24, semibold))
    VELARI_FONT(widgetPreviewSymbol, fixed(28, medium))
    VELARI_FONT(widgetValueCompact, fixed(30, medium, widgetValueTracking, Cut::digits))
    VELARI_FONT(greetingCompact, fixed(32, medium, greetingCompactTracking))
    VELARI_FONT(coverCompact, fixed(32, semibold, coverCompactTracking))
    VELARI_FONT(modeSymbol, fixed(32, light))
    VELARI_FONT(learningProgress, fixed(32, medium))
    VELARI_FONT(profileScore, fixed(34, semibold))
    VELARI_FONT(widgetValue, fixed(36, medium, widgetValueTracking, Cut::digits))
    VELARI_FONT(greeting, fixed(43, medium, greetingTracking))
    VELARI_FONT(timerValue, fixed(44, medium, 0, Cut::digits))
    VELARI_FONT(flagArtwork, fixed(260, regular))
#undef VELARI_FONT

    // As large as the place they stand in asks for.
    Q_INVOKABLE static QFont welcome(double size) { return fixed(size, medium); }
    Q_INVOKABLE static QFont modeHeading(double size) { return fixed(size, semibold, modeHeadingTracking * size); }
    // At entryHeadingSize, 47, the spacing is -0.035 * 47 = -1.645 pixels; it grows with the size,
    // so the heading looks equally tight at each.
    Q_INVOKABLE static QFont entryHeading(double size) { return fixed(size, semibold, entryHeadingTracking * size); }
    Q_INVOKABLE static QFont coverTitle(double size)
    {
        // The font takes 5.4 % of the given size and stops at 60: 1000 gives 54, while 1200 would
        // give 64.8 and gets 60. The spacing stays at -2 pixels whatever the size.
        return fixed(std::min(size * 0.054, 60.0), semibold, coverTitleTracking);
    }
    // The initials take a share of the size they are given: 50 makes 18 here and 17 in
    // profileInitials().
    Q_INVOKABLE static QFont collaboratorInitials(double size) { return fixed(size * 0.36, semibold); }
    Q_INVOKABLE static QFont profileInitials(double size) { return fixed(size * 0.34, medium); }
    Q_INVOKABLE static QFont gridLetter(double size) { return fixed(size * 0.56, semibold, 0, Cut::monospaced); }
    Q_INVOKABLE static QFont shopSymbol(double size) { return fixed(size, regular); }

// CONSTANT keeps the MEMBER property read-only, as a constexpr member has to be, and lets QML bind
// to it without a change signal.
#define VELARI_CONSTANT(TYPE, NAME, VALUE)                                                                             \
    Q_PROPERTY(TYPE NAME MEMBER NAME CONSTANT)                                                                         \
    static constexpr TYPE NAME = VALUE;

    // The weights below go out as plain numbers because the enum Weight is private and not
    // registered with QML: semibold arrives there as 600.
    VELARI_CONSTANT(double, entryHeadingSize, 47)
    VELARI_CONSTANT(double, modeHeadingSize, 39)
    VELARI_CONSTANT(int, statisticWeight, semibold)
    VELARI_CONSTANT(int, learnerScoreWeight, medium)
    VELARI_CONSTANT(int, newsReadWeight, regular)
    VELARI_CONSTANT(int, newsUnreadWeight, semibold)
    VELARI_CONSTANT(int, gridProgressWeight, bold)
#undef VELARI_CONSTANT

    /// The same font with digits of one width.
    Q_INVOKABLE static QFont digits(QFont font);

    static VelariTypography& shared();
    static VelariTypography* create(QQmlEngine*, QJSEngine*);
    /// How large the desktop's user wants text; 1 is usual.
    void setTextScale(double scale);

signals:
    void changed();

private:
    // Private so that QML has to call create(). It would prefer a public default constructor and
    // make an object of its own, which a setTextScale() on shared() never reaches.
    VelariTypography() = default;

    double m_textScale = 1;
};
