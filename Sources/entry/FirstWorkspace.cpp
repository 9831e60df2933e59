/*
 * Fills the desk from the route; a custom one uses the typed title as subject and gets a note
 * title only with it.
 */
#include "entry/FirstWorkspace.h"

StudyDeskStart FirstWorkspace::study() const
{
    StudyDeskStart start{.subject = customTitle, .suggestion = writingPrompt(route), .practising = practising()};
    if (route != FirstRoute::custom) {
        start.subject = studySubject(route);
        start.title = info(route).title;
    } else if (!customTitle.isEmpty()) {
        start.title = QStringLiteral("Erste Notiz");
    }
    return start;
}
