#!/bin/sh
# Compiles through the compiler cache. Precompiled headers are made anew, since the cache would mix up those of several
# checkouts; to everything that is compiled with them they are known by the headers they hold.
set -e
header=
for argument; do
    case $argument in *.gch) header=$argument ;; esac
done
[ -n "$header" ] || exec ccache "$@"

"$@"
sed -e 's/^[^:]*://' -e 's/\\$//' -e "s/['\"]/\\\\&/g" "$header.d" | xargs cat | sha1sum > "$header.sum"
