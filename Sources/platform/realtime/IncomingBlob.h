#pragma once

#include "platform/RecordTypes.h"

/// Asks for the next piece of a picture or clip that the other side of a link keeps. The answer is a
/// `IncomingBlob::Piece`.
struct GetBlob {
    static constexpr std::string_view caseName = "get_blob";
    QUuid id; ///< of the draft or the assignment that it belongs to
    QString digest;
    qint64 offset = 0;
    static const records::Description<GetBlob>& description();
};

/// A picture or clip that comes piece by piece.
class IncomingBlob
{
public:
    static constexpr qsizetype largestPiece = 32 << 10;

    struct Piece {
        qint64 total = 0; ///< bytes of the whole
        QByteArray data;
        static const records::Description<Piece>& description();
    };

    const QByteArray& bytes() const { return m_bytes; }
    bool whole() const { return m_bytes.size() == m_total; }
    /// False where the piece doesn't go on with what is here, or belongs to more than so many bytes.
    bool take(const Piece& piece, qint64 most);

private:
    QByteArray m_bytes;
    std::optional<qint64> m_total; ///< once the first piece is here
};
