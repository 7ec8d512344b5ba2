/*
 * Builds the talking sergeant as a flat picture of a real figure. One figure for each pose stands
 * on a remote stage; SergeantFilm draws that stage into a texture, and a pile of photos in the
 * sergeant's box shows it, dark copies below and the true picture on top. The speech bubble sits
 * beside him, and one animator lifts both into view. Build hands the pieces out, and its caller
 * must put the stage, the object of the character, into the scene as well.
 */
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
    private const int Outline = 12;

    /// <summary>Far from the base, where no other camera looks.</summary>
    private static readonly Vector3 stage = new(3000, 0, 3000);

    public static Box Build(out TutorialCharacter character, out Box sergeant, out Box bubble, out Label text, TutorialCanvasListener listener)
    {
        // One inactive figure for each pose, in the order of the enum, under a parent that
        // TutorialCharacter receives. Their layer is the only one the film's camera sees.
        var figures = new SceneObject("Sergeant's stage", At.Point(stage, PhotoStudio.IntoTheSun))
        {
            Enum.GetValues<TutorialCharacter.Pose>().Select(pose => new SceneObject($"{pose}", active: false)
            {
                new Animator { controller = Playing(Sergeant.Moves(pose)), ignoresTimeScale = true },
                new Figure { kind = Sergeant.Kind, dress = FigureDress.Instructor },
            }.On(Layers.RenderTexture)),
        };
        figures.Add(character = new TutorialCharacter { poses = figures.Transform });
        // The list is lazy, but the array below runs it once, so the boxes and the film hold the
        // same photos. The real picture comes last, at index Outline, and lies above its shadows.
        var shadows = Enumerable.Range(0, Outline).Select(static _ => new Photo { radius = 0, colour = Colours.Ink, material = ElementMaterials.Silhouette });
        Photo[] views = [.. shadows, new Photo { radius = 0 }];
        sergeant = new Box("Sergeant", Rect.BottomLeft(0, 0, 100, 100))
        {
            views.Select(static (view, i) => i == Outline ? new Box("Figure") { view } : Ink(view, i)), new SergeantFilm { views = views, place = stage },
        };
        // The width is given from outside and the height follows the words. The ground ignores the
        // layout, or it would be stacked with the words as a second row.
        bubble = new Box("Bubble", Rect.BottomLeft(0, 0, 100, 100))
        {
            new VerticalGroup { controlsWidth = true, controlsHeight = true, expandsWidth = true, padding = new Padding(24, 20) },
            new SizeFitter { height = FitSize.Preferred },
            new Box("Ground") { new LayoutElement { ignoresLayout = true }, Plate("card", Colours.Cream) },
            new Box("Words")
            {
                new Label { size = 32, colour = Colours.Ink, weight = Weight.Bold, align = Align.Left, wraps = true, takesPointers = false }.As(out text),
            },
        };
        bubble.Add(BubbleMouth.Left());
        // The animator sits on the box around both, so sergeant and bubble rise together while
        // SergeantPlace still sets their own positions. The listener stays outside the box that it
        // is given to hide.
        var whole = new Box("Speaker") { new Animator { controller = Hop(), ignoresTimeScale = true }.As(out var animator), sergeant, bubble };
        (listener.toHide, listener.animator) = (whole, animator);
        return new Box("Speech") { whole, listener };
    }

    /// <summary>
    /// A controller with a single state, so the figure repeats one pose and needs no triggers.
    /// </summary>
    private static AnimatorController Playing(AnimationClip clip)
    {
        var controller = new AnimatorController(clip.Name);
        controller.State(clip.Name, clip);
        return controller;
    }

    /// <summary>
    /// Moves a copy by InkLine around a circle without changing its size, because opposite edges
    /// shift alike. Step 0 goes 4 to the right, step 3 of 12 goes 4 up.
    /// </summary>
    private static Box Ink(Photo view, int step)
    {
        var (sine, cosine) = MathF.SinCos(step * MathF.Tau / Outline);
        var (right, up) = (cosine * InkLine, sine * InkLine);
        return new("Ink", Rect.Fill(right, -up, -right, up)) { view };
    }

    /// <summary>Up over the lower edge, and down again.</summary>
    private static AnimatorController Hop()
    {
        var controller = new AnimatorController("Sergeant").Bool("Show");
        // Each clip holds one height, 520 below or level; the movement itself comes from the blend
        // between the states.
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

        /// <summary>
        /// The stage is turned into the sun, so the camera turns by the same amount and still sees
        /// him from his usual side.
        /// </summary>
        private static readonly Quaternion towards = Angles.Turn(8, 196 + PhotoStudio.IntoTheSun);

        public Photo[] views = [];
        public Vector3 place;

        private TargetTexture? picture;
        private Camera? camera;

        protected override void LateFrameHook()
        {
            // The splash hides him.
            if (Host.Drawing.IsCovered)
                return;
            // Box size times canvas scale times Finer: 290 by 310 at scale 1 gives 580 by 620. The
            // lower limit keeps a box without size from asking for an empty texture, the upper one
            // bounds the cost.
            var size = ((BoxTransform)Transform).Size * Canvas.Of(Object)!.Root.ScaleFactor * Finer;
            int width = Math.Clamp((int)size.X, 32, 1600), height = Math.Clamp((int)size.Y, 32, 1600);
            if (picture is null || picture.Width != width || picture.Height != height)
            {
                // The texture is replaced only when its size changes. Then all the photos, shadows
                // included, need the new one, since the old one is disposed.
                picture?.Dispose();
                picture = new TargetTexture("Sergeant", width, height) { CutsOut = true };
                foreach (var view in views)
                    view.texture = picture;
            }
            // Made at the first need, and again if it was destroyed. It is not enabled, so it
            // draws only through DrawOnce below.
            if (camera.Live is not { } film)
            {
                film = camera = new Camera { background = Colours.Ink, enabled = false, near = 1, far = 40, layers = 1u << Layers.RenderTexture, size = View };
                // Distance back from a point at height 1.42 above the stage, against the direction
                // of view. That is 12, well between near (1) and far (40).
                var stand = place + new Vector3(0, Height, 0) - Vector3.Transform(Vector3.UnitZ, towards) * Distance;
                Host.Scenes.Active.Place(new SceneObject("Sergeant's camera", new(stand, towards, Vector3.One)) { film });
            }
            film.DrawOnce(picture);
        }

        protected override void DestroyHook()
        {
            // The camera stands in the scene and not below this object, so it wouldn't go with it;
            // the texture has to be given back too.
            picture?.Dispose();
            camera.Live?.Object.Destroy();
        }
    }
}
