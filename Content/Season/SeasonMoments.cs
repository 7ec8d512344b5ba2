using System.Numerics;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Sounds and flying coins of the season's menu.</summary>
public sealed class SeasonMoments : Component
{
    [Needed] public SeasonalPassMenu menu = null!;

    protected override void CreateHook()
    {
        menu.TabHasChanged += Turn;
        menu.RewardIsPaid += Pay;
        menu.StarsArePaid += Cheer;
    }

    protected override void DestroyHook()
    {
        menu.TabHasChanged -= Turn;
        menu.RewardIsPaid -= Pay;
        menu.StarsArePaid -= Cheer;
    }

    private void Turn(int tab)
    {
        if (Object.ActiveInHierarchy)
            Host.Audio.Play("ui-tab");
    }

    private static void Pay(SeasonalPassCell cell) => Host.Audio.Play("ui-claim");
    private static void Cheer(SeasonalPassQuestCell cell) => Host.Audio.Play("ui-claim");
}

/// <summary>The chosen tab is joined to the cream panel below.</summary>
public sealed class SeasonTab : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture plate = null!;
    [Needed] public Label words = null!;
    public int index;

    protected override void LateFrameHook()
    {
        var isChosen = menu.Tab == index;
        plate.colour = isChosen ? Colours.Cream : menu.topPanelColour.Inkier(.35f);
        words.colour = isChosen ? Colours.Ink : Colour.White;
    }
}

/// <summary>The disc of a tier hops when the line reaches it.</summary>
public sealed class TierHop : Component
{
    private const double Lasts = .35;
    private const float Swells = .4f;

    [Needed] public SeasonalPassTierCheckPoint step = null!;
    [Needed] public Box disc = null!;

    private double left;

    protected override void CreateHook() => step.IsReached += Hop;
    protected override void DestroyHook() => step.IsReached -= Hop;

    private void Hop()
    {
        left = Lasts;
        Host.Audio.Play("ui-milestone");
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left = Math.Max(left - Host.Clock.UnscaledDelta, 0);
        disc.Transform.LocalScale = Vector3.One * (1 + Swells * MathF.Sin((float)(left / Lasts) * MathF.PI));
    }
}

/// <summary>The farewell's own button does what its cross does.</summary>
public sealed class ClosesFarewell : Component
{
    [Needed] public SeasonPassEventEndMenu menu = null!;
    [Needed] public PressButton button = null!;

    protected override void CreateHook() => button.Clicked += menu.Close;
    protected override void DestroyHook() => button.Clicked -= menu.Close;
}

public sealed class FarewellPicture : Component
{
    [Needed] public SeasonPassEventEndMenu menu = null!;
    [Needed] public Picture sign = null!;

    protected override void CreateHook() => menu.ThemeIsShown += Show;
    protected override void DestroyHook() => menu.ThemeIsShown -= Show;

    private void Show(SeasonPassEventType type) => sign.sprite = SeasonThemes.Of(type).Icon;
}
