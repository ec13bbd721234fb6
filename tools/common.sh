# What play, test and dev share. They run it from the project's root.

suites=(platform engine protocol config art game)

fail() {
    echo "$*" >&2
    exit 1
}

# install_packages [PACKAGE...]: those of packages.txt, and these
install_packages() {
    local wanted missing
    mapfile -t wanted < <(grep -vE '^(#|$)' tools/packages.txt)
    wanted+=("$@")
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        [[ -d build ]] || echo "This is not Debian; trying with what is installed. Debian's packages are: ${wanted[*]}"
        return
    fi
    mapfile -t missing < <(comm -23 <(printf '%s\n' "${wanted[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u))
    ((${#missing[@]})) || return 0

    echo "Installing ${missing[*]}"
    local apt=(env DEBIAN_FRONTEND=noninteractive apt-get -q)
    ((EUID == 0)) || apt=(sudo "${apt[@]}")
    "${apt[@]}" update || true
    "${apt[@]}" install -y --no-install-recommends "${missing[@]}" ||
        echo "Could not install these; trying without them: ${missing[*]}" >&2
}

# build PRESET [TARGET...]
build() {
    local preset=$1 cores
    shift
    install_packages
    if [[ ! -f build/$preset/build.ninja ]]; then
        cmake --preset "$preset" --log-level=WARNING >/dev/null
    fi
    describe_sources
    cores=$(nproc)
    ninja -C "build/$preset" -j "$cores" -l "$((cores * 3 / 2))" -k 4 "$@"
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

without_display_or_sound() {
    unset DISPLAY WAYLAND_DISPLAY
    export SDL_VIDEODRIVER=offscreen ALSOFT_DRIVERS=null
}
