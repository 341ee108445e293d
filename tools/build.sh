# What run, test, bench/run and CI share: installing packages, building, and the sanitizers' settings.
# Sourced; leaves the shell in the repository root.

cd -P "$(dirname "${BASH_SOURCE[0]}")/.." || exit 1
if [[ $PWD == *['[]"<>|*?#;$\']* ]]; then
    echo "CMake can't build in a path that has one of []\"<>|*?#;\$\\ in it. Rename the folder: $PWD" >&2
    exit 1
fi
JOBS=${JOBS:-$(nproc)}

packages=(
    clang-19 lld-19 libclang-rt-19-dev llvm-19 cmake ninja-build ccache
    libsdl2-dev libsdl2-ttf-dev libsdl2-image-dev libopenal-dev libbox2d-dev libsqlite3-dev
    nlohmann-json3-dev libfmt-dev libgtest-dev libgmock-dev libbenchmark-dev
    fonts-dejavu-core
)

missingPackages() {
    dpkg-query -W -f='${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null | sed -n 's/^installed //p' |
        sort - <(printf '%s\n' "${packages[@]}") | uniq -u
}

installPackages() {
    local missing root=()
    [ -n "$(missingPackages)" ] || return 0
    [ "$(id -u)" = 0 ] || root=(sudo)
    (
        # Working copies side by side may get here at the same time: the first installs, the others wait for it.
        flock 8
        missing=$(missingPackages)
        [ -n "$missing" ] || exit 0
        echo "Installing Debian packages:" $missing >&2
        if [ -t 2 ]; then exec >&2; else exec >/dev/null; fi  # it takes minutes: a person wants to see it move
        "${root[@]}" apt-get update -qq &&
            "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends \
                -o DPkg::Lock::Timeout=600 $missing </dev/null
    ) 8</var/lib/dpkg && return
    echo "Installing packages failed. Do it as root, then start again:" >&2
    echo "    apt-get update && apt-get install" $(missingPackages) >&2
    exit 1
}

# build test|release|debug TARGET...: prints progress on a terminal, else only what went wrong.
build() {
    local folder=build/$1 option=
    case $1 in test) option=-DSANITIZED=ON ;; debug) option=-DDEBUGGABLE=ON ;; esac
    shift
    installPackages
    mkdir -p "$folder" && : >>"$folder/.ninja_log" && (
        flock 9  # somebody else may be building here
        configure "$folder" $option && compile "$folder" "$@"
    ) 9<"$folder" && return
    echo "The build failed." >&2
    [ -z "$(find "$folder" ! -writable -print -quit 2>&1)" ] ||
        echo "You may not write everywhere in $PWD/build. If root has built there, remove that folder as root." >&2
    exit 1
}

# A build folder serves one place and one set of packages. ninja doesn't see when they change: a copied folder names the
# sources of its original, and updated packages bring headers with old dates.
configure() {
    local folder=$1 basis log
    basis=$PWD$'\n'$(dpkg-query -W "${packages[@]}" 'libstdc++-*-dev' libc6-dev linux-libc-dev)
    [ -f "$folder/build.ninja" ] && [ -f "$folder/CMakeCache.txt" ] &&
        [ "$(cat "$folder/basis" 2>/dev/null)" = "$basis" ] && return
    if ! [ "$folder/../.." -ef . ]; then  # it is emptied now, and a link may lead to somebody's files
        echo "$PWD/$folder leads elsewhere, where the sources aren't found. Remove the link." >&2
        return 1
    fi
    echo "The first build in $folder takes some minutes; later ones compile only what has changed." >&2
    find "$folder/" -mindepth 1 -delete
    log=$(cmake -S . -B "$folder" -G Ninja "${@:2}" 2>&1) || { echo "$log" >&2; return 1; }
    echo "$basis" >"$folder/basis"
}

compile() {
    local folder=$1 log cache
    shift
    cache=$(ccache -k cache_dir)
    [ -d "$cache" ] || mkdir -p "$cache" 2>/dev/null
    [ -w "$cache" ] || export CCACHE_DISABLE=1  # else it would refuse to compile
    if [ -t 2 ]; then
        ninja -C "$folder" -j "$JOBS" "$@" >&2
    else
        log=$(ninja --quiet -C "$folder" -j "$JOBS" "$@" 2>&1) ||
            { grep -vE '^(env CCACHE|-- )' <<<"$log" >&2; false; }
    fi
}

# Settings for programs of the test build. They open no window and make no sound.
useSanitizers() {
    # Freed memory is watched until 64 MB more have been freed; with the usual 256, tests take a third longer.
    export ASAN_OPTIONS=check_initialization_order=1:detect_leaks=1:quarantine_size_mb=64
    export UBSAN_OPTIONS=print_stacktrace=1
    export LSAN_OPTIONS="suppressions=\"$PWD/tools/leaks.txt\":print_suppressions=0"  # the path may have blanks
    export ASAN_SYMBOLIZER_PATH=/usr/bin/llvm-symbolizer-19
    export SDL_VIDEODRIVER=dummy SDL_AUDIODRIVER=dummy ALSOFT_DRIVERS=null
}
