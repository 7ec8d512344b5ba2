/*
 * Checks that values from panel nodes reach the material of one renderer only, while the material
 * it was given, and other renderers using that, keep theirs. Each test opens a panel whose
 * populators tie a node to a MeshRenderer, changes the nodes, and steps the host before it reads
 * the result. The data classes only declare the nodes that the panel and the test share.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class MeshPopulatorTests : PanelTest
{
    private static readonly Colour red = new(1, 0, 0), blue = new(0, 0, 1);

    private sealed class PaintData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeMesh paint = new() { Colours = [new() { id = "_Hull" }, new() { id = "_Flag" }, new() { id = "_Color" }] };
    }

    private sealed class ClockData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeAnimate rise = new(), glow = new();
    }

    [Test]
    public void SeveralClocksDriveNumbersOfOneThing()
    {
        // The test keeps this reference to prove at the end that "_Rise" was written to the
        // tower's own material and not to this one.
        var shared = new Material("Lighthouse");
        var tower = new MeshRenderer { material = shared };
        var clocks = Open<ClockData>("Coast", data => new Box("Coast")
        {
            tower,
            new Ui3dAnimatePopulatorShaderFloatProperty { animationData = data.rise, meshRenderer = tower, shaderPropertyName = "_Rise", curve = Curve.Linear(0, 0, 1, 1) },
            new Ui3dAnimatePopulatorShaderFloatProperty { animationData = data.glow, meshRenderer = tower, shaderPropertyName = "_Glow", curve = Curve.Linear(0, 0, 1, 1) },
        }).GetPanelData<ClockData>()!;
        Steps(2);
        // Both linear curves end at 1, so both numbers must read 1; if one populator overwrote the
        // other's material, one of the two would be missing.
        clocks.rise.AnimateState = clocks.glow.AnimateState = UiDataStorageNodeAnimate.State.End;
        Steps(1);

        Assert.That((tower.material!.Number("_Rise"), tower.material.Number("_Glow"), shared.Has("_Rise")), Is.EqualTo((1f, 1f, false)));
    }

    [Test]
    public void OnlyTheColoursThatTheNodeNamesChangeAndOnlyOnItsOwnThing()
    {
        var shared = new Material("Boat");
        foreach (var name in (string[])["_Hull", "_Flag", "_Sail"])
            shared.Set(name, blue);
        // The boat and the other renderer start from the same material, so a write that leaked
        // into it would show on the other one.
        var (boat, other, plain) = (new MeshRenderer { material = shared }, new MeshRenderer { material = shared }, new MeshRenderer());
        var paint = Open<PaintData>("Yard", data => new Box("Yard")
        {
            new Canvas(), new Box("Boat") { boat, new Ui3dMeshPopulator { meshData = data.paint, meshRenderer = boat } }, new Box("Other") { other },
            new Box("Plain") { plain, new Ui3dMeshPopulator { meshData = data.paint, meshRenderer = plain } },
        }).GetPanelData<PaintData>()!.paint.ShaderColourMap;
        // "_Flag" is listed in the node but gets no value, and "_Sail" is not listed, so both must
        // stay blue on the boat.
        paint["_Hull"].Value = paint["_Color"].Value = red;
        Steps(2);

        Assert.That(((string[])["_Hull", "_Flag", "_Sail"]).Select(boat.material!.Colour), Is.EqualTo(new[] { red, blue, blue }));
        Assert.That(other.material!.Colour("_Hull"), Is.EqualTo(blue));
        Assert.That(plain.tint, Is.EqualTo(red), "without a material it has a single colour");
    }
}
