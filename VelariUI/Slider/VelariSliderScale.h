#pragma once

#include <QObject>
#include <QtQml/qqml.h>

#include <optional>

/// The values a slider can take: every value of a range, or points at even distances from its lower end and its upper
/// end.
struct VelariSliderScale {
    double lower = 0;
    double upper = 1;
    std::optional<double> step; ///< finite and above 0

    /// A step that makes no sense is dropped.
    static VelariSliderScale make(double lower, double upper, double step);

    /// Where a value stands, from 0 to 1.
    double fraction(double value) const;
    /// The value at a place of the track.
    double value(double fraction) const;
    /// The next value in one direction: a hundredth of the range where there are no steps.
    double adjusted(double value, bool increasing) const;

private:
    double span() const { return upper - lower; }
    bool hasRoom() const;
    double atOffset(double offset) const;
};

/// The rules of VelariSlider for its QML.
class VelariSliderRules : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static double fraction(double value, double from, double to)
    {
        return VelariSliderScale::make(from, to, 0).fraction(value);
    }
    Q_INVOKABLE static double valueAt(double fraction, double from, double to, double step)
    {
        return VelariSliderScale::make(from, to, step).value(fraction);
    }
    Q_INVOKABLE static double adjusted(double value, bool increasing, double from, double to, double step)
    {
        return VelariSliderScale::make(from, to, step).adjusted(value, increasing);
    }
};
