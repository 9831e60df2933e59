/*
 * Lets QML read and change one CoordinationDraft. The values that depend on the draft are worked
 * out at each read and share the signal changed(), so a view reads them anew after any change.
 * Choices leave as gadgets in variant lists, and the ligand and partner of a chosen one are what
 * place() takes back.
 */
#pragma once

#include "chemistry/CoordinationDraft.h"

#include <QtQml/qqml.h>
#include <QVariantList>

/// A site of a metal complex as the panel shows it.
struct CoordinationSite {
    Q_GADGET
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(bool taken MEMBER taken CONSTANT)

public:
    QString title;
    bool taken = false;
};

/// Something that a site can hold.
struct CoordinationChoice {
    Q_GADGET
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString ligand MEMBER ligand CONSTANT)
    Q_PROPERTY(int partner MEMBER partner CONSTANT) ///< -1 for a ligand that needs none

public:
    QString title;
    QString ligand;
    // Counts from 0 like the sites of the draft, while the title beside it counts from 1.
    int partner = -1;
};

/// A metal complex while somebody builds it.
class CoordinationController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CoordinationDraft draft READ draft WRITE setDraft NOTIFY changed)
    Q_PROPERTY(QStringList metals READ metals CONSTANT)
    Q_PROPERTY(QString metal READ metal WRITE setMetal NOTIFY changed)
    Q_PROPERTY(QList<int> oxidations READ oxidations NOTIFY changed)
    Q_PROPERTY(int oxidation READ oxidation WRITE setOxidation NOTIFY changed)
    Q_PROPERTY(QStringList geometries READ geometries CONSTANT)
    Q_PROPERTY(QString geometry READ geometry WRITE setGeometry NOTIFY changed)
    Q_PROPERTY(QVariantList sites READ sites NOTIFY changed)
    Q_PROPERTY(bool empty READ empty NOTIFY changed) ///< all sites are free
    Q_PROPERTY(QString occupancy READ occupancy NOTIFY changed)
    Q_PROPERTY(QString state READ state NOTIFY changed) ///< what it still takes

public:
    using QObject::QObject;

    const CoordinationDraft& draft() const { return m_draft; }
    // For the owner of the draft: it doesn't raise edited(), so what a page sets is not reported
    // back to it as the user's work.
    void setDraft(const CoordinationDraft& draft);

    QStringList metals() const;
    QString metal() const { return QString::fromStdString(m_draft.metal()); }
    void setMetal(const QString& metal);
    QList<int> oxidations() const;
    int oxidation() const { return m_draft.oxidation(); }
    void setOxidation(int oxidation);
    QStringList geometries() const;
    QString geometry() const { return title(m_draft.geometry()); }
    void setGeometry(const QString& geometry);
    QVariantList sites() const;
    bool empty() const { return m_draft.placements().empty(); }
    QString occupancy() const { return m_draft.occupancy(); }
    QString state() const;

    Q_INVOKABLE QVariantList ligands() const;
    Q_INVOKABLE QVariantList bridgesFor(int site) const;
    // `partner` is the second site of a ligand that takes two, counted from 0; a negative number
    // means none.
    Q_INVOKABLE void place(int site, const QString& ligand, int partner);
    Q_INVOKABLE void free(int site);

signals:
    void changed();
    // Comes after changed(), when draft() already gives the new draft.
    void edited(const CoordinationDraft& draft); ///< by the user

private:
    // setMetal(), setOxidation(), setGeometry(), place() and free() all end here, which keeps
    // edited() to a single source.
    void write(const CoordinationDraft& draft);

    CoordinationDraft m_draft;
};
