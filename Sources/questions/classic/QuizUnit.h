#pragma once

#include "Records/Names.h"

/// The unit of an estimate. The stored names are also the labels.
enum class QuizUnit {
    meters,
    kilometers,
    centimeters,
    miles,
    feet,
    count,
    people,
    years,
    days,
    hours,
    minutes,
    seconds,
    kilograms,
    grams,
    liters,
    speed,
    area,
    temperature,
    percent,
    euros
};

template <>
struct records::Names<QuizUnit> {
    static constexpr std::pair<QuizUnit, std::string_view> table[] = {
        {QuizUnit::meters, "m"},        {QuizUnit::kilometers, "km"}, {QuizUnit::centimeters, "cm"},
        {QuizUnit::miles, "mi"},        {QuizUnit::feet, "ft"},       {QuizUnit::count, "Stück"},
        {QuizUnit::people, "Personen"}, {QuizUnit::years, "Jahre"},   {QuizUnit::days, "Tage"},
        {QuizUnit::hours, "h"},         {QuizUnit::minutes, "min"},   {QuizUnit::seconds, "s"},
        {QuizUnit::kilograms, "kg"},    {QuizUnit::grams, "g"},       {QuizUnit::liters, "l"},
        {QuizUnit::speed, "km/h"},      {QuizUnit::area, "km²"},      {QuizUnit::temperature, "°C"},
        {QuizUnit::percent, "%"},       {QuizUnit::euros, "€"},
    };
};

/// The units in which a distance is given: they come first.
constexpr bool isDistance(QuizUnit unit) { return unit <= QuizUnit::feet; }
