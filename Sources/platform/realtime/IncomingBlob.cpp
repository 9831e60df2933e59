/*
 * Joins pieces in the order in which they come, each checked against the total that the first one
 * named, and lists the record fields of request and piece.
 */
#include "platform/realtime/IncomingBlob.h"

bool IncomingBlob::take(const Piece& piece, qint64 most)
{
    const qsizetype size = piece.data.size();
    // The first piece agrees with itself. With 60000 of 70000 bytes here, the next may bring 10000
    // at most; a rejected one changes nothing.
    if (piece.total < 1 || piece.total > most || piece.total != m_total.value_or(piece.total) || size < 1
        || size > largestPiece || size > piece.total - m_bytes.size())
        return false;
    m_total = piece.total;
    m_bytes += piece.data;
    return true;
}

const records::Description<GetBlob>& GetBlob::description()
{
    static const records::Description<GetBlob> fields{
        records::field<&GetBlob::id>("id"),
        records::field<&GetBlob::digest>("digest"),
        records::field<&GetBlob::offset>("offset"),
    };
    return fields;
}

const records::Description<IncomingBlob::Piece>& IncomingBlob::Piece::description()
{
    static const records::Description<Piece> fields{records::field<&Piece::total>("total"),
                                                    records::field<&Piece::data>("data")};
    return fields;
}
