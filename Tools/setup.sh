# Shared by ./play, ./test and ./bench: brings what a fresh machine lacks, builds what has changed,
# and lends a virtual screen where there is none. Sourced, never run.

set -euo pipefail

say() { echo "$*" >&2; }
stop() { say "$*"; exit 1; }

if [ -n "${TMPDIR:-}" ]; then
    [ -d "$TMPDIR" ] && [ -w "$TMPDIR" ] || stop "TMPDIR names $TMPDIR, where nothing can be written. Create that folder, or do without it:  unset TMPDIR"
    TMPDIR=$(cd "$TMPDIR" && pwd)
fi
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_FIRST_TIME_EXPERIENCE=1
# A new page copies many megabytes of rows at once. With room for them, no collection holds up its frame.
export DOTNET_GCgen0size=0x4000000
# Without a graphics card, the first picture asks for a hundred megabytes: in large pages they come much sooner.
# Such blocks also go back to the system as soon as they are free.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.mmap_threshold=4194304
[ -n "${HOME:-}" ] || export HOME="$PWD/obj/home"

need_sdk() {
    command -v dotnet > /dev/null || stop "The .NET SDK 10 is missing: install it first, then run this again."
    # The SDK ends at once where libicu is missing, unless it may do without. Only there: build servers live on, and one
    # that knows no languages breaks the next ordinary build on a German machine.
    [[ $(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2> /dev/null) == *libicuuc.so* ]] || { dotnet msbuild -version > /dev/null; } 2> /dev/null \
        || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
}

# need_packages REASON PACKAGE... : installs them, or prints the one command that a person has to run.
need_packages() {
    local reason=$1 install
    shift
    command -v apt-get > /dev/null || stop "Missing for $reason: $* (Debian's names). Install them, then run this again."
    install="apt-get install -y --no-install-recommends $*"
    if [ "$(id -u)" != 0 ]; then
        sudo -n true 2> /dev/null || stop "Missing for $reason. Run this once, then try again:  sudo $install"
        install="sudo $install"
    fi
    say "Installing for $reason: $*"
    { ${install%%apt-get*} apt-get update -q && DEBIAN_FRONTEND=noninteractive $install -q -o DPkg::Lock::Timeout=300; } >&2 \
        || stop "That failed. Run it by hand to see why:  $install"
}

# What the window's library opens while running: file name and Debian package.
need_window_libraries() {
    [ "$(uname)" = Linux ] || return 0
    local known missing=() file package
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p)
    while read -r file package; do
        [[ $known != *"$file"* ]] || continue
        # Newer systems have given some of them this ending.
        ! apt-cache show "${package}t64" > /dev/null 2>&1 || package+=t64
        missing+=("$package")
    done <<- END
		libGL.so.1 libgl1
		libGLX_mesa.so.0 libglx-mesa0
		libX11.so.6 libx11-6
		libXrandr.so.2 libxrandr2
		libXinerama.so.1 libxinerama1
		libXi.so.6 libxi6
		libXcursor.so.1 libxcursor1
		libasound.so.2 libasound2
	END
    [ ${#missing[@]} = 0 ] || need_packages "window, drawing and sound" "${missing[@]}"
}

# build PROJECT CONFIGURATION FOLDER... : builds only if a file in these folders has changed since the last time.
build() {
    local project=$1 configuration=$2 inputs stamp
    shift 2
    # The game plays without its samples, too.
    [ ! -d Samples ] || set -- "$@" Samples
    need_sdk
    { mkdir -p obj && touch obj/build.lock; } 2> /dev/null \
        || stop "$PWD cannot be written, and the game is built there. Make the folder yours, or clone the game into one that is."
    stamp="obj/built-$(basename "$project")-$configuration"
    exec {lock}> obj/build.lock
    flock "$lock"
    inputs=$(find Directory.* .editorconfig ./*.slnx "$@" \( -name bin -o -name obj \) -prune -o -type f -printf '%p %T@ %s\n' | sort | sha256sum)
    if [ "$(cat "$stamp" 2> /dev/null)" != "$inputs" ]; then
        [ -e "$stamp" ] && say "Building $project ($configuration) ..." || say "Building $project ($configuration) for the first time: that takes a minute or more ..."
        local quiet=(-v q -nologo -clp:ErrorsOnly -p:RestoreLockedMode=true)
        # Build servers would outlive a check that runs on its own.
        [ -z "${CI:-}" ] || quiet+=(-nodeReuse:false -p:UseSharedCompilation=false)
        dotnet build "$project" -c "$configuration" "${quiet[@]}" > "$stamp.log" 2>&1 < /dev/null {lock}>&- \
            || explain_failure "$stamp.log"
        echo "$inputs" > "$stamp"
    fi
    exec {lock}>&-
}

explain_failure() {
    ! grep -q NU1301 "$1" || stop "The packages that the game is built from cannot be fetched. Connect to the internet, then run this again."
    grep -E 'error|warn' "$1" | sort -u >&2 || cat "$1" >&2
    ! grep -qE 'IDE0005|IDE0055' "$1" || say "This mends formatting and unused usings:  dotnet format BootcampBay.slnx --severity warn --diagnostics IDE0005 IDE0055"
    stop "The build failed."
}

# compile_ahead FOLDER: turns a built program's code into the machine's own, so that it starts sooner and no page
# stumbles when it first opens. Where the compiler for that can't be had, the game plays all the same.
compile_ahead() {
    local folder=$1 compiler framework file
    exec {lock}> obj/build.lock
    flock "$lock"
    if [ "$(cat "$folder/compiled-ahead" 2> /dev/null)" != "$(stat -c '%n %s %Y' "$folder"/*.dll)" ]; then
        say "Compiling it ahead, so that it starts sooner ..."
        if timeout 60 dotnet restore Tools/Ahead -v q > /dev/null 2>&1 {lock}>&-; then
            compiler=$(dotnet msbuild Tools/Ahead -getProperty:Compiler {lock}>&-)
            framework=$(dotnet msbuild Tools/Ahead -getProperty:Framework {lock}>&-)
            for file in "$folder"/*.dll; do
                # What is compiled already is refused and stays as it is. Lists and other general types of the framework are
                # compiled along for the game's own kinds; the runtime checks that the framework is still the same.
                "$compiler" "$file" -o "$file.ahead" -O --opt-cross-module '*' --non-local-generics-module '*' -r "$framework/*.dll" -r "$folder/*.dll" > /dev/null 2>&1 {lock}>&- && mv "$file.ahead" "$file" &
            done
            wait
        fi
        stat -c '%n %s %Y' "$folder"/*.dll > "$folder/compiled-ahead"
    fi
    exec {lock}>&-
}

# Starts a virtual screen on a free number; it ends with this script, however that ends.
start_screen() {
    command -v Xvfb > /dev/null || need_packages "drawing without a screen" xvfb
    local answer number tie=()
    answer=$(mktemp -u)
    mkfifo "$answer"
    command -v setpriv > /dev/null && tie=(setpriv --pdeathsig TERM)
    # Otherwise it would begin anew whenever the last window closes, and hold up the next one.
    "${tie[@]}" Xvfb -displayfd 3 -screen 0 2560x1600x24 -nolisten tcp -noreset 3> "$answer" > /dev/null 2>&1 < /dev/null &
    screen=$!
    trap 'kill $screen 2> /dev/null || true' EXIT
    read -r -t 30 number < "$answer" || number=
    rm -f "$answer"
    [ -n "$number" ] || stop "The virtual screen (Xvfb) did not start."
    export DISPLAY=":$number" LIBGL_ALWAYS_SOFTWARE=1
    unset WAYLAND_DISPLAY
}

# Runs a program so that Ctrl+C and a termination reach it and the screen is still put away afterwards.
run() {
    "$@" <&0 &
    local program=$! result=0
    trap 'kill -TERM $program 2> /dev/null || true' INT TERM HUP
    wait "$program" || result=$?
    while kill -0 "$program" 2> /dev/null; do
        result=0
        wait "$program" || result=$?
    done
    trap - INT TERM HUP
    return "$result"
}
