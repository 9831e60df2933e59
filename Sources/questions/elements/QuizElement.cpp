#include "questions/elements/QuizElement.h"

#include "SceneCore/brindor_scene.h"

const QList<QList<QuizElement>>& QuizElement::rows()
{
    // The text belongs to the build, so a failure to read it is thrown at whoever changed it.
    static const auto table = records::read<QList<QList<QuizElement>>>(bre_element_rows()).value();
    return table;
}

const records::Description<QuizElement>& QuizElement::description()
{
    static const records::Description<QuizElement> fields{
        records::field<&QuizElement::id>("id"),
        records::field<&QuizElement::symbol>("symbol"),
        records::field<&QuizElement::name>("name"),
        records::field<&QuizElement::column>("column"),
    };
    return fields;
}
