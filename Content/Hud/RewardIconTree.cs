using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Coins and gems of a reward, on their way to their counters over everything else.</summary>
public static class RewardIconTree
{
    private const float Size = 52;

    public static SceneObject Build(HudNodes hud, Box coin, Box gem)
    {
        var sheet = HudTree.Sheet("Rewards", ScreenOrder.Rewards,
            Icons("coin", ["ui-coin-1", "ui-coin-2", "ui-coin-3"], coin, hud.earnSoftCurrencyUiList, hud.earnSoftCurrencyUiTransform, hud.earnSoftCurrencyEnable),
            Icons("gem", ["ui-gem"], gem, hud.earnHardCurrencyUiList, hud.earnHardCurrencyUiTransform, hud.earnHardCurrencyEnable));
        sheet.Add(new CanvasGroup { blocksPointers = false });
        return sheet;
    }

    private static Box Icons(string kind, string[] sounds, Box counter, UiDataStorageNodeList list, UiDataStorageNodeTransform way, UiDataStorageNodeEnable enable)
    {
        var picture = Shapes.Icon(kind, Rect.Fill());
        var flying = new Box("Flying", Rect.Centre(Size, Size)) { picture, new UiFlightPopulator { transformData = way, counter = counter, picture = picture, sounds = sounds } };
        var cell = new Box(kind) { flying.Hidden(), new UiEnablePopulator { enableData = enable, enableGameObject = flying } };
        Bound.Cell((UiDataStorageNodeCell)list.element!, cell);
        return new Box(kind + "s") { cell, Bound.Copies(list, cell) };
    }
}

/// <summary>Moves an icon between a place on the screen and its counter, as far as its node says. The counter is where it belongs.</summary>
public class UiFlightPopulator : UiPopulator
{
    private const float HopsBy = 110, Arrived = .01f;

    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTransform? transformData;
    [Needed] public Box counter = null!, picture = null!;

    /// <summary>Played in turn as icons arrive.</summary>
    public string[] sounds = [];

    private float weight, side;

    public override UiDataStorageNode? Node => transformData;

    public override void Register(UiDataStorageNode node) => transformData = (UiDataStorageNodeTransform)node;

    protected override bool Setup() => transformData != null;

    public override void Refresh()
    {
        var left = Math.Clamp(transformData!.screenPositionWeight, 0, 1);
        // Each takes a way of its own, so that they don't fly in a row.
        if (left > weight)
            side = Chance.Look(-1f, 1);
        if (left < Arrived && weight >= Arrived && sounds.Length > 0)
            Host.Audio.Play(sounds[Chance.Look(0, sounds.Length)], SoundGroups.Interface);
        weight = left;
        var end = counter.BoxTransform.GetScreenRectangle(Canvas.Of(counter)).Centre;
        var start = transformData.screenPosition.Assigned ? transformData.screenPosition.Value : new Vector3(end, 0);
        Transform.Position = new Vector3(Vector2.Lerp(end, new Vector2(start.X, start.Y), left * left * (3 - 2 * left)), 0);
        var hop = MathF.Sin(left * MathF.PI);
        picture.BoxTransform.AnchoredPosition = new Vector2(side * HopsBy, HopsBy * .4f) * hop;
        var size = Math.Min((1 - left) * 8, 1) * (.9f + .3f * hop);
        picture.Transform.LocalScale = new Vector3(size, size, 1);
    }
}
