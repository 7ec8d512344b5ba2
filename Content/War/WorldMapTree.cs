/*
 * Builds the object tree of the war map. Build makes the touch layer and the WorldMap menu first,
 * because out arguments in the tree write straight into their fields, then a Region with its flag
 * for each number in MapPictures, then the view, the title and the mission's sheet. The menu,
 * MenuTheme and WorldMapLook are added last, when the fields and boxes they use have been filled.
 * From then on WorldMapLook scrolls the map and slides the sheet, and a WorldRegionLook on each
 * region shows whether it is closed.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>A toy map that wants to be touched: islands with their landmarks, the route between them, and the missions' sheet.</summary>
public static class WorldMapTree
{
    private static readonly Colour theme = Colour.Hex("#159BB0"), sea = Colour.Hex("#2199D6");

    /// <summary>
    /// The colours are also a signal: WorldRegionLook takes a region for closed when its colour
    /// equals locked. So locked must differ from the other three, or an open region would look
    /// closed.
    /// </summary>
    public static readonly WorldMap.RegionColours Regions = new()
    {
        locked = Colour.Hex("#AEB7C2"), available = Colour.Hex("#FFD54F"), inProgress = Colour.Hex("#6F8FF7"), completed = Colour.Hex("#93D766"),
    };

    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build()
    {
        var pictures = MapPictures.Here;
        // Flags are gathered apart from their regions, since they go into a box of their own
        // outside the ground's canvas.
        var (regions, flags) = (new List<SceneObject>(), new List<SceneObject>());
        // Sorted, so that the regions become siblings in the order of their numbers, whatever
        // order the pictures come in.
        foreach (var number in pictures.Regions.Order())
        {
            regions.Add(Region(number, out var flag));
            flags.Add(flag);
        }
        var touch = new WorldMapButton();
        // Joins the tree only at the end. Until then the tree is still filling in its titleText,
        // regionPopup, closeButton and animator.
        var menu = new WorldMap { regionColours = Regions, topPanelColour = theme, closeSoundClip = "ui-close", mapButton = touch };
        var tree = new Box("World map")
        {
            new Theme { colour = theme }, new MusicWish { clip = MusicWish.War }, new SoundOnShow { clip = "ui-open" },
            new Box("Sea", Rect.Fill(0, 0, 0, -BannersPlace.Height))
            {
                new Canvas { ownOrder = true, order = ScreenOrder.Menus - 2 }, new Picture { colour = sea },
            },
            new Box("View", Rect.Fill(0, 56, 0, 0))
            {
                new ScreensEdge(), new BoxMask(), new PointerArea(),
                new Box("Reach", Rect.TopLeft(0, 0, pictures.Sea.Width, pictures.Sea.Height))
                {
                    new Box("Map", Rect.TopLeft(0, 0, MapPictures.Size.X, MapPictures.Size.Y))
                    {
                        // What stands still lies on a sheet of its own, which need not be drawn again for each wave of a flag.
                        new Box("Ground")
                        {
                            // One step above the sea's canvas, which has Menus - 2, so that the
                            // islands are drawn over the water.
                            new Canvas { ownOrder = true, order = ScreenOrder.Menus - 1 },
                            new Picture { texture = pictures.Sea, takesPointers = false },
                            new Box("Route") { new RouteDots { colour = Colour.White }.As(out var route) },
                            new Box("Chosen") { new RegionEdge().As(out var edge) },
                            new Box("Regions") { regions },
                        },
                        new Box("Flags") { flags },
                        new Box("Shores")
                        {
                            new Box("Button") { new Picture { texture = pictures.Codes, takesPointers = false, enabled = false }.As(out touch.codes), touch },
                        },
                        RivalsTree.Islets(out var rivals),
                        new Box("Clock", Rect.TopLeft(0, 0, 128, 32), active: false)
                        {
                            Plate("timer", Colours.Ink), Icon("clock", Rect.Left(8, 24, 24)),
                            Text("", Rect.Fill(36, 0, 8, 0), out var time, 21, Colour.White, Align.Centre).Shrinking(),
                        }.As(out var clock),
                        new Box("Next", Rect.TopLeft(0, 0, WorldMapLook.Arrow, WorldMapLook.Arrow), active: false)
                        {
                            new PointerArea(), new HalvikButton().As(out var point),
                            new Box("Bounce")
                            {
                                Icon("here", Rect.Fill()),
                                new TweenPosition { anchored = true, endPosition = new(0, 20, 0), playMode = Tweener.PlayMode.PingPongLoop, Duration = .4f },
                            },
                        }.As(out var arrow),
                    },
                }.As(out var reach),
                new ScrollView { content = reach, horizontal = true }.As(out var scroll),
            },
            new Seat("Title", Rect.TopLeft(16, 66, 220, 56), Rect.TopLeft(12, 92, 200, 52))
            {
                Plate("tile", theme), Title("", Rect.Fill(12, 2, 12, 8), 30).Shrinking().Into(out menu.titleText),
                new CanvasGroup { blocksPointers = false }.As(out var heading),
            },
            MissionSheet(out menu.regionPopup, out var sheet, out var portrait, out var attack, out var busy),
            new Seat("Close", Rect.TopRight(16, 72, 64, 64), Rect.TopRight(4, 92, 64, 64))
            {
                Button("", Colours.Stop, Rect.Fill(), new HalvikButton().As(out menu.closeButton), "close", 22),
            },
            new Animator { controller = controller }.As(out menu.animator),
        };
        menu.pvpRoot = rivals.Transform;
        tree.Add(menu);
        tree.Add(new MenuTheme());
        // Its EnableHook at once subscribes to the menu's popup and to both buttons, and calls
        // Put, which moves the sheet. All of these must be set before it is switched on.
        tree.Add(new WorldMapLook
        {
            menu = menu, animator = menu.animator, sheet = sheet, portrait = portrait, attack = attack, busy = busy, heading = heading, edge = edge,
            scroll = scroll, reach = reach, route = route, clock = clock, time = time, arrow = arrow, point = point,
        });
        return tree;
    }

    /// <summary>
    /// Builds one island from its coast up to its landmark, then adds the components that recolour
    /// it. The flag is no child of the island: it leaves through the out parameter, and Build
    /// places it.
    /// </summary>
    private static Box Region(int number, out Box flag)
    {
        var pictures = MapPictures.Here;
        flag = Layer("Flag", pictures.Of("flag", number), out var marker);
        flag.Add(new Sway());
        return new Box($"{number:00}")
        {
            Layer("Coast", pictures.Of("coast", number), out var coast),
            Layer("Land", pictures.Of("land", number), out var land),
            Landmark(pictures.Of("landmark", number), out var landmark, out var fog),
            new WorldRegion { region = land, marker = marker }.As(out var one),
            new WorldRegionLook { region = one, coast = coast, landmark = landmark, fog = fog, locked = Regions.locked },
        };
    }

    /// <summary>As long as its region is closed, it is pale: its own shape shines through, never the sea.</summary>
    private static Box Landmark(MapPictures.Piece piece, out Picture landmark, out Picture fog)
    {
        // The outer picture is the pale silhouette, and the landmark lies on it as a child. While
        // the region is closed, WorldRegionLook draws the landmark at .45 alpha, so the silhouette
        // shows through. On opening, the fog picture is switched off, but its transform is still
        // what Rise scales from .3 to 1. The landmark grows with it, from a foot at .15 of the
        // height.
        var box = Layer("Landmark", piece, out fog, foot: .15f);
        (fog.material, fog.colour) = (ElementMaterials.Silhouette, Regions.locked);
        box.Add(new Box("Picture") { new Picture { sprite = piece.Sprite, takesPointers = false }.As(out landmark) });
        return box;
    }

    /// <param name="foot">The height in parts at which it stands on the ground.</param>
    private static Box Layer(string name, MapPictures.Piece piece, out Picture picture, float foot = .5f) => new(name, piece.Place.Around(.5f, foot))
    {
        new Picture { sprite = piece.Sprite, takesPointers = false }.As(out picture),
    };

    /// <summary>What a mission asks for and pays. It slides in from the side, in narrow windows from above.</summary>
    private static Box MissionSheet([NotNull] out WorldRegionPopup? popup, out Box sheet, out RegionPortrait portrait, out HalvikButton attack, out Box busy)
    {
        // Made first so that the labels below can be put into its fields. The same object is then
        // added to the seat as its last entry.
        popup = new WorldRegionPopup();
        // Two places, for wide and for narrow windows. The wide one takes 28 + 328 = 356 from the
        // view, which is the SheetWidth that WorldMapLook keeps free when it centres an island, so
        // change both together. The seat gives the resting place, and the inner Sheet is what
        // slides: by 400 in wide windows, more than 356, so that it gets out of sight.
        return new Seat("Mission", Rect.TopRight(28, 82, 328, 622), Rect.TopCentre(508, 350, 98))
        {
            new Box("Sheet")
            {
                new PointerArea(), new Picture { sprite = "popup", colour = Colours.Cream },
                new Box("Header", Rect.Top(76, 5, 5)) { Plate("popup-header", theme), new ThemePart() },
                new Box("Name", Rect.Top(72, down: 5, margin: 12)) { Title("", Rect.Fill(4, 0, 44, 0), 32).Shrinking().Into(out popup.zoneName) },
                new Seat("Picture", Rect.Top(196, 82, 5), Rect.TopLeft(5, 82, 214, 148))
                {
                    new Picture { colour = sea, takesPointers = false },
                    new Box("Rays") { new BoxMask(), new Rays { turn = 15, colour = Colour.White.WithAlpha(.16f), takesPointers = false } },
                    RegionPortrait.Build(Rect.Fill(22, 12, 22, 12), out portrait),
                    new Box("Busy", Rect.Bottom(34, 8, 8))
                    {
                        Plate("counter", Colours.Ink),
                        Text("loc_domination_mission_busy", Rect.Fill(12, 0, 12, 1), 20, Colour.White, Align.Centre).Shrinking(),
                    }.As(out busy),
                },
                new Seat("Figures", Rect.Top(174, 292, 18), Rect.TopRight(18, 92, 266, 140))
                {
                    Figure("mission_troops", "crowd", Colour.Hex("#F79C80"), Rect.Part(0, .52f, .49f, 1), out popup.troops),
                    Figure("mission_time", "clock", Colour.Hex("#7FC0F7"), Rect.Part(.51f, .52f, 1, 1), out popup.time),
                    Figure("mission_reward", "gift", Colours.Reward, Rect.Part(0, 0, 1, .48f), out popup.reward, Colour.Hex("#FFEFB8")),
                },
                new Seat("Start", Rect.Bottom(106, 32, 18), Rect.Bottom(82, 28, 18))
                {
                    new CanvasGroup().As(out popup.attackButtonGroup),
                    Button("mission_attack", Colours.Stop, Rect.Fill(), new HalvikButton().As(out attack), "boat", 36).Heard("stinger-war"),
                },
            }.As(out sheet),
            popup,
        };
    }

    /// <summary>
    /// The label takes the upper half and the number the lower .56, so their boxes overlap a
    /// little. With trims them: the label's margins 58, 0, 6 and 4 move it by (58 - 6) / 2 = 26 to
    /// the right and by (0 - 4) / 2 = -2 in height, and take 64 from its width and 4 from its
    /// height. Without a ground colour the chip is white.
    /// </summary>
    private static Box Figure(string key, string icon, Colour colour, Rect place, [NotNull] out TextGraphic? number, Colour? ground = null) => new(icon, place)
    {
        Plate("chip", ground ?? Colour.White),
        new Box("Tile", Rect.LeftColumn(44, 6, 6, 6)) { Plate("round-8", colour), Icon(icon, Rect.Fill(4)) },
        Text(key, Rect.Part(0, .5f, 1, 1).With(58, 0, 6, 4), 18, Colours.Soft, weight: Weight.Medium).Shrinking(),
        Text("", Rect.Part(0, 0, 1, .56f).With(56, 4, 12, 0), 26).Shrinking().Into(out number),
    };

    /// <summary>A part of the parent with margins on its sides.</summary>
    private static Rect With(this Rect place, float left, float bottom, float right, float top) => place with
    {
        Position = place.Position + new Vector2((left - right) / 2, (bottom - top) / 2),
        SizeDelta = place.SizeDelta - new Vector2(left + right, bottom + top),
    };

    private static AnimatorController BuildController()
    {
        // The bool opens the sheet: WorldMapLook reads it by this name in each late frame and
        // moves the sheet towards 1 or 0. The single state has no transitions, so the controller
        // itself moves nothing.
        var map = new AnimatorController("World map").Bool("go");
        map.State("Map", new AnimationClip("Map", 1));
        return map;
    }
}
