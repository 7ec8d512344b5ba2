using System.Numerics;
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>The instructor's own figure, filmed by a camera of his own, so he breathes while he talks.</summary>
public static class SergeantTree
{
    private const float InkLine = 4;

    /// <summary>So many shadows of himself, all round, make the ink line.</summary>
    private const int Outline = 6;

    /// <summary>Far from the base, where no other camera looks.</summary>
    private static readonly Vector3 stage = new(3000, 0, 3000);

    private static readonly FigureKind kind = new FigureKind("Sergeant", Headgear.Cap).Wears(FigurePart.Head, head =>
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            head.At(side * .15f, -.06f, .4f).Leaning(0, side * 14).Box(.32f, .13f, .12f, Colour.Hex("6B3F24"), .04f);
    });

    /// <summary>Seven poses, in the order of their numbers.</summary>
    private static readonly AnimationClip[] poses =
    [
        Pose("Salutes", 2, new() { Height = .01f, LeftArm = new(0, 4, 2), RightArm = new(94, 50, 126) }, new() { Height = .03f, Nod = -4, LeftArm = new(0, 5, 3), RightArm = new(96, 52, 128) }),
        Pose("Points up", 1.2f, new() { Nod = -8, Look = 12, LeftArm = new(20, 150, 8), RightArm = new(-8, 48, 74) }, new() { Height = .04f, Nod = -14, Look = 16, LeftArm = new(20, 166, 2), RightArm = new(-8, 50, 78) }),
        Pose("Points aside", 1.4f, new() { Look = 18, Twist = 4, LeftArm = new(34, 78, 16), RightArm = new(-6, 20, 30) }, new() { Height = .02f, Look = 24, Nod = 4, Twist = 8, LeftArm = new(36, 88, 2), RightArm = new(-8, 24, 34) }),
        Pose("Shouts", .7f, new() { Lean = 2, Nod = -4, LeftArm = new(70, 30, 118), RightArm = new(-8, 48, 74) }, new() { Height = .05f, Lean = 9, Nod = -12, LeftArm = new(74, 28, 122), RightArm = new(-8, 52, 80) }),
        Pose("Laughs", .5f, new() { Lean = -6, Nod = -16, LeftArm = new(-8, 48, 74), RightArm = new(-8, 48, 74) }, new() { Height = .05f, Lean = -9, Nod = -24, LeftArm = new(-8, 54, 82), RightArm = new(-8, 54, 82) }),
        Pose("Thumbs up", 1.3f, new() { Nod = 4, LeftArm = new(62, 26, 46), RightArm = new(-8, 48, 74) }, new() { Height = .03f, Nod = -6, Look = 8, LeftArm = new(78, 26, 34), RightArm = new(-8, 48, 74) }),
        Pose("Wipes a tear", 1.6f, new() { Nod = 16, Look = -8, LeftArm = new(4, 8, 10), RightArm = new(82, 10, 132) }, new() { Height = -.02f, Nod = 20, Look = 2, LeftArm = new(4, 8, 10), RightArm = new(86, -6, 128) }),
    ];

    private static AnimationClip Pose(string name, float seconds, FigurePose first, FigurePose second) =>
        new AnimationClip(name, seconds).Pose(first with { LeftLeg = new(0, 4), RightLeg = new(0, 4) }).Pose(second with { LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    public static Box Build(out SceneObject figures, out Label text, TutorialCanvasListener listener)
    {
        figures = new SceneObject("Sergeant's stage", At.Point(stage))
        {
            Enumerable.Range(0, poses.Length).Select(i => new SceneObject(((TutorialCharacter.Pose)i).ToString(), active: false)
            {
                new Animator { controller = Playing(poses[i]), ignoresTimeScale = true }, new Figure { kind = kind, dress = FigureDress.Instructor },
            }.On(Layers.RenderTexture)),
        };
        figures.Add(new TutorialCharacter { poses = figures.Transform });
        Box[] layers = [.. Enumerable.Range(0, Outline + 1).Select(i => i == Outline ? Layer("Figure", default, Colour.White) : Layer("Ink", Around(i), Colour.Black))];
        var sergeant = new Seat("Sergeant", Rect.BottomLeft(-16, -14, 380, 400), Rect.BottomLeft(-26, -12, 290, 310))
        {
            layers, new SergeantFilm { views = [.. layers.Select(layer => layer.Get<Photo>()!)], place = stage },
        };
        var bubble = new Seat("Bubble", Rect.BottomLeft(322, 92, 470, 134), Rect.BottomLeft(222, 122, 304, 148))
        {
            new VerticalGroup { controlsWidth = true, controlsHeight = true, expandsWidth = true, padding = new Padding(24, 20) }, new SizeFitter { height = FitSize.Preferred },
            new Box("Ground") { new LayoutElement { ignoresLayout = true }, Plate("card", Colours.Cream) },
            new Box("Words") { new Label { size = 32, colour = Colours.Ink, weight = Weight.Bold, align = Align.Left, wraps = true, takesPointers = false }.As(out text) },
        };
        bubble.Add(new BubbleLetters { label = text });
        // Outside the group, which would arrange it.
        bubble.Add(new Box("Mouth", Rect.Left(-26, 32, 34)) { new LayoutElement { ignoresLayout = true }, new BubbleMouth() }.As(out var mouth));
        var whole = new Box("Speaker") { new Animator { controller = Hop(), ignoresTimeScale = true }.As(out var animator), sergeant, bubble };
        (listener.toHide, listener.animator) = (whole, animator);
        _ = mouth;
        var root = new Box("Speech") { whole, listener };
        return root;
    }

    private static AnimatorController Playing(AnimationClip clip)
    {
        var controller = new AnimatorController(clip.Name);
        controller.State(clip.Name, clip);
        return controller;
    }

    private static Vector2 Around(int step)
    {
        var (sine, cosine) = MathF.SinCos(step * MathF.Tau / Outline);
        return new Vector2(cosine, sine) * InkLine;
    }

    private static Box Layer(string name, Vector2 aside, Colour colour) =>
        new(name, Rect.Fill(aside.X, -aside.Y, -aside.X, aside.Y)) { new Photo { radius = 0, colour = colour } };

    /// <summary>Up over the lower edge, and down again.</summary>
    private static AnimatorController Hop()
    {
        var controller = new AnimatorController("Sergeant").Bool("Show");
        AnimatorState away = controller.State("Away", At("Away", -520)), here = controller.State("Here", At("Here", 0));
        away.To(here, .25f).When("Show");
        here.To(away, .3f).Unless("Show");
        return controller;

        static AnimationClip At(string name, float y) => new AnimationClip(name, .1f).Move("", (0, new Vector3(0, y, 0)));
    }

    /// <summary>Films the sergeant as long as he is on the screen.</summary>
    private sealed class SergeantFilm : Component
    {
        private const float Height = 1.42f, View = 1.42f, Distance = 12;

        /// <summary>Drawn larger than shown: that smooths his edges.</summary>
        private const float Finer = 2;

        private static readonly Quaternion towards = Angles.Turn(8, 196);

        public Photo[] views = [];
        public Vector3 place;

        private TargetTexture? picture;
        private Camera? camera;

        protected override void LateFrameHook()
        {
            var size = ((BoxTransform)Transform).Size * Canvas.Of(Object)!.Root.ScaleFactor * Finer;
            int width = Math.Clamp((int)size.X, 32, 1600), height = Math.Clamp((int)size.Y, 32, 1600);
            if (picture is null || picture.Width != width || picture.Height != height)
            {
                picture?.Dispose();
                picture = new TargetTexture("Sergeant", width, height) { CutsOut = true };
                foreach (var view in views)
                    view.texture = picture;
            }
            if (camera.Live is not { } film)
            {
                film = camera = new Camera { background = Colours.Ink, enabled = false, near = 1, far = 40, layers = 1u << Layers.RenderTexture, size = View };
                Host.Scenes.Active.Place(new SceneObject("Sergeant's camera", new(place + new Vector3(0, Height, 0) - Vector3.Transform(Vector3.UnitZ, towards) * Distance, towards, Vector3.One)) { film });
            }
            film.DrawOnce(picture);
        }

        protected override void DestroyHook()
        {
            picture?.Dispose();
            camera.Live?.Object.Destroy();
        }
    }

    /// <summary>Smaller letters in narrow windows.</summary>
    private sealed class BubbleLetters : ForWindow
    {
        [Needed] public Label label = null!;

        protected override void Fit(bool isWide) => label.size = isWide ? 32 : 27;
    }

    /// <summary>The tip of a bubble, pointing at whoever speaks.</summary>
    private sealed class BubbleMouth : Graphic
    {
        private const float Line = 4;

        public BubbleMouth() => takesPointers = false;

        protected override void BuildMesh(MeshBuilder mesh)
        {
            if (Sprite.White is not { } white)
                return;
            mesh.Use(white);
            var area = Area;
            Triangle(0, Colours.Ink);
            Triangle(Line, Colours.Cream);

            void Triangle(float inside, Colour paint)
            {
                var (bytes, place) = (paint.ToBytes(), white.MiddlePlace);
                var tip = mesh.Add(new(area.X + inside * 2, area.Centre.Y), bytes, place);
                mesh.Add(new(area.X + area.Width, area.Y + area.Height - inside), bytes, place);
                mesh.Add(new(area.X + area.Width, area.Y + inside), bytes, place);
                mesh.Triangle(tip, tip + 1, tip + 2);
            }
        }
    }
}
