# For ./play, ./serve and ./test: brings what the build needs, builds, and packs the content. Sourced from the project's folder.

# Whether there is to be built: who may not write here starts the PROGRAM that is there.
may_build() {
    [ -w . ] && return
    [ -x "$1" ] && return 1
    echo "Glimora isn't built yet, and you may not write into $PWD: copy it to a folder of your own." >&2
    exit 1
}

# One start at a time makes things here. The next one waits, and finds them made. Whatever runs on afterwards lets go: 9<&-
take_turn() {
    local answer=0
    exec 9>>tools/packages.txt  # network drives lock nothing that isn't open for writing
    flock -n 9 || answer=$?
    [ $answer = 1 ] || return 0  # it is ours, or this drive has no locks
    echo "Glimora is being built by another start. This one waits for it."
    flock 9
}

# Lines like "42% ..." become one line that counts up, on a terminal; what else there is to read stays.
count_up() {
    local line counted=
    while IFS= read -r line; do
        if [[ $line =~ ^[[:space:]]*([0-9]+)% ]]; then
            [ -t 1 ] && [ "${BASH_REMATCH[1]}" != 0 ] && printf '\r%s: %s %%' "$1" "${BASH_REMATCH[1]}" && counted=yes
        elif [[ ! $line =~ ^(--|ninja: (Entering|no work)) ]]; then  # nor how CMake gets on
            printf '%s%s\n' "${counted:+$'\n'}" "$line"
            counted=
        fi
    done
    [ -z "$counted" ] || echo
}

# Before anything is built: a folder that CMake can name, nobody else who builds in it, and what the build needs.
get_ready() {
    local signs='[#;"<>|$\]|^[^[]*]|\[[^]]*$'
    [[ ! $PWD =~ $signs ]] || { echo "CMake stumbles over signs in this folder's name. Give it a plainer one: $PWD" >&2; exit 1; }
    take_turn
    install_packages
}

# Everything in tools/packages.txt that this machine lacks, through Debian's package manager. Without that CMake says what
# is missing.
install_packages() {
    local wanted installed missing
    wanted=$(grep -v '^#' tools/packages.txt)
    if ! command -v apt-get >/dev/null; then
        [ -f build/build.ninja ] || echo "Glimora needs these, by their names in Debian:" $wanted
        return
    fi
    installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p') || :
    missing=$(grep -vE "(^| )(${installed//$'\n'/|})( |$)" <<<"$wanted") || return 0
    missing=${missing//$'\n'/, }
    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { echo "Glimora needs these packages; ask somebody with rights to install them:" $missing >&2; exit 1; }
        echo "Glimora needs a few packages of your system to be built. Installing them asks for your password:" $missing
        as_root=(sudo)
    fi
    "${as_root[@]}" apt-get update -qq &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get satisfy -y -qq --no-install-recommends \
            -o APT::Status-Fd=1 "$missing" | awk -F: '/^dlstatus/ {print int($3 / 2) "%"} /^pmstatus/ {print int(50 + $3 / 2) "%"} {fflush()}' |
            count_up "Installing packages" ||
        { echo "The packages could not be installed; try: apt-get satisfy \"$missing\"" >&2; exit 1; }
}

# How many that take so many MEGABYTES may run at once.
workers() { /usr/bin/python3 tools/making.py "$1"; }

# build FOLDER TARGETS..., or all of them, set up with CMAKE_OPTIONS
build() {
    local folder=$1 spoilt=
    shift
    # A clock that was ahead has dated files later than all that follows. Sources get a new date; what was built isn't trusted.
    find . \( -path './build*' -o -path ./.git \) -prune -o -newermt now -exec touch {} +
    # Nor are files that a power cut or a full disk left empty. Only the notes of passed tests are so on purpose.
    [ ! -d "$folder" ] || spoilt=$(find "$folder" -type f ! -path "$folder/content/*" \
        \( -newermt now -o -empty ! -name '*.passed*' \) -print -delete)
    # What was set up for another place, before the project was moved or copied, would build what lies there.
    [ -z "$spoilt" ] && [ -f "$folder/build.ninja" ] &&
        grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt" ||
        cmake --fresh -G Ninja -B "$folder" ${CMAKE_OPTIONS-} >/dev/null
    NINJA_STATUS="%p " ninja -C "$folder" -j "$(workers 600)" "$@" 2>&1 | count_up "Building"
}

# Starts this beside the rest. However the script ends, so does all that came of it. The group of these processes is ended
# from outside only while it runs: later its number may be somebody else's.
beside() {
    set -m  # a group of its own
    { trap 'trap "" TERM; kill 0' EXIT; "$@"; } &  # nor does it leave anybody behind
    set +m
    trap '[ -z "$(jobs -r)" ] || kill %1' EXIT
}

pack() { /usr/bin/python3 tools/pack.py --out build/content "$@" >/dev/null; }

# Waits for what was packed beside, and says what for. Records are away while something is made.
finish_packing() {
    local made=build/content/generated now said=
    while [ -n "$(jobs -r)" ]; do
        now=$said
        [ -f $made/rendered.json ] || now="The last sounds are being composed."
        [ -f $made/drawn.json ] || now="The last pictures are being drawn."
        [ "$now" = "$said" ] || echo "$now"
        said=$now
        sleep 0.1
    done
    wait $!
}
