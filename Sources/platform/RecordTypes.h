/*
 * Translates Qt's values to and from the texts, numbers and lists that a document holds. In each
 * Codec, read checks a stored value and fills an object, write hands one to the Writer, and same
 * compares two. Richer types lean on simpler ones: an address is read as a QString, a set as a
 * QList, a point as an array of two doubles. KeyText does the like for keys, but answers nullopt
 * where a Codec would refuse.
 */
#pragma once

#include "platform/Text.h"
#include "Records/Records.h"

#include <QDateTime>
#include <QHash>
#include <QList>
#include <QPointF>
#include <QSet>
#include <QString>
#include <QUrl>
#include <QUuid>

// How Qt's types stand in a document.

namespace records {

// The length comes from the view, so the text needs no closing zero. Malformed UTF-8 is no error
// here: it turns into replacement characters.
inline QString toQString(std::string_view text) { return QString::fromUtf8(text.data(), qsizetype(text.size())); }

template <>
struct Codec<QString> {
    static void read(const Value& value, QString& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        into = toQString(value.text());
    }
    static void write(const QString& value, Writer& writer)
    {
        // This owns the bytes that the next line points to, so it must live until that call is
        // over.
        const QByteArray utf8 = value.toUtf8();
        writer.text({utf8.constData(), std::size_t(utf8.size())});
    }
    // Composed and decomposed spellings count as the same: é as one character equals e with a
    // combining accent.
    static bool same(const QString& a, const QString& b) { return sameText(a, b); }
};

/// Bytes stand as Base64 text.
template <>
struct Codec<QByteArray> {
    static void read(const Value& value, QByteArray& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        // The raw array only borrows the stored text, and decoding makes bytes of its own. Without
        // the abort option Qt would skip foreign characters and give wrong bytes without a word.
        auto decoded = QByteArray::fromBase64Encoding(QByteArray::fromRawData(value.text().data(), value.text().size()),
                                                      QByteArray::AbortOnBase64DecodingErrors);
        if (!decoded)
            reader.refuse("no Base64");
        into = std::move(*decoded);
    }
    static void write(const QByteArray& value, Writer& writer) { writer.text(value.toBase64().toStdString()); }
    static bool same(const QByteArray& a, const QByteArray& b) { return a == b; }
};

template <>
struct Codec<QUuid> {
    static void read(const Value& value, QUuid& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        const auto text = value.text();
        into = uuidFromText(QString::fromLatin1(text.data(), qsizetype(text.size())));
        // uuidFromText answers null for a malformed text too, so only the written-out null UUID
        // may give null.
        if (into.isNull() && text != "00000000-0000-0000-0000-000000000000")
            reader.refuse("no UUID");
    }
    static void write(const QUuid& value, Writer& writer) { writer.text(uuidText(value).toStdString()); }
    static bool same(const QUuid& a, const QUuid& b) { return a == b; }
};

template <>
struct Codec<QUrl> {
    static void read(const Value& value, QUrl& into, Reader& reader)
    {
        QString text;
        reader.read(value, text);
        into = QUrl(text);
        // An empty text is refused like a malformed one, the same rule that write keeps.
        if (into.isEmpty() || !into.isValid())
            reader.refuse("no address");
    }
    static void write(const QUrl& value, Writer& writer)
    {
        if (value.isEmpty() || !value.isValid())
            writer.refuse("no address"); // the document could not be read again
        writer.write(value.toString(QUrl::FullyEncoded));
    }
    static bool same(const QUrl& a, const QUrl& b) { return a == b; }
};

/// A point is a list of two numbers, x then y.
template <>
struct Codec<QPointF> {
    static void read(const Value& value, QPointF& into, Reader& reader)
    {
        std::array<double, 2> numbers{};
        reader.read(value, numbers);
        into = {numbers[0], numbers[1]};
    }
    static void write(const QPointF& value, Writer& writer) { writer.write(std::array{value.x(), value.y()}); }
    // Compared number by number, because QPointF's own == is fuzzy and would miss a tiny move.
    static bool same(const QPointF& a, const QPointF& b) { return a.x() == b.x() && a.y() == b.y(); }
};

/// A moment is the number of seconds since the first of January 2001, UTC.
template <>
struct Codec<QDateTime> {
    static constexpr qint64 epoch = 978'307'200'000; // in milliseconds since 1970
    static void read(const Value& value, QDateTime& into, Reader& reader)
    {
        double seconds = 0;
        reader.read(value, seconds);
        // This leaves about 3,169 years on either side of 2001. A thousand times the limit is
        // 1e14, which qint64 holds easily.
        if (std::abs(seconds) > 1e11)
            reader.refuse("number out of range");
        // 1.5 becomes 978'307'201'500, one and a half seconds into 2001. Rounding matters, since a
        // double can't hold most thousandths exactly: cutting off could lose a millisecond on the
        // way through write and read.
        into = QDateTime::fromMSecsSinceEpoch(epoch + qRound64(seconds * 1000), Qt::UTC);
    }
    static void write(const QDateTime& value, Writer& writer)
    {
        writer.write(double(value.toMSecsSinceEpoch() - epoch) / 1000);
    }
    // Two equal moments are the same even if they are given in different time zones.
    static bool same(const QDateTime& a, const QDateTime& b) { return a == b; }
};

template <class T>
struct Codec<QList<T>> : ListCodec<QList<T>, T> {
};

/// A set is a list in any order; it is written in ascending order, so that equal sets give equal documents.
template <class T>
struct Codec<QSet<T>> {
    static void read(const Value& value, QSet<T>& into, Reader& reader)
    {
        QList<T> items;
        reader.read(value, items);
        // Duplicates fall together here: the list 3, 1, 3 is accepted, and is written again as 1,
        // 3.
        into = QSet<T>(items.begin(), items.end());
    }
    static void write(const QSet<T>& value, Writer& writer)
    {
        QList<T> items(value.begin(), value.end());
        // The order within a QSet depends on a hash seed that can differ from run to run. T needs
        // a < for this.
        std::sort(items.begin(), items.end());
        writer.write(items);
    }
    static bool same(const QSet<T>& a, const QSet<T>& b) { return a == b; }
};

template <>
struct KeyText<QString> {
    static std::string write(const QString& key) { return key.toStdString(); }
    static std::optional<QString> read(std::string_view text) { return toQString(text); }
};

template <>
struct KeyText<QUuid> {
    static std::string write(const QUuid& key) { return uuidText(key).toStdString(); }
    static std::optional<QUuid> read(std::string_view text)
    {
        const QUuid id = uuidFromText(toQString(text));
        // Unlike a value, a key can't be the null UUID: it looks the same as a malformed text and
        // gives nullopt.
        return id.isNull() ? std::nullopt : std::optional(id);
    }
};

/// The stored text of a named value, which often is also its German title.
template <Named Enum>
QString textOf(Enum value)
{
    return toQString(nameOf(value));
}

} // namespace records
