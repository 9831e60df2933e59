#pragma once

#include "dashboard/DashboardStudy.h"
#include "dashboard/WorkspaceTool.h"
#include "platform/RecordTypes.h"

/// How the studio greets the user of an account, and what it shows there.
struct PersonalStart {
    enum class Role { player, learner, teacher, creator };
    enum class Destination { dashboard, learning };
    enum class Launch { animated, instant, preferredArea };

    std::set<Role> roles;                           ///< what users say of themselves
    std::optional<bool> quizTools;                  ///< the roles decide when absent
    std::optional<std::map<QString, bool>> choices; ///< tools switched on or off, by their stored names
    std::optional<Launch> launch;
    std::optional<Destination> preferred; ///< the roles decide when absent

    /// Where an account's preferences keep it, as the bytes of a document.
    static QString key() { return QStringLiteral("dashboard.personalStart.v1"); }
    /// No bytes are a start without any choice; nothing comes of a document that can't be read.
    static std::optional<PersonalStart> read(const QByteArray& document);
    QByteArray encoded() const;
    /// How the studio opens, from what is stored. Locked accounts are told about on the way in.
    static Launch launchMode(const std::optional<QByteArray>& document, bool locked);

    bool showsQuizTools() const;
    Destination suggestion() const; ///< where the roles lead
    Destination start() const { return preferred.value_or(suggestion()); }
    /// The board that a personal dashboard starts with; nothing for other kinds.
    std::optional<DashboardStudy> study(DashboardKind kind) const;

    bool shows(WorkspaceTool tool) const;
    void set(std::span<const WorkspaceTool> tools, bool visible);

    /// The topic of the first tool that is shown and has one.
    std::optional<LearningTopic> firstTopic() const;
    bool permits(const LearningTopic& topic) const;
    /// What the learning desk offers, in this order.
    QList<WorkspaceTool> learningActions() const;
    bool showsLearningDesk(DashboardKind kind, DashboardStudy study) const;
    /// What one will find first, as a list to read.
    QStringList startPreview() const;

    friend bool operator==(const PersonalStart& a, const PersonalStart& b) { return records::same(a, b); }
    static const records::Description<PersonalStart>& description();

private:
    std::optional<bool> choice(WorkspaceTool tool) const;
};

template <>
struct records::Names<PersonalStart::Role> {
    using Role = PersonalStart::Role;
    static constexpr std::pair<Role, std::string_view> table[] = {
        {Role::player, "player"},
        {Role::learner, "learner"},
        {Role::teacher, "teacher"},
        {Role::creator, "creator"},
    };
};
QString title(PersonalStart::Role role);

template <>
struct records::Names<PersonalStart::Destination> {
    using Destination = PersonalStart::Destination;
    static constexpr std::pair<Destination, std::string_view> table[] = {
        {Destination::dashboard, "dashboard"},
        {Destination::learning, "learning"},
    };
};
DashboardStudy study(PersonalStart::Destination destination);

template <>
struct records::Names<PersonalStart::Launch> {
    using Launch = PersonalStart::Launch;
    static constexpr std::pair<Launch, std::string_view> table[] = {
        {Launch::animated, "animated"},
        {Launch::instant, "instant"},
        {Launch::preferredArea, "preferredArea"},
    };
};
