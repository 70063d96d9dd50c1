# Sourced by ./play, ./test and .ci/run: installs what this machine lacks to build and show the game, or names it.
command -v dotnet >/dev/null || { echo "Please install the .NET 10 SDK first" >&2; exit 1; }
missing=()
has_library() { ldconfig -p 2>/dev/null | grep -q "$1"; }
if [ "$(uname)" = Linux ]; then
    has_library libGL.so.1 || missing+=(libgl1 libgl1-mesa-dri)
    has_library libEGL.so.1 || missing+=(libegl1)
    [ -n "$(fc-list :lang=ja 2>/dev/null | head -1)" ] || missing+=(fontconfig fonts-noto-cjk)
    has_display=${DISPLAY:-}${WAYLAND_DISPLAY:-}
    [ -n "$has_display" ] || command -v Xvfb >/dev/null || missing+=(xvfb xauth)
fi
if [ ${#missing[@]} -gt 0 ]; then
    if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
        echo "Installing ${missing[*]}"
        { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"; } >/dev/null
    else
        echo "Please install first: ${missing[*]}" >&2
        exit 1
    fi
fi
# A machine without a session has no such folder, and the window library complains.
export XDG_RUNTIME_DIR=${XDG_RUNTIME_DIR:-${TMPDIR:-/tmp}}
