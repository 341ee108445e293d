#include <cstdio>

int main() {
    std::puts("ready: none");
    return 0;
}
