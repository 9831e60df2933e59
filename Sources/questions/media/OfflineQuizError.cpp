/*
 * Gives a German sentence for each error. The one for invalidPackage stands after the switch, so
 * it also serves a value outside the enum.
 */
#include "questions/media/OfflineQuizError.h"

QString sentence(OfflineQuizError error)
{
    switch (error) {
    case OfflineQuizError::keyUnavailable: return QStringLiteral("Der Schlüssel zu den Offline-Inhalten fehlt.");
    case OfflineQuizError::invalidDocument: return QStringLiteral("Der Inhalt kann nicht offline gespeichert werden.");
    case OfflineQuizError::invalidPackage: break;
    }
    return QStringLiteral("Das Paket ist beschädigt oder passt nicht zu diesem Quiz.");
}
