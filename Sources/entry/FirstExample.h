#pragma once

#include "entry/FirstActivity.h"
#include "VelariUI/Motion/Durations.h"

#include <QPointF>

/// What newcomers see of an activity when they choose it. Every text is a list of lines that may also follow one
/// another in one.
struct FirstExample {
    using Lines = QStringList;

    QString title; ///< short
    Lines question;
    QStringList answers = {};      ///< that can be tried
    QList<Lines> description = {}; ///< in place of answers

    static const FirstExample& of(FirstActivity activity);
};

/// What a tried answer is told.
QList<FirstExample::Lines> feedback(FirstActivity activity, const QString& answer);

/// One example giving way to another.
struct ExampleSwitch {
    static constexpr double duration = VelariDuration::depart + VelariDuration::contentChange; ///< seconds

    FirstActivity previous;
    QString previousAnswer;
    double start; ///< of Surroundings::uptime

    struct Frame {
        FirstActivity item; ///< that is seen
        double opacity;
        double offset; ///< downwards, in pixels
    };
    Frame frame(double elapsed, FirstActivity destination) const;

    /// Begins while another switch may still run: with what is seen then, as strong as it is seen. Nothing when that is
    /// where it leads.
    static std::optional<ExampleSwitch> begin(const std::optional<ExampleSwitch>& running, double now,
                                              FirstActivity from, const QString& answer, FirstActivity to);

    friend bool operator==(const ExampleSwitch&, const ExampleSwitch&) = default;
};

/// Whether a drag leads back from an example to the list: from the left edge and mostly sideways.
bool returnsToChoices(double startX, QPointF way);
