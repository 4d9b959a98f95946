# What the commands at the root share. Each sources it first; then the current folder is the root.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_FIRST_TIME_EXPERIENCE=1

fail() {
    echo "$*" >&2
    exit 1
}

# What drawing without a display needs; a real window and a virtual screen need a little more.
drawing=(libegl1 libgl1-mesa-dri libopengl0)
window=("${drawing[@]}" libgl1 libxext6)
virtual_screen=("${window[@]}" xvfb xauth)

# Installs the Debian packages that are missing, or says what to install. Other systems have their own names for them.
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

# Builds a project, or the whole solution, and shows only what is wrong.
build() {
    command -v dotnet >/dev/null || fail "Please install the .NET 10 SDK."
    dotnet build -c Release -v quiet --nologo -clp:NoSummary "$@" || fail "The build failed."
}
