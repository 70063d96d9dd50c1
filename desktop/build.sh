# Sourced first by ./play, ./probe, ./studio, ./test and .ci/run.
ask_for_sdk() { echo "Please install the .NET SDK, 10 or newer: https://dotnet.microsoft.com/download" >&2; }
if ! command -v dotnet >/dev/null; then
    ask_for_sdk
    exit 1
fi
# .NET keeps its notes at home, and some users of containers have none. Without any it trusts no server either.
if [ ! -w ~ ]; then
    mkdir -p engine/obj
    export DOTNET_CLI_HOME=${DOTNET_CLI_HOME:-$PWD/engine/obj} HOME=${HOME:-$PWD/engine/obj}
fi
# A build that is stopped near its end may still end well, and what it was for would begin.
trap 'exit 130' INT

# A build that goes well has nothing to say.
build() {
    local said
    announce
    said=$(in_turn dotnet build "$@" -v q --nologo 2>&1) || fail "$said"
}

# Whoever starts it for the first time would wait in silence. What a program writes may be read by another one.
announce() {
    local what="Fetching libraries and building: a few minutes and 2 GB, only this first time"
    [ ! -f engine/obj/project.assets.json ] || what=Building
    echo "$what" >&2
}

fail() {
    if grep -q 'NU1301' <<< "$1"; then
        echo "The libraries could not be fetched. Is there a connection to the internet? Then try again" >&2
        # It is written all the same, and the next try is the first one again.
        rm -f engine/obj/project.assets.json
    elif grep -qE 'NETSDK1045|No \.NET SDKs' <<< "$1"; then
        ask_for_sdk
    else
        local errors
        errors=$(grep -E ': error ' <<< "$1" | sort -u | head -5) || true
        echo "${errors:-$1}" >&2
    fi
    exit 1
}

# One at a time: several may start together. The build servers of .NET outlive the build, and must not take the lock with them.
in_turn() {
    mkdir -p engine/obj
    (
        ! command -v flock >/dev/null || flock 9
        "$@" 9>&-
    ) 9>engine/obj/turn.lock
}

# renew PROGRAM VERB PROJECT [FOLDER]: builds or publishes only when a source of the project, or of the folder that it needs, has
# changed since the last build began.
renew() {
    is_current "$1" "${@:3}" && return
    announce
    local said
    said=$(in_turn renew_now "$@" 2>&1) || fail "$said"
}

renew_now() {
    is_current "$1" "${@:3}" && return
    mkdir -p "$3/obj"
    sources "" "${@:3}" >"$3/obj/begun" && dotnet "$2" "$3" -c Release -v q --nologo && mv "$3/obj/begun" "$3/obj/built"
}

# A source that has gone, or has another name, makes nothing newer: the list tells.
is_current() {
    local built=$2/obj/built
    [ -f "$1" ] && sources "" "${@:2}" | cmp -s - "$built" && [ -z "$(sources "-newer $built" "${@:2}")" ]
}

sources() {
    find engine game "${@:2}" Directory.* \( -name bin -o -name obj \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.targets' \) $1 -print
}
