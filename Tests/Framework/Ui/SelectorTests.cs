/*
 * Checks the data nodes that hold a panel's current state and the populators that show it through
 * fades, slides, clips, animators and active objects. The first tests use a node alone, where a
 * change is told at once. The others open a panel on SelectorData, change a node, run frames of
 * .02 seconds and read both the scene and the callbacks. A populator that takes time puts off the
 * end of a change until it is done. Handlers that count or list reports are added after the start
 * frames, so that start-up is not among them.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class SelectorTests : PanelTest
{
    [Flags]
    private enum Options
    {
        None = 0,
        Sound = 1,
        Music = 2,
        Rotation = 4,
    }

    private enum Page
    {
        Shop,
        Season,
        Closed,
    }

    [Test]
    public void FlagsTravelByNameLowestFirst()
    {
        var options = new UiDataStorageNodeSelectorBitmaskEnumeration<Options>();
        var set = 0;
        options.stateSetAction += () => set++;

        // Rotation goes in first, yet the string below starts with Sound, whose value is lower.
        // The second call runs only if the first reports a change.
        Assert.That(options.SetState(Options.Rotation) && options.SetState(Options.Sound));
        Assert.That(options.CurrentStateString, Is.EqualTo("Sound,Rotation"));
        Assert.That(options.SetState(Options.Sound), Is.False);
        // HasState wants all the flags asked for, while UnsetState is content with one: with Sound
        // and Rotation set, having Sound and Music is false, but taking them away still changes
        // something.
        Assert.That(options.HasState(Options.Sound | Options.Music), Is.False);
        Assert.That(options.UnsetState(Options.Sound | Options.Music), "One of them was set.");
        // Rotation is still set here, so clearing is a change. The four told are two sets, the
        // unset and this one; the repeated Sound adds none.
        options.ClearState();
        Assert.That((options.CurrentStateString, options.StateEmpty, set), Is.EqualTo(("", true, 4)));
    }

    [TestCase("season")]
    [TestCase("1")]
    [TestCase(" Season")]
    [TestCase("Shop,Season")]
    [TestCase("")]
    public void NamesAreMatchedLetterForLetter(string name)
    {
        // Enum.Parse alone would accept "1", " Season" and "Shop,Season", so the node has to match
        // more strictly than that.
        Assert.That(() => new UiDataStorageNodeSelectorEnumeration<Page>().GetState(name), Throws.ArgumentException);
        // The flags node answers None instead of throwing, also for "1", which read as a number
        // would be Sound.
        Assert.That(new UiDataStorageNodeSelectorBitmaskEnumeration<Options>().GetState(name), Is.EqualTo(Options.None));
    }

    [Test]
    public void AChangeIsToldInOrderAndTheSameStateOnlyAsSet()
    {
        var page = new UiDataStorageNodeSelectorEnumeration<Page>();
        var told = new List<string>();
        page.StateChangeHasStarted += name => told.Add("started " + name);
        page.StateChangeHasEnded += name => told.Add("ended " + name);
        page.stateSetAction += () => told.Add("set");

        // No populator animates the change, so its start and end are both told inside the setter,
        // ahead of the set. The second assignment tells the set alone.
        page.CurrentState = Page.Season;
        page.CurrentState = Page.Season;

        Assert.That(told, Is.EqualTo(new[] { "started Season", "ended Season", "set", "set" }));
    }

    [Test]
    public void AnActionThatEndsAnotherTransitionBreaksOffNobody()
    {
        var page = new UiDataStorageNodeSelectorAnimationEnumeration<Page>();
        var told = new List<string>();
        page.AddStateCompleteAction(state =>
        {
            if (state == Page.Shop)
                page.OnStateComplete("Season");
            return UiDataStorageNode.ActionState.Continue;
        });
        page.AddStateCompleteAction(state => Tell($"once {state}", UiDataStorageNode.ActionState.Stop));
        page.AddStateCompleteAction(state => Tell($"each {state}", UiDataStorageNode.ActionState.Continue));
        // Shop reaches the first action, which completes Season from within: the "once" action
        // runs and is removed because it answers Stop, then "each" runs. Back in Shop, "once" is
        // gone, but "each" must still be reached.
        page.OnStateComplete("Shop");

        Assert.That(told, Is.EqualTo(new[] { "once Season", "each Season", "each Shop" }));

        UiDataStorageNode.ActionState Tell(string what, UiDataStorageNode.ActionState then)
        {
            told.Add(what);
            return then;
        }
    }

    [Test]
    public void ObjectsOfAllCurrentStatesAreShown()
    {
        var things = Enumerable.Range(0, 3).Select(index => new Box("thing " + index)).ToArray();
        var data = Open<SelectorData>("options", data => new Box("Root")
        {
            things,
            new UiSelectorPopulatorEnable
            {
                selectorData = data.options,
                stateList = [new() { state = "Sound", enableList = [things[0], things[1]] }, new() { state = "Music", enableList = [things[1], things[2]] }],
            },
        }).GetPanelData<SelectorData>()!;

        Assert.That(Shown(), Is.EqualTo(""));
        data.options.SetState(Options.Sound | Options.Music);
        Assert.That(Shown(), Is.EqualTo("012"));
        // Thing 1 is in both lists and has to stay on while Sound still holds it; only thing 2
        // goes.
        data.options.UnsetState(Options.Music);
        Assert.That(Shown(), Is.EqualTo("01"));

        string Shown()
        {
            Frames(1);
            return string.Concat(things.Select((thing, index) => thing.Active ? index.ToString() : ""));
        }
    }

    [Test]
    public void AFadeReportsItsEndAlsoWhenItWasTurnedBack()
    {
        var group = new CanvasGroup();
        var data = Open<SelectorData>("fade", data => new Box("Root")
        {
            group,
            new UiSelectorPopulatorAlpha
            {
                selectorData = data.page, canvasGroup = group, duration = .5f, disableRaycastAtZero = true,
                stateList = [new() { state = "Closed", alphaData = new() { Constant = 0 } }],
            },
        }).GetPanelData<SelectorData>()!;
        Frames(2);

        Assert.That(SecondsUntilEnd(data.page, Page.Closed), Is.EqualTo(.5).Within(.03));
        Assert.That((group.alpha, group.blocksPointers), Is.EqualTo((0f, false)));

        data.page.CurrentState = Page.Shop;
        // 12 frames are .24 of the .5 seconds, so the alpha is about halfway back when the next
        // fade starts from there.
        Frames(12);
        Assert.That(group.alpha, Is.InRange(.3f, .7f));
        Assert.That(SecondsUntilEnd(data.page, Page.Closed), Is.EqualTo(.5).Within(.03), "Each fade takes its time, however far it goes.");
        Assert.That(group.alpha, Is.Zero);
    }

    [Test]
    public void ASlideEndsBeforeTheNextBeginsAndBothReport()
    {
        BoxTransform shop = null!, season = null!;
        var data = Open<SelectorData>("slide", data => new Box("Root")
        {
            new Box("Shop", Rect.Centre(10, 10, 5, 7)).As(out var first),
            new Box("Season", Rect.Centre(10, 10, 5, 7)).As(out var second),
            new UiSelectorPopulatorSlide
            {
                selectorData = data.page, duration = .2f, offset = new Vector3(100, 0, 0),
                stateList = [new() { state = "Shop", transform = shop = (BoxTransform)first.Transform }, new() { state = "Season", transform = season = (BoxTransform)second.Transform }],
            },
        }).GetPanelData<SelectorData>()!;
        Frames(15);
        Assert.That((shop.Object.Active, season.Object.Active, shop.AnchoredPosition), Is.EqualTo((true, false, new Vector2(5, 7))));

        var completed = 0;
        // Added after the start frames, so only the changes to Season and Closed are counted.
        data.page.stateCompleteAction += _ => completed++;
        data.page.CurrentState = Page.Season;
        // These are 4 of the slide's 10 frames, so Season is still far from its rest at 5 when
        // Closed arrives. It has to finish sliding in before it slides out, and both changes
        // report, which makes 2.
        Frames(4);
        Assert.That(season.AnchoredPosition.X, Is.GreaterThan(20));
        data.page.CurrentState = Page.Closed;
        Frames(30);
        Assert.That((shop.Object.Active, season.Object.Active, completed), Is.EqualTo((false, false, 2)));
    }

    [Test]
    public void AClipReportsTheStateItWasStartedFor()
    {
        var player = new ClipPlayer { playsAutomatically = false };
        var data = Open<SelectorData>("clips", data => new Box("Root")
        {
            player,
            new UiSelectorPopulatorAnimation
            {
                selectorData = data.page, animationObject = player, animateAtStartup = false,
                stateList = [Entry("Shop"), Entry("Season")],
            },
        }).GetPanelData<SelectorData>()!;
        Frames(3);
        var completed = new List<string>();
        data.page.stateCompleteAction += completed.Add;

        data.page.CurrentState = Page.Season;
        Frames(4);
        // The clip of .2 seconds runs for 10 frames, and Closed comes after 4 of them. The report
        // must name Season, for which the clip was started, and not the state that is current when
        // it ends; Closed has no clip and reports nothing.
        data.page.CurrentState = Page.Closed;
        Frames(20);

        Assert.That(completed, Is.EqualTo(new[] { "Season" }));

        static UiSelectorPopulatorAnimation.State Entry(string state) => new() { state = state, animation = new AnimationClip(state, .2f, loops: false) };
    }

    [Test]
    public void AnAnimatorsChangeEndsWhenAllItsClipsHaveSaidSo()
    {
        var animator = new Animator();
        // Made outside the builder because the test calls Trigger on it; its selector data can
        // only be given inside, where the node is at hand.
        var populator = new UiSelectorPopulatorAnimator { defaultAnimator = animator, stateList = [new() { state = "Sound" }, new() { state = "Music" }] };
        var data = Open<SelectorData>("flags", data =>
        {
            animator.controller = new AnimatorController("flags").Bool("Sound").Bool("Music");
            populator.selectorData = data.options;
            return new Box("Root") { animator, populator };
        }).GetPanelData<SelectorData>()!;
        data.options.SetState(Options.Sound);
        Frames(2);
        // Ends the change to Sound before the handlers are added, so that they hear just the next
        // change.
        populator.Trigger("Sound");
        var told = new List<string>();
        data.options.StateChangeHasStarted += name => told.Add("started " + name);
        data.options.StateChangeHasEnded += name => told.Add("ended " + name);

        // Both calls fall before the same frame and make one change, named after the flags that
        // differ: Sound is in the name although it has just been taken away.
        data.options.UnsetState(Options.Sound);
        data.options.SetState(Options.Music);
        Frames(1);
        Assert.That((animator.GetBool("Sound"), animator.GetBool("Music")), Is.EqualTo((false, true)));
        populator.Trigger("Music");
        // A second report from Music must not stand in for the one from Sound; the end waits until
        // both have come.
        populator.Trigger("Music");
        Assert.That(told, Is.EqualTo(new[] { "started Music,Sound" }));
        populator.Trigger("Sound");
        Assert.That(told[^1], Is.EqualTo("ended Music,Sound"));
    }

    [Test]
    public void APopupThatRestsClosedIsOffUntilItsClockRuns()
    {
        var popup = new Box("Popup");
        var data = Open<SelectorData>("popup", data =>
        {
            // The populator sits on the very box it turns off, so the box has to be turned on
            // again by a change in the data.
            popup.Add(new UiAnimatePopulatorScale
            {
                animationData = data.clock, curve = Curve.Linear(0, 0, .5f, 1.2f), allowDisableGameObjectOnState = true,
                disableGameObjectState = UiDataStorageNodeAnimate.State.Start,
            });
            return new Box("Root") { popup };
        }).GetPanelData<SelectorData>()!;
        Frames(1);
        Assert.That(popup.Active, Is.False);

        data.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        // The popup must be on as soon as the setter returns, with no frame in between.
        Assert.That(popup.Active);
        Frames(12);
        Assert.That(popup.Transform.LocalScale.X, Is.InRange(.3f, .7f));
        // Together with the 12 before, this makes .64 seconds. At End the scale must be exactly 1,
        // although the curve is given 1.2.
        Frames(20);
        Assert.That((data.clock.AnimateState, popup.Transform.LocalScale.X), Is.EqualTo((UiDataStorageNodeAnimate.State.End, 1f)));

        data.clock.AnimateState = UiDataStorageNodeAnimate.State.Backward;
        Frames(30);
        Assert.That(popup.Active, Is.False);
    }

    [Test]
    public void PanelsAtRestAllocateNothing()
    {
        var picture = new Picture();
        var group = new CanvasGroup();
        var animator = new Animator { controller = new AnimatorController("a").Bool("Shop").Bool("Sound") };
        var player = new ClipPlayer { playsAutomatically = false, clips = [new AnimationClip("grow", 1, loops: false).Scale("", (0, Vector3.Zero), (1, Vector3.One))] };
        Open<SelectorData>("rest", data => new Box("Root")
        {
            new Canvas(),
            new Box("Page").As(out var page),
            new Box("All")
            {
                picture, group, animator, player,
                new UiSelectorPopulatorAlpha { selectorData = data.page, canvasGroup = group, stateList = [new() { state = "Shop", alphaData = new() { Constant = 1 } }] },
                new UiSelectorPopulatorEnable { selectorData = data.options, stateList = [new() { state = "Sound", enableList = [page] }] },
                new UiSelectorPopulatorImage { selectorData = data.index, image = picture, stateList = [new() { state = "0", imageData = data.look }] },
                new UiSelectorPopulatorImageColour { selectorData = data.page, image = picture, stateList = [new() { state = "Shop", colourData = new() }] },
                new UiSelectorPopulatorAnimator { selectorData = data.options, defaultAnimator = animator, stateList = [new() { state = "Sound" }] },
                new UiSelectorPopulatorBoolAnimator { selectorData = data.page, animator = animator },
                new UiSelectorPopulatorSlide { selectorData = data.page },
                new UiParticleSelectorActivatePopulator { selectorData = data.page },
                new UiAnimatePopulatorScale { animationData = data.clock, curve = Curve.Linear(0, 0, 1, 1) },
                new UiAnimatePopulatorSingleClip { animationData = data.clock, cachedAnimation = player },
                new UiAnimatorPopulator { animatorData = data.animator, animator = animator },
                new UiProgressPopulator { progressData = data.progress, filledImage = picture, smoothing = .1f },
            },
        });
        // Start-up may allocate, so it is left to run out before the first reading.
        Frames(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        // 1000 bytes over 100 frames leave 10 a frame, less than any object takes: one of 24 bytes
        // in each frame would already make 2400. Only allocations on this thread are counted.
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.LessThan(1000));
    }

    /// <summary>
    /// Durations in the tests divide by this step: .2 seconds are 10 frames, .5 are 25.
    /// </summary>
    private static void Frames(int count) => Steps(count, .02);

    /// <summary>
    /// Counts whole steps, so the result is a multiple of .02, and .5 within .03 allows 24 to 26 of
    /// them.
    /// </summary>
    private double SecondsUntilEnd(UiDataStorageNodeSelectorEnumeration<Page> page, Page state)
    {
        var ended = false;
        page.CurrentState = state;
        // Added after the state is set, so an end told inside the setter is not heard here. The
        // loop gives up after 200 steps, or 4 seconds, and the assertion then fails instead of the
        // test hanging.
        page.StateChangeHasEnded += _ => ended = true;
        var steps = 0;
        while (!ended && steps < 200)
        {
            Host.Step(.02);
            steps++;
        }
        Assert.That(ended, "Whoever waits for the end must hear it.");
        return steps * .02;
    }

    /// <summary>
    /// One set of nodes serves the panel tests, and each binds those it needs. Several populators
    /// may share a node, as they do in the test of panels at rest.
    /// </summary>
    private sealed class SelectorData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeAnimate clock = new();
        public readonly UiDataStorageNodeAnimator animator = new();
        public readonly UiDataStorageNodeSelectorIndex index = new();
        public readonly UiDataStorageNodeImage look = new();
        public readonly UiDataStorageNodeProgress progress = new();
        public readonly UiDataStorageNodeSelectorEnumeration<Page> page = new();
        public readonly UiDataStorageNodeSelectorBitmaskEnumeration<Options> options = new();
    }
}
