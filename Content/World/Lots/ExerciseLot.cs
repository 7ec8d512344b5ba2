using Engine;
using Game;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Mats for push-ups and star jumps, in front of the instructor's podium.</summary>
public static class ExerciseLot
{
    /// <summary>Shows how it is done, watches, and shows it again.</summary>
    private static readonly AnimatorController drill = Drill();

    /// <summary>By the mats' numbers, from 1. The first soldier of all lies on one of the first two, and the sergeant calls for push-ups.</summary>
    private static readonly string[] exercises = [PersonAnimator.StarJumps, PersonAnimator.PushUps, PersonAnimator.PushUps, PersonAnimator.SitUps];

    public static LotDesign Design() => new("Area_Excercise", "Exercise Yard", Colour.Hex("F2A765"))
    {
        Icon = "dumb-bell", Theme = Colour.Hex("3FAE49"),
        // In narrow windows, offers stand at the edge where it would be.
        EmblemRight = 14,
        Voice = LotVoice.Effort,
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(15.2f, 8.2f, .6f), Layer(1), Colour.Hex("F7B578"));
            // The bar for pull-ups.
            for (var i = 0; i < 4; i++)
                spot.At(-8.3f + i * 4.3f, Ground, 5.1f).Box(.26f, 2.3f, .26f, Steel);
            spot.Beam(new(-8.5f, 2.4f, 5.1f), new(4.8f, 2.4f, 5.1f), .2f, Yellow);
            // The instructor's podium, and the loudspeaker whose light blinks to the beat.
            spot.At(8.2f, Ground, .6f).Cylinder(1.15f, .5f, Red, 12);
            spot.At(8.2f, Ground + .5f, .6f).Paint(Outline.Star(.7f), .02f, Yellow);
            spot.At(8.2f, Ground, 4.6f, 45).Box(1.3f, 2.5f, 1.3f, DarkSteel, .12f);
            spot.At(8.2f, Ground + 2.5f, 4.6f).Cylinder(.34f, .3f, Yellow, 8);
            for (var side = 0; side < 4; side++)
            {
                var face = spot.At(8.2f, Ground + 1.1f, 4.6f, 45 + side * 90).At(0, 0, -.66f).Leaning(-90);
                face.Cylinder(.4f, .05f, Night, 10, bevel: .02f);
                face.At(0, 0, .85f).Cylinder(.22f, .05f, Steel, 8, bevel: .02f);
            }
            // Weights and balls.
            Weights(spot.At(6.2f, Ground, 5.1f, 10));
            spot.At(-9.1f, Ground + .35f, 3.6f).Ball(.38f, Red, 8, 4);
            spot.At(-9.1f, Ground + .35f, 2.7f).Ball(.36f, Blue, 8, 4);
        },
        Staff = static () => new("Staff", At.Point(8.2f, 0, .6f, 200))
        {
            new Animator { controller = drill, keepsState = true },
            new SceneObject("Instructor") { new Actor(), new Figure { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.12f, lift = Ground + .5f } },
        },
        Stations = [.. Enumerable.Range(0, 8).Select(i => new StationDesign(-6.3f + i % 4 * 3.55f, i < 4 ? -2.4f : 1.5f, -180)
        {
            Activity = static number => new AnimationTriggerActivity { activityDuration = 10, animationTrigger = exercises[number % exercises.Length] },
            Props = (spot, dress) =>
            {
                var colour = i < 4 ? Blue : Teal;
                spot.At(0, Ground, 0).Loft(Modeller.Rounded(2.9f, 2.3f, .3f, 2), [new(0), new(.02f), new(.04f, .04f)], colour, colour.Times(1.06f), bevelLight: 1.16f);
            },
        })],
    };

    private static AnimatorController Drill()
    {
        const string instructor = "Instructor";
        var controller = new AnimatorController("Drill");
        controller.State("Drill", new AnimationClip("Drill", 20)
            .Act(instructor, 0, 6.3f, Clips.StarJump).Act(instructor, 6.3f, 9.7f, Clips.HandsOnHips).Act(instructor, 9.7f, 12.1f, Clips.Guide)
            .Act(instructor, 12.1f, 17.1f, Clips.Look).Act(instructor, 17.1f, 20, Clips.HandsBehind));
        return controller;
    }

    private static void Weights(Spot spot)
    {
        spot.Beam(new(-.9f, .32f, 0), new(.9f, .32f, 0), .1f, Steel);
        for (var side = -1; side <= 1; side += 2)
        {
            spot.Beam(new(side * .62f, .32f, 0), new(side * .76f, .32f, 0), .66f, DarkSteel, 8);
            spot.Beam(new(side * .76f, .32f, 0), new(side * .86f, .32f, 0), .46f, Red, 8);
        }
    }
}
