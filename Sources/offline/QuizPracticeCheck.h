#pragma once

#include "offline/OfflineProblem.h"

#include <stop_token>

class QuestionTrial;

/// Whether nothing keeps a question from being played, also what only shows when its pictures are compared or its
/// letters are laid out.
tl::expected<bool, Cancelled> isReadyForPractice(const QuestionTrial& trial, const std::stop_token& stopped);
