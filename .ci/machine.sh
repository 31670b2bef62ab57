# Sourced by the commands at the root: what they need of the machine, and a display where there is none.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
cd "$root" || exit 1
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

has_library() { PATH=$PATH:/sbin:/usr/sbin ldconfig -p 2>/dev/null | grep -q "$1"; }

missing_packages() {
  has_library libicuuc.so || echo libicu-dev # whose name carries no version, unlike the library's own
  has_library libGL.so.1 || echo libgl1
  has_library libX11.so.6 || echo libx11-6
  has_library libXext.so.6 || echo libxext6
  has_library libXcursor.so.1 || echo libxcursor1
  has_library libXi.so.6 || echo libxi6
  has_library libXrandr.so.2 || echo libxrandr2
  compgen -G '/usr/lib/*/dri/*_dri.so' >/dev/null || echo libgl1-mesa-dri
  [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || command -v Xvfb >/dev/null || echo xvfb
}

prepare_machine() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
  [ "$(uname -s)" = Linux ] || return 0
  local missing
  missing=$(missing_packages | xargs)
  [ -n "$missing" ] || return 0
  local admin=()
  if [ "$(id -u)" != 0 ]; then
    if sudo -n true 2>/dev/null || { [ -t 0 ] && command -v sudo >/dev/null; }; then admin=(sudo); else
      echo "This machine lacks: $missing. Install them as an administrator, then try again." >&2
      exit 1
    fi
  fi
  command -v apt-get >/dev/null || { echo "This machine lacks (Debian's names): $missing. Install them, then try again." >&2; exit 1; }
  echo "Installing what this machine lacks: $missing" >&2
  "${admin[@]}" apt-get update -qq >&2 || echo "The package lists could not be refreshed; trying with the present ones." >&2
  # shellcheck disable=SC2086
  "${admin[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >&2 || { echo "Installing failed: $missing" >&2; exit 1; }
}

# Starts a virtual display unless there is a real one; it ends with the script.
need_display() {
  [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || return 0
  [ "$(uname -s)" = Linux ] || return 0
  local numbers
  numbers=$(mktemp -u)
  mkfifo "$numbers"
  Xvfb -displayfd 5 -screen 0 1280x2400x24 -nolisten tcp -noreset 5>"$numbers" >/dev/null 2>&1 &
  virtual_display=$!
  trap 'kill "$virtual_display" 2>/dev/null' EXIT
  read -r DISPLAY <"$numbers"
  rm -f "$numbers"
  [ -n "$DISPLAY" ] || { echo "The virtual display did not start." >&2; exit 1; }
  export DISPLAY=:$DISPLAY
}

# Builds a program unless it is newer than every source, and leaves its place in $program.
build_program() {
  program=$root/$1/bin/Debug/net10.0/Korvalith.${1##*/}
  local built=$program.dll
  if [ ! -f "$built" ] || [ -n "$(find src Directory.* "$1" \( -name bin -o -name obj \) -prune -o -newer "$built" ! -path '*/src' -print -quit)" ]; then
    local log
    log=$(dotnet build "$1" -v q -nologo 2>&1) || { echo "$log" >&2; exit 1; }
    touch "$built"
  fi
}
