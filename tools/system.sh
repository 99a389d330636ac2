# Functions for play, test and the tools: they check for the packages and the SDK that the game needs.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# need NAME=PACKAGE...: installs the packages of missing commands and libraries, or lists them if it may not.
need() {
  local libraries pair missing=() log
  libraries=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p 2>/dev/null)
  for pair; do
    case $pair in
      *.so.*) [[ -z $libraries || $libraries == *"${pair%=*}"* ]] || missing+=("${pair#*=}") ;;
      *) command -v "${pair%=*}" >/dev/null || missing+=("${pair#*=}") ;;
    esac
  done
  [ ${#missing[@]} -gt 0 ] || return 0
  if [ "$(id -u)" != 0 ] || ! command -v apt-get >/dev/null; then
    echo "These packages are missing: ${missing[*]}. Install them first."
    return 1
  fi
  log=$(mktemp)
  apt-get update >"$log" 2>&1 </dev/null
  # On newer systems the package of the sound library has another name.
  if apt-cache show libasound2t64 >/dev/null 2>&1; then missing=("${missing[@]/%libasound2/libasound2t64}"); fi
  if ! DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 \
    install -y --no-install-recommends "${missing[@]}" >>"$log" 2>&1 </dev/null; then
    echo "Could not install ${missing[*]}: $(grep '^E:' "$log" | head -n 1) ($log)"
    return 1
  fi
  rm -f "$log"
}

need_sdk() {
  dotnet --list-sdks 2>/dev/null | grep -q '^[1-9][0-9]\.' && return 0
  echo "The .NET 10 SDK is missing: install it first."
  return 1
}
