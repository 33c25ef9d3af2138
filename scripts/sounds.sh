#!/usr/bin/env bash
# Creates the alert sounds. Needs sox with MP3 support. The noise of a kitchen is mostly low, so the sounds are bells from
# 800 Hz up, which fade slowly. A limiter makes them twice as loud on average.
set -euo pipefail
out="$(dirname "$0")/../assets/sounds"
ios="$out-ios" # Apple's list of formats for notification sounds doesn't contain MP3.
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

# bell FILE FREQUENCY SECONDS: writes the sound of a bell. Its overtones fade first.
bell() {
  sox -n -r 44100 "$work/a.wav" synth "$3" sine "$2" fade t 0.004 "$3" "$3" gain -4
  sox -n -r 44100 "$work/b.wav" synth "$3" sine "$(echo "$2 * 2.01" | bc)" fade t 0.004 "$3" "$(echo "$3 * 0.9" | bc)" gain -10
  sox -n -r 44100 "$work/c.wav" synth "$3" sine "$(echo "$2 * 3.97" | bc)" fade l 0.002 "$3" "$(echo "$3 * 0.97" | bc)" gain -16
  sox -m "$work/a.wav" "$work/b.wav" "$work/c.wav" "$1"
}

# tune NAME TIMES FREQUENCY:SECONDS …: writes a melody that is repeated TIMES times. "rest:SECONDS" is a pause.
tune() {
  local name=$1 times=$2 parts=() i=0
  shift 2
  for note in "$@"; do
    if [ "${note%%:*}" = rest ]; then sox -n -r 44100 "$work/n$i.wav" trim 0 "${note##*:}"
    else bell "$work/n$i.wav" "${note%%:*}" "${note##*:}"; fi
    parts+=("$work/n$i.wav")
    i=$((i + 1))
  done
  sox "${parts[@]}" -C 64 "$out/$name.mp3" repeat $((times - 1)) gain -n gain -l 8 gain -n -1
  sox "$out/$name.mp3" -r 22050 -e mu-law "$ios/$name.wav" gain -1
}

# A shop can choose that a new order rings only once. So these three last about 20 seconds.
tune order 8 1319:0.18 1760:0.18 2093:0.5 rest:0.1 1319:0.18 1760:0.18 2093:0.7 rest:0.5
tune order_2 7 1568:0.14 1175:0.14 1568:0.14 1175:0.14 1568:0.45 rest:0.15 1568:0.14 1175:0.14 1568:0.14 1175:0.14 1568:0.6 rest:0.5
tune order_3 6 1047:0.3 1319:0.3 1568:0.3 2093:0.8 rest:0.2 2093:0.3 1568:0.8 rest:0.5
tune cancel 1 1175:0.25 988:0.25 784:0.9 rest:0.3
tune manualopen 1 784:0.3 1175:0.8 rest:0.3
