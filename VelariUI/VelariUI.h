#pragma once

class QQmlEngine;
class Surroundings;

/// Makes the QML module "VelariUI" known to an engine. Its components read what the desktop's user asked for from
/// these surroundings, which outlive the engine. It comes before the first window.
void installVelariUI(QQmlEngine& engine, Surroundings& surroundings);
