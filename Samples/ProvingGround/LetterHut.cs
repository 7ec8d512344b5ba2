/*
 * Runs a letter that is sealed with AES under a key made from one of three words, and opened again
 * with the same word. A sealed text in hand means the letter is closed, and null means it is open;
 * Say, the typing, the wax and the switches all go by that. GetReady seals the sergeant's letter;
 * once it is open, a knock at the hut brings the cake, and any typing starts a letter of one's
 * own. Seal, Open and Unseal all end in Show, and the frame hook writes what it was given, shakes
 * the envelope and blinks the cursor.
 */
using System.Security.Cryptography;
using System.Text;
using Engine;
using Halvik;
using Halvik.Cryptography;
using Halvik.Gui;

namespace Content.ProvingGround;

/// <summary>Seals a letter with a word. Who knows the word opens it; for everybody else it shakes its head. The first one comes from the sergeant, with a hint.</summary>
public sealed class LetterHut : Station
{
    /// <summary>
    /// The block size of AES in bytes, which is the length its starting vector must have.
    /// </summary>
    private const int VectorLength = 16;

    // One wrong word in 256 opens to rubbish without an error, so every letter begins with this.
    private const string Mark = "Dear reader, ";

    // What is sealed has no spaces to break at.
    private const int LongestLine = 60, LettersInLine = 20;

    /// <summary>
    /// A word is passed about by its index here, and the first letter's hint describes the word at
    /// index 0.
    /// </summary>
    private static readonly string[] words = ["anchor", "biscuit", "shrimp"];
    private const int WordOfFirst = 0;
    private const string First = "knock at the hut, and the cake is yours!", Hint = "It is thrown out when needed,\nand taken in when not.";

    private const float LettersASecond = 36, CursorSeconds = .5f, ShakeSeconds = .5f;

    [Needed] public WorldText paper = null!;
    [Needed] public SceneObject envelope = null!, wax = null!, hut = null!, cake = null!;

    private Base64String? sealedLetter;
    /// <summary>
    /// The first is the plain letter with its mark, kept while it is sealed too; the second is what
    /// the paper is to show in the end, either that letter or the sealed text in short lines.
    /// </summary>
    private string letter = "", shown = "";
    private bool isFirst, showsCursor;
    private double typedAt;
    /// <summary>
    /// Letters of the shown text already on the paper, with a fraction, so that slow writing adds
    /// up over the frames.
    /// </summary>
    private float written;
    /// <summary>
    /// Unset until the switches are first made, which is why it is asked for as live everywhere.
    /// </summary>
    private Switchboard? board;
    private double shakenUntil;

    public override string Title => "Letter hut";
    public override string Advice => "Open the sergeant's letter, and do what it says.";

    public override string Lesson => "Only the right word makes sense of it.";

    /// <summary>The letter writes itself, and the ink takes as long as that.</summary>
    public override bool IsReady => written >= shown.Length;

    /// <summary>
    /// The letter must be set before Seal, which encrypts whatever it finds there.
    /// </summary>
    public override void GetReady()
    {
        (letter, isFirst, cake.Active) = (Mark + First, true, false);
        Seal(WordOfFirst);
    }

    public static Station Build(Yard yard)
    {
        _ = new SceneObject("Letter station")
        {
            new SceneObject("Hut", At.Point(-3.4f, 0, 2.4f)) { new BoxCollider { centre = new(0, 1.8f, 0), size = new(6, 3.6f, 4) }, Hut(yard) }.As(out var hut),
            new SceneObject("Cake", At.Ground(-5.9f, -2.4f), active: false) { new BoxCollider { centre = new(0, 1, 0), size = new(2.6f, 2, 2.6f) }, new Toy(), yard.Workshop.Moving("Cake", Cake) }.As(out var cake),
            new SceneObject("Envelope", new At(new(3.6f, 2.1f, .4f), Angles.Turn(Yard.Slant, 0), System.Numerics.Vector3.One))
            {
                yard.Workshop.Moving("Letter paper", static (spot, _) =>
                {
                    spot.At(0, -1.9f, .12f).Block(6.9f, 3.8f, .08f, Palette.Wood);
                    spot.At(0, -1.75f, .06f).Block(6.6f, 3.5f, .04f, Colour.White.Times(1.25f));
                }),
                new Box("Words", Rect.Centre(6, 3)) { new WorldText { text = "", size = .62f, smallest = .45f, wraps = true, weight = Weight.Medium, colour = Palette.Night, align = Align.Left }.As(out var paper) },
                new SceneObject("Wax", new At(new(2.6f, -1.35f, 0), Angles.Turn(-90, 0), System.Numerics.Vector3.One), active: false)
                {
                    yard.Workshop.Moving("Wax", static (spot, _) =>
                    {
                        spot.Cylinder(.55f, .1f, Palette.Red, 14);
                        spot.At(0, .1f, 0).Cylinder(.36f, .05f, Palette.Red.Times(1.2f), 14);
                    }),
                }.As(out var wax),
            }.As(out var envelope),
            Floor(), Yard.Person("Civilian 2", Clips.Talk, At.Ground(-1.2f, -1.8f, -60)), Yard.Person("Soldier 2", Clips.Talk, At.Ground(-3.4f, -2.4f, 70)),
            new LetterHut { paper = paper, envelope = envelope, wax = wax, hut = hut, cake = cake }.As(out var station),
        };
        return station;
    }

    public override void AddSwitches(Switchboard board)
    {
        this.board = board;
        // The sergeant's letter is open but the cake isn't there yet. No words are offered now, so
        // it can't be sealed again before somebody has knocked.
        if (sealedLetter is null && isFirst && !cake.Active)
        {
            GuiElementLabel.Create(board.Switches, "Do what the letter says!");
            return;
        }
        GuiElementLabel.Create(board.Switches, sealedLetter is null ? "Now type a letter of your own,\nand seal it with a word:" : isFirst ? Hint : "Sealed! Which word\nopens it again?");
        board.AddRow([.. words.Select((word, i) => (word, Switchboard.Plain, (Action)(() => Say(i))))]);
    }

    public override void IsTapped(SceneObject thing, System.Numerics.Vector3 place)
    {
        Host.Audio.Play("ui-tap");
        // A sealed letter takes no knock: only when it is open does the hut answer, and only as
        // long as there is no cake.
        if (sealedLetter is not null)
            shout.Say("Choose a word!", envelope.Transform.Position);
        else if (thing == hut && !cake.Active)
            BringCake();
    }

    /// <summary>A word seals what is open, and opens what it has sealed.</summary>
    public void Say(int word)
    {
        // The same button does both, depending on whether a sealed text is there. Sealing also
        // ends the sergeant's letter, so the switches no longer show its hint.
        if (sealedLetter is null)
        {
            isFirst = false;
            Seal(word);
            Host.Audio.Play("ui-click");
        }
        else
        {
            Open(word);
        }
        board.Live?.Renew();
    }

    protected override void FrameHook()
    {
        // Keys count only while the letter is open and this station is the one on the switchboard.
        if (sealedLetter is null && board.Live?.Open == this)
            Write(Host.Input);
        if (written < shown.Length)
        {
            var before = (int)written;
            written = Math.Min(shown.Length, written + (float)Host.Clock.Delta * LettersASecond);
            // The text is set only when a whole letter has been added. At 60 frames a second one
            // frame brings .6 of a letter, so some frames change nothing.
            if ((int)written != before)
                paper.text = shown[..(int)written];
        }
        else if (sealedLetter is null)
        {
            // Only after the last letter, or the cursor's text would put the whole letter on the
            // paper at once.
            Blink();
        }
        var left = shakenUntil - Host.Clock.Time;
        // The swing shrinks with the time that is left: at most .5 * 16 = 8 degrees at first, and
        // none at the end, so the envelope comes to rest without a jump.
        envelope.Transform.LocalRotation = Angles.Turn(Yard.Slant, 0, left > 0 ? MathF.Sin((float)left * 50) * (float)left * 16 : 0);
    }

    private void Write(InputState input)
    {
        // The mark can't be erased. Open needs it at the front to tell a right word from a wrong
        // one.
        var erases = input.WentDown(InputKey.Backspace) && letter.Length > Mark.Length;
        if (!erases && input.TypedText.Length == 0)
            return;
        // The first key begins a letter of one's own.
        var line = isFirst ? "" : letter[Mark.Length..];
        // If the first key is Backspace, the line is already empty, and the Max keeps its length
        // from becoming -1.
        var longer = erases ? line[..Math.Max(0, line.Length - 1)] : line + input.TypedText;
        // Cuts at 60 letters without the mark, also when more than one letter arrives in a frame.
        Unseal(longer[..Math.Min(longer.Length, LongestLine)]);
    }

    /// <summary>
    /// Shown at once, as it has just been typed. Setting the time hides the cursor for the next
    /// half second.
    /// </summary>
    private void Unseal(string text)
    {
        letter = Mark + text;
        (isFirst, showsCursor, typedAt) = (false, false, Host.Clock.Time);
        Show(letter, letter.Length);
    }

    /// <summary>The rest is written letter by letter.</summary>
    private void Show(string text, int alreadyWritten)
    {
        (shown, written) = (text, alreadyWritten);
        paper.text = text[..alreadyWritten];
        // Goes by the sealed text, so callers must set or clear that before they call Show.
        wax.Active = sealedLetter is not null;
    }

    /// <summary>A line after the last letter says that one may type.</summary>
    private void Blink()
    {
        // Each second starts with .5 s without the cursor and ends with .5 s with it, counted from
        // the last key.
        var shows = board.Live?.Open == this && (Host.Clock.Time - typedAt) % (2 * CursorSeconds) >= CursorSeconds;
        if (shows == showsCursor)
            return;
        showsCursor = shows;
        paper.text = shows ? letter + "|" : letter;
    }

    private void Seal(int word)
    {
        // New for each seal, so the same letter under the same word looks different every time.
        var vector = RandomNumberGenerator.GetBytes(VectorLength);
        // The vector goes in front of the encrypted bytes, since it is needed for opening; Open
        // cuts at the same 16 bytes.
        sealedLetter = Base64String.FromBytes([.. vector, .. AesHelper.EncryptStringToBytes(letter, KeyOf(word), vector)]);
        // Breaks the text by hand every 20 letters: 108 of them would give five full lines and one
        // of 8. The breaks are only on the paper, not in what is kept for opening.
        Show(string.Join('\n', sealedLetter.Value.ToString().Chunk(LettersInLine).Select(static part => new string(part))), 0);
    }

    private void Open(int word)
    {
        try
        {
            var bytes = sealedLetter!.Value.ToBytes();
            // A wrong word either throws here or gives a text without the mark, which is thrown
            // below as the same exception, so both end in the shaking. The sealed text is cleared
            // only after that test, and a failed try leaves the letter closed.
            var text = AesHelper.DecryptStringFromBytes(bytes[VectorLength..], KeyOf(word), bytes[..VectorLength]);
            if (!text.StartsWith(Mark, StringComparison.Ordinal))
                throw new CryptographicException("The letter lacks its mark.");
            (sealedLetter, letter) = (null, text);
            // Starts from nothing, so the opened letter writes itself, and the station isn't ready
            // again until it is done.
            Show(text, 0);
            shout.Say("It opens!", envelope.Transform.Position);
            Host.Audio.Play("ui-claim");
        }
        catch (CryptographicException)
        {
            shakenUntil = Host.Clock.Time + ShakeSeconds;
            shout.Say("Not this word!", envelope.Transform.Position);
            Host.Audio.Play("ui-cannot-buy");
        }
    }

    /// <summary>
    /// A hash gives 32 bytes for a word of any length, which is a key length that AES takes.
    /// </summary>
    private static byte[] KeyOf(int word) => SHA256.HashData(Encoding.UTF8.GetBytes(words[word]));

    private void BringCake()
    {
        // Active before the switches are renewed, since they offer the words only when the cake is
        // there.
        cake.Active = IsSolved = true;
        board.Live?.Renew();
        cake.Get<Toy>()!.Wobble();
        shout.Say("Cake!", cake.Transform.Position);
        Host.Audio.PlayOneOf("cheer", SoundGroups.Effects, .8, cake.Transform.Position);
    }

    private static void Cake(Spot spot, Dress dress)
    {
        // Each layer starts where the last one ends: .12 + .7 = .82, then .96, 1.56 and 1.68,
        // where the candles stand. A change to one height moves all those above it.
        spot.Cylinder(1.5f, .12f, Colour.White, 18);
        spot.At(0, .12f, 0).Cylinder(1.25f, .7f, Palette.Cream, 18);
        spot.At(0, .82f, 0).Cylinder(1.28f, .14f, Palette.Red, 18);
        spot.At(0, .96f, 0).Cylinder(.8f, .6f, Palette.Cream, 16);
        spot.At(0, 1.56f, 0).Cylinder(.83f, .12f, Palette.Red, 16);
        for (var i = 0; i < 5; i++)
        {
            // Five candles, 72 degrees apart on a circle of .5, which stays within the upper
            // layer's .8.
            var candle = spot.At(MathF.Cos(i * MathF.Tau / 5) * .5f, 1.68f, MathF.Sin(i * MathF.Tau / 5) * .5f);
            candle.Cylinder(.07f, .5f, Colour.White, 6);
            candle.At(0, .6f, 0).Ball(.12f, Palette.Yellow.Times(1.5f), 7, 4);
        }
    }

    private static MeshRenderer Hut(Yard yard)
    {
        var hut = yard.Workshop.Moving("Letter hut", static (spot, _) =>
        {
            // The front posts are shorter because the awning slopes: it is about 3.1 high over
            // them and 3.7 over those at the back, so each post ends just beneath it.
            foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                spot.At(x * 2.7f, 0, z * 1.5f).Box(.22f, z < 0 ? 2.9f : 3.6f, .22f, Palette.DarkWood, .02f);
            spot.At(0, 0, -.2f).Box(5, 1.1f, 1.2f, Palette.Wood);
            spot.At(0, 1.1f, -.2f).Box(5.4f, .16f, 1.6f, Palette.Cream, .04f);
            spot.At(0, 0, 1.5f).Block(5.4f, 3.2f, .12f, Palette.Teal);
            for (var stripe = 0; stripe < 7; stripe++)
            {
                // Seven stripes of .9 make 6.3, laid evenly about the middle from -3.15 to 3.15.
                var (left, right) = (stripe * .9f - 3.15f, stripe * .9f - 2.25f);
                var colour = stripe % 2 == 0 ? Palette.Red : Palette.Cream;
                // The first sheet is the sloping roof, and the second hangs down .4 from its front
                // edge, a little darker.
                spot.Quad(new(left, 3, -2.1f), new(left, 3.8f, 1.8f), new(right, 3.8f, 1.8f), new(right, 3, -2.1f), colour);
                spot.Quad(new(left, 2.6f, -2.1f), new(left, 3, -2.1f), new(right, 3, -2.1f), new(right, 2.6f, -2.1f), colour.Times(.9f));
            }
        });
        // The shade below it is painted on its floor.
        hut.casts = false;
        return hut;
    }

    private static SceneObject Floor()
    {
        // Four bytes for each of 16 by 16 points: red, green, blue and alpha.
        var shade = new byte[16 * 16 * 4];
        for (var i = 0; i < 256; i++)
        {
            // The division by 16 is a whole one and gives the row; dividing by 15 then makes both
            // run from 0 to 1.
            var (x, y) = (i % 16 / 15f, i / 16 / 15f);
            // Near the middle the clamp gives 0 and the light is .62 * 255 = 158; in a corner 1.3
            // - .7 + .5 is cut to 1, which gives 255.
            var light = (byte)(255 * (.62f + .38f * Math.Clamp(MathF.Abs(x - .5f) * 2.6f - .7f + MathF.Abs(y - .5f), 0, 1)));
            (shade[i * 4], shade[i * 4 + 1], shade[i * 4 + 2], shade[i * 4 + 3]) = (light, light, (byte)Math.Min(255, light + 12), 255);
        }
        // The floor below refers to this map as the last in the list, so no other may be added in
        // between.
        Host.Drawing.LightMaps.Add(new Texture("Shade of the awning", 16, 16, shade));
        var floor = new Mesh();
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)])
            floor.Add(new MeshVertex(new((x - .5f) * 7.4f, .04f, (z - .5f) * 5.6f), System.Numerics.Vector3.UnitY, Palette.Wood.Times(1.05f).ToBytes(), new(x, z)));
        // The two triangles share the edge from corner 0 to corner 2 and together fill the square;
        // both go round in the same direction, so they face the same way.
        floor.Triangle(0, 1, 2);
        floor.Triangle(0, 2, 3);
        return new("Floor", At.Point(-3.4f, 0, 1.6f))
        {
            new MeshRenderer { mesh = floor.Finish(), material = new Material("Painted floor") { Blend = Blend.Opaque } },
            new Halvik.Utilities.LightmapMerger { lightMapIndex = Host.Drawing.LightMaps.Count - 1, lightmapScaleOffset = new(1, 1, 0, 0) },
        };
    }
}
