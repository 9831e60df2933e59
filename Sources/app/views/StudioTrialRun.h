#pragma once

class QQmlEngine;

/// Whether this computer has all that the studio ever loads, also what few need and nobody has asked for yet. Where a
/// library is missing, it ends the program, as it would later.
bool findsAllItNeeds(QQmlEngine& engine);
