#pragma once

#include <QAbstractListModel>
#include <QHash>

#include <algorithm>

/// A list for views whose rows are known by a key, `Row::key`: a row keeps its view, and with that the keyboard, while
/// others come, go and move.
class KeyedList : public QAbstractListModel
{
    Q_OBJECT
    Q_PROPERTY(int count READ count NOTIFY countChanged)

public:
    using QAbstractListModel::QAbstractListModel;

    virtual int count() const = 0;
    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : count(); }

signals:
    void countChanged();

protected:
    /// Leaves the rows of these keys, in their order. `make` gives a row for a key that has none, and `forget` gets one
    /// that has gone.
    template <class Row, class Key, class Make, class Forget>
    void follow(QList<Row>& rows, const QList<Key>& wanted, Make make, Forget forget)
    {
        const auto isOf = [](const Row& row, const Key& key) { return row.key == key; };
        if (std::equal(rows.begin(), rows.end(), wanted.begin(), wanted.end(), isOf))
            return; // mostly only a value has changed
        bool otherCount = false; // also in between: a view that is made meanwhile reads the count of that moment
        for (qsizetype end = rows.size(); end > 0;) { // neighbours go together
            qsizetype begin = end;
            while (begin > 0 && !wanted.contains(rows[begin - 1].key))
                --begin;
            if (begin < end) {
                beginRemoveRows({}, int(begin), int(end) - 1);
                const QList<Row> gone = rows.mid(begin, end - begin);
                rows.remove(begin, end - begin);
                endRemoveRows();
                otherCount = true;
                std::for_each(gone.begin(), gone.end(), forget);
            }
            end = std::max<qsizetype>(begin - 1, 0);
        }
        for (qsizetype i = 0; i < wanted.size(); ++i) {
            if (i < rows.size() && rows[i].key == wanted[i])
                continue;
            const auto found =
                std::find_if(rows.begin() + i, rows.end(), [&](const Row& row) { return row.key == wanted[i]; });
            if (found == rows.end()) {
                Row made = make(wanted[i]);
                beginInsertRows({}, int(i), int(i));
                rows.insert(i, std::move(made));
                endInsertRows();
                otherCount = true;
            } else {
                const int from = int(found - rows.begin());
                beginMoveRows({}, from, from, {}, int(i));
                rows.move(from, i);
                endMoveRows();
            }
        }
        if (otherCount)
            emit countChanged();
    }
};

/// Such a list of values, each of which a delegate gets under one name.
template <class Key, class Value>
class KeyedValues : public KeyedList
{
public:
    struct Row {
        Key key;
        Value value;
    };

    explicit KeyedValues(const char* name, QObject* parent = nullptr) : KeyedList(parent), m_name(name) {}

    int count() const override { return int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override
    {
        const bool there = role == Qt::UserRole && checkIndex(index, CheckIndexOption::IndexIsValid);
        return there ? QVariant::fromValue(m_rows[index.row()].value) : QVariant();
    }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, m_name}}; }

protected:
    const QList<Row>& rows() const { return m_rows; }

    /// Leaves these rows, and tells of those whose value has changed.
    void show(const QList<Row>& wanted)
    {
        QList<Key> keys;
        QHash<Key, Value> values;
        for (const Row& row : wanted) {
            keys.append(row.key);
            values.insert(row.key, row.value);
        }
        follow(
            m_rows, keys,
            [&](const Key& key) {
                return Row{key, values.value(key)};
            },
            [](const Row&) {});
        for (int i = 0; i < count(); ++i)
            if (!(m_rows[i].value == wanted[i].value)) {
                m_rows[i].value = wanted[i].value;
                emit dataChanged(index(i), index(i));
            }
    }

private:
    const QByteArray m_name;
    QList<Row> m_rows;
};
