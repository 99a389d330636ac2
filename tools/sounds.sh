#!/usr/bin/env bash
# Makes all sounds of the game (content/*audio, content/interface, content/backgroundmusic), and compresses long ones.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/system.sh
need oggenc=vorbis-tools
long=$(mktemp -d)
trap 'rm -rf "$long"' EXIT
dotnet run -c Release --project tools/Sounds -- "$long"
cd "$long"
# With a fixed serial number, the same sound always gives the same file.
find . -name '*.wav' -print0 | xargs -0 -P "$(nproc)" -I FILE \
  sh -c 'oggenc --quiet --quality 5 --serial 1 --output "$0/content/${1%.wav}.ogg" "$1"' "$OLDPWD" FILE
