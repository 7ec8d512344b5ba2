#!/usr/bin/env bash
# Writes the classes below Brivant/ anew from batch.fbs. Needs flatc 2.0.8, which Debian calls flatbuffers-compiler.
set -euo pipefail
cd "$(dirname "$0")"
rm -rf Brivant
flatc --csharp --gen-object-api batch.fbs
# Debian's compiler is older than the package that reads and writes the buffers; only these names have changed since.
find Brivant -name '*.cs' -exec sed -i 's/\r$//; s/global::FlatBuffers/global::Google.FlatBuffers/g; s/FLATBUFFERS_2_0_8/FLATBUFFERS_25_2_10/g' {} +
