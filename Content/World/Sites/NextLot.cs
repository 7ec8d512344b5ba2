using Engine;

namespace Content;

/// <summary>Dresses up the lot that can be built next: flags over its board, and a foreman who waves.</summary>
public sealed class NextLot : Component
{
    [Needed] public SceneObject welcome = null!;

    /// <summary>In the order of building. The last one is sold for money, so nothing leads to it.</summary>
    public LockedLook[] lots = [];

    private int shown = -1;

    public static SceneObject Build(LockedLook[] lots, Workshop workshop) => new("Next lot")
    {
        new SceneObject("Welcome", active: false)
        {
            new SceneObject("Bunting", At.Point(0, .1f, 1.4f, 45)) { workshop.Still("Bunting", static (spot, _) => LotStates.Bunting(spot)) },
            Residents.Stands("Foreman", FigureKind.Instructor, FigureDress.Builder, 4.6f, -2.4f, 225, Clips.Wave, lift: .1f),
        }.As(out var welcome),
        new NextLot { lots = lots, welcome = welcome },
    };

    protected override void LateFrameHook()
    {
        var next = Array.FindIndex(lots, static lot => lot.IsLocked);
        if (next == shown)
            return;
        shown = next;
        welcome.Active = false;
        if (next < 0 || next == lots.Length - 1)
            return;
        welcome.Transform.Position = lots[next].Transform.Position;
        welcome.Active = true;
    }
}
