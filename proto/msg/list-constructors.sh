#!/usr/bin/env bash
# Adds the new constructors of the messages to PublicAPI.Shipped.txt. The build then fails if one of them is removed.
set -euo pipefail
cd "$(dirname "$0")"
log=../../artifacts/constructors.log

# Without NoWarn, the compiler reports all public members that are not listed. Ignores those with "~", which the schema compiler creates.
dotnet build --no-incremental -tl:off -p:NoWarn= -p:TreatWarningsAsErrors=false -clp:ErrorsOnly "-flp:WarningsOnly;LogFile=$log"
sed -nE "s/.*RS0016: [^']*'([^~]*\.Messages\.([^.]+)\.\2\([^)].* -> void)'.*/\1/p" "$log" |
  LC_ALL=C sort -u -o PublicAPI.Shipped.txt PublicAPI.Shipped.txt -
