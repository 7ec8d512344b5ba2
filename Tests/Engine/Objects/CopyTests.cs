/*
 * Checks what copying an object does to the references its parts hold. The Part class holds them
 * in several forms: fields, a list, a nested record and a stored press. References into the copied
 * tree must lead to the twins in the copy, and those to the outside must stay as they are.
 */
using System.Numerics;

namespace Tests.Engine.Objects;

public class CopyTests : HostTest
{
    [Test]
    public void ACopiedTreeIsIndependentOfItsTemplate()
    {
        var outside = new Part();
        Host.Scenes.Active.Place(new SceneObject("outside") { outside });
        // The child comes first because its As(out var child) has to be assigned before the second
        // part refers to it. The template itself is never placed in a scene.
        var template = new SceneObject("row", At.Point(1, 2, 3, yaw: 90))
        {
            new SceneObject("child", active: false) { new Part { number = 7 }.As(out var child) },
            new Part
            {
                friend = child, stranger = outside, friends = [child, outside], record = new Part.Record { friend = child },
                press = Press.To(child, part => part.number++),
            }.As(out var root),
        };

        var copy = template.Copy();
        var twin = copy.Get<Part>()!;
        var twinChild = copy.ChildNamed("child")!.Get<Part>()!;

        Assert.That(copy.Transform.Position, Is.EqualTo(new Vector3(1, 2, 3)));
        // A yaw of 90 turns forward to +X, so this shows that the rotation was copied along with
        // the position.
        Assert.That(copy.Transform.Forward.X, Is.EqualTo(1).Within(1e-5));
        Assert.That(twin.friend, Is.SameAs(twinChild).And.Not.SameAs(child));
        Assert.That(twin.stranger, Is.SameAs(outside));
        Assert.That(twin.friends, Is.EqualTo(new[] { twinChild, outside }).And.Not.SameAs(root.friends));
        Assert.That(twin.record!.friend, Is.SameAs(twinChild));
        Assert.That(twin.Secret, Is.EqualTo(0), "Run-time state starts fresh.");

        // The press was made for the template's child. Called on the copy it must raise the twin
        // from 7 to 8 and leave the template's child at 7.
        twin.press!.Call();
        Assert.That((twinChild.number, child.number), Is.EqualTo((8, 7)));
    }

    [Test]
    public void AskedForAPartTheWholeObjectIsCopied()
    {
        Host.Scenes.Active.Place(new SceneObject("a") { new Part(), new Part { number = 2 }.As(out var second) });

        var copy = second.Copy();

        Assert.That(copy.number, Is.EqualTo(2));
        // Two parts were listed and the object counts three components; the point is that the
        // sibling came along, though only the second part was asked to copy itself.
        Assert.That(copy.Object.Components, Has.Count.EqualTo(3));
        Assert.That(copy.Object.Name, Is.EqualTo("a"));
    }

    [Test]
    public void AStoredPressRefusesCapturedVariables()
    {
        var part = new Part();
        var captured = 3;
        // The lambda uses a local variable besides its parameter. The press in the first test gets
        // everything through its parameter, which is what lets a copy run it on another target.
        Assert.Throws<ArgumentException>(() => Press.To(part, p => p.number += captured));
    }

    private sealed class Part : Component
    {
        public int number;
        public Part? friend, stranger;
        public List<Part> friends = [];
        public Record? record;
        public Press? press;
        private int secret;

        public int Secret => secret;

        protected override void CreateHook() => secret = Object.Name == "never" ? 1 : 0;

        /// <summary>
        /// Puts a reference one level deeper, in an object that is not a component, so that copying
        /// has to look inside it.
        /// </summary>
        public sealed class Record : IRecord
        {
            public Part? friend;
        }
    }
}
