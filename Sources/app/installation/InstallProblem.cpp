/*
 * Turns each kind of install problem into the German text for the user and tells which kinds still
 * mean success. The overloads of `sentence` build on one another: a missing menu entry adds the
 * sentence of its file problem.
 */
#include "app/installation/InstallProblem.h"

namespace {

const QString done = QStringLiteral("Die neue Version wurde installiert.");

} // namespace

QString sentence(InstallRefusal refusal)
{
    switch (refusal) {
    case InstallRefusal::wrongApp:
        return QStringLiteral("Die App oder das Ziel gehört nicht zu dieser Ausgabe von Tavvel.");
    case InstallRefusal::inUse: return QStringLiteral("Beende zuerst die andere geöffnete Version von Tavvel.");
    case InstallRefusal::downgrade: return QStringLiteral("In Programme liegt bereits eine neuere Version.");
    case InstallRefusal::invalidSignature:
        return QStringLiteral("Die Signatur der neuen App konnte nicht bestätigt werden.");
    case InstallRefusal::notStarting: return QStringLiteral("Die neue Version startet auf diesem Computer nicht.");
    // Leaves the switch for the text below, which a value outside the enumeration would get too.
    case InstallRefusal::fixedPlace: break;
    }
    return QStringLiteral("Auf diesem Datenträger kann die neue Version die alte nicht in einem Schritt ersetzen. "
                          "Lösche zuerst den Ordner ~/.local/opt/Tavvel.app.");
}

QString sentence(const InstallRemains& remains)
{
    // An empty `failure` stands for success, so the text then opens with `done` before it names
    // the folder.
    return (remains.failure.isEmpty() ? done : remains.failure)
           + QStringLiteral(" Der temporäre Ordner konnte nicht entfernt werden: ") + remains.folder;
}

QString sentence(MissingMenuEntry missing)
{
    return done + QStringLiteral(" Im Menü fehlt sie noch: ") + sentence(missing.problem);
}

bool isInstalled(const InstallProblem& problem)
{
    // A refusal or a plain file problem gives false. For remains the empty `failure` decides.
    const auto* remains = std::get_if<InstallRemains>(&problem);
    return std::holds_alternative<MissingMenuEntry>(problem) || (remains && remains->failure.isEmpty());
}
