# Sourced by ./play, ./test and .ci/run: installs what this machine lacks to build and show the game, or names it.
command -v dotnet >/dev/null || { echo "Please install the .NET 10 SDK first" >&2; exit 1; }

# Ordinary users of some systems have the folder of ldconfig not in their path.
has_library() { PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null | grep -q "$1"; }
shows() { [ -n "$(fc-list ":lang=$1" 2>/dev/null | head -1)" ]; }

missing=() wished=()
if [ "$(uname)" = Linux ]; then
    has_library libGL.so.1 || missing+=(libgl1 libgl1-mesa-dri)
    has_library libEGL.so.1 || missing+=(libegl1)
    has_display=${DISPLAY:-}${WAYLAND_DISPLAY:-}
    [ -n "$has_display" ] || command -v Xvfb >/dev/null || missing+=(xvfb xauth)
    # Without these the game runs, and shows boxes where the letters of some languages belong.
    for language in ja ko zh-cn zh-tw; do
        shows $language || { wished=(fontconfig fonts-noto-cjk); break; }
    done
    # Shows the system's windows for choosing files; the game has a simple one of its own.
    [ -z "$has_display" ] || command -v zenity >/dev/null || wished+=(zenity)
fi
if [ ${#missing[@]} -gt 0 ] || [ ${#wished[@]} -gt 0 ]; then
    if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
        echo "Installing ${missing[*]} ${wished[*]}"
        { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends \
            "${missing[@]}" "${wished[@]}"; } >/dev/null
    elif [ ${#missing[@]} -gt 0 ]; then
        echo "Please install first: ${missing[*]} ${wished[*]}" >&2
        exit 1
    else
        echo "For letters of all languages and the system's file dialogs, install ${wished[*]}" >&2
    fi
fi

# A machine without a session has no such folder, and the window library complains; it has to be the user's own.
if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    export XDG_RUNTIME_DIR=${TMPDIR:-/tmp}/tessaroon-$(id -u)
    mkdir -p -m 700 "$XDG_RUNTIME_DIR"
fi
