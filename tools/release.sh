#!/usr/bin/env bash
# Makes the game for players who have no SDK: for each system a folder with all that it needs, and the same packed, in artifacts/release.
# With --check it starts the one for Linux as a player would, unpacked somewhere else, and looks at its first screen. Run that before a release.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/system.sh
out=$PWD/artifacts/release

# make SYSTEM RUNTIME
make() {
  local folder=$out/OrvoFootball-$1 program=OrvoFootball
  rm -rf "$folder"{,.tar.gz,.zip}
  dotnet publish src/Desktop -c Release -r "$2" --self-contained -v q -clp:ErrorsOnly -p:PublishSingleFile=true -p:PublishReadyToRun=true \
    -p:DebugType=none -o "$folder"
  [ "$1" != Windows ] || program=OrvoFootball.exe
  mv "$folder/OrvoFootball.Desktop${program#OrvoFootball}" "$folder/$program"
  cp -r content "$folder"
  chmod -R a+rX "$folder"
  if [ "$1" = Windows ]; then (cd "$out" && zip -qr "${folder##*/}.zip" "${folder##*/}")
  else tar -C "$out" -czf "$folder.tar.gz" "${folder##*/}"; fi
  du -sh "$folder" | sed "s|$PWD/||"
}

check() {
  # Not local: the end of the script reads them.
  place= screen= picture=$out/check.png
  place=$(mktemp -d)
  trap 'kill $screen 2>/dev/null || true; rm -rf "$place"' EXIT
  tar -C "$place" -xzf "$out/OrvoFootball-Linux.tar.gz"
  if [ -z "${DISPLAY:-}" ]; then
    Xvfb -displayfd 3 -screen 0 1280x720x24 -noreset -nolisten tcp 3>"$place/display" >/dev/null 2>&1 & screen=$!
    for ((i = 0; i < 100; i++)); do [ -s "$place/display" ] && break; sleep 0.1; done
    DISPLAY=:$(cat "$place/display")
  fi
  rm -f "$picture"
  # Nothing of this machine's own .NET can be found: neither by its path nor by a variable.
  env -i HOME="$place" PATH=/nowhere DOTNET_ROOT=/nowhere DISPLAY="$DISPLAY" "$place/OrvoFootball-Linux/OrvoFootball" --saves "$place/saves" \
    --size 1280x720 --scene "Title Screen - Mobile" --after 20 --picture "$picture"
  # An empty screen has a few thousand bytes.
  if grep -rh Error "$place/saves" --include='*.txt' || [ "$(stat -c %s "$picture")" -lt 200000 ]; then
    echo "The game for Linux does not show its first screen: see $picture"
    return 1
  fi
  echo "The game for Linux starts without an SDK: ${picture#"$PWD/"} shows its first screen."
}

need_sdk
if [ "${1:-}" = --check ]; then
  need Xvfb=xvfb
  [ -e "$out/OrvoFootball-Linux.tar.gz" ] || make Linux linux-x64
  check
else
  need zip=zip
  make Linux linux-x64
  make Windows win-x64
  make macOS osx-arm64
fi
