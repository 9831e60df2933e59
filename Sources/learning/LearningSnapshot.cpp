#include "learning/LearningSnapshot.h"

using records::field;

const records::Description<LearningProgress::Recall>& LearningProgress::Recall::description()
{
    static const records::Description<Recall> fields{
        field<&Recall::attempts>("attempts"),
        field<&Recall::solved>("solved"),
        field<&Recall::lastGapDays>("last_gap_days"),
    };
    return fields;
}

const records::Description<LearningProgress>& LearningProgress::description()
{
    static const records::Description<LearningProgress> fields{
        field<&LearningProgress::afterBreak>("after_break"),
        field<&LearningProgress::practiceSolved>("practice_solved"),
        field<&LearningProgress::corrections>("corrections"),
        field<&LearningProgress::transferAttempts>("transfer_attempts"),
        field<&LearningProgress::transferSolved>("transfer_solved"),
        field<&LearningProgress::hintsShown>("hints_shown"),
        field<&LearningProgress::expansionsSolved>("expansions_solved"),
        field<&LearningProgress::assistedSolved>("assisted_solved"),
        field<&LearningProgress::patterns>("patterns"),
    };
    return fields;
}

bool LearningProgress::hasActivity() const
{
    return practiceSolved || assistedSolved || corrections || hintsShown || transferAttempts || expansionsSolved;
}

const records::Description<LearningGuidance>& LearningGuidance::description()
{
    static const records::Description<LearningGuidance> fields{
        field<&LearningGuidance::available>("available"),
        field<&LearningGuidance::preferred>("preferred"),
        field<&LearningGuidance::recommended>("recommended"),
    };
    return fields;
}

QList<LearningTopic::Aid> LearningGuidance::choices() const
{
    QList<LearningTopic::Aid> choices;
    for (const QString& id : available)
        for (const auto& aid : LearningTopic::aids())
            if (aid.id == id)
                choices.append(aid);
    return choices;
}

const records::Description<LearningResult>& LearningResult::description()
{
    static const records::Description<LearningResult> fields{
        field<&LearningResult::correct>("correct"),   field<&LearningResult::pattern>("pattern"),
        field<&LearningResult::feedback>("feedback"), field<&LearningResult::completedStep>("completed_step"),
        field<&LearningResult::assisted>("assisted"),
    };
    return fields;
}

const records::Description<LearningNumberLine>& LearningNumberLine::description()
{
    static const records::Description<LearningNumberLine> fields{
        field<&LearningNumberLine::denominator>("denominator"),
        field<&LearningNumberLine::start>("start"),
        field<&LearningNumberLine::end>("end"),
        field<&LearningNumberLine::whole>("whole"),
    };
    return fields;
}

const records::Description<LearningHelp>& LearningHelp::description()
{
    static const records::Description<LearningHelp> fields{
        field<&LearningHelp::kind>("kind"),
        field<&LearningHelp::title>("title"),
        field<&LearningHelp::lines>("lines"),
        field<&LearningHelp::numberLine>("number_line"),
    };
    return fields;
}

const records::Description<LearningSnapshot>& LearningSnapshot::description()
{
    static const records::Description<LearningSnapshot> fields{
        field<&LearningSnapshot::attempt>("attempt"),
        field<&LearningSnapshot::step>("step"),
        field<&LearningSnapshot::prompt>("prompt"),
        field<&LearningSnapshot::progress>("progress"),
        field<&LearningSnapshot::days>("days"),
        field<&LearningSnapshot::dueAt>("due_at"),
        field<&LearningSnapshot::due>("due"),
        field<&LearningSnapshot::assisted>("assisted"),
        field<&LearningSnapshot::deferredCount>("deferred_count"),
        field<&LearningSnapshot::guidance>("guidance"),
        field<&LearningSnapshot::canDefer>("can_defer"),
        field<&LearningSnapshot::inputError>("input_error"),
        field<&LearningSnapshot::result>("result"),
        field<&LearningSnapshot::help>("help"),
    };
    return fields;
}
