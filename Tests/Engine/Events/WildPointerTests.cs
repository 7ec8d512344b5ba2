/*
 * Throws random input at two lists of nested boxes and checks that the pointer events still obey
 * their rules. Act picks one deed at a time, and the host steps after some of them. Watch
 * components on the boxes hear the events and add each broken rule to the shared list of wrongs.
 * Now and then all pointers are let go, and after some quiet frames nothing may be left entered or
 * pressed. The seed decides the whole run, so a failing case can be repeated.
 */
using System.Numerics;

namespace Tests.Engine.Events;

/// <summary>Fingers anywhere and at any time, over boxes that come, go and refuse.</summary>
public class WildPointerTests : HostTest
{
    /// <summary>
    /// It is static so that the watches can write to it without knowing the test, and is therefore
    /// emptied at the start of each seed.
    /// </summary>
    private static readonly List<string> wrong = [];

    [Test]
    public void EveryPressBeginsInsideAndEndsOnce([Range(1, 20)] int seed)
    {
        var random = new Random(seed);
        wrong.Clear();
        var page = Screens.Place(new Vector2(400, 400), Screens.Events(), List(0), List(200));
        // Even seeds play with a mouse as well as fingers, odd ones with fingers alone.
        var hasMouse = seed % 2 == 0;
        var places = new Vector2[3];
        // The run stops at the first wrong, before its consequences bury the cause.
        for (var step = 0; step < 1500 && wrong.Count == 0; step++)
        {
            Act(page, random, places, hasMouse);
            // One deed in three gets no step, so several can fall into one frame. One step in five
            // takes no time at all.
            if (random.Next(3) > 0)
                Host.Step(random.Next(5) == 0 ? 0 : 1 / 60.0);
            // The part below runs after steps 99, 199 and so on, fifteen times in a full run.
            if (step % 100 != 99)
                continue;
            for (var finger = 0; finger < places.Length; finger++)
                Host.Input.Release(finger, places[finger]);
            if (hasMouse)
            {
                Host.Input.PointerButton(0, false);
                // This point lies outside the page, so the mouse cannot go on hovering over a box.
                Host.Input.PointerMoved(new(-50, -50));
            }
            // A tap takes two frames, and a finger may have several behind it.
            Steps(80);
            foreach (var watch in Host.Scenes.FindAll<Watch>(inactive: true))
                watch.ExpectPeace();
            foreach (var button in Host.Scenes.FindAll<PressButton>())
            {
                if (button.IsPressed || button.HasPointer)
                    wrong.Add($"{button.Path} is still {button.State}");
            }
        }
        Assert.That(wrong.Take(5), Is.Empty);
    }

    private static void Act(Box page, Random random, Vector2[] places, bool hasMouse)
    {
        var finger = random.Next(places.Length);
        // The reference writes the new place back into the array, where later moves and the final
        // release find it.
        ref var place = ref places[finger];
        // Numbers run from 0 to 25. A case whose condition fails does nothing, as does 25, so
        // without a mouse some turns are idle.
        switch (random.Next(26))
        {
            case < 6:
                place = new Vector2(random.Next(-20, 420), random.Next(-20, 420));
                Host.Input.Press(finger, place);
                break;
            case < 10:
                Host.Input.Release(finger, place);
                break;
            case < 15:
                place += new Vector2(random.Next(-40, 40), random.Next(-40, 40));
                Host.Input.Move(finger, place);
                break;
            case 15 or 16 when hasMouse:
                Host.Input.PointerMoved(new Vector2(random.Next(-20, 420), random.Next(-20, 420)));
                break;
            case 17 when hasMouse:
                Host.Input.PointerButton(0, true);
                break;
            case 18 when hasMouse:
                Host.Input.PointerButton(0, false);
                break;
            case 19:
                Host.Input.Cancel(finger);
                break;
            case 20 when random.Next(4) == 0:
                Host.Focus(false);
                break;
            case 21:
                var boxes = Host.Scenes.FindAll<Watch>(inactive: true);
                var box = boxes[random.Next(boxes.Count)].Object;
                box.Active = !box.Active;
                break;
            case 22:
                var lists = Host.Scenes.FindAll<DragListener>(inactive: true);
                lists[random.Next(lists.Count)].refuses ^= true;
                break;
            // The last list is replaced by a new one, which keeps the number of children the same.
            // It may land between 0 and 199 and so overlap the other list.
            case 23 when page.Children.Count > 2:
                page.Children[^1].DestroyNow();
                page.Add(List(random.Next(0, 200)));
                break;
            case 24:
                Host.Input.TurnWheel(random.Next(-2, 3));
                break;
        }
    }

    private static Box List(float x) => new("List", Rect.BottomLeft(x, 0, 200, 400))
    {
        new PointerArea(), new DragListener(), new Watch(),
        new Box("Upper", Rect.Top(150, 20, 20)) { new PointerArea(), new Watch(), new PressButton() },
        new Box("Lower", Rect.Bottom(150, 20, 20)) { new PointerArea(), new Watch(), new PressButton(), new Box("Inner", Rect.Fill(30)) { new PointerArea(), new Watch() } },
    };

    /// <summary>
    /// Holds the rules for one box, keeping account of each pointer by its id.
    /// </summary>
    private sealed class Watch : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        /// <summary>
        /// Add and Remove tell whether they changed the set, so a second enter or an exit without
        /// one gives false and is noted as wrong.
        /// </summary>
        private readonly HashSet<int> inside = [], pressedBy = [];
        /// <summary>
        /// The pointer whose up came last. A click must match it and then resets it to -1, so one
        /// release cannot pay for two clicks.
        /// </summary>
        private int released = -1;

        public void OnPointerEnter(Pointer pointer) => Expect(inside.Add(pointer.Id), "entered twice", pointer);
        public void OnPointerExit(Pointer pointer) => Expect(inside.Remove(pointer.Id), "left without having entered", pointer);

        public void OnPointerDown(Pointer pointer)
        {
            Expect(inside.Contains(pointer.Id), "pressed from outside", pointer);
            Expect(pressedBy.Add(pointer.Id), "pressed twice", pointer);
        }

        public void OnPointerUp(Pointer pointer)
        {
            Expect(pressedBy.Remove(pointer.Id), "let go without a press", pointer);
            released = pointer.Id;
        }

        public void OnPointerClick(Pointer pointer)
        {
            // Something else may have come under a finger that keeps still.
            Expect(released == pointer.Id && (inside.Contains(pointer.Id) || Vector2.Distance(pointer.Position, pointer.PressPosition) < 10), "clicked out of turn", pointer);
            // A drag forbids the click unless the dragged object is this one.
            Expect(!pointer.IsDragging || pointer.DragTarget == Object, "clicked while another was dragged", pointer);
            released = -1;
        }

        public void ExpectPeace()
        {
            if (inside.Count + pressedBy.Count > 0)
                wrong.Add($"{Path} still has {string.Join(",", inside)} inside and is pressed by {string.Join(",", pressedBy)}");
        }

        /// <summary>
        /// A box that is switched off hears no exit or up. Without this, the next enter would count
        /// as a second one.
        /// </summary>
        protected override void DisableHook()
        {
            inside.Clear();
            pressedBy.Clear();
            released = -1;
        }

        private void Expect(bool fine, string what, Pointer pointer)
        {
            if (!fine)
                wrong.Add($"{Path}: {what} by {pointer.Id} in frame {Host.Clock.Frame}");
        }
    }
}
