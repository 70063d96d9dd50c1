# Sourced by ./play, ./test and .ci/run: installs the packages that this machine lacks to build and show the
# game, or lists them.

# On some systems, ldconfig isn't in the PATH of ordinary users. Don't use "grep -q" here: it stops at the first match, so ldconfig
# ends with an error, which counts in scripts with "pipefail".
has_library() { PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null | grep "$1" >/dev/null; }
shows() { [ -n "$(fc-list ":lang=$1" 2>/dev/null | head -1)" ]; }
# Only prints the output of apt-get if it fails.
install() {
    local said
    said=$({ apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "$@"; } 2>&1) ||
        { echo "$said" >&2; return 1; }
}

missing=() wished=()
if [ "$(uname)" = Linux ]; then
    has_library libGL.so.1 || missing+=(libgl1 libgl1-mesa-dri)
    has_library libEGL.so.1 || missing+=(libegl1)
    # .NET itself needs these. They are missing if .NET was only unpacked, not installed.
    has_library libssl.so && [ -n "$(ls /etc/ssl/certs 2>/dev/null)" ] || missing+=(ca-certificates)
    has_library libicuuc.so || missing+=(libicu-dev)
    has_display=${DISPLAY:-}${WAYLAND_DISPLAY:-}
    [ -n "$has_display" ] || command -v Xvfb >/dev/null || missing+=(xvfb xauth)
    # Without these fonts, the game runs, but shows boxes instead of emoji and the characters of some languages.
    for language in ja ko zh-cn zh-tw; do
        shows $language || { wished=(fontconfig fonts-noto-cjk); break; }
    done
    shows und-zsye || wished+=(fonts-noto-color-emoji)
    # Shows the system's file dialogs. Without it, the game uses a simple dialog of its own.
    [ -z "$has_display" ] || command -v zenity >/dev/null || wished+=(zenity)
    # On Wayland, GNOME expects programs to draw their own title bars and frames, which needs this library.
    if [ -n "${WAYLAND_DISPLAY:-}" ] && [[ ${XDG_CURRENT_DESKTOP:-} == *GNOME* ]]; then
        has_library libdecor-0.so.0 || wished+=(libdecor-0-plugin-1-cairo)
    fi
fi
if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    [ ${#missing[@]} = 0 ] || { echo "Installing what the game needs: ${missing[*]}"; install "${missing[@]}"; }
    [ ${#wished[@]} = 0 ] || {
        echo "Installing fonts for all languages and emoji, file dialogs and window frames (100 MB, optional): ${wished[*]}"
        install "${wished[@]}" || echo "They could not be installed; continuing without them" >&2
    }
else
    [ ${#wished[@]} = 0 ] || echo "Optional (100 MB): fonts for all languages and emoji, the system's file dialogs and window frames
    sudo apt-get install ${wished[*]}" >&2
    [ ${#missing[@]} = 0 ] || { echo "The game needs these packages first:
    sudo apt-get install ${missing[*]}" >&2; exit 1; }
fi

# Some users set this variable because .NET advises it where ICU is missing. ICU is installed now, and with the variable, the game
# wouldn't find the system's language.
unset DOTNET_SYSTEM_GLOBALIZATION_INVARIANT

# This folder doesn't exist outside a desktop session, and the window library complains without it. It must belong to the user.
if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    export XDG_RUNTIME_DIR=${TMPDIR:-/tmp}/tessaroon-$(id -u)
    mkdir -p -m 700 "$XDG_RUNTIME_DIR"
fi
