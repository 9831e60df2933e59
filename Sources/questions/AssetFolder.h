#pragma once

#include "platform/Files.h"
#include "platform/Problem.h"
#include "Records/Records.h"

#include <QUuid>

#include <tl/expected.hpp>

#include <map>
#include <memory>

class ProjectImageFile;

/// The folder of the project that is being read or written: its pictures and clips lie there beside "project.json". The
/// project store puts it into the records::Context.
struct AssetFolder {
    QString path;
    QString problem; ///< that ended the reading or writing, if it was one with a file, in words for people
    std::map<QUuid, std::shared_ptr<ProjectImageFile>> pictures; ///< read so far: one may be named many times

    QString file(const QString& name) const { return path + u'/' + name; }
    /// A file that lies in the folder itself: links would bring in what lies elsewhere.
    FileResult<QByteArray> read(const QString& name) const { return readFile(file(name), largestFile, Links::refused); }
};

/// The project's folder, without which neither pictures nor clips can be read or written.
template <class Coder>
AssetFolder& assetFolder(const Coder& coder)
{
    auto* folder = coder.template context<AssetFolder>();
    if (!folder)
        coder.refuse("Der Ordner des Projekts fehlt.");
    return *folder;
}

/// Ends the reading or writing with a sentence for people.
template <class Coder>
[[noreturn]] void refuse(const Coder& coder, const QString& problem)
{
    if (auto* folder = coder.template context<AssetFolder>())
        folder->problem = problem;
    coder.refuse(problem.toStdString());
}

/// What was found or made for a reference; otherwise the reading or writing ends with what people are told about it.
template <class T, class Problem, class Coder>
T orRefuse(tl::expected<T, Problem> result, const Coder& coder)
{
    if (!result)
        refuse(coder, sentence(result.error()));
    if constexpr (!std::is_void_v<T>)
        return std::move(*result);
}
