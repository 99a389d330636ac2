#!/usr/bin/env bash
# Makes the footballers of the menus (content/menu_players) from the model, in uniforms of double size. Needs a screen, or xvfb-run.
# An argument names the only ones to make, by the beginning of their names.
set -euo pipefail
cd "$(dirname "$0")/.."
large=$(mktemp -d)
trap 'rm -rf "$large"' EXIT
dotnet run -c Release --project tools/Uniforms -- "$large/teamuniforms" 2
mkdir -p content/menu_players
show=()
[ -n "${DISPLAY:-}" ] || show=(xvfb-run -a -s "-screen 0 1280x720x24 -noreset")
"${show[@]}" dotnet run -c Release --project tools/Studio -- men stills content/menu_players "$large" "$@"
