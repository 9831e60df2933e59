/*
 * Writes exported documents on one worker shared by all exports, and lets the caller await the
 * result.
 */
#include "sharing/DocumentExport.h"

#include "platform/Worker.h"

#include <QCoroFuture>

QCoro::Task<FileResult<void>> exportDocument(QUrl file, QByteArray document)
{
    static Worker writer;
    const auto writing = writer.run([path = file.toLocalFile(), document] { return writeFile(path, document); });
    co_return co_await writing;
}
