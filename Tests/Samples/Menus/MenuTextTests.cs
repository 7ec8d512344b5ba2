using System.Numerics;
using Content;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Samples.Menus;

/// <summary>Opens every menu of the running game and reads it in every language and both shapes of the window.</summary>
public class MenuTextTests : LineTest
{
    [TestCaseSource(typeof(MenusScene), nameof(MenusScene.Names))]
    public void EveryTextHasRoom(string menu)
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        // In the middle of a season.
        Host.Clock.Wall = new DateTime(2026, 1, 20, 12, 0, 0, DateTimeKind.Utc);
        SampleBook.Register(static _ => { });
        StartGame(scene: menu);
        PlayFor(3);
        var problems = new List<string>();
        foreach (var language in Base.DataManager.SupportedLanguages)
        {
            Base.SetLanguage(language);
            foreach (var size in (Vector2[])[new(1280, 720), new(540, 960)])
            {
                Host.Drawing.ScreenSize = size;
                Steps(3, 1 / 60.0);
                foreach (var canvas in Host.Ui.Canvases.Where(canvas => canvas.mode != CanvasMode.World).ToArray())
                    problems.AddRange(TextCheck.Problems($"{menu} in {language} at {size.X}x{size.Y}", canvas.Object));
            }
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
