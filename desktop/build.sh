# Sourced by ./play, ./probe and ./test.

# A build that goes well has nothing to say.
build() {
    local said
    said=$(dotnet build "$@" -v q --nologo 2>&1) || { echo "$said" >&2; exit 1; }
}

# renew PROGRAM VERB PROJECT: builds or publishes only when a source is newer than the program. One at a time: several may
# start together.
renew() {
    is_current "$1" "$3" && return
    local log
    log=$(mktemp)
    mkdir -p engine/obj
    if ! (
        ! command -v flock >/dev/null || flock 9
        is_current "$1" "$3" || { dotnet "$2" "$3" -c Release -v q --nologo >"$log" 2>&1 && touch "$1"; }
    ) 9>engine/obj/build.lock; then
        grep -E ': error ' "$log" | sort -u | head -5 >&2 || cat "$log" >&2
        exit 1
    fi
    rm -f "$log"
}

is_current() {
    [ -f "$1" ] && [ -z "$(find engine game "$2" Directory.* \( -name bin -o -name obj \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.targets' \) -newer "$1" -print -quit)" ]
}
