#!/usr/bin/env bash
# Makes all generated content again. A second run on the same machine changes nothing.
# Pictures of players and stadiums are drawn as in a match: they change with its look, and in single bytes with the
# graphics driver. See content/README.md for the files that are written by hand.
set -euo pipefail
cd "$(dirname "$0")/.."
for tool in League Logos Uniforms Fields Coin; do
  echo "$tool ..."
  dotnet run -c Release --project "tools/$tool"
done
echo "Portraits ..."
dotnet run -c Release --project tools/Portraits -- content
echo "Sounds ..."
tools/sounds.sh
echo "Players for the camera options ..."
tools/stills.sh
echo "Pictures of the stadiums ..."
tools/stadiums.sh
