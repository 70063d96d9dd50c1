# Sourced by ./play, ./test and .ci/run: installs what this machine lacks to build and show the game, or names it.

# Ordinary users of some systems have the folder of ldconfig not in their path. The whole list is read: who stops at the first line
# ends ldconfig with an error, which counts for some callers.
has_library() { PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null | grep "$1" >/dev/null; }
shows() { [ -n "$(fc-list ":lang=$1" 2>/dev/null | head -1)" ]; }
# Packages talk a lot while they are installed; it is of interest only when something went wrong.
install() {
    local said
    said=$({ apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "$@"; } 2>&1) ||
        { echo "$said" >&2; return 1; }
}

missing=() wished=()
if [ "$(uname)" = Linux ]; then
    has_library libGL.so.1 || missing+=(libgl1 libgl1-mesa-dri)
    has_library libEGL.so.1 || missing+=(libegl1)
    # .NET itself needs these. They came with it, unless it is only unpacked.
    has_library libssl.so && [ -n "$(ls /etc/ssl/certs 2>/dev/null)" ] || missing+=(ca-certificates)
    has_library libicuuc.so || missing+=(libicu-dev)
    has_display=${DISPLAY:-}${WAYLAND_DISPLAY:-}
    [ -n "$has_display" ] || command -v Xvfb >/dev/null || missing+=(xvfb xauth)
    # Without these fonts the game runs, but shows boxes instead of emoji and the characters of some languages.
    for language in ja ko zh-cn zh-tw; do
        shows $language || { wished=(fontconfig fonts-noto-cjk); break; }
    done
    shows und-zsye || wished+=(fonts-noto-color-emoji)
    # Shows the system's windows for choosing files; the game has a simple one of its own.
    [ -z "$has_display" ] || command -v zenity >/dev/null || wished+=(zenity)
    # GNOME leaves title and frame to each window.
    if [ -n "${WAYLAND_DISPLAY:-}" ] && [[ ${XDG_CURRENT_DESKTOP:-} == *GNOME* ]]; then
        has_library libdecor-0.so.0 || wished+=(libdecor-0-plugin-1-cairo)
    fi
fi
if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    [ ${#missing[@]} = 0 ] || { echo "Installing what the game needs: ${missing[*]}"; install "${missing[@]}"; }
    [ ${#wished[@]} = 0 ] || {
        echo "Installing fonts, file dialogs and window frames (up to 100 MB, the game runs without): ${wished[*]}"
        install "${wished[@]}" || echo "They could not be installed; going on without" >&2
    }
else
    [ ${#wished[@]} = 0 ] || echo "For letters of all languages, emoji, the system's file dialogs and window frames (up to 100 MB, the game runs without):
    sudo apt-get install ${wished[*]}" >&2
    [ ${#missing[@]} = 0 ] || { echo "The game needs these first:
    sudo apt-get install ${missing[*]}" >&2; exit 1; }
fi

# A machine without a session has no such folder, and the window library complains; it has to be the user's own.
if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    export XDG_RUNTIME_DIR=${TMPDIR:-/tmp}/tessaroon-$(id -u)
    mkdir -p -m 700 "$XDG_RUNTIME_DIR"
fi
