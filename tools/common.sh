# What play, test and dev share. They run it from the project's root.

# Without a home folder, the game would keep its player wherever it is started.
[[ -n ${HOME:-} ]] || unset HOME
export HOME=~

suites=(platform engine protocol config art game)

fail() {
    echo "$*" >&2
    exit 1
}

# install_packages [PACKAGE...]: those of packages.txt, and these
install_packages() {
    local wanted missing packages
    mapfile -t wanted < <(grep -vE '^(#|$)' tools/packages.txt)
    wanted+=("$@")
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        [[ -d build ]] || echo "This is not Debian; trying with what is installed. See tools/packages.txt."
        return
    fi
    mapfile -t missing < <(awk '
        NR == FNR { if ($1 == "installed") installed[$2]; next }
        { for (i = 1; i <= NF; ++i) if ($i in installed) next; print }
    ' <(dpkg-query -W -f '${db:Status-Status} ${Package}\n') <(printf '%s\n' "${wanted[@]}"))
    ((${#missing[@]})) || return 0

    printf -v packages '%s, ' "${missing[@]}"
    packages=${packages%, }
    echo "Installing $packages"
    # A new system is often still installing its updates.
    local apt=(env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=600)
    ((EUID == 0)) || apt=(sudo "${apt[@]}")
    "${apt[@]}" update || true
    "${apt[@]}" satisfy -y --no-remove --no-install-recommends "$packages" ||
        echo "Could not install them; trying without. Root can, with: apt-get satisfy '$packages'" >&2
}

# build PRESET [TARGET...]
build() {
    local preset=$1 cores cache
    shift
    install_packages
    check_build_folder
    if [[ ! -f build/$preset/build.ninja ]]; then
        cmake --preset "$preset" --log-level=WARNING >/dev/null
    fi
    describe_sources
    # ccache fails where it cannot write, such as without a home folder.
    if ! cache=$(ccache --get-config cache_dir 2>/dev/null) || ! can_write "$cache"; then
        export CCACHE_DISABLE=1
    fi
    cores=$(nproc)
    ninja -C "build/$preset" -j "$cores" -l "$((cores * 3 / 2))" -k 4 "$@"
}

# Whether the folder and all that is in it can be written, or at least replaced. Makes the folder if there is none.
can_write() {
    # Another build that runs may delete a file while find looks at it.
    mkdir -p "$1" &&
        [[ -z $(find "$1" ! -writable \( -type d -o ! -user "$EUID" \) -exec test -e {} \; -print -quit) ]]
} 2>/dev/null

check_build_folder() {
    local cache
    [[ $PWD != *[\;\"\\\$\|\<\>]* ]] || fail "CMake cannot build in a folder with any of ; \" \\ \$ | < > in its path: $PWD"
    can_write build || fail "Tramvik is built in its own folder, and you may not write everything there, perhaps because" \
        "root once built it. To make it yours: sudo chown -R \$USER ${PWD@Q}"
    # A build names its folder everywhere, so it begins anew where that was moved or copied.
    for cache in build/{dev,editor,release}/CMakeCache.txt; do
        [[ ! -f $cache ]] || grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$cache" || rm -rf "${cache%/*}"
    done
}

# Lists every source with its own flags, for editors and tools/lint, unless the list is up to date.
describe_sources() {
    local known=build/editor/known
    mkdir -p build/editor
    { sources | sort && cat CMakeLists.txt CMakePresets.json cmake/*; } >"$known.new"
    if ! cmp -s "$known.new" "$known"; then
        cmake --preset editor --log-level=WARNING >/dev/null
        ln -sf build/editor/compile_commands.json .
        mv "$known.new" "$known"
    fi
}

sources() {
    find src tests bench -name '*.h' -o -name '*.cpp'
}

# Without the desktop's display, sound and language, of which the game knows only English.
without_desktop() {
    unset DISPLAY WAYLAND_DISPLAY
    export SDL_VIDEODRIVER=offscreen ALSOFT_DRIVERS=null LC_ALL=C.UTF-8
}
