#!/usr/bin/env bash
# Takes the pictures for the list of stadiums (content/stadium_sets). Needs a screen, or xvfb-run.
set -euo pipefail
cd "$(dirname "$0")/.."
show=()
[ -n "${DISPLAY:-}" ] || show=(xvfb-run -a -s "-screen 0 1280x720x24 -noreset")
"${show[@]}" dotnet run -c Release --project tools/Studio -- stadium previews content/stadium_sets
