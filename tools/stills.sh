#!/usr/bin/env bash
# Takes the pictures of small players (content/menu_players/lineup*) for the preview of the camera options.
# Needs a screen, or xvfb-run.
set -euo pipefail
cd "$(dirname "$0")/.."
show=()
[ -n "${DISPLAY:-}" ] || show=(xvfb-run -a -s "-screen 0 1280x720x24 -noreset")
"${show[@]}" dotnet run -c Release --project tools/Studio -- men stills content/menu_players
