/*
 * Moves the selection through a list of text fields in a circle, passing over those that can't be
 * used. The index remembers the place in the list, and all moves go through SelectNext.
 */
using System.Collections;
using Engine;

namespace Halvik.Ui;

/// <summary>Lets the Tab key lead from field to field, and back with Shift. It begins with the first one.</summary>
public class InputFieldTabSelector : Component
{
    public TextField[] inputFieldList = [];

    private int index;

    /// <summary>
    /// An empty list switches the component off, since FrameHook reads the list at the index.
    /// </summary>
    protected override void CreateHook() => enabled &= inputFieldList.Length > 0;

    protected override void EnableHook() => Run(SelectFirst());

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.Tab))
            SelectNext(Host.Input.Held(InputKey.LeftShift) || Host.Input.Held(InputKey.RightShift) ? -1 : 1);
        if (!CanBeUsed(inputFieldList[index]))
            SelectNext(1);
    }

    private IEnumerator SelectFirst()
    {
        yield return null;
        // Starting at the last field, a step of 1 wraps to field 0, or to the next usable one.
        index = inputFieldList.Length - 1;
        SelectNext(1);
    }

    private void SelectNext(int step)
    {
        for (var tries = 0; tries < inputFieldList.Length; tries++)
        {
            // Adding the length keeps a step back from going negative: with three fields, 0 - 1 +
            // 3 gives 2. If none is usable, the full circle ends at the old index and the
            // selection stays.
            index = (index + step + inputFieldList.Length) % inputFieldList.Length;
            if (!CanBeUsed(inputFieldList[index]))
                continue;
            Host.Events.Current.Live?.Selected = inputFieldList[index].Object;
            return;
        }
    }

    private static bool CanBeUsed(TextField? field) => field.Live is { ActiveAndEnabled: true, IsInteractable: true };
}
