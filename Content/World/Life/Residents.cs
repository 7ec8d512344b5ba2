/*
 * Sets out the people of the base who take no part in the training. The static FigureKinds hold
 * what each trade wears, and Build places everybody: Stands makes those who keep to one spot with
 * a single clip, Basks lays guests down through Stands, and Gardener makes a walker with goals of
 * his own. LotStaff uses Stands too, for the staff of the lots.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>
/// People who live here, whatever the soldiers do: guards at the gates, gardeners on their rounds, dockers on the quay, guests
/// on the beach. Nobody could take them for recruits or soldiers.
/// </summary>
public static class Residents
{
    /// <summary>
    /// Cap, band and belt take their colours from here, not from the FigureDress that Build hands
    /// over; whoever recolours the guards has to look in both places.
    /// </summary>
    private static readonly FigureKind guard = new FigureKind("Guard", Headgear.Bare)
        .Wears(FigurePart.Head, head =>
        {
            // A tall white cap with a red band.
            head.At(0, .42f, -.02f).Loft(Outline.Circle(.46f, 10), [new(0, .02f), new(.14f), new(.5f, .06f, Cream), new(.56f, .16f, Cream)], Red, Cream);
            head.At(0, .44f, .42f).Leaning(12).Block(.6f, .06f, .22f, Outfits.Ink);
        })
        .Wears(FigurePart.Chest, chest => chest.At(0, -.04f, 0).Box(.98f, .12f, .6f, Cream, .03f));

    private static readonly FigureKind gardener = new FigureKind("Gardener", Headgear.Bare)
        .Wears(FigurePart.Head, head =>
        {
            var straw = Colour.Hex("F2CF78");
            head.At(0, .44f, -.02f).Leaning(-6).Loft(Outline.Circle(.82f, 12), [new(0, .06f), new(.05f), new(.1f, .34f), new(.34f, .38f), new(.42f, .48f)], straw, straw.Times(1.08f));
        })
        .Wears(FigurePart.Chest, chest => chest.At(0, -.36f, .24f).Block(.62f, .62f, .06f, Colour.Hex("2F7FB8")));

    private static readonly FigureKind docker = new FigureKind("Docker", Headgear.Bare)
        .Wears(FigurePart.Head, head => head.At(0, .4f, -.02f).Loft(Outline.Circle(.46f, 9), [new(0), new(.16f, -.03f, Teal), new(.17f, .02f), new(.4f, .12f), new(.5f, .28f)], Teal.Times(.85f), Teal))
        .Wears(FigurePart.Chest, chest =>
        {
            chest.At(0, -.1f, 0).Box(1, .12f, .62f, Yellow, .02f);
            chest.At(0, .2f, 0).Box(1, .12f, .62f, Yellow, .02f);
        });

    private static readonly FigureKind guest = new FigureKind("Guest", Headgear.Ponytail)
        .Wears(FigurePart.Head, head => head.At(0, .17f, .4f).Block(.62f, .17f, .05f, Outfits.Ink));

    /// <summary>
    /// Made when the first gardener asks for it, then shared by all of them.
    /// </summary>
    private static readonly Lazy<Mesh> can = new(() => HeldThings.Make(static spot =>
    {
        var pot = spot.At(0, -.05f, .5f).Leaning(-90);
        pot.Cylinder(.2f, .38f, Teal, 8);
        pot.Beam(new(.1f, .1f, 0), new(.5f, .4f, 0), .08f, Teal.Times(1.1f), 5);
        spot.Beam(new(0, -.05f, 0), new(0, -.05f, .2f), .07f, Teal.Times(.8f), 5);
    }));

    /// <summary>
    /// Height and Lean are the same in both poses, so the body lies still on its back while only
    /// head, left arm and right leg stir a little. A difference in either would make the sleeper
    /// rise or tip.
    /// </summary>
    private static readonly AnimationClip basks = new AnimationClip("Bask", 5)
        .Pose(new() { Height = -.57f, Lean = -86, Nod = 10, LeftArm = new(168, 34, 120), RightArm = new(168, 34, 120), LeftLeg = new(4, 8, 6), RightLeg = new(40, 6, 84) })
        .Pose(new() { Height = -.57f, Lean = -86, Nod = 12, Look = 8, LeftArm = new(168, 36, 122), RightArm = new(168, 34, 120), LeftLeg = new(4, 8, 6), RightLeg = new(46, 6, 88) });

    /// <summary>
    /// Guests take their x from Coast.At and so follow the shore when it changes; guards, dockers
    /// and gardeners have fixed coordinates and must be moved by hand.
    /// </summary>
    public static SceneObject Build() => new("Residents")
    {
        Stands("Guard", guard, Dress("D94A3D", "C23B34", "2E3550"), -42.7f, -25.6f, 205, Clips.HandsBehind),
        Stands("Guard", guard, Dress("D94A3D", "C23B34", "2E3550"), 3.6f, -25.6f, 215, Clips.HandsBehind),
        Gardener(0, [new(-45, 4.2f), new(-22, 4.2f), new(2, 4.2f), new(-22, 4.2f)]),
        Gardener(1, [new(26, 22.2f), new(46, 22.2f), new(46, 4.2f), new(26, 4.2f)]),
        Gardener(2, [new(-45, 40.2f), new(-45, 22.2f), new(-20, 22.2f), new(-20, 40.2f)]),
        Gardener(3, [new(-30, -13.8f), new(-6, -13.8f), new(18, -13.8f), new(-6, -13.8f)]),
        Stands("Docker", docker, Dress("27B5A6", "5D6475", "3A4256"), 59.2f, 38.6f, 250, Clips.Talk),
        Stands("Docker", docker, Dress("27B5A6", "6B7488", "3A4256"), 58.2f, 36.9f, 60, Clips.HandsOnHips),
        Stands("Docker", docker, Dress("27B5A6", "5D6475", "3A4256"), 59.4f, 55.4f, 200, Clips.Guide),
        Enumerable.Range(0, 3).Select(i => Basks(i, -20 + i * 9)),
        Stands("Guest", guest, Dress("7A4C2C", "FF8F3A", "FFF4DC"), Coast.At(-15.4f) - 5.2f, -15.4f, 210, Clips.Wave),
    };

    private static FigureDress Dress(string headgear, string shirt, string trousers) =>
        new() { headgear = Colour.Hex(headgear), shirt = Colour.Hex(shirt), trousers = Colour.Hex(trousers), pack = Colour.Clear };

    /// <summary>
    /// The same place gives the same skin in every run, without chance. The guard at -42.7, -25.6
    /// has the sum -68.3, which becomes 68 and then the remainder by the number of skins. Without
    /// Abs a negative sum could give a negative index. Moving somebody can change his skin.
    /// </summary>
    private static Colour Skin(float place) => Figure.Skins[(int)MathF.Abs(place) % Figure.Skins.Length];

    /// <summary>Somebody who never leaves his place.</summary>
    public static SceneObject Stands(string name, FigureKind kind, FigureDress dress, float x, float z, float yaw, AnimationClip manner, Mesh? held = null, float lift = 0)
    {
        // The controller has a single state and no transitions, so the manner is all that this
        // person ever does.
        var controller = new AnimatorController(name);
        controller.State("Stand", manner);
        return new SceneObject(name, At.Ground(x, z, yaw)) { new Animator { controller = controller }, new Figure { kind = kind, dress = dress, skin = Skin(x + z), scale = 1.04f, held = held, lift = lift } }.On(Layers.People);
    }

    /// <summary>On the towel beside a sunshade.</summary>
    private static SceneObject Basks(int number, float z)
    {
        // Indexed by the guest's number, which Build runs from 0 to 2; a fourth guest needs a
        // fourth suit here, or the index fails.
        Colour[] suits = [Blue, Yellow, Red];
        var dress = new FigureDress { headgear = Colour.Hex("5A3A2A"), shirt = suits[number], trousers = suits[number], pack = Colour.Clear };
        // The shore is measured at z, but the guest lies 1.5 further on: number 1 has z = -11 and
        // lies at -9.5.
        return Stands("Guest", guest, dress, Coast.At(z) - 2.1f, z + 1.5f, 20, basks, lift: -.02f);
    }

    private static SceneObject Gardener(int number, Vector2[] round)
    {
        // The array is needed because the goals are used twice, as children of the round and for
        // their transforms. A bare Select would run again and give the walker other objects than
        // those in the scene.
        var goals = round.Select((place, i) => new SceneObject($"Bed {i + 1}", At.Ground(place.X, place.Y))).ToArray();
        // The beds are put beside the gardener and not below him, since goals that were his
        // children would move along with him.
        return new($"Gardener's round {number + 1}")
        {
            goals,
            new SceneObject("Gardener", At.Ground(round[0].X, round[0].Y))
            {
                new NavAgent { speed = 1.5f, stoppingDistance = .2f }, new Animator { controller = PersonAnimator.Controller }, new Walker(),
                new Figure { kind = gardener, dress = Dress("F2CF78", "6CBF5A", "3C6FB0"), skin = Skin(number), held = can.Value },
                new MoveToMultiple { goals = [.. goals.Select(goal => goal.Transform)], distanceThing = .3f },
            }.On(Layers.People),
        };
    }
}
