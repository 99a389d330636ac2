#!/usr/bin/env bash
# Makes all content again that a program makes, byte for byte. What lies in content/motion and content/plays is written by hand.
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
echo "Footballers before the camera ..."
tools/stills.sh
echo "Stadiums to choose from ..."
tools/stadiums.sh
