# Sourced by ./play, ./probe, ./studio, ./test and .ci/run.

# A build that goes well has nothing to say.
build() {
    local said
    announce
    said=$(dotnet build "$@" -v q --nologo 2>&1) || { fail "$said"; }
}

# Whoever starts it for the first time would wait in silence. What a program writes may be read by another one.
announce() {
    [ -f engine/obj/project.assets.json ] && return
    echo "Fetching libraries and building: a few minutes and 2 GB, only this first time" >&2
}

fail() {
    if grep -q 'NU1301' <<< "$1"; then
        echo "The libraries could not be fetched. Is there a connection to the internet? Then try again" >&2
        # It is written all the same, and the next try is the first one again.
        rm -f engine/obj/project.assets.json
    else
        local errors
        errors=$(grep -E ': error ' <<< "$1" | sort -u | head -5) || true
        echo "${errors:-$1}" >&2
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
