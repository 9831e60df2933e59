#include "realtime/Process.h"

#include <unistd.h>

// The service's threads may still be at work here, so nothing they use is torn down.
int main(int count, char** arguments) { ::_exit(process::run({arguments, static_cast<std::size_t>(count)})); }
