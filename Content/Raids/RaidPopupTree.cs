/*
 * Builds three popups with PopupTree.Page, each from a heading, two rectangles for wide and tall
 * windows, a band with a picture, and its own contents bound to nodes of the hud. The pages are
 * built once, and what changes later comes through those nodes or through small components: Beacon
 * turns the siren's light each frame, and RecruitWords looks twice a second for the words to show.
 * Recruiting also changes the hud's button while it builds, which the other two don't do.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>A rival attacks, a rival is protected, and no troops are there.</summary>
public static class RaidPopupTree
{
    private static readonly Colour alarm = Colour.Hex("#C23B30"), sky = Colour.Hex("#D8E6F5"), specials = Colour.Hex("#5257A6");

    /// <summary>
    /// Passes null for close, unlike the other two, so the defend button is the only button given
    /// to this page.
    /// </summary>
    public static Box BeingRaided(HudNodes hud)
    {
        var page = PopupTree.Page(Popup.BeingRaided, PopupTree.Heading("loc_idle_being_raided_title"), alarm,
            Rect.Centre(620, 520, y: -12), Rect.Centre(508, 540, y: -8), close: null,
            PopupTree.Band(Colour.Hex("#FFC9BE"), Colour.Hex("#FF9C8C"), new Box("Picture") { new BoxMask(), Siren() }),
            new Box("Rival", Rect.Top(52, 286, 28))
            {
                new HorizontalGroup { align = Align.Centre, spacing = 12, controlsWidth = true },
                Title(hud.attackingEnemyNameText, Rect.Centre(100, 50), 36),
                Sized("trophy", 46), Title(hud.attackingEnemyTrophyCountRed, Rect.Centre(100, 50), 34, Colours.Gold),
            },
            Text("loc_idle_being_raided_body", Rect.Top(58, 338, 28), 23, align: Align.Centre).Wrapped().Shrinking(),
            new Box("Button", Rect.BottomCentre(360, 86, 24))
            {
                Breath.Of(Button(hud.beginDefensiveRaidButton, "loc_idle_battle_defend", Colours.Stop, Rect.Fill(), "shield", 40)),
            });
        // Added to the finished page, and the same clip as the battle popup asks for.
        page.Add(new MusicWish { clip = MusicWish.War });
        return page;
    }

    /// <summary>A red lamp on a dark foot; its light goes round.</summary>
    private static Box Siren() => new("Siren", Rect.Centre(190, 190, y: 2))
    {
        new Box("Light", Rect.Centre(10, 10, y: -4)) { new Beacon(), Beam(1), Beam(-1) },
        new Box("Edge", Rect.Centre(124, 124, y: -4)) { Plate("circle", Colours.Ink) },
        new Box("Glass", Rect.Centre(112, 112, y: -4)) { Plate("circle", Colours.Stop) },
        new Box("Lamp", Rect.Centre(44, 44, y: 2)) { Plate("circle", Colours.Prize) },
        new Box("Shine", Rect.Centre(18, 40, -34, 10)) { new Tilt { degrees = -24 }, Plate("circle", Colour.White.WithAlpha(.65f)) },
        new Box("Foot", Rect.Centre(156, 52, y: -56)) { Plate("button", Colours.Slate) },
    };

    /// <summary>
    /// Side is 1 for the right beam and -1 for the left. A beam is 110 wide and its middle lies 55
    /// aside, so its inner end touches the centre of the Light box, round which Beacon turns both.
    /// </summary>
    private static Box Beam(int side) => new("Beam", Rect.Centre(110, 64, side * 55))
    {
        new Polygon
        {
            // The narrow end, .16 of 64 or about 10 units, is at the lamp and the full height at
            // the far end. The left beam is the mirror image, with its corners listed in the same
            // direction round the shape.
            colour = Colour.Hex("#FFF3C4").WithAlpha(.85f),
            corners = side > 0 ? [new(0, .42f), new(1, 0), new(1, 1), new(0, .58f)] : [new(0, 0), new(1, .42f), new(1, .58f), new(0, 1)],
        },
    };

    /// <summary>
    /// The order inside the bubble matters: the soldier stands on the air and under the half-clear
    /// veil, so that he seems to be inside. The rival's name and trophies come from the same
    /// attackingEnemy nodes that the other popups use, and the pill counts with
    /// shieldedPlayerTimer.
    /// </summary>
    public static Box Shielded(HudNodes hud) => PopupTree.Page(Popup.Shielded, PopupTree.Heading("loc_idle_shielded_title"),
        Rect.Centre(620, 500, y: -10), Rect.Centre(508, 520, y: -8), hud.closeMenuButton,
        PopupTree.Band(sky, Colour.Hex("#B5CDE6"),
            new Box("Bubble", Rect.Centre(186, 186, y: -2))
            {
                Plate("circle", Colour.White.WithAlpha(.85f)),
                new Box("Air", Rect.Fill(5)) { Plate("circle", Colour.Hex("#8FD3F4")) },
                Soldiers.Enemy(Rect.Centre(Soldiers.Width, Soldiers.Height, y: -6)),
                new Box("Veil", Rect.Fill(5)) { Plate("circle", Colour.Hex("#BFE6F8").WithAlpha(.4f)) },
                new Box("Shine", Rect.TopLeft(34, 26, 20, 44)) { new Tilt { degrees = -38 }, Plate("circle", Colour.White.WithAlpha(.9f)) },
            }),
        new Box("Rival", Rect.Top(52, 286, 28))
        {
            new HorizontalGroup { align = Align.Centre, spacing = 12, controlsWidth = true },
            Title(hud.attackingEnemyNameText, Rect.Centre(100, 50), 34),
            Sized("trophy", 46), Title(hud.attackingEnemyTrophyCount, Rect.Centre(100, 50), 32, Colours.Gold),
        },
        Text("loc_idle_shielded_body", Rect.Top(56, 342, 32), 24, align: Align.Centre).Wrapped().Shrinking(),
        TimePill(hud.shieldedPlayerTimer, Rect.BottomCentre(230, 52, 32), 28));

    /// <summary>
    /// Call it once for a hud: each call adds another handler to recruitSpecOpsButton, and two
    /// would play the sound twice for one press.
    /// </summary>
    public static Box Recruiting(HudNodes hud)
    {
        // Silences the button's usual sound, so that it doesn't mix with the one played below.
        hud.recruitSpecOpsButton.pressedSound = UiSoundManager.ButtonSound.None;
        hud.recruitSpecOpsButton.pressedAction += static () => Host.Audio.Play("ui-buy", SoundGroups.Interface);
        // The number of troops starts empty and is written by TroopsAtHome, which gets the title
        // through the out variable.
        return PopupTree.Page(Popup.RecruitSpecOps, PopupTree.Heading("loc_idle_recruitspecops"), specials,
            Rect.Centre(600, 500, y: -10), Rect.Centre(508, 520, y: -8), hud.closeMenuButton,
            PopupTree.Band(Colour.Hex("#DADBF5"), Colour.Hex("#BBBDEA"),
                Icon("soldier", Rect.Centre(96, 96, -130, -8)), Icon("arrow", Rect.Centre(52, 52, -48, -4)), Icon("goggles", Rect.Centre(150, 150, 62, 4))),
            new Box("Troops", Rect.TopCentre(140, 46, 247))
            {
                new Picture { sprite = "timer", borderScale = 1.6f, colour = Colours.Slate, takesPointers = false }, Icon("goggles", Rect.Left(10, 34, 34)),
                Title("", Rect.Fill(48, 0, 12, 2), out var troops, 26, Colours.Gold).Shrinking(), new TroopsAtHome { number = troops },
            },
            RecruitWords.Build(Rect.Top(70, 296, 32)),
            Button(hud.recruitSpecOpsButton, "loc_idle_recruit", Colours.Buy, Rect.BottomCentre(340, 88, 28), "goggles", 38));
    }

    /// <summary>
    /// An icon for use in a HorizontalGroup that controls widths: the group asks its children for
    /// their width, and the LayoutElement answers with the icon's size, so that long names can't
    /// squeeze it.
    /// </summary>
    private static Box Sized(string icon, float size) => new("Sized " + icon, Rect.Centre(size, size))
    {
        new LayoutElement { minimumWidth = size, preferredWidth = size }, Icon(icon, Rect.Fill()),
    };

    /// <summary>Says why nobody can be recruited.</summary>
    private sealed class RecruitWords : Component
    {
        /// <summary>
        /// Searching the scene in every frame would be wasteful, and the reason changes seldom
        /// enough for a short delay not to matter.
        /// </summary>
        private const double SecondsBetweenLooks = .5;

        [Needed] public Caption words = null!;

        /// <summary>
        /// Real time of the next look. It starts at zero, so the first frame looks at once.
        /// </summary>
        private double next;

        /// <summary>
        /// Starts with the general description as its key, which stays until a live
        /// SpecOpsRecruitment is found.
        /// </summary>
        public static Box Build(Rect place) => new("Words", place)
        {
            Text("", Rect.Fill(), out var label, 25, align: Align.Centre).Wrapped().Shrinking(),
            new Caption { label = label, key = "loc_idle_recruitspecops_description" }.As(out var caption), new RecruitWords { words = caption },
        };

        protected override void FrameHook()
        {
            if (Host.Clock.Real < next)
                return;
            // Set before the search, so that a search without result waits its half second too.
            next = Host.Clock.Real + SecondsBetweenLooks;
            // With no live house the last words stay. Its Words are only the end of a key and need
            // the prefix to be found among the translations.
            if (Host.Scenes.Find<SpecOpsRecruitment>().Live is { } house)
                words.Say("loc_idle_" + house.Words);
        }
    }

    /// <summary>Turns like the lamp of a siren.</summary>
    private sealed class Beacon : Component
    {
        /// <summary>
        /// One turn takes 360 / 260, about 1.4 seconds.
        /// </summary>
        private const float DegreesPerSecond = 260;

        /// <summary>
        /// The angle follows from the clock instead of being added up, so the speed doesn't depend
        /// on the frame rate: at 2 seconds it is 520 % 360 = 160 degrees. The remainder is taken in
        /// double before the cast, because a large float would make the turning jerky after a long
        /// time.
        /// </summary>
        protected override void FrameHook() => Transform.LocalRotation = Angles.Turn(0, 0, (float)(Host.Clock.Real * DegreesPerSecond % 360));
    }
}
