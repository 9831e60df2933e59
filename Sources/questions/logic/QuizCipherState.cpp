#include "questions/logic/QuizCipherState.h"

#include <QRandomGenerator>

#include <limits>

quint32 QuizCipherState::randomSeed()
{
    return 1 + QRandomGenerator::system()->bounded(std::numeric_limits<quint32>::max());
}

void records::Codec<QuizCipherMethod>::read(const Value& value, QuizCipherMethod& into, Reader& reader)
{
    quint8 number = 0;
    reader.read(value, number);
    if (number > quint8(QuizCipherMethod::atbash))
        reader.refuse("no such method");
    into = QuizCipherMethod(number);
}

const records::Description<QuizCipherState>& QuizCipherState::description()
{
    static const auto fields =
        records::Description<QuizCipherState>{
            records::field<&QuizCipherState::method>("method"),
            records::field<&QuizCipherState::shift>("shift"),
            records::field<&QuizCipherState::showShift>("showShift"),
            records::field<&QuizCipherState::seed>("seed"),
        }
            .afterReading([](QuizCipherState& state, records::Reader&) {
                if (!shifts.contains(state.shift))
                    state.shift = 3;
                if (state.seed == 0)
                    state.seed = 1;
            });
    return fields;
}
