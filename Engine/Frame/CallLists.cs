/*
 * Keeps one list of components for each of three passes, and a queue of those whose start hook is
 * due. Start runs that hook and then, if the component is still awake, enters it into the lists
 * its kind has hooks for. The component stores its own index in each list, a negative one meaning
 * absent, so leaving needs no search. Host.Step runs Start before the step and frame passes, and
 * again on both sides of the late one.
 */
namespace Engine;

/// <summary>Who is called at each pass of a frame. Components may come, go or be destroyed while a pass runs.</summary>
internal sealed class CallLists
{
    private readonly CallList frame = new(Hook.Frame), late = new(Hook.LateFrame), step = new(Hook.Step);
    private List<Component> waiting = [], starting = [];

    public void AwaitStart(Component part)
    {
        if (part.WaitsForStart)
            return;
        part.WaitsForStart = true;
        waiting.Add(part);
    }

    /// <summary>Runs the start hooks that are due, also those that become due meanwhile.</summary>
    public void Start()
    {
        while (waiting.Count > 0)
        {
            (waiting, starting) = (starting, waiting);
            // The lists were swapped, so a hook that queues more components adds to the other list
            // and doesn't disturb this walk; the outer loop then serves them.
            foreach (var part in starting)
            {
                part.WaitsForStart = false;
                if (!part.Awake || part.Started)
                    continue;
                // Set before the hook runs, so a component queued again from inside its own hook
                // is skipped, not started twice.
                part.Started = true;
                part.Call(Hook.Start);
                if (part.Awake)
                    Enter(part);
            }
            starting.Clear();
        }
    }

    public void Enter(Component part)
    {
        var hooks = part.Kind.Hooks;
        if ((hooks & Hook.Frame) != 0)
            frame.Add(part, ref part.FrameSlot);
        if ((hooks & Hook.LateFrame) != 0)
            late.Add(part, ref part.LateSlot);
        if ((hooks & Hook.Step) != 0)
            step.Add(part, ref part.StepSlot);
    }

    public void Leave(Component part)
    {
        frame.Remove(ref part.FrameSlot);
        late.Remove(ref part.LateSlot);
        step.Remove(ref part.StepSlot);
    }

    public void Frame() => frame.Call();
    public void LateFrame() => late.Call();
    public void Step() => step.Call();

    private sealed class CallList(Hook hook)
    {
        private Component?[] parts = new Component?[64];
        private int count, holes;
        private bool calling;

        public void Add(Component part, ref int slot)
        {
            if (slot >= 0)
                return;
            if (count == parts.Length)
                Array.Resize(ref parts, count * 2);
            slot = count;
            parts[count++] = part;
        }

        public void Remove(ref int slot)
        {
            if (slot < 0)
                return;
            // Only a hole is left: shifting the others would falsify their stored slots and make a
            // running pass skip one.
            parts[slot] = null;
            slot = -1;
            holes++;
        }

        public void Call()
        {
            // Closing moves components, so it must not happen under a pass that is still walking.
            if (holes > 0 && !calling)
                Close();
            calling = true;
            // Newcomers wait for the next pass.
            var end = count;
            for (var i = 0; i < end; i++)
            {
                var part = parts[i];
                if (part is null)
                    continue;
                try
                {
                    if (hook == Hook.Frame)
                        part.CallFrame();
                    else if (hook == Hook.LateFrame)
                        part.CallLateFrame();
                    else
                        part.CallStep();
                }
                catch (Exception exception)
                {
                    Host.Faults.Report(exception, part, hook + "Hook");
                }
            }
            calling = false;
        }

        /// <summary>
        /// Moves the living forward in their order and rewrites their slots: A, hole, C becomes A,
        /// C, and C's slot goes from 2 to 1.
        /// </summary>
        private void Close()
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                if (parts[i] is not { } part)
                    continue;
                parts[kept] = part;
                if (hook == Hook.Frame)
                    part.FrameSlot = kept;
                else if (hook == Hook.LateFrame)
                    part.LateSlot = kept;
                else
                    part.StepSlot = kept;
                kept++;
            }
            // The tail still refers to components that moved or left, and would keep them in
            // memory.
            Array.Clear(parts, kept, count - kept);
            count = kept;
            holes = 0;
        }
    }
}
