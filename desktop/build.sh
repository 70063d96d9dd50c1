# Sourced first by ./play, ./probe, ./studio, ./test and .ci/run.
ask_for_sdk() { echo "Please install the .NET SDK, 10 or newer: https://dotnet.microsoft.com/download" >&2; }
if ! command -v dotnet >/dev/null; then
    ask_for_sdk
    exit 1
fi
# .NET writes to the home folder, which some users in containers don't have. Without HOME, it doesn't trust any server either.
if [ ! -w ~ ]; then
    mkdir -p engine/obj
    export DOTNET_CLI_HOME=${DOTNET_CLI_HOME:-$PWD/engine/obj} HOME=${HOME:-$PWD/engine/obj}
fi
# Stop the script after Ctrl+C. Otherwise, a build that is interrupted near its end might succeed, and the program would start.
trap 'exit 130' INT

# build ARGUMENTS...: runs "dotnet build", and only prints its output if it fails.
build() {
    local said
    announce
    said=$(in_turn dotnet build "$@" -v q --nologo 2>&1) || fail "$said"
}

# Tells the user why the start takes so long. This goes to stderr, because other programs may read the output of ours.
announce() {
    local what="Downloading libraries and building. The first time, this takes a few minutes and 2 GB"
    [ ! -f engine/obj/project.assets.json ] || what=Building
    echo "$what" >&2
}

fail() {
    if grep -q 'NU1301' <<< "$1"; then
        echo "The libraries could not be downloaded. Please check the internet connection and try again" >&2
        # This file is written even if the download fails. Delete it, so that the next try counts as the first one again.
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

# Runs one build at a time, because several scripts may start together. The lock is closed for the build itself: .NET's build
# servers keep running after it, and would hold the lock.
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

# Also compares the list of sources, because a deleted or renamed one doesn't make any file newer.
is_current() {
    local built=$2/obj/built
    [ -f "$1" ] && sources "" "${@:2}" | cmp -s - "$built" && [ -z "$(sources "-newer $built" "${@:2}")" ]
}

sources() {
    find engine game "${@:2}" Directory.* \( -name bin -o -name obj \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.targets' \) $1 -print
}
