#pragma once

#include "dashboard/DashboardPreferences.h"
#include "dashboard/DashboardState.h"
#include "platform/ThemeColor.h"
#include "widgets/WidgetTile.h"

/// A widget that a board can show.
struct WidgetSpec {
    enum class Group { profile, projects, tools, journey, data };

    QString id;
    Group group;
    QString title;
    QString symbol;
    QString detail;                               ///< one sentence that says what it is for
    int width, height;                            ///< in columns and rows, when it is added
    std::optional<DashboardWidget> original = {}; ///< what it shows, if the page of evaluations shows that too

    WidgetTile tile() const { return {id, 0, 0, width, height}; }
};

template <>
struct records::Names<WidgetSpec::Group> {
    using Group = WidgetSpec::Group;
    static constexpr std::pair<Group, std::string_view> table[] = {
        {Group::profile, "Profil"},       {Group::projects, "Projekte"}, {Group::tools, "Werkzeuge"},
        {Group::journey, "Selbstlernen"}, {Group::data, "Auswertung"},
    };
};
ThemeColor tint(WidgetSpec::Group group);

/// A named arrangement of a board.
struct WidgetTemplate {
    QString id;
    QString name;
    QList<WidgetTile> tiles;

    friend bool operator==(const WidgetTemplate&, const WidgetTemplate&) = default;
    static const records::Description<WidgetTemplate>& description();
};

/// The widgets that a personal dashboard offers, as its user's start leaves them visible, and the arrangements that it
/// knows by itself. For every such choice there is a board of its own.
class WidgetCatalog
{
public:
    using Tiles = QList<WidgetTile>;

    WidgetCatalog(PersonalStart selection, DashboardStudy study, const std::optional<LearningLibrary>& library);
    /// That of the board which the dashboard shows now.
    explicit WidgetCatalog(const DashboardState& dashboard);

    const PersonalStart& selection() const { return m_selection; }
    DashboardStudy study() const { return m_study; }
    /// What the journey widgets practise.
    const std::optional<LearningTopic>& firstTopic() const { return m_firstTopic; }
    /// What a learner who practises this topic goes on with: the same, unless it is hidden, gone or was written anew.
    std::optional<LearningTopic> visibleTopic(const LearningTopic& current,
                                              const std::optional<LearningLibrary>& library) const;

    const QList<WidgetSpec>& entries() const { return m_entries; }
    const WidgetSpec* find(const QString& id) const;
    /// Those of the entries.
    QList<WidgetSpec::Group> groups() const;
    static QString label(WidgetSpec::Group group);

    /// Under which widgets keep what belongs to this board: "personal.own".
    QString scope() const;
    /// Where an account's preferences keep the arrangement of this board, its templates, and what earlier studios
    /// wrote.
    QString key() const;
    QString templatesKey() const { return templatesKey(key()); }
    static QString templatesKey(const QString& key) { return key + QStringLiteral(".templates"); }
    QString earlierLayoutKey() const;

    /// Only the tiles of what is offered.
    Tiles permitted(const Tiles& tiles) const;
    /// How the board begins: from the widgets that the account had arranged before there were boards, if it had.
    Tiles preset(bool single, const DashboardPreferences& legacy) const;
    /// The arrangements to choose from; the one that the board begins with comes first.
    QList<WidgetTemplate> templates(bool single) const;
    /// Whether one project stands out on a board with these tiles.
    static bool showsPanorama(const Tiles& tiles);

private:
    bool offers(const WidgetSpec& spec) const;
    bool showsTool(const QString& id) const;
    QString keyWithout(QStringList hidden) const;
    Tiles classicTiles(bool single, const DashboardPreferences& legacy) const;

    PersonalStart m_selection;
    DashboardStudy m_study;
    std::optional<LearningTopic> m_firstTopic;
    QList<WidgetSpec> m_entries;
};
