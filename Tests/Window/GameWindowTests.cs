/*
 * Opens a window of 400 by 320 before each test, fills the scene, lets the host take some steps
 * and compares single pixels with the colours expected there. Look places a camera with a fixed
 * view, Show and Sheet place a flat mesh that fills it, and Expect checks one pixel. Pixels are
 * counted from the upper left, while areas and pages are measured from the lower left. Without a
 * screen the tests are ignored.
 */
using System.Numerics;
using Window;

namespace Tests.Window;

/// <summary>What the graphics card really draws, read back pixel by pixel. ./test lends the screen.</summary>
public class GameWindowTests : HostTest
{
    /// <summary>
    /// The two share no channel, so a mixture is easy to tell from either: half of each is (.5, 0,
    /// .5).
    /// </summary>
    private static readonly Colour ground = new(0, 0, 1), over = new(1, 0, 0);

    /// <summary>
    /// Stays null when OpenWindow ignores the test, which is why CloseWindow asks first. Tests that
    /// open another window store it here, so that the last one is closed too.
    /// </summary>
    private GameWindow? window;

    [SetUp]
    public void OpenWindow()
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Assert.Ignore("There is no screen; ./test brings one.");
        // The size is what the pixel positions in the tests rest on: the middle is 200, 160.
        window = new GameWindow(new WindowOptions { Title = "Test", Width = 400, Height = 320, Smooth = false, Synchronised = false });
    }

    [TearDown]
    public void CloseWindow() => window?.Dispose();

    [Test]
    public void ItFillsTheScreenAndComesBackAsItWas()
    {
        Steps(2);
        var before = window!.Place;
        window.FillScreen(true);
        Steps(3);
        // Far more than the 400 of the window, so it cannot pass unless the window has really
        // grown.
        Assert.That(Host.Drawing.ScreenSize.X, Is.GreaterThan(1000));
        Assert.That(window.Place, Is.EqualTo(before), "Closed now, it opens next time as it was.");

        window.FillScreen(false);
        Steps(3);
        Assert.That((Host.Drawing.ScreenSize, window.Place), Is.EqualTo((new Vector2(400, 320), before)));
    }

    [Test]
    public void ItOpensWhereItWasUnlessNoScreenIsThereAnyMore()
    {
        WindowPlace known = new(120, 80, 640, 480), gone = new(9000, 80, 640, 480);
        Assert.That(OpenAt(known), Is.EqualTo(known));
        var usual = OpenAt(gone);
        // The place that no screen shows is dropped as a whole: the size is the 400 by 320 of the
        // options, not the 640 by 480 that was remembered with it.
        Assert.That((usual.X < 9000, usual.Width, usual.Height), Is.EqualTo((true, 400, 320)));

        WindowPlace OpenAt(WindowPlace place)
        {
            // The open window goes before the next one comes, and the new one is stored in the
            // field so that CloseWindow finds it.
            window!.Dispose();
            window = new GameWindow(new WindowOptions { Title = "Test", Width = 400, Height = 320, Smooth = false, Synchronised = false, Place = place });
            Steps(2);
            return window.Place;
        }
    }

    [Test]
    public void TheNextGameKnowsWhereThePointerRests()
    {
        Steps(2);
        var place = Host.Input.MousePosition;
        // At zero, the comparison at the end might hold without anything having been remembered.
        Assert.That(place, Is.Not.EqualTo(Vector2.Zero));

        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        // The window outlives the host it was opened under; Attach ties it to the new one. No
        // pointer movement follows, so the position must come from the window.
        window!.Attach();
        Steps(2);
        Assert.That(Host.Input.MousePosition, Is.EqualTo(place));
    }

    [Test]
    public void ASecondCameraDrawsOverTheFirstInItsOwnPart()
    {
        Look(new Camera { background = ground, layers = 1 });
        // Layers are bits: 1u << 3 shows the objects whose Layer is 3. The area begins at half the
        // width and half the height from below, which is x from 200 and y up to 160 in the
        // picture. Clearing the depth alone keeps the first camera's colours and lets the sheet at
        // z 5 show although a white one stands before it.
        Look(new Camera { clear = CameraClear.DepthOnly, order = 1, layers = 1u << 3, area = new(.5f, .5f, .5f, .5f) });
        // Behind what the first camera sees; its own camera still shows it.
        Show(Sheet(over), z: 5).Object.Layer = 3;
        // At a fifth of its size the sheet covers 80 by 64 pixels around the middle, clear of the
        // three points looked at below.
        Show(Sheet(Colour.White), z: 0, scale: .2f);
        Steps(2);

        var picture = window!.ReadWindow();
        Expect(picture, 300, 80, over, "the second camera fills the upper right quarter");
        Expect(picture, 100, 80, ground, "the upper left belongs to the first");
        Expect(picture, 300, 240, ground, "so does the lower right");
    }

    [Test]
    public void ACameraDrawsItsWordsAndPagesIntoItsPicture()
    {
        using var picture = new TargetTexture("Preview", 200, 100);
        // A camera that is not enabled leaves the steps alone and draws when DrawOnce is called.
        var camera = new Camera { enabled = false, background = Colour.Clear, layers = 1u << 5, target = picture };
        Look(camera);
        var cube = new Modeller();
        cube.Box(8, 8, 8, Colour.White);
        Host.Scenes.Active.Place(new SceneObject("Cube") { new MeshRenderer { mesh = cube.Finish(), moves = true } }).Layer = 5;
        var page = new Box("Page") { new Canvas { mode = CanvasMode.Camera, camera = camera }, new Box("Corner", Rect.BottomLeft(0, 0, 50, 50)) { new Picture { colour = over } } };
        Host.Scenes.Active.Place(page);
        Steps(2);
        Expect(window!.ReadWindow(), 20, 300, Colour.Black, "the page shows nowhere else");

        // Until here nothing was drawn into the picture; this one call has to bring the cube and
        // the page together.
        camera.DrawOnce(picture);
        using var drawn = picture.ReadBack()!;

        Expect(drawn, 20, 80, over, "the page");
        Assert.That(drawn.Pixel(100, 30).A, Is.EqualTo(1), "the cube is whole");
        Assert.That(drawn.Pixel(100, 30).R, Is.GreaterThan(.3f));
        // The point lies outside the cube and the corner, so it still has the alpha of the clear
        // background.
        Assert.That(drawn.Pixel(190, 10).A, Is.Zero, "the ground stays clear");
        // On a page it shows what lies below it.
        Host.Scenes.Active.Place(new Box("Window") { new Canvas(), new Picture { colour = ground }, new Box("Preview", Rect.BottomLeft(0, 0, 200, 100)) { new Picture { texture = picture } } });
        Steps(1);
        var shown = window.ReadWindow();
        // The preview takes the lowest 100 rows of the window, which are 220 to 320. So 20, 300
        // here is 20, 80 in the picture, and 190, 230 is 190, 10.
        Expect(shown, 20, 300, over, "the page in the picture");
        Expect(shown, 190, 230, ground, "what lies behind its clear ground");
    }

    [Test]
    public void TheVeryFirstPictureHasItsIcons()
    {
        using var picture = new TargetTexture("Preview", 128, 128);
        var camera = new Camera { enabled = false, background = Colour.Clear, layers = 1u << 5, target = picture };
        Look(camera);
        Host.Scenes.Active.Place(new Box("Page") { new Canvas { mode = CanvasMode.Camera, camera = camera }, new Box("Coin") { new Picture { sprite = "coin" } }, new Box("Word") { new Label { text = "1" } } });

        // No step has run before this, so the very first drawing must already have the coin at
        // hand.
        camera.DrawOnce(picture);

        using var drawn = picture.ReadBack()!;
        Assert.That(drawn.Pixel(64, 64).R, Is.GreaterThan(.8f));
    }

    [Test]
    public void GlassOnAClearGroundKeepsItsColour()
    {
        using var picture = new TargetTexture("Preview", 100, 100);
        var camera = new Camera { enabled = false, background = Colour.Clear, target = picture };
        Look(camera);
        Show(Sheet(over), z: 0, material: new Material("glass"));
        Steps(1);
        camera.DrawOnce(picture);

        using var drawn = picture.ReadBack()!;
        // Compared exactly and with the alpha, which Expect does not look at: glass over nothing
        // must neither fade nor take on another colour.
        Assert.That((drawn.Pixel(50, 50).A, drawn.Pixel(50, 50).G), Is.EqualTo((1f, 0f)));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TheStandingWorldKeepsToItsCamerasPart(bool redrawn)
    {
        Look(new Camera { background = ground, area = new(.5f, .5f, .5f, .5f) });
        var cube = new Modeller();
        cube.Box(1, 1, 1, Colour.White);
        // Without moves = true the cube belongs to the standing world, whose picture may be kept
        // from frame to frame. The two cases draw it anew or use what was kept, and both must stay
        // inside the camera's area.
        Host.Scenes.Active.Place(new SceneObject("Cube") { new MeshRenderer { mesh = cube.Finish() } });
        window!.AlwaysRedrawStill = redrawn;
        Steps(2);

        var picture = window.ReadWindow();
        Expect(picture, 250, 40, ground, "its part is filled");
        // This point is in the lower left, outside the area, which spans x 200 to 400 and y 0 to
        // 160.
        Expect(picture, 100, 240, Colour.Black, "the rest is left alone");
        Assert.That(picture.Pixel(300, 78).R, Is.GreaterThan(.3f), "The cube stands in the middle of the part.");
    }

    [Test]
    public void AHiddenWorldIsPreparedAndDrawnOnlyWhenItComesToSight()
    {
        Look(new Camera { background = ground });
        var cube = new Modeller();
        cube.Box(1, 1, 1, Colour.White);
        Host.Scenes.Active.Place(new SceneObject("Cube") { new MeshRenderer { mesh = cube.Finish() } });
        // While the cover is there the world is not drawn, which leaves time to prepare it in
        // pieces.
        var cover = new SceneObject("Cover") { new Cover() };
        Host.Scenes.Active.Place(cover);
        Steps(1);
        Expect(window!.ReadWindow(), 20, 20, Colour.Black, "nobody sees the world");

        var parts = 0;
        // Prepare returns true as long as there was something to do. The count is held between 3
        // and 19: the work is spread over frames but does come to an end.
        while (Host.Drawing.Prepare())
        {
            Steps(1);
            Assert.That(++parts, Is.LessThan(20), "It comes to an end.");
        }
        Assert.That(parts, Is.GreaterThan(2), "No frame does everything.");

        cover.Destroy();
        // A single step must be enough, since everything was prepared behind the cover.
        Steps(1);
        Expect(window.ReadWindow(), 20, 20, ground, "it shows");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TheBackgroundStaysWhileTheViewTurns(bool orthographic)
    {
        var camera = new Camera { background = ground, orthographic = orthographic };
        Look(camera);
        var cube = new Modeller();
        cube.Box(1, 1, 1, Colour.White);
        Host.Scenes.Active.Place(new SceneObject("Cube") { new MeshRenderer { mesh = cube.Finish() } });
        Steps(2);
        Expect(window!.ReadWindow(), 20, 20, ground, "while it rests");

        // No step lies between the change and the reading, so ReadWindow has to draw the camera as
        // it stands now, not repeat the last frame.
        camera.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .2f);
        Expect(window.ReadWindow(), 20, 20, ground, "while it turns");

        Steps(2);
        camera.background = over;
        Expect(window.ReadWindow(), 20, 20, over, "a new one shows at once");
    }

    /// <summary>What was drawn ahead is added to in strips, and wherever the view goes, nobody may see where one ends.</summary>
    [Test]
    public void AViewThatWandersSeesTheWholeStandingWorld()
    {
        var camera = LookAtCubes();
        // The moves go to different sides and by uneven amounts, so that strips are added at
        // different edges. The view is 25 by 20 units, so the last move leaves the old view behind
        // entirely. It ends at 26.7, 29.9, where there are still cubes, as they reach out to 36.
        foreach (var step in (ReadOnlySpan<Vector3>)[new(7.3f, 0, 0), new(3.1f, 6.7f, 0), new(-16, -9, 0), new(-7.7f, 2.2f, 0), new(40, 30, 0)])
        {
            for (var i = 0; i < 3; i++)
            {
                // Moved in thirds with a step after each, so the kept picture is extended on the
                // way rather than replaced in one go.
                camera.Transform.Position += step / 3;
                Steps(1);
            }
            ExpectWhole($"at {camera.Transform.Position}");
        }
    }

    /// <summary>What lies nearest to the camera is cut off by nothing.</summary>
    [Test]
    public void ASlantingViewThatComesNearerSeesTheWholeGround()
    {
        var camera = LookAtCubes();
        camera.Transform.Rotation = Angles.Turn(42, 0);
        // These 510 cubes lie flat, two units apart, from -16 to 16 in x and from -48 to 10 in z.
        // Their colours follow their places, so a strip at the wrong place shows.
        foreach (var (x, z) in from x in Enumerable.Range(-8, 17) from z in Enumerable.Range(-24, 30) select (x, z))
        {
            var cube = new Modeller();
            cube.Box(1, 1, 1, new Colour((x + 8) / 16f, (z + 24) / 30f, .5f));
            Host.Scenes.Active.Place(new SceneObject("Cube", At.Point(x * 2, 0, z * 2)) { new MeshRenderer { mesh = cube.Finish() } });
        }
        // Twenty units back along its own line of sight, so the camera looks at the origin.
        camera.Transform.Position = camera.Transform.Forward * -20;
        Steps(3);
        for (var i = 0; i < 8; i++)
        {
            // Eight such moves carry the view 20 units towards negative z, where the rows of cubes
            // go on to -48.
            camera.Transform.Position -= new Vector3(0, 0, 2.5f);
            Steps(1);
        }
        ExpectWhole("at its nearest");
    }

    [Test]
    public void AViewThatWidensSeesTheWholeStandingWorld()
    {
        var camera = LookAtCubes();
        for (var i = 0; i < 3; i++)
        {
            // The size goes from 10 to 13.31 in three steps, and the line before the check takes
            // it to 14.64 without a step, so the check meets a view that is wider than the last
            // one drawn.
            camera.size *= 1.1f;
            Steps(1);
        }
        // It is still on its way: at rest, everything is drawn anew.
        camera.size *= 1.1f;
        ExpectWhole("on its way");
    }

    /// <summary>
    /// Places a wall of 625 standing cubes, three units apart and coloured by their places, and
    /// looks at it. The two steps at the end let the standing world be drawn once, so that callers
    /// start from a kept picture. They move the returned camera and then call ExpectWhole.
    /// </summary>
    private Camera LookAtCubes()
    {
        var camera = new Camera { background = ground };
        Look(camera);
        foreach (var (x, y) in from x in Enumerable.Range(-12, 25) from y in Enumerable.Range(-12, 25) select (x, y))
        {
            var cube = new Modeller();
            cube.Box(1, 1, 1, new Colour((x + 12) / 24f, (y + 12) / 24f, .5f));
            Host.Scenes.Active.Place(new SceneObject("Cube", At.Point(x * 3, y * 3, 0)) { new MeshRenderer { mesh = cube.Finish() } });
        }
        Steps(2);
        return camera;
    }

    /// <summary>The window shows what it would if everything were drawn anew.</summary>
    private void ExpectWhole(string when)
    {
        // The kept picture must be read before the switch is set. No step runs between the two
        // readings, so both show the same moment, and the switch is turned back so that the next
        // moves work from a kept picture again.
        var kept = window!.ReadWindow();
        window.AlwaysRedrawStill = true;
        var whole = window.ReadWindow();
        window.AlwaysRedrawStill = false;
        // This counts colour bytes, not pixels: 400 by 320 with four bytes each gives 512,000, of
        // which fewer than 2,560 may differ by more than 60.
        var unlike = kept.Pixels!.Zip(whole.Pixels!).Count(static pair => Math.Abs(pair.First - pair.Second) > 60);
        // Edges fall on other points of the finer picture.
        Assert.That(unlike, Is.LessThan(kept.Pixels!.Length / 200), when);
    }

    [Test]
    public void APageThatHasRestedGoesWhenItCloses()
    {
        Host.Scenes.Active.Place(new Box("Menu") { new Canvas(), new Picture { colour = ground } });
        var popup = new Box("Popup") { new Canvas { order = 1 }, new Picture { colour = over } };
        Host.Scenes.Active.Place(popup);
        // Enough steps without a change for the pages to come to rest; the popup must still vanish
        // within one step of its end.
        Steps(15);
        Expect(window!.ReadWindow(), 20, 20, over, "the popup lies on top");

        popup.Destroy();
        Steps(1);
        Expect(window.ReadWindow(), 20, 20, ground, "the menu is there again");
    }

    [Test]
    public void ACameraDrawsIntoATextureThatIsReadBackAndShown()
    {
        using var target = new TargetTexture("mirror", 64, 32);
        // This camera sees layer 3 and draws into the texture; the one placed below sees layer 0
        // and draws into the window, so the sheets do not get into each other's pictures.
        Look(new Camera { background = ground, target = target, layers = 1u << 3 });
        // In the upper half only.
        Show(Sheet(over), z: 0, y: 10).Object.Layer = 3;
        Steps(1);

        var read = target.ReadBack()!;
        Assert.That(read.Size, Is.EqualTo(new Vector2(64, 32)));
        // Raised by 10 units, the sheet covers the upper half, rows 0 to 16 of 32. Both points are
        // in the middle column because the sheet is narrower than this wide view.
        Expect(read, 32, 4, over, "the first row is the upper one");
        Expect(read, 32, 28, ground, "nothing lies below");

        Look(new Camera { layers = 1 });
        Show(Sheet(Colour.White), z: 0, material: new Material("screen") { Main = target, Blend = Blend.Opaque });
        Steps(1);
        var picture = window!.ReadWindow();
        Expect(picture, 200, 40, over, "the texture stands upright in the window");
        Expect(picture, 200, 280, ground, "with its lower half below");
    }

    /// <summary>Sun, the shade of what stands and the shadows of what moves.</summary>
    [Test]
    public void APictureInTheSunHasTheLightOfTheWindow()
    {
        var camera = new Camera { background = ground };
        Look(camera);
        (camera.Transform.Position, camera.Transform.Rotation) = (new(0, 20, -20), Angles.Turn(45, 0));
        var (floor, tower, bus) = (new Modeller(), new Modeller(), new Modeller());
        floor.Box(30, .2f, 30, Colour.White);
        tower.Box(2, 6, 2, over);
        bus.Box(2, 2, 2, over);
        Host.Scenes.Active.Place(new SceneObject("Floor") { new MeshRenderer { mesh = floor.Finish() } });
        Host.Scenes.Active.Place(new SceneObject("Tower", At.Point(-3, 0, 0)) { new MeshRenderer { mesh = tower.Finish() } });
        // The bus is marked as moving and the tower is not, so the picture needs both kinds of
        // shadow to match the window.
        Host.Scenes.Active.Place(new SceneObject("Bus", At.Point(4, 0, 0)) { new MeshRenderer { mesh = bus.Finish(), moves = true } });
        Steps(2);
        var shown = window!.ReadWindow();

        // The same size as the window, so that the bytes of both can be compared one by one.
        using var picture = new TargetTexture("Look", 400, 320) { IsSunlit = true };
        camera.DrawOnce(picture);
        using var drawn = picture.ReadBack()!;

        // The alpha belongs to the shadows, and clouds pass over the window only.
        var unlike = Enumerable.Range(0, drawn.Pixels!.Length).Count(i => i % 4 != 3 && Math.Abs(drawn.Pixels[i] - shown.Pixels![i]) > 40);
        // Of 512,000 bytes fewer than 2,560 may be off by more than 40; the alpha bytes are left
        // out of the count.
        Assert.That(unlike, Is.LessThan(drawn.Pixels.Length / 200));
    }

    [Test]
    public void APictureShowsPeopleWhomNoOtherCameraSees()
    {
        using var photo = new TargetTexture("photo", 64, 64);
        var camera = new Camera { background = ground, enabled = false };
        Look(camera);
        // Four times its size and set 5 units below the middle, so that the figure reaches across
        // the centre of the photo.
        Host.Scenes.Active.Place(new SceneObject("Soldier", At.Point(0, -5, 0, 0, 4)) { new Figure() });
        camera.DrawOnce(photo);
        // The ground has full blue, so a lower value means that something stands before it. No
        // step has run, so DrawOnce alone must have drawn the figure.
        Assert.That(photo.ReadBack()!.Pixel(32, 32).B, Is.LessThan(.9f), "Somebody stands in the middle.");
    }

    [Test]
    public void APictureReadWithoutWaitingShowsTheMomentWhenItWasAskedFor()
    {
        using var target = new TargetTexture("mirror", 16, 16);
        var camera = new Camera { background = over, target = target };
        Look(camera);
        Steps(1);

        // Asked for while the texture still holds the first colour. The step after it draws the
        // second one over it, which must not reach the request.
        var request = target.ReadBackAsync();
        camera.background = ground;
        Steps(1);
        Assert.That(request.IsDone, Is.False, "nobody waits for the card");
        // One step after asking, the answer must not be there yet; after these four more it must.
        Steps(4);

        Expect(request.Picture!, 8, 8, over, "the camera drew something else only later");
        Expect(target.ReadBack()!, 8, 8, ground, "that is what it shows now");
    }

    [Test]
    public void ATargetOfFloatsKeepsLightBrighterThanWhite()
    {
        using var target = new TargetTexture("light", 16, 16) { Precision = TargetPrecision.HalfFloats };
        Look(new Camera { target = target });
        var sun = new Material("sun") { Blend = Blend.Additive };
        // Three white sheets added on top of one another come to about 3, where bytes would stop
        // at 1.
        for (var i = 0; i < 3; i++)
            Show(Sheet(Colour.White), z: 0, material: sun);
        Steps(1);

        var picture = target.ReadBack()!;
        Assert.That(picture.Floats![0], Is.GreaterThan(2));
        Expect(picture, 8, 8, Colour.White, "bytes end at white");
    }

    [Test]
    public void AFinePatternTurnsGreyWhereItIsDrawnSmall()
    {
        // Two white rows, two black ones. Drawn four rows a pixel, the middle of each pixel falls on white.
        var pixels = new byte[256 * 256 * 4];
        // A row has 1,024 bytes, so i / 1024 is the row. Rows 1 and 2 of every four are white, 0
        // and 3 black; each fourth byte is the alpha and is full.
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = (byte)(i % 4 == 3 || i / 1024 % 4 is 1 or 2 ? 255 : 0);
        using var stripes = new Texture("stripes", 256, 256, pixels) { Mipmaps = true };
        Look(new Camera { background = ground });
        // At this scale 256 rows share 64 pixels. A pixel that took one row would be white; the
        // smaller copies of the texture average the four to grey.
        Show(Sheet(Colour.White), z: 0, scale: .2f, material: new Material("fence") { Main = stripes, Blend = Blend.Opaque });
        Steps(1);

        var grey = window!.ReadWindow().Pixel(200, 160).R;
        Assert.That(grey, Is.EqualTo(.5f).Within(.1f));
    }

    [Test]
    public void AGroupIsDrawnAtOnePlaceWhateverItsPartsSay()
    {
        Look(new Camera { background = ground });
        var parts = new SceneObject("Parts") { new SortingGroup { order = 1 } };
        Host.Scenes.Active.Place(parts);
        // By their own orders, 9 would lie over the white sheet at 5 and -9 under it. Inside the
        // group these numbers sort the parts against each other, and the group's order of 1 counts
        // outside.
        foreach (var (order, colour) in (ReadOnlySpan<(int, Colour)>)[(9, over), (-9, Colour.Black)])
        {
            var part = Show(Sheet(colour), z: 0, material: new Material("glass"));
            part.order = order;
            part.Object.MoveTo(parts);
        }
        Show(Sheet(Colour.White), z: 0, material: new Material("glass")).order = 5;
        Steps(1);
        Expect(window!.ReadWindow(), 200, 160, Colour.White, "5 lies over the whole group of 1");

        parts.Get<SortingGroup>()!.order = 6;
        Steps(1);
        Expect(window.ReadWindow(), 200, 160, over, "within the group the higher part lies on top");
    }

    [Test]
    public void MaterialsOfTheGamesOwnMixAsTheySay()
    {
        Look(new Camera { background = ground });
        // The renderer supplies position, view and place under these names; wanted is the value
        // that the test sets through the material.
        var shader = new Shader("own", """
            #version 330
            layout(location = 0) in vec3 position;
            uniform mat4 view;
            uniform mat4 place;
            void main() { gl_Position = view * (place * vec4(position, 1.0)); }
            """, """
            #version 330
            uniform vec4 wanted;
            out vec4 shown;
            void main() { shown = wanted; }
            """);
        var material = new Material("glass", shader) { Blend = Blend.Alpha };
        material.Set("wanted", over.WithAlpha(.5f));
        Show(Sheet(Colour.White), z: 0, material: material);
        Steps(1);
        Expect(window!.ReadWindow(), 200, 160, new Colour(.5f, 0, .5f), "half of each");

        // Set on a material that has already been drawn, so values have to be passed on again, not
        // just at the first use.
        material.Set("wanted", new Colour(0, 1, 0, 1));
        Steps(1);
        Expect(window!.ReadWindow(), 200, 160, new Colour(0, 1, 0), "a new value counts at once");
    }

    [Test]
    public void AShaderThatTheCardRefusesHidesItsOwnThingsOnly()
    {
        Look(new Camera { background = ground });
        Show(Sheet(Colour.White), z: 0, material: new Material("bad", new Shader("bad", "this is no shader", "nor is this")));
        Show(Sheet(over), z: 1);
        Steps(1);
        Expect(window!.ReadWindow(), 200, 160, over, "the other one is there");
        // The fault is expected and taken out here, since one that is left over would fail the
        // test.
        Assert.That(TakeFaults()[0].Exception.Message, Does.Contain("bad").And.Contain("Compile error"), "it tells whoever wrote the shader what is wrong");
    }

    [Test]
    public void AnElementWhoseShaderTheCardRefusesLeavesTheOthers()
    {
        var bad = new Material("bad", new Shader("bad", "", "this is no shader"));
        // The bad element comes first, so the good one shows that drawing went on after the
        // failure. The size given is that of the window.
        Screens.Place(new Vector2(400, 320), new Box("Bad", Rect.Fill()) { new Graphic { material = bad } }, new Box("Good", Rect.Fill()) { new Graphic { colour = over } });
        Steps(2);
        Expect(window!.ReadWindow(), 200, 160, over, "the other one is there");
        Assert.That(TakeFaults(), Is.Not.Empty);
    }

    [Test]
    public void AVeryLargeMeshIsDrawnToItsEnd()
    {
        Look(new Camera { background = ground });
        // Far more corners than 16 bits count; the sheet that shows comes last.
        var mesh = new Mesh();
        // 17,500 sheets of four corners each, moved 500 units up and out of sight.
        for (var i = 0; i < 70_000; i += 4)
            mesh.Append(Sheet(Colour.White), Matrix4x4.CreateTranslation(0, 500, 0));
        // Its corners begin at 70,000. Cut to 16 bits that would be 4,464, which belongs to a
        // sheet out of sight, and the window would show the ground.
        mesh.Append(Sheet(over), Matrix4x4.Identity);
        Show(mesh.Finish(), z: 0);
        Steps(1);
        Expect(window!.ReadWindow(), 200, 160, over, "the last piece");
    }

    [Test]
    public void WhatIsCutOutLetsTheGroundThrough()
    {
        Look(new Camera { background = ground });
        // One solid red pixel beside a red one with an alpha of zero. Without smoothing there is a
        // hard edge between them, at x 200 in the window.
        using var picture = new Texture("half", 2, 1, [255, 0, 0, 255, 255, 0, 0, 0]) { Smooth = false };
        Show(Sheet(Colour.White), z: 0, material: new Material("leaf") { Main = picture, Blend = Blend.CutOut });
        Steps(1);
        var shown = window!.ReadWindow();
        Expect(shown, 120, 160, over, "the left half is solid");
        Expect(shown, 280, 160, ground, "the right half is cut out");
    }

    [Test]
    public void ASecondWindowShowsWhatTheFirstHasAlreadyDrawn()
    {
        Look(new Camera { background = ground, layers = 1 });
        using var picture = new Texture("red", 1, 1, [255, 0, 0, 255]);
        using var photo = new Texture("green", 1, 1, [0, 255, 0, 255]);
        var first = Show(Sheet(Colour.White), z: 1);
        Screens.Place(new Vector2(400, 320), new Box("Photo", Rect.BottomLeft(0, 0, 50, 50)) { new Picture { texture = photo } });
        Show(Sheet(Colour.White), z: 0, material: new Material("red") { Main = picture, Blend = Blend.Opaque });
        Steps(1);

        first.enabled = false;
        // The scene, its mesh and its textures stay while the window goes, so the new window has
        // to bring them to the card once more.
        window!.Dispose();
        // Called by hand, it puts the second window into the field, where CloseWindow will find
        // it.
        OpenWindow();
        Steps(1);
        Expect(window.ReadWindow(), 200, 160, over, "the sheet went to the new window, too");
        Expect(window.ReadWindow(), 25, 300, new Colour(0, 1, 0), "so did the photo on the screen");
    }

    [Test]
    public void TheCardForgetsMeshesThatNobodyHas()
    {
        Look(new Camera { background = ground });
        for (var i = 0; i < 8; i++)
            ComeAndGo();
        // Room is made when the next mesh comes, so the last ones are still there.
        Assert.That(CardResource.CountOfAll, Is.LessThan(30));

        // Makes ten meshes, draws them, destroys them and lets a frame pass without them before
        // the collection. Eight rounds make 80 meshes, so fewer than 30 left on the card means
        // that most were let go.
        static void ComeAndGo()
        {
            for (var i = 0; i < 10; i++)
                Show(Sheet(over), z: i);
            Steps(1);
            foreach (var sheet in Host.Scenes.FindAll<MeshRenderer>())
                sheet.Object.Destroy();
            Steps(1);
            GC.Collect();
        }
    }

    [Test]
    public void WhatStaysIsStillDrawnWhenAWorldHasGone()
    {
        Look(new Camera { background = ground });
        Host.Scenes.Active.Place(new SceneObject("Stays") { new MeshRenderer { mesh = Sheet(over), moves = true } });
        Steps(1);
        var before = window!.ReadWindow().Pixel(200, 160);
        // The walls stand at z from -1 to -9, nearer to the camera than the red sheet at 0, so
        // they hide it while the world is loaded.
        Host.Scenes.Register("World", "", static () => Enumerable.Range(0, 9).Select(static i => new SceneObject($"Wall {i}", At.Point(0, 0, -i - 1)) { new MeshRenderer { mesh = Sheet(Colour.White), moves = true } }));

        var world = Host.Scenes.Load("World");
        Steps(1);
        var during = window.ReadWindow().Pixel(200, 160);
        Host.Scenes.Unload(world);
        Steps(1);

        // First the pixel must have changed, which proves that the world was seen, and then it
        // must be exactly what it was.
        Assert.That((during == before, window.ReadWindow().Pixel(200, 160)), Is.EqualTo((false, before)));
    }

    /// <summary>
    /// Gives the camera its view and places it at z -20, looking towards positive z, so a smaller z
    /// is nearer. A size of 10 shows 20 units over the height, which is 16 pixels a unit in the
    /// window. Whatever size, near and far the caller had set is overwritten.
    /// </summary>
    private static void Look(Camera camera)
    {
        (camera.size, camera.near, camera.far) = (10, 1, 100);
        Host.Scenes.Active.Place(new SceneObject("Camera", At.Point(0, 0, -20)) { camera });
    }

    /// <summary>Upright, 40 wide and 20 high: it fills the view.</summary>
    private static Mesh Sheet(Colour colour)
    {
        var mesh = new Mesh();
        // The corners span 25 by 20 units around the origin, which at 16 pixels a unit is just the
        // 400 by 320 of the window.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (1, 1), (0, 1)])
            mesh.Add(new MeshVertex { Position = new(x * 25 - 12.5f, y * 20 - 10, 0), Normal = -Vector3.UnitZ, Place = new(x, y), Colour = colour.ToBytes() });
        mesh.Triangles.AddRange([0, 2, 1, 0, 3, 2]);
        return mesh.Finish();
    }

    /// <summary>
    /// Places a mesh as a moving thing that casts no shadow, by default with an opaque material so
    /// that its colour arrives unmixed. The renderer is returned so that a test can change its
    /// layer, order or enabled afterwards.
    /// </summary>
    private static MeshRenderer Show(Mesh mesh, float z, float y = 0, float scale = 1, Material? material = null)
    {
        var renderer = new MeshRenderer { mesh = mesh, moves = true, casts = false, material = material ?? new Material("plain") { Blend = Blend.Opaque } };
        Host.Scenes.Active.Place(new SceneObject("Sheet", At.Point(0, y, z, 0, scale)) { renderer });
        return renderer;
    }

    private static void Expect(Texture picture, int x, int y, Colour colour, string because)
    {
        var seen = picture.Pixel(x, y);
        // The channel that is furthest off decides, and the alpha is ignored. A tolerance of .02
        // is about 5 of 255 steps, room for rounding but not for a wrong colour.
        var away = MathF.Max(MathF.Abs(seen.R - colour.R), MathF.Max(MathF.Abs(seen.G - colour.G), MathF.Abs(seen.B - colour.B)));
        Assert.That(away, Is.LessThan(.02f), $"At {x}, {y} it is {seen}, not {colour}: {because}.");
    }
}
