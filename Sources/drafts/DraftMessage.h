#pragma once

#include "drafts/DraftField.h"
#include "platform/realtime/IncomingBlob.h"
#include "platform/realtime/RealtimeLink.h"

#include <functional>

/// Shares a new draft. The answer is the id that the other side gives it.
struct DraftCreation {
    static constexpr std::string_view caseName = "create";
    std::map<QString, QString> fields; ///< texts under the wire names of their fields
    std::optional<QUuid> group;
    static const records::Description<DraftCreation>& description();
};

/// Changes one text. The answer is the revision at which that happened, or an object that tells what stands there now.
struct DraftEdit {
    static constexpr std::string_view caseName = "edit";
    QUuid id; ///< of the draft
    QUuid operation;
    quint64 base = 0;
    QString field;
    QString text;
    static const records::Description<DraftEdit>& description();
};

struct DraftAction : std::variant<DraftCreation, DraftEdit> {
    using variant::variant;
    static constexpr std::string_view tag = "kind";
};

struct DraftCommand {
    static constexpr std::string_view caseName = "change";
    struct Command {
        QString op = QStringLiteral("draft");
        DraftAction action;
        static const records::Description<Command>& description();
    };
    Command command;
    static const records::Description<DraftCommand>& description();
};

/// Brings a piece of a picture or clip. The answer is how far the other side has it.
struct DraftPutBlob {
    static constexpr std::string_view caseName = "put_blob";
    QString digest;
    qint64 offset = 0;
    qint64 total = 0;
    QByteArray data;
    static const records::Description<DraftPutBlob>& description();
};

/// What is said to the side that keeps a shared draft.
struct DraftMessage : std::variant<DraftCommand, DraftPutBlob, GetBlob> {
    using variant::variant;
    static constexpr std::string_view tag = "type";
};
using DraftSend = std::function<QFuture<RealtimeLink::Reply>(const DraftMessage&)>;

/// How messages name a field: "0a1b…/answer/2c3d…".
QString wireName(const DraftField& field);

/// A number that counts something: 7 and 7.0, but neither "7" nor 2.5.
std::optional<quint64> countIn(const records::Value* value);
