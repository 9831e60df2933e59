#pragma once

class QQmlEngine;
class Surroundings;

/// Makes the QML modules "VelariUI" and "Tavvel" known to an engine.
void installViews(QQmlEngine& engine, Surroundings& surroundings);
