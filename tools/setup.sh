# Shared by ./play and ./test: `prepare TARGET...` installs what is missing and builds.
set -eu
root=$(cd "$(dirname "$0")" && until [ -f CMakePresets.json ]; do cd ..; done && pwd)

install_missing() {
    command -v dpkg-query > /dev/null || {
        echo "This is no Debian system: install what tools/packages.txt names by hand." >&2
        return
    }
    missing=
    for package in $(cat tools/packages.txt); do
        case $(dpkg-query -W -f '${Status}' "$package" 2> /dev/null) in
        *" installed") ;;
        *) missing="$missing $package" ;;
        esac
    done
    [ -n "$missing" ] || return 0

    sudo=
    if [ "$(id -u)" != 0 ]; then
        sudo=sudo
        command -v sudo > /dev/null || { echo "Run as root once, to install:$missing" >&2; exit 1; }
    fi
    echo "Installing:$missing"
    $sudo apt-get update -q
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends $missing
}

prepare() (
    cd "$root"
    mkdir -p build
    exec 9> build/lock # two at once would write into each other's files
    flock -n 9 || { echo "Waiting for the build that is already under way"; flock 9; }
    install_missing
    [ -f build/normal/build.ninja ] || cmake --preset normal -D NERIO_BATCHES=ON
    cmake --build --preset normal --parallel "${NERIO_JOBS:-$(nproc)}" --target "$@"
)
