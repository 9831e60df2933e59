/*
 * Turns a project into a draft document held in memory and then writes it to a given file; begin
 * has to succeed first, since write sends whatever m_document holds.
 */
#include "sharing/views/TowerDraft.h"

#include "platform/Tasks.h"
#include "sharing/DashboardDraft.h"
#include "sharing/DocumentExport.h"

bool TowerDraft::offeredFor(const DashboardProject& project) { return !gameMode(project.mode).isEmpty(); }

bool TowerDraft::begin(const DashboardProject& project)
{
    const auto draft = DashboardDraft::of(project);
    if (draft)
        m_document = QByteArray::fromStdString(records::write(*draft, {}, records::Order::declared).value());
    else
        m_dashboard->setError(sentence(draft.error()));
    return draft.has_value();
}

void TowerDraft::write(const QUrl& file) { detach(write(m_dashboard, file, m_document)); }

QCoro::Task<> TowerDraft::write(QPointer<DashboardState> dashboard, QUrl file, QByteArray document)
{
    const auto writing = exportDocument(file, document);
    const FileResult<void> written = co_await writing;
    // The dashboard may be gone once the file is written, so the QPointer is asked before the
    // error is told.
    if (dashboard && !written)
        dashboard->setError(sentence(written.error()));
}
