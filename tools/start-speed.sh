#!/bin/sh
# How long the player waits for the launch page, and the longest frames while everything is loaded behind it and on the
# way home. The first run warms the disk.
. "$(dirname "$0")/setup.sh"
prepare start_speed
for run in warm-up 1 2 3; do
    printf '%s: ' "$run"
    "$root/build/normal/bin/start_speed" "$(date +%s%3N)"
done
