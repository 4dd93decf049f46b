#pragma once

#include <sys/types.h>

// What another process has used, to measure a server from outside.
double ProcessorSeconds(pid_t process);
double MainThreadSeconds(pid_t process);
long Megabytes(pid_t process);
