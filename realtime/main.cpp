#include "realtime/Process.h"

#include <csignal>
#include <unistd.h>

int main(int count, char** arguments)
{
    // Where the size of files is limited, a larger one is refused and can be told of; by default that ends the program.
    std::signal(SIGXFSZ, SIG_IGN);
    // The service's threads may still be at work here, so nothing they use is torn down.
    ::_exit(process::run({arguments, static_cast<std::size_t>(count)}));
}
