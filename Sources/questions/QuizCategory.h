/*
 * Gives each group of questions its German name and its theme colour. The table and the switch
 * both cover the whole enumeration, so a new category needs a row in one and a case in the other.
 */
#pragma once

#include "platform/ThemeColor.h"

/// The groups in which kinds of questions are offered; their names head the sections.
enum class QuizCategory { text, visual, media, activity, logic, anime, screen, music };

template <>
struct records::Names<QuizCategory> {
    static constexpr std::pair<QuizCategory, std::string_view> table[] = {
        {QuizCategory::text, "Text & Wissen"},   {QuizCategory::visual, "Visuell"},
        {QuizCategory::media, "Audio & Video"},  {QuizCategory::activity, "Interaktiv"},
        {QuizCategory::logic, "Logik"},          {QuizCategory::anime, "Anime & Manga"},
        {QuizCategory::screen, "Film & Serien"}, {QuizCategory::music, "Musik"},
    };
};

constexpr ThemeColor color(QuizCategory category)
{
    switch (category) {
    case QuizCategory::text: return ThemeColor::sky;
    case QuizCategory::visual: return ThemeColor::orchid;
    case QuizCategory::media: return ThemeColor::apricot;
    case QuizCategory::activity: return ThemeColor::lagoon;
    case QuizCategory::logic: return ThemeColor::lime;
    case QuizCategory::anime: return ThemeColor::rose;
    case QuizCategory::screen: return ThemeColor::iris;
    case QuizCategory::music: return ThemeColor::sun;
    }
    // Reached only by a value that is none of the enumerators. As the switch has no default label,
    // compilers can warn of a forgotten case.
    return ThemeColor::accent;
}
