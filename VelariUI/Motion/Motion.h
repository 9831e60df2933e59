/*
 * Holds the table of named motions and the type of its entries. A VelariMotionProfile joins a
 * category, a curve, a duration and a delay, and hands QML the curve as a QEasingCurve.
 * VelariMotion is a QML singleton whose entries are compile-time constants; a macro writes each
 * one together with its property, so C++ and QML read the same values. Durations taken from
 * VelariDuration are changed there, the others here. The steps at the end are bare seconds without
 * a curve.
 */
#pragma once

#include "VelariUI/Motion/Curve.h"
#include "VelariUI/Motion/Durations.h"

#include <QObject>
#include <QString>
#include <QtQml/qqml.h>

/// How one named motion runs. In QML it is the value type `velariProfile`; VelariAnimation runs it.
struct VelariMotionProfile {
    // Q_GADGET ends in a private section, so the `public:` below is needed even in a struct. With
    // private fields, VELARI_MOTION couldn't fill it as an aggregate.
    Q_GADGET
    QML_VALUE_TYPE(velariProfile)
    Q_PROPERTY(double duration MEMBER duration CONSTANT) ///< seconds
    Q_PROPERTY(double delay MEMBER delay CONSTANT)       ///< seconds
    Q_PROPERTY(QEasingCurve easing READ easing CONSTANT)

public:
    // VelariMotion takes these names in by `using enum`, so no motion or curve there may have the
    // same name. QML doesn't see the category, as it isn't a property.
    enum class Category { micro, state, disclosure, navigation, entry, direct, gameplay, ambient };
    using Curve = VelariCurve;

    // The order of the fields counts, because VELARI_MOTION fills them by position.
    Category category = Category::state;
    Curve curve{0, 0, 1, 1};
    double duration = 0;
    double delay = 0;

    QEasingCurve easing() const { return curve.easing(); }

    friend bool operator==(const VelariMotionProfile&, const VelariMotionProfile&) = default;
};
Q_DECLARE_METATYPE(VelariMotionProfile)

/// Every animation of the studio is one of these, so that all of it moves in one rhythm and stands still together
/// when a person asks for reduced motion. Durations are seconds. Some motions still wait for their use.
class VelariMotion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    using Profile = VelariMotionProfile;
    using Curve = Profile::Curve;
    using enum Profile::Category;

    // Its control points lie on the ends, so progress equals time: halfway through, the value is
    // 0.5.
    static constexpr Curve linear{0, 0, 1, 1};
    static constexpr Curve easeOut{0, 0, 0.58, 1};
    static constexpr Curve easeInOut{0.42, 0, 0.58, 1};
    static constexpr Curve arriving = Curve::arriving;
    // Sets off slowly, as the first control point rises only 0.04 over 0.38, and slows to a rest,
    // as the second is already at height 1.
    static constexpr Curve departing{0.38, 0.04, 0.65, 1};

public:
// Makes a constant and a property of the same name. What follows the curve becomes the duration
// and, if given, the delay: entryChoices passes 0.24 and 0.06. A curve written out in braces needs
// parentheses around it, or the preprocessor would split it at its commas.
#define VELARI_MOTION(NAME, CATEGORY, CURVE, ...)                                                                      \
    Q_PROPERTY(VelariMotionProfile NAME MEMBER NAME CONSTANT)                                                          \
    static constexpr Profile NAME{CATEGORY, CURVE, __VA_ARGS__};

    // The 1.65 carries it past its end and back: at the curve's parameter 0.5 the value is 0.375 *
    // 1.65 + 0.375 + 0.125, about 1.12. What it drives has to bear more than 1.
    VELARI_MOTION(buttonRelease, micro, (Curve{0.2, 1.65, 0.42, 1}), 0.24)
    VELARI_MOTION(connection, gameplay, linear, VelariDuration::connection)
    VELARI_MOTION(contentChange, state, easeInOut, VelariDuration::contentChange)
    VELARI_MOTION(depart, navigation, departing, VelariDuration::depart)
    VELARI_MOTION(detail, disclosure, easeInOut, 0.22)
    VELARI_MOTION(dragOnset, direct, linear, VelariDuration::dragOnset)
    VELARI_MOTION(entryArrival, entry, arriving, 0.12)
    VELARI_MOTION(entryChoices, entry, easeInOut, 0.24, 0.06)
    VELARI_MOTION(entryDots, entry, easeInOut, 0.18)
    VELARI_MOTION(entryGlass, entry, easeInOut, VelariDuration::entryGlass)
    VELARI_MOTION(entryGrid, entry, easeOut, 0.14)
    VELARI_MOTION(entryRise, entry, (Curve{0.18, 0.68, 0.32, 1}), VelariDuration::entryRise)
    VELARI_MOTION(entryStep, entry, easeInOut, 0.54) // from question to question of a first visit
    VELARI_MOTION(entryWelcome, entry, easeInOut, 0.3)
    VELARI_MOTION(exclusion, micro, easeOut, 0.18)
    VELARI_MOTION(expansion, disclosure, linear, VelariDuration::expansion)
    VELARI_MOTION(grip, direct, linear, VelariDuration::grip)
    VELARI_MOTION(gripHold, direct, linear, VelariDuration::gripHold)
    VELARI_MOTION(hover, micro, arriving, 0.12)
    VELARI_MOTION(insertion, state, easeInOut, VelariDuration::insertion)
    VELARI_MOTION(inspectorFeedback, micro, easeOut, 0.13)
    VELARI_MOTION(landing, state, linear, VelariDuration::landing)
    VELARI_MOTION(layoutChange, state, easeInOut, 0.18)
    VELARI_MOTION(lightRise, ambient, linear, 0.12)
    VELARI_MOTION(lightTail, ambient, linear, VelariDuration::lightTail)
    VELARI_MOTION(member, disclosure, easeInOut, 0.28)
    VELARI_MOTION(navigate, navigation, arriving, VelariDuration::navigate)
    VELARI_MOTION(pickup, direct, linear, VelariDuration::pickup)
    VELARI_MOTION(rail, disclosure, easeInOut, 0.19)
    VELARI_MOTION(selection, micro, departing, 0.09)
    VELARI_MOTION(sheetAppear, entry, linear, 0.05)
    VELARI_MOTION(sheetDepart, entry, linear, 0.06, 0.06)
    VELARI_MOTION(sheetHandoff, entry, linear, 0.12)
    VELARI_MOTION(suggestion, state, easeInOut, 0.25)
    VELARI_MOTION(surface, state, linear, VelariDuration::surface)
    VELARI_MOTION(themeChange, state, (Curve{0.25, 0.05, 0.18, 1}), 0.28)
#undef VELARI_MOTION

#define VELARI_STEP(NAME, SECONDS)                                                                                     \
    Q_PROPERTY(double NAME MEMBER NAME CONSTANT)                                                                       \
    static constexpr double NAME = SECONDS;

    // Between the entries of a group that come or go one after another.
    VELARI_STEP(arrivalStep, 0.005)
    VELARI_STEP(departureStep, 0.003)
    VELARI_STEP(controlStep, 0.01)
    VELARI_STEP(providerStep, 0.014)
    VELARI_STEP(sheetStep, 0.015)
#undef VELARI_STEP
};
