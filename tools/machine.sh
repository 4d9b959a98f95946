# Functions for the commands at the root. Each command sources this file first, which also changes to the root folder.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# The commands read the output of dotnet, which would otherwise be in the system's language.
export DOTNET_CLI_UI_LANGUAGE=en

fail() {
    echo "$*" >&2
    exit 1
}

# The Debian packages that are needed to draw without a display, in a window, and on a virtual screen.
for_pictures=(libegl1 libgl1-mesa-dri libopengl0)
for_window=(libegl1 libgl1-mesa-dri libgl1 libxext6)
for_virtual_screen=("${for_window[@]}" xvfb)

# Installs the Debian packages that are missing, or prints which to install. It does nothing on systems without Debian packages.
need() {
    command -v dpkg-query >/dev/null || return 0
    local package missing=()
    for package in "$@"; do
        [[ $(dpkg-query -W -f='${Status}' "$package" 2>/dev/null) == *" installed" ]] || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    [ "$(id -u)" = 0 ] || fail "Please install: sudo apt-get install ${missing[*]}"
    echo "Installing ${missing[*]}"
    apt-get update -qq
    DEBIAN_FRONTEND=noninteractive apt-get install -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# Runs a build with dotnet, and prints only its errors.
build() {
    command -v dotnet >/dev/null || fail "Please install the .NET 10 SDK."
    echo "Building"
    local output
    output=$(dotnet "$@" -c Release -v quiet -clp:ErrorsOnly 2>&1) || fail "$output"
}

game=artifacts/game/CornerOffice

# Builds the game if anything has changed. It is the game for players, but without its own copies of .NET and the assets.
build_game() {
    local changed=(find src tools/Publish Directory.Build.props '(' -name bin -o -name obj ')' -prune -o -newer $game -print -quit)
    [ ! -x $game ] || [ -n "$("${changed[@]}")" ] || return 0
    build publish src/Game --no-self-contained -p:ForPlayers=false -o "$(dirname $game)"
    touch $game
}

# Starts a virtual screen, on which all windows are shown from now on. Its picture is in $virtual_screen/Xvfb_screen0.
start_virtual_screen() {
    virtual_screen=$(mktemp -d)
    Xvfb -displayfd 3 -screen 0 1280x720x24 -fbdir "$virtual_screen" -nolisten tcp 3>"$virtual_screen/number" 2>/dev/null &
    trap "kill $! 2>/dev/null; rm -rf $virtual_screen" EXIT
    for _ in {1..100}; do
        [ ! -s "$virtual_screen/number" ] || break
        sleep 0.1
    done
    DISPLAY=:$(<"$virtual_screen/number")
    export DISPLAY
    [ "$DISPLAY" != : ] || fail "No virtual screen could be started."
}
