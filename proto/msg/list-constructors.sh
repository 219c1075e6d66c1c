#!/usr/bin/env bash
# Adds new constructors of the messages to PublicAPI.Shipped.txt. From then on a build that misses one of them fails.
set -euo pipefail
cd "$(dirname "$0")"
log=../../artifacts/constructors.log

# Without NoWarn the compiler names all that is not listed. Those with a "~" every message has from the schema compiler.
dotnet build --no-incremental -tl:off -p:NoWarn= -p:TreatWarningsAsErrors=false -clp:ErrorsOnly "-flp:WarningsOnly;LogFile=$log"
sed -nE "s/.*RS0016: [^']*'([^~]*\.Messages\.([^.]+)\.\2\([^)].* -> void)'.*/\1/p" "$log" |
  LC_ALL=C sort -u -o PublicAPI.Shipped.txt PublicAPI.Shipped.txt -
