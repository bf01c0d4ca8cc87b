/* Another project's program: it calls the library, which may be named as an argument, and finds its own arithmetic unharmed. */
#include <qrai/qrai.h>

#include <float.h>
#include <stdio.h>
#include <string.h>

int main(int argc, char** argv)
{
    const char* name = qraiGetLibVersion()->name;
    if (argc > 1 && strcmp(name, argv[1])) {
        printf("loaded \"%s\" in place of \"%s\"\n", name, argv[1]);
        return 1;
    }
    volatile float tiny = FLT_MIN;
    tiny /= 2;
    if (tiny == 0) {
        puts("loading the library has made the processor flush tiny numbers to 0");
        return 1;
    }
    return 0;
}
