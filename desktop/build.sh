# Sourced by ./play, ./probe and ./test.

# A build that goes well has nothing to say.
build() {
    local said
    announce
    said=$(dotnet build "$@" -v q --nologo 2>&1) || { fail "$said"; }
}

# Whoever starts it for the first time would wait in silence.
announce() {
    [ -f engine/obj/project.assets.json ] && return
    echo "Fetching libraries and building: a few minutes and 2 GB, only this first time"
}

fail() {
    if grep -q 'NU1301' <<< "$1"; then
        echo "The libraries could not be fetched. Is there a connection to the internet? Then try again" >&2
    else
        grep -E ': error ' <<< "$1" | sort -u | head -5 >&2 || echo "$1" >&2
    fi
    exit 1
}

# renew PROGRAM VERB PROJECT: builds or publishes only when a source is newer than the program. One at a time: several may
# start together.
renew() {
    is_current "$1" "$3" && return
    announce
    local log
    log=$(mktemp)
    mkdir -p engine/obj
    if ! (
        ! command -v flock >/dev/null || flock 9
        is_current "$1" "$3" || { dotnet "$2" "$3" -c Release -v q --nologo >"$log" 2>&1 && touch "$1"; }
    ) 9>engine/obj/build.lock; then
        fail "$(cat "$log")"
    fi
    rm -f "$log"
}

is_current() {
    [ -f "$1" ] && [ -z "$(find engine game "$2" Directory.* \( -name bin -o -name obj \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.targets' \) -newer "$1" -print -quit)" ]
}
