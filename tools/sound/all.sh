#!/bin/sh
# Generates all sounds of the game and checks them. Requires the .NET SDK and vorbis-tools (oggenc, oggdec).
set -eu
cd "$(dirname "$0")"
audio=../../content/sound
work=../../artifacts/sound
rm -rf "$work/wav" "$work/ogg"
mkdir -p "$work/wav" "$work/ogg"

dotnet build -c Release -v q --nologo >"$work/build.log" || { cat "$work/build.log"; exit 1; }
program=../../artifacts/bin/Cinderlot.Sound/release/Cinderlot.Sound.dll
dotnet $program "$work/wav"

# Loops get a higher quality, because errors of the encoder are audible where they restart. The fixed serial number keeps the files of
# unchanged sounds identical.
ls "$work/wav" | sed -n 's/\.wav$//p' | xargs -P 8 -I{} sh -c '
    case $1 in *_loop_*) quality=8;; music_*) quality=7;; *) quality=5;; esac
    oggenc -Q -s 1 -q $quality -o "$2/ogg/$1.ogg" "$2/wav/$1.wav"' _ {} "$work"

rm -f "$audio"/*.ogg
cp "$work/ogg"/*.ogg "$work/wav/events.txt" "$audio"
dotnet $program check "$audio" check/raised.txt "$work/decoded"
