/*
 * Plays the game with random presses drawn from a seed, stops at the first logged error, and then
 * tries to get home. Each seed gives its own sequence of draws from luck, so one more or one fewer
 * draw anywhere changes all that follows. The diary holds the last actions, for the message of a
 * failed test.
 */
using System.Numerics;
using Game;
using Halvik.Ui;

namespace Tests.Game.Base;

/// <summary>
/// A finger presses whatever it can reach, and often too soon, while the window turns and the game is put aside. Nothing may break,
/// and there is always a way back to the base.
/// </summary>
public class RestlessFingerTests : LineTest
{
    private const int Presses = 700, PatienceSeconds = 120;

    private static readonly Vector2[] windows = [new(1280, 720), new(540, 960), new(640, 360), new(1000, 1000), new(2400, 700)];

    private readonly List<string> said = [];
    private Random luck = null!;

    [Test]
    public void WhateverIsPressedNothingBreaks([Range(1, 3)] int seed)
    {
        luck = new Random(seed);
        said.Clear();
        Host.Drawing.ScreenSize = windows[0];
        StartGame();
        // Set after StartGame, so errors logged during the start are not gathered here.
        Host.Log.Handler = (level, text) =>
        {
            if (level >= LogLevel.Error)
                said.Add(text);
        };
        (Base.DebugMoney, Base.DebugHardMoney, Base.DebugTenSpecialTroops) = (1e8, 3000, true);

        var diary = new Queue<string>();
        for (var press = 0; press < Presses && said.Count == 0; press++)
        {
            diary.Enqueue(DoSomething());
            // Twelve entries are kept. As the loop ends at the first error, they are the ones that
            // led up to it.
            if (diary.Count > 12)
                diary.Dequeue();
            // The upper bound is exclusive: 1 to 11 frames pass.
            Steps(luck.Next(1, 12));
        }
        Assert.That(said, Is.Empty, "After " + string.Join(", ", diary));

        // Seconds 7, 15, 23 and so on press a button and the others press Escape, which makes 15
        // button presses at most in 120 seconds.
        for (var second = 0; !IsHome() && second < PatienceSeconds; second++)
        {
            // Some questions want an answer.
            if (second % 8 == 7)
                diary.Enqueue(PressAnyButton());
            else
                Finger.Escape(1, 1);
            PlayFor(1);
        }
        Assert.That(IsHome(), "There is no way back to the base after " + string.Join(", ", diary));
    }

    /// <summary>
    /// Exactly one game manager must be there, so a moment with none or two does not count as home.
    /// </summary>
    private static bool IsHome() => Host.Scenes.FindAll<IdleGameManager>() is [var game] && ScreenIsFree.For(game);

    private string DoSomething()
    {
        // Of 40 equal chances, one turns the window, one pauses, two press Escape, five tap
        // anywhere and the other 31 press a button.
        switch (luck.Next(40))
        {
            case 0:
                Host.Drawing.ScreenSize = windows[luck.Next(windows.Length)];
                return $"window {Host.Drawing.ScreenSize}";
            case 1:
                Host.Sleep(luck.Next(20000));
                return "a pause";
            case 2 or 3:
                Finger.Escape(1, 1);
                return "Escape";
            case <= 8:
                var place = new Vector2(luck.NextSingle(), luck.NextSingle()) * Host.Drawing.ScreenSize;
                Finger.Tap(place, luck.Next(1, 4));
                return $"a tap at {place}";
            default:
                return PressAnyButton();
        }
    }

    private string PressAnyButton()
    {
        var screen = new RectArea(default, Host.Drawing.ScreenSize);
        var buttons = Host.Scenes.FindAll<PressButton>().Where(button => button.IsInteractable && screen.Contains(button.OnScreen().Centre)).ToList();
        if (buttons.Count == 0)
            return "nothing";
        // What lies in front is pressed more often: that is what somebody sees.
        var front = buttons.Max(OrderOf);
        // Two presses in three choose among the buttons of the highest order, the third among all
        // on the screen.
        var one = luck.Next(3) > 0 ? buttons.Where(button => OrderOf(button) == front).ElementAt(luck.Next(buttons.Count(button => OrderOf(button) == front))) : buttons[luck.Next(buttons.Count)];
        // Read before the tap, which may remove the button.
        var name = one.Path;
        Finger.Tap(one, luck.Next(1, 4));
        return name;
    }

    private static int OrderOf(PressButton button) => Canvas.Of(button.Object).Live?.order ?? 0;
}
