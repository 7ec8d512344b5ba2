using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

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
        var end = counter.OnScreen().Centre;
        var start = transformData.screenPosition.Assigned ? transformData.screenPosition.Value : new Vector3(end, 0);
        Transform.Position = new Vector3(Vector2.Lerp(end, new Vector2(start.X, start.Y), left * left * (3 - 2 * left)), 0);
        var hop = MathF.Sin(left * MathF.PI);
        picture.BoxTransform.AnchoredPosition = new Vector2(side * HopsBy, HopsBy * .4f) * hop;
        var size = Math.Min((1 - left) * 8, 1) * (.9f + .3f * hop);
        picture.Transform.LocalScale = new Vector3(size, size, 1);
    }
}
