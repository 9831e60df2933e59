#pragma once

class QQmlEngine;
class Surroundings;

/// Makes all modules of the studio known to an engine, and "Samples" with them.
void installSamples(QQmlEngine& engine, Surroundings& surroundings);
