using System.Security.Cryptography;
using System.Text;
using Engine;
using Halvik;
using Halvik.Cryptography;
using Halvik.Gui;

namespace Content.ProvingGround;

/// <summary>Seals a letter with a word. Who knows the word opens it; for everybody else it shakes its head.</summary>
public sealed class LetterHut : Station
{
    private const int VectorLength = 16;

    // One wrong word in 256 opens to rubbish without an error, so every letter begins with this.
    private const string Mark = "Dear reader, ";

    private const int LongestLine = 60;

    private static readonly string[] words = ["anchor", "biscuit", "shrimp"];

    [Needed] public WorldText paper = null!;
    [Needed] public SceneObject envelope = null!;

    private Base64String? sealedLetter;
    private string line = "meet me at the lighthouse.";
    private int word;
    private GuiElementButton? chosenWord;
    private Switchboard? board;
    private double shakenUntil;

    public override string Title => "Letter hut";
    public override string Advice => "Type a line, choose a word and seal it. Only that word opens it.";

    public static Station Build(Yard yard)
    {
        _ = new SceneObject("Letter station")
        {
            yard.Thing("Letter desk", At.Point(0, 0, 1), static spot =>
            {
                foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                    spot.At(x * 2.6f, 0, z * 1.1f).Box(.2f, 1, .2f, Palette.DarkWood, .02f);
                spot.At(0, 1, 0).Box(6, .2f, 2.8f, Palette.Wood);
            }),
            new SceneObject("Envelope", new At(new(0, 2.6f, .6f), Angles.Turn(20, 0), System.Numerics.Vector3.One))
            {
                yard.Workshop.Moving("Letter paper", static (spot, _) => spot.At(0, -1.2f, .04f).Block(5, 2.4f, .04f, Palette.Cream)),
                new Box("Words", Rect.Centre(4.5f, 2)) { new WorldText { text = "", size = .5f, smallest = .3f, wraps = true, weight = Weight.Medium, colour = Palette.Night, align = Align.Centre }.As(out var paper) },
            }.As(out var envelope),
            // Its shade is painted, since nothing else under an awning would look right.
            Awning(),
            new LetterHut { paper = paper, envelope = envelope }.As(out var station),
        };
        return station;
    }

    public override void AddSwitches(IGuiElementGroup board)
    {
        chosenWord = GuiElementButton.Create(board, "Word: " + words[word], ChooseWord);
        GuiElementButton.Create(board, "Seal it", Seal);
        GuiElementButton.Create(board, "Open it", Open);
    }

    protected override void StartHook()
    {
        board = Host.Scenes.Find<Switchboard>();
        Unseal(line);
    }

    protected override void FrameHook()
    {
        if (sealedLetter is null && board.Live?.Open == this)
            Write(Host.Input);
        var left = shakenUntil - Host.Clock.Time;
        envelope.Transform.LocalRotation = Angles.Turn(20, 0, left > 0 ? MathF.Sin((float)left * 50) * (float)left * 16 : 0);
    }

    private void Write(InputState input)
    {
        var erases = input.WentDown(InputKey.Backspace) && line.Length > 0;
        if (!erases && input.TypedText.Length == 0)
            return;
        var longer = erases ? line[..^1] : line + input.TypedText;
        Unseal(longer[..Math.Min(longer.Length, LongestLine)]);
    }

    private void Unseal(string text)
    {
        sealedLetter = null;
        line = text;
        paper.text = Mark + text;
    }

    public void ChooseWord()
    {
        word = (word + 1) % words.Length;
        chosenWord?.text = "Word: " + words[word];
    }

    public void Seal()
    {
        if (sealedLetter is not null)
            return;
        var vector = RandomNumberGenerator.GetBytes(VectorLength);
        sealedLetter = Base64String.FromBytes([.. vector, .. AesHelper.EncryptStringToBytes(paper.text, Key, vector)]);
        paper.text = sealedLetter.Value.ToString();
        Host.Audio.Play("ui-click");
    }

    public void Open()
    {
        if (sealedLetter is not { } closed)
            return;
        try
        {
            var bytes = closed.ToBytes();
            var text = AesHelper.DecryptStringFromBytes(bytes[VectorLength..], Key, bytes[..VectorLength]);
            if (!text.StartsWith(Mark, StringComparison.Ordinal))
                throw new CryptographicException("The letter lacks its mark.");
            Unseal(text[Mark.Length..]);
            Host.Audio.Play("ui-claim");
        }
        catch (CryptographicException)
        {
            paper.text = "This word doesn't fit.";
            sealedLetter = closed;
            shakenUntil = Host.Clock.Time + .5;
            Host.Audio.Play("ui-cannot-buy");
        }
    }

    private byte[] Key => SHA256.HashData(Encoding.UTF8.GetBytes(words[word]));

    private static SceneObject Awning()
    {
        var shade = new byte[16 * 16 * 4];
        for (var i = 0; i < 256; i++)
        {
            var (x, y) = (i % 16 / 15f, i / 16 / 15f);
            var light = (byte)(255 * (.62f + .38f * Math.Clamp(MathF.Abs(x - .5f) * 2.6f - .7f + MathF.Abs(y - .5f), 0, 1)));
            (shade[i * 4], shade[i * 4 + 1], shade[i * 4 + 2], shade[i * 4 + 3]) = (light, light, (byte)Math.Min(255, light + 12), 255);
        }
        Host.Drawing.LightMaps.Add(new Texture("Shade of the awning", 16, 16, shade));
        var floor = new Mesh();
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)])
            floor.Add(new MeshVertex(new((x - .5f) * 9, .04f, (z - .5f) * 6), System.Numerics.Vector3.UnitY, Palette.Wood.Times(1.05f).ToBytes(), new(x, z)));
        floor.Triangle(0, 1, 2);
        floor.Triangle(0, 2, 3);
        return new("Floor", At.Point(0, 0, 1))
        {
            new MeshRenderer { mesh = floor.Finish(), material = new Material("Painted floor") { Blend = Blend.Opaque } },
            new Halvik.Utilities.LightmapMerger { lightMapIndex = Host.Drawing.LightMaps.Count - 1, lightmapScaleOffset = new(1, 1, 0, 0) },
        };
    }
}
