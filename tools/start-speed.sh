#!/bin/sh
# How long the player waits for the launch page, the longest frames on the way home, into a level and back, and the
# memory that the game takes. The first run warms the disk.
. "$(dirname "$0")/setup.sh"
prepare start_speed
for run in warm-up 1 2 3; do
    printf '%s:\n' "$run"
    "$root/build/normal/bin/start_speed" "$(date +%s%3N)"
done
