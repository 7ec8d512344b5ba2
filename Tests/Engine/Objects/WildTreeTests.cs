/*
 * Grows random trees of Wild parts and lets their hooks change the scenes while the host is still
 * running those hooks. Two checks work side by side: Wild keeps its own record of its life and
 * compares it at the start of its hooks, and Check walks the loaded scenes after a frame and
 * compares the switches with what the hooks left behind. Both write into the static list wrong,
 * which the test reads. The static random, wrong and acts are shared by the whole run, so two
 * seeds can't run at the same time.
 */
using System.Collections;

namespace Tests.Engine.Objects;

/// <summary>Trees whose hooks do whatever they like: place, move, copy, switch, destroy, load and throw.</summary>
public class WildTreeTests : HostTest
{
    private static Random random = new();
    private static readonly List<string> wrong = [];
    /// <summary>
    /// What is left of the frame's budget for Act. A call uses one up even if it then does nothing,
    /// and the count may fall below zero.
    /// </summary>
    private static int acts;

    [Test]
    public void WhateverHooksDoEachPartLivesItsLifeInOrder([Range(1, 20)] int seed)
    {
        // The trees and the acts draw from this one generator, so an added or removed draw changes
        // what a seed plays through.
        random = new Random(seed);
        wrong.Clear();
        Host.Scenes.Register("wild", "", static () => new[] { Tree(2), Tree(1) }.AsEnumerable());
        Host.Scenes.Active.Place(Tree(3));
        for (var frame = 0; frame < 60; frame++)
        {
            acts = 25;
            // Destroying and unloading thin the forest out, so a new tree of 40 objects (1 + 3 + 9
            // + 27) is planted when few parts are found.
            if (Host.Scenes.FindAll<Wild>().Count < 10)
                Host.Scenes.Active.Place(Tree(3));
            // About one frame in four has no length, as hooks must keep their order then too.
            Host.Step(random.Next(4) == 0 ? 0 : .03);
            foreach (var scene in Host.Scenes.Loaded)
            {
                foreach (var root in scene.Roots)
                    Check(root, scene, true);
            }
            // Stops at the first bad frame, so the report isn't buried under what follows from it.
            if (wrong.Count > 0)
                break;
        }
        // Wild throws the first kind itself, and the second is accepted as the engine's refusal of
        // an impossible request. Another kind of exception fails the test.
        var odd = TakeFaults().Where(fault => fault.Exception is not (WildException or InvalidOperationException)).Select(fault => fault.Exception.ToString()).Distinct().Take(3).ToList();
        Assert.That(wrong.Take(10), Is.Empty);
        Assert.That(odd, Is.Empty);
        // With no budget left the hooks still check their order during the end, but change nothing
        // more.
        acts = 0;
        Host.End();
        Assert.That(wrong, Is.Empty);
        TakeFaults();
    }

    private static void Check(SceneObject thing, Scene scene, bool above)
    {
        // Worked out anew from the root down, so that ActiveInHierarchy is measured against
        // something other than itself.
        var active = above && thing.Active;
        if (thing.Destroyed)
            wrong.Add($"{thing.Path} is destroyed and still in its tree");
        if (thing.ActiveInHierarchy != active)
            wrong.Add($"{thing.Path} is active: {thing.ActiveInHierarchy}, should be {active}");
        if (!ReferenceEquals(thing.Scene, scene))
            wrong.Add($"{thing.Path} stands in another scene");
        foreach (var part in thing.Components)
        {
            // IsOn is set by the enable and disable hooks alone, so a hook that was left out or
            // called once too often shows up here.
            if (part.Live is Wild wild && wild.IsOn != (active && wild.enabled))
                wrong.Add($"{wild.Path} is on: {wild.IsOn}, object {active}, enabled {wild.enabled}");
        }
        foreach (var child in thing.Children)
        {
            if (child.Parent != thing)
                wrong.Add($"{child.Path} has another parent");
            Check(child, scene, active);
        }
    }

    private static SceneObject Tree(int depth)
    {
        var thing = new SceneObject($"t{random.Next(1000)}", active: random.Next(6) > 0) { new Wild { enabled = random.Next(5) > 0 } };
        if (random.Next(2) == 0)
            thing.Add(new Wild());
        // Three children a level until depth is 0: Tree(1) makes 4 objects, Tree(2) makes 13.
        for (var i = 0; depth > 0 && i < 3; i++)
            thing.Add(Tree(depth - 1));
        return thing;
    }

    private sealed class WildException : Exception;

    private sealed class Wild : Component
    {
        /// <summary>
        /// None of these goes back to false, so a part that is switched off and on again must not
        /// be created or started a second time.
        /// </summary>
        private bool created, started, over;

        public bool IsOn { get; private set; }

        protected override void CreateHook()
        {
            Expect(!created, "created twice");
            created = true;
            Act();
        }

        protected override void EnableHook()
        {
            Expect(created && !IsOn && !over, "enabled out of turn");
            // Written before Act, which may throw or switch this very part off; the nested
            // DisableHook must already find it on.
            IsOn = true;
            Act();
        }

        protected override void StartHook()
        {
            Expect(IsOn && !started && !over, "started out of turn");
            started = true;
            Act();
        }

        protected override void FrameHook()
        {
            Expect(IsOn && started && !over, "framed out of turn");
            Act();
        }

        protected override void LateFrameHook()
        {
            Expect(IsOn && started && !over, "late frame out of turn");
            Act();
        }

        protected override void StepHook() => Expect(IsOn && started && !over, "stepped out of turn");

        protected override void DisableHook()
        {
            Expect(IsOn && !over, "disabled out of turn");
            IsOn = false;
            Act();
        }

        protected override void DestroyHook()
        {
            // A part must be switched off before it is destroyed, and one that was never created
            // gets no such call.
            Expect(created && !IsOn && !over, "destroyed out of turn");
            over = true;
            Act();
        }

        protected override void ParentHook() => Act();

        private void Expect(bool fine, string what)
        {
            if (!fine)
                wrong.Add($"{Path}: {what} (created {created}, on {IsOn}, started {started}, over {over})");
        }

        private void Act()
        {
            // Within the budget, one call in three goes on to act.
            if (acts-- <= 0 || random.Next(3) > 0)
                return;
            var all = Host.Scenes.FindAll<Wild>(inactive: true);
            // Half of the time the victim is picked from the whole forest, inactive parts
            // included, otherwise it is the part itself.
            var other = all.Count > 0 && random.Next(2) == 0 ? all[random.Next(all.Count)] : this;
            var thing = other.Object;
            // A case whose guard fails does nothing. The limit of 300 keeps copies, new trees and
            // loaded scenes from growing without end.
            switch (random.Next(20))
            {
                case 0: throw new WildException();
                case 1: thing.DestroyNow(); break;
                case 2: thing.Destroy(); break;
                case 3 or 4: thing.Active = !thing.Active; break;
                case 5: other.enabled = !other.enabled; break;
                case 6: other.DestroyNow(); break;
                case 7: other.Destroy(); break;
                case 8 when all.Count < 300 && thing != null: thing.Copy(); break;
                case 9 when all.Count < 300 && thing != null: thing.Copy(Object.Live); break;
                case 10: thing.Add(new Wild()); break;
                case 11 when all.Count < 300: thing.Add(Tree(1)); break;
                // The guard keeps an object from being moved under one of its own descendants.
                case 12 or 13 when Object != null && !Object.IsBelow(thing): thing.MoveTo(Object, random.Next(2) == 0); break;
                case 14: thing.MoveTo(null); break;
                case 15: thing.MoveToScene(Host.Scenes.Loaded[random.Next(Host.Scenes.Loaded.Count)]); break;
                case 16 when all.Count < 300: Host.Scenes.Load("wild"); break;
                // Unloads only while another scene is loaded, so that one remains.
                case 17 when Host.Scenes.Loaded.Count > 1: Host.Scenes.Unload(Host.Scenes.Loaded[random.Next(Host.Scenes.Loaded.Count)]); break;
                case 18 when ActiveAndEnabled: Run(Steps()); break;
                case 19: CallLater(Act, random.NextDouble() * .1); break;
            }
        }

        private IEnumerator Steps()
        {
            for (var i = 0; i < 4; i++)
            {
                // Act may have destroyed or switched off the owner in the round before; the
                // routine must then not be resumed.
                Expect(!over && Object.ActiveInHierarchy, "routine goes on");
                Act();
                yield return random.Next(2) == 0 ? null : .05;
            }
        }
    }
}
