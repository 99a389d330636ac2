#!/usr/bin/env bash
# Makes the pictures by which a stadium is chosen (content/stadium_sets) from the stadiums themselves. Needs a screen, or xvfb-run.
set -euo pipefail
cd "$(dirname "$0")/.."
show=()
[ -n "${DISPLAY:-}" ] || show=(xvfb-run -a -s "-screen 0 1280x720x24 -noreset")
"${show[@]}" dotnet run -c Release --project tools/Studio -- stadium previews content/stadium_sets
