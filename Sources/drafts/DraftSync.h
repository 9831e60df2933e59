#pragma once

#include "drafts/DraftModule.h"
#include "model/CreatorProject.h"

/// All that is known of a project which several authors write: its texts as the other side has confirmed them, as they
/// stand here, and as the project held them when it was last read or written.
///
///     local ≠ confirmed    an edit that the others don't have yet
///     local ≠ captured     a text of the others that the project doesn't have yet
///
/// An operation that fails leaves everything as it was.
class DraftSync
{
public:
    using Failure = DraftFailure;
    template <class T>
    using Result = DraftResult<T>;
    using Assets = std::map<QString, QByteArray>;

    /// Two authors have changed the same text.
    struct Conflict {
        QString original;
        QString local;
        std::optional<QString> remote; ///< nothing where the others no longer have the text
        friend bool operator==(const Conflict&, const Conflict&) = default;
        static const records::Description<Conflict>& description();
    };
    /// What the other side says of the change that was sent.
    struct Receipt {
        QUuid change;
        bool accepted = false;
        std::optional<quint64> revision; ///< at which it was accepted, if not that of the snapshot
    };

    DraftSync() = default; ///< to be read into
    /// Shares these questions of a project, each under an id for the draft.
    static Result<DraftSync> start(const QUuid& account, const CreatorProject& project,
                                   const std::map<qint64, QUuid>& questions, quint64 revision = 0);

    static constexpr qint64 newest = 1;
    qint64 version = newest; ///< of the document's form
    DraftKey key;
    std::map<qint64, QUuid> questions; ///< their ids in the draft, by those in the project
    std::optional<Assets> assets;      ///< pictures and clips under their digests
    std::optional<QUuid> draftID;      ///< that the other side has given it
    quint64 revision = 0;              ///< of the confirmed texts
    DraftTexts confirmed;
    DraftTexts local;
    DraftTexts captured;
    std::map<DraftField, Conflict> conflicts;
    std::optional<DraftChange> sending;

    /// Takes the id that the other side has given it. It never changes.
    Result<void> bind(const QUuid& id);

    /// Takes in what the author has changed in the project.
    Result<void> capture(const CreatorProject& project);

    /// The edit to send: the same one until there is a receipt for it.
    std::optional<DraftChange> next();

    /// Takes in all texts of the other side.
    Result<void> receive(const DraftTexts& remote, quint64 at, const std::optional<Receipt>& receipt = {});

    Result<void> resolve(const DraftField& field, bool choosingLocal);

    /// Brings the others' texts into the project, which holds no edits that were not captured. The media hold what the
    /// changed questions show and play; without them only what this side has is at hand. A question whose texts don't
    /// fit together stays as it is, and still needs application.
    Result<void> apply(CreatorProject& project, DraftMedia* media = nullptr);
    bool needsApplication() const { return local != captured; }
    QSet<QUuid> changedQuestions() const; ///< in which the project lacks texts

    /// A copy to be stored, with no more media than are still to be sent.
    Result<DraftSync> forOutbox() const;

    friend bool operator==(const DraftSync& a, const DraftSync& b);
    static const records::Description<DraftSync>& description();

private:
    struct Projection {
        DraftTexts texts;
        Assets assets;
    };
    Result<Projection> project(const CreatorProject& project);
    void edit(const DraftField& field, const QString& text);
    void merge(const DraftField& field, const std::optional<QString>& base, const std::optional<QString>& remote);
    bool isEdit(const DraftField& field) const;
    void follow(const DraftField& cloze);

    /// The texts of questions as they were last taken apart. Few change between two times.
    struct Known {
        Shared<CreatorQuestion> question;
        std::shared_ptr<const DraftModule::Encoded> encoded;
    };
    std::map<qint64, Known> m_known;
};
