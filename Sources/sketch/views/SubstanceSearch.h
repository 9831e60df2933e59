#pragma once

#include <QObject>
#include <QtQml/qqml.h>
#include <QVariantList>

/// The substances that can be put on a page, as far as a query finds them.
class SubstanceSearch : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString query READ query WRITE setQuery NOTIFY queryChanged)
    /// id, name and written formula of each; `corners` of a plain ring, else 0
    Q_PROPERTY(QVariantList results READ results NOTIFY queryChanged)
    Q_PROPERTY(bool available READ available CONSTANT) ///< there is a catalogue

public:
    explicit SubstanceSearch(QObject* parent = nullptr);

    const QString& query() const { return m_query; }
    void setQuery(const QString& query);
    const QVariantList& results() const { return m_results; }
    bool available() const;

signals:
    void queryChanged();

private:
    void search();

    QString m_query;
    QVariantList m_results;
};
