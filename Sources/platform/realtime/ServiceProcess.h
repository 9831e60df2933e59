#pragma once

#include "platform/Files.h"

#include <QFuture>

#include <memory>

/// A program that serves the studio until its standard input ends. So it goes with the studio, however that ends: the
/// system closes the pipe, and no other program that the studio starts holds it open.
class ServiceProcess
{
public:
    /// Starts a program, named by its whole path, in this folder and without arguments.
    static FileResult<ServiceProcess> start(const QString& program, const QString& folder);

    /// Closes its input and waits for nothing.
    ~ServiceProcess();
    ServiceProcess(ServiceProcess&& other) noexcept = default;
    ServiceProcess& operator=(ServiceProcess&& other) noexcept = default;

    /// The end of its standard output to read from. Reading never waits.
    int output() const;
    bool running() const;
    /// Closes its input. What doesn't end by that is asked to half a second later, and made to after another.
    QFuture<void> stop();

private:
    struct Life;
    explicit ServiceProcess(std::shared_ptr<Life> life) : m_life(std::move(life)) {}
    std::shared_ptr<Life> m_life;
};
