#pragma once

#include <QObject>

#include <type_traits>

// The fields of records as properties of the objects that views talk to, one line each. The object has `data()`, which
// gives the record, `edit()`, which changes it, and the signal `changed`.

/// A field under its own name: QUIZ_FIELD(QString, hint)
#define QUIZ_FIELD(TYPE, NAME)                                                                                         \
    Q_PROPERTY(TYPE NAME READ NAME WRITE write_##NAME NOTIFY changed)                                                  \
    TYPE NAME() const { return static_cast<TYPE>(data().NAME); }                                                       \
    void write_##NAME(const TYPE& value)                                                                               \
    {                                                                                                                  \
        edit([&](auto& record) { record.NAME = static_cast<std::remove_cvref_t<decltype(record.NAME)>>(value); });     \
    }

/// An enumeration, which views compare with its cases by name: `mode === QuizAnswerMode.text`
#define QUIZ_CHOICE(NAME) QUIZ_FIELD(int, NAME)

/// A case of an enumeration for views, in a singleton that has the enumeration's name.
#define QUIZ_CASE(ENUMERATION, NAME)                                                                                   \
    Q_PROPERTY(int NAME MEMBER NAME CONSTANT)                                                                          \
    static constexpr int NAME = int(ENUMERATION::NAME);
