/*
 * Builds the pages of the wheel popup as trees of boxes bound to the data nodes of WheelNodes and
 * the HUD. Wheel shows the disc in state Spin1, Prize and Final show the winnings in Spin2 and
 * Spin3, and Dusk makes the backdrop for all three. Register puts the prize boxes into the host's
 * resources, so it has to run before one is asked for by name. Disc joins the moving pieces: the
 * segments, the WheelDisc that lays them out and the WheelPointer that reads its angle.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;
using SpinType = Template.MetaDataStorageIdleSpin.Type;

namespace Content;

/// <summary>The lucky wheel over a purple dusk, and the prize that comes of it.</summary>
public static class WheelTree
{
    /// <summary>
    /// The disc lies one Rim inside the drawing on each side, so it is 584 - 68 = 516 across and
    /// its segments reach 258 from the centre.
    /// </summary>
    private const float Diameter = 584, Rim = 34;
    private const int Lights = 16;

    private static readonly Colour dusk = Colour.Hex("#2A1159").WithAlpha(.86f);
    /// <summary>
    /// Built once and given to the animator of the pattern segment, so it must hold nothing that
    /// belongs to a single segment.
    /// </summary>
    private static readonly AnimatorController segment = Segment();

    /// <summary>What the sheet may name as a prize: its icon, the number that tells how much, and of what.</summary>
    private static readonly (string Name, string Icon, string Number, string Words)[] prizes =
    [
        ("spin_coins", "coins", "reward", "loc_idle_spin_reward"),
        ("spin_gems", "gems", "value", "loc_idle_spin_hardcurrency"),
        ("spin_speed", "bolt", "duration", "loc_idle_spin_speed"),
        ("spin_recruits", "crowd", "value", "loc_idle_spin_recruits"),
        ("spin_gate", "gate", "duration", "loc_idle_spin_gate"),
        ("spin_free", "wheel", "value", "loc_idle_spin_free"),
    ];

    public static void Register()
    {
        // Six prizes give eleven names, such as spin_coins and spin_coins_multiplied; spin_free
        // has only the plain one.
        foreach (var (name, icon, number, words) in prizes)
        {
            // Each turn of the loop has its own icon, number and words, so a builder that is
            // called later still makes the right prize.
            Host.Resources.Register(name, () => Reward(icon, number, words, isMore: false));
            if (name != "spin_free")
                Host.Resources.Register(name + "_multiplied", () => Reward(icon, number, words, isMore: true));
        }
    }

    public static Box Wheel(HudNodes hud, WheelNodes wheel)
    {
        // As large as the drawing itself. The other seat is 500 wide, which the fixed 584 would
        // overrun by 42 on each side, hence Fitted.
        var place = Rect.Centre(Diameter, Diameter, -200, -32);
        // Both buttons press the same node and fill the same seat; they differ in the video icon.
        // The selector below shows this one for "On" and the other for "Off", so the two state
        // names must match what buttonSelector gives.
        var free = Button(wheel.button, "loc_idle_spin_button", Colours.Buy, Rect.Fill(), size: 56);
        var paid = Button(wheel.button, "loc_idle_spin_button", Colours.Buy, Rect.Fill(), "video", 56);
        return Page(Popup.Spin1, hud,
            new Seat("Glow", Rect.Centre(1300, 1300, -200, -32), Rect.Centre(1100, 1100, 0, 60)) { Plate("glow", Colour.Hex("#A973F5").WithAlpha(.9f)) },
            new Seat("Wheel", place, Rect.Centre(500, 500, 0, 60)) { Disc(wheel).As(out var drawing), new Fitted { drawing = drawing } },
            new Seat("Title", Rect.Centre(520, 84, 340, 148), Rect.Centre(440, 64, -34, 378))
            {
                Title("loc_idle_spin_title", Rect.Fill(), 60, Colours.Prize).Shrinking(),
            },
            new Seat("Spins", Rect.Centre(372, 108, 340, 32), Rect.Centre(400, 92, 0, -252))
            {
                Plate("card", Colours.Cream), Icon("wheel", Rect.Left(18, 76, 76, 3)), Title(wheel.count, Rect.Left(78, 44, 44, -20), 36, Colours.Gold),
                Text(wheel.infoText, Rect.Fill(128, 10, 16, 16), 24).Wrapped().Shrinking(),
            },
            new Seat("Spin", Rect.Centre(356, 126, 340, -124), Rect.Centre(400, 112, 0, -362))
            {
                new Breath(), free, paid,
                new UiSelectorPopulatorEnable
                {
                    selectorData = wheel.buttonSelector,
                    stateList = [new() { state = "On", enableList = [free] }, new() { state = "Off", enableList = [paid] }],
                },
            },
            new Seat("Next", Rect.Centre(370, 38, 340, -232), Rect.Centre(370, 34, 0, -444))
            {
                Shown(wheel.nextSpinsEnable, Rect.Fill(), new Box("Pill")
                {
                    new Picture { sprite = "timer", borderScale = 2, colour = Colours.Slate, takesPointers = false },
                    Sign("clock", 28,
                        Text("loc_idle_spin_new_in", Rect.Centre(100, 30), 20, Colour.White),
                        Text(wheel.nextSpins, Rect.Centre(100, 30), 20, Colour.White)),
                }),
            });
    }

    /// <summary>More of it for a video.</summary>
    public static Box Prize(HudNodes hud, WheelNodes wheel) => Page(Popup.Spin2, hud,
        Won(wheel),
        new Seat("Collect", Rect.Centre(280, 100, -170, -220), Rect.Centre(360, 84, 0, -330))
        {
            Button(wheel.collectButton, "loc_idle_collect", Colours.Buy, Rect.Fill(), size: 36),
        },
        new Seat("More", Rect.Centre(320, 116, 160, -216), Rect.Centre(460, 116, 0, -210))
        {
            Breath.Of(Button(wheel.rewardedButton, wheel.multiplyLine, Colours.Reward, Rect.Fill(), "video", 40)),
        });

    /// <summary>
    /// Offers no multiplier, so collecting is the one button besides the cross. It has a single
    /// place for both window shapes, as it is not wrapped in a Seat.
    /// </summary>
    public static Box Final(HudNodes hud, WheelNodes wheel) => Page(Popup.Spin3, hud,
        Won(wheel), Button(wheel.collectButton, "loc_idle_collect", Colours.Buy, Rect.Centre(360, 112, 0, -220), size: 42));

    /// <summary>
    /// Prize and Final each build their own box here, but both read the same rewardPrefab and
    /// collectEffect nodes.
    /// </summary>
    private static Box Won(WheelNodes wheel) => new("Won", Rect.Centre(420, 400, 0, 96))
    {
        new SoundOnShow { clip = "ui-wheel-win" }, new PopIn(), new UiPrefabPopulator { prefabData = wheel.rewardPrefab },
        new Box("Stars") { new UiParticlePrefabPopulator { prefabData = Stars(wheel.collectEffect) } },
    };

    /// <summary>
    /// Fills the effect node itself and hands it back, so whoever else holds that node finds the
    /// burst there too.
    /// </summary>
    private static UiDataStorageNodeParticlePrefab Stars(UiDataStorageNodeParticlePrefab effect)
    {
        // Won runs once for each winning page. With one WheelNodes, the first call makes the burst
        // and the second keeps it instead of putting another in its place.
        if (!effect.prefab.Assigned)
        {
            effect.prefab.Value = new Box("Stars", Rect.Centre(60, 60))
            {
                new SpriteBurst { sprites = ["star"], size = 46, speed = 620 }, new SoundWithBurst { clip = "ui-reward" },
            };
        }
        return effect;
    }

    /// <summary>
    /// The box named by number has to be "reward", "value" or "duration", the ids under which
    /// WheelNodes lists its texts; under another name the label would match none of them. The
    /// multiplied form adds two icons to the first, making a large one at the centre with a smaller
    /// one 96 to either side.
    /// </summary>
    private static Box Reward(string icon, string number, string words, bool isMore) => new("Prize", Rect.Fill())
    {
        Icon(icon, isMore ? Rect.Centre(130, 130, -96, 52) : Rect.Centre(230, 230, 0, 60)),
        isMore ? [Icon(icon, Rect.Centre(130, 130, 96, 52)), Icon(icon, Rect.Centre(210, 210, 0, 70))] : Array.Empty<SceneObject>(),
        new Box("Amount", Rect.Bottom(110, 8, -120))
        {
            new Box(number)
            {
                new Label { size = isMore ? 92 : 84, swollen = true, colour = Colours.Prize, align = Align.Centre, smallest = .5f, takesPointers = false },
            },
        },
        Title(words, Rect.Bottom(44, -32, -120), 32).Shrinking(),
    };

    /// <summary>
    /// One dusk for the wheel and its prizes, or the base would flash up between them.
    /// A finger that misses the button lands here, and nothing happens.
    /// </summary>
    public static Box Dusk(HudNodes hud)
    {
        // Also where the banner's room is left free.
        var ground = new Box("Dusk", Rect.Fill(-200))
        {
            new Picture { colour = dusk }, new CanvasGroup().As(out var group), new PopupMotion().As(out var motion), new Nightfall { ground = group },
        };
        // Backdrop sits on the outer box, as the ground it is given starts hidden. Its state names
        // come from the same enum values that name the pages, so a further wheel page must be
        // added to this list to get the dusk.
        return new Box("Night")
        {
            ground.Hidden(),
            new Backdrop { selectorData = hud.menuStateSelector, states = [$"{Popup.Spin1}", $"{Popup.Spin2}", $"{Popup.Spin3}"], ground = motion },
        };
    }

    /// <summary>Rays turn behind everything.</summary>
    private static Box Page(Popup state, HudNodes hud, params SceneObject[] content) => new($"{state}")
    {
        new Box("Sky")
        {
            // Keeps the rays, a square of 3000, within the Sky box.
            new BoxMask(),
            new Seat("Rays", state == Popup.Spin1 ? Rect.Centre(3000, 3000, -200, -32) : Rect.Centre(3000, 3000, 0, 60), Rect.Centre(3000, 3000, 0, 60))
            {
                new Rays { count = 16, takesPointers = false, colour = Colour.Hex("#C9A6FF").WithAlpha(.22f) }.As(out var rays),
                new TurningRays { rays = rays },
            },
        },
        content,
        new Seat("Cross", Rect.TopRight(16, 80, 64, 64), Rect.TopRight(14, 84, 60, 60)) { Cross(hud.closeMenuButton, Rect.Fill()) },
        new PopupMotion(),
    };

    // ---- The disc ----

    /// <summary>It turns inside a rim that stands still.</summary>
    private static Box Disc(WheelNodes wheel)
    {
        // Made once and used twice below, as the disc's first child and as the pattern for Copies.
        // WheelDisc leaves out child 0 and takes each later child for a segment, so the row must
        // stay first and no other box may join it in "Disc".
        var row = SegmentRow(wheel);
        // Later rounds lie over earlier ones, from the shadow up to the inner edge. The lamps sit
        // at 292 - 17 + 2 = 277 from the centre, near the middle of the rim. The pointer stands
        // outside the "Disc" box, so it stays put while the disc turns, and it needs the WheelDisc
        // captured there for the step between lines.
        return new Box("Drawing", Rect.Centre(Diameter, Diameter))
        {
            Round("Shadow", -6, Colours.Ink.WithAlpha(.3f), down: 10), Round("Edge", 0, Colours.Ink),
            Round("Rim", 4, Colours.Stop), Round("Inner edge", Rim - 5, Colours.Ink),
            new Box("Disc", Rect.Fill(Rim))
            {
                row, Copies(wheel.list, row),
                new UiTransformPopulator { transformData = wheel.transform, ignoreMovement = true }, new WheelDisc().As(out var disc),
            },
            new Box("Lights") { new RimLights { count = Lights, distance = Diameter / 2 - Rim / 2 + 2 } },
            new Box("Hub", Rect.Centre(112, 112, y: -2)) { Plate("disc", Colours.Reward), Icon("star", Rect.Centre(66, 66)) },
            new Box("Pointer", Rect.TopCentre(76, 80, -30).Around(.5f, 1)) { Plate("pointer", Colours.Cream), new WheelPointer { disc = disc } },
        };
    }

    /// <summary>
    /// WheelDisc looks up "Wedge" and "Line" by name and the animation scales "Prize", so these
    /// names must not change on one side alone. "Line" has its pivot at the disc's centre, so
    /// turning it by half a step swings it onto the segment's border.
    /// </summary>
    private static Box SegmentRow(WheelNodes wheel)
    {
        Box number = Amount(wheel.value), coins = Amount(wheel.reward), time = Amount(wheel.duration);
        return Cell(wheel.cell, new Box("Segment")
        {
            new Box("Wedge")
            {
                // WheelDisc sets how much of the circle is filled. With 8 segments that is 1/8,
                // turned by 22.5 degrees so that the prize stands in the middle of its wedge.
                new Picture { sprite = "circle", style = PictureStyle.Filled, fillDirection = FillDirection.Round, takesPointers = false }.As(out var ground),
                new UiImagePopulator { image = ground, imageData = wheel.background },
            },
            new Box("Line", new Rect(new(.5f, .5f), new(.5f, 1), new(.5f, 0), default, new(5.5f, 0))) { new SoftLine { colour = Colours.Ink } },
            new Box("Prize", Rect.Centre(10, 10))
            {
                new Box("Icon", Rect.Centre(84, 84, 0, 186))
                {
                    // The icon sits 186 from the centre and the amount 130, both inside the disc's
                    // radius of 258.
                    new Picture { takesPointers = false, keepsProportions = true }.As(out var picture),
                    new UiImagePopulator { image = picture, imageData = wheel.icon },
                }.As(out var icon),
                number, coins, time,
            },
            new Animator { controller = segment, ignoresTimeScale = true }.As(out var animator),
            new UiAnimatorPopulator { animatorData = wheel.segmentAnimator, animator = animator },
            new UiEnablePopulator { enableData = wheel.iconEnable, enableGameObject = icon },
            new UiSelectorPopulatorEnable
            {
                selectorData = wheel.typeSelector,
                stateList = [.. Enum.GetValues<SpinType>().Select(Shows)],
            },
        });

        // Makes one state for each SpinType, named as the enum writes it, with just one amount in
        // its list. A new type falls to the last arm and shows the duration until it gets an arm
        // of its own.
        UiSelectorPopulatorEnable.State Shows(SpinType type) => new()
        {
            state = $"{type}",
            enableList = [type switch
            {
                SpinType.Reward => coins,
                SpinType.FreeSpin or SpinType.HardCurrency or SpinType.RecruitsCargo => number,
                _ => time,
            }],
        };
    }

    /// <summary>
    /// The three amounts share this one place, so no more than one may be shown at a time.
    /// </summary>
    private static Box Amount(UiDataStorageNodeRawText node) => Title(node, Rect.Centre(88, 48, 0, 130), 32).Shrinking();

    /// <summary>
    /// Down is added to one inset and taken from the opposite one, so the circle shifts but keeps
    /// its size: the shadow gets 4 and -16 around a plain -6.
    /// </summary>
    private static Box Round(string name, float inset, Colour colour, float down = 0) =>
        new(name, Rect.Fill(inset, inset + down, inset, inset - down)) { Plate("circle", colour) };

    /// <summary>Its long edges fade within a unit: segments stand at an angle, where a hard edge shows steps.</summary>
    private sealed class SoftLine : Graphic
    {
        private const float Fades = 1.2f;

        public SoftLine() => takesPointers = false;

        /// <summary>
        /// Draws four upright columns of two points each and joins them into three strips: fading
        /// in, solid, fading out. At a width of 5.5 the columns stand at 0, 1.2, 4.3 and 5.5; below
        /// 2.4 the inner two would cross.
        /// </summary>
        protected override void BuildMesh(MeshBuilder mesh)
        {
            // Without the white sprite there is no place to take the colour from, so nothing is
            // added.
            if (Sprite.White is not { } white)
                return;
            mesh.Use(white);
            // The count is taken before any point is added, since the quads below number their
            // corners from it.
            var (area, place, first) = (Area, white.MiddlePlace, mesh.Count);
            foreach (var (across, alpha) in (ReadOnlySpan<(float, float)>)[(0, 0), (Fades, 1), (area.Width - Fades, 1), (area.Width, 0)])
            {
                // The fade multiplies the line's own alpha, so a half-clear line stays half clear
                // in its middle.
                var paint = colour.WithAlpha(colour.A * alpha).ToBytes();
                mesh.Add(new(area.X + across, area.Y), paint, place);
                mesh.Add(new(area.X + across, area.Y + area.Height), paint, place);
            }
            // Even offsets are the lower points and odd ones the upper, so i, i + 1, i + 3, i + 2
            // goes round one strip. Three steps of two cover the gaps between four columns.
            for (var i = first; i < first + 6; i += 2)
                mesh.Quad(i, i + 1, i + 3, i + 2);
        }
    }

    /// <summary>
    /// Two states driven by the flag "Complete", whose name has to be the same in the declaration
    /// and both conditions. A win swells the prize to 1.28 at a quarter second and brings it back
    /// to 1 at half a second.
    /// </summary>
    private static AnimatorController Segment()
    {
        const float pulse = .5f;
        var controller = new AnimatorController("Segment").Bool("Complete");
        // Holds the scale at one, so a prize left in mid-swell returns to its size.
        var rests = controller.State("Rests", new AnimationClip("Rests", 1).Scale("Prize", (0, Vector3.One)));
        var wins = controller.State("Wins", new AnimationClip("Wins", pulse)
            .Scale("Prize", (0, Vector3.One), (pulse / 2, new Vector3(1.28f)), (pulse, Vector3.One)));
        rests.To(wins, 0).When("Complete");
        wins.To(rests, .1f).Unless("Complete");
        return controller;
    }
}
