/*
 * Chooses the name of a widget's view by its group, and for tools by its id; an empty string means
 * none.
 */
#include "widgets/views/WidgetViews.h"

QString viewOf(const WidgetSpec& spec)
{
    static const std::map<QString, QString> views{
        {"notes", "ToolNotes"},     {"tasks", "ToolList"},  {"agenda", "ToolList"},
        {"timer", "ToolCountdown"}, {"picker", "ToolDraw"},
    };
    switch (spec.group) {
    case WidgetSpec::Group::projects: return spec.original ? QString() : QStringLiteral("ProjectWidgets");
    case WidgetSpec::Group::journey: return QStringLiteral("JourneyCard");
    // at throws for an id the map lacks, so every tool needs an entry there.
    case WidgetSpec::Group::tools: return views.at(spec.id);
    case WidgetSpec::Group::profile:
    case WidgetSpec::Group::data: break;
    }
    return {};
}
