#pragma once

#include "platform/Files.h"

#include <QCoroTask>
#include <QUrl>

/// Writes a document to where its user wants it. It belongs to them then.
QCoro::Task<FileResult<void>> exportDocument(QUrl file, QByteArray document);
