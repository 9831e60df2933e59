#pragma once

#include <QCoreApplication>
#include <QProcess>

#include <gtest/gtest.h>

/// Runs the test that makes it once more, as a program that can be killed. That run is told something, by which the
/// test knows what it is.
class SecondRun : public QProcess
{
public:
    /// Empty in the first run.
    static QStringList told()
    {
        const QString told = qEnvironmentVariable(variable);
        return told.isEmpty() ? QStringList() : told.split(u'|');
    }

    /// `surroundings` is a command that runs another in surroundings of its own.
    explicit SecondRun(const QStringList& told, const QStringList& surroundings = {})
    {
        const auto* test = testing::UnitTest::GetInstance()->current_test_info();
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert(QString::fromLatin1(variable), told.join(u'|'));
        setProcessEnvironment(environment);
        QStringList command = surroundings;
        command << QCoreApplication::applicationFilePath()
                << QStringLiteral("--gtest_filter=%1.%2").arg(test->test_suite_name(), test->name());
        start(command.takeFirst(), command);
    }

    /// Waits for the next line that it says which begins like this.
    QString line(const char* beginning)
    {
        QByteArray said;
        while (!said.startsWith(beginning)) {
            while (!canReadLine())
                if (!waitForReadyRead())
                    throw std::runtime_error("the second run says nothing more");
            said = readLine().trimmed();
        }
        return QString::fromUtf8(said);
    }

private:
    static constexpr const char* variable = "TAVVEL_TOLD";
};
