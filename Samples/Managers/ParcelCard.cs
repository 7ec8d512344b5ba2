/*
 * Draws one parcel's state, picture and stamp, and lets the ship's bell be rung. MailBoard calls
 * Show in every frame; the card remembers the state it last showed and redraws the rest only when
 * that changes. Ring serves both the click and the moment the bell arrives.
 */
using Engine;
using Halvik.AudioManagement;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>A place on the board for one parcel: empty, waiting, or with what came in it.</summary>
public class ParcelCard : Component
{
    /// <summary>
    /// Both arrays are indexed by ParcelState, so they must keep its order and length.
    /// </summary>
    private static readonly string[] words = ["Not yet", "Waiting", "Done", "Missing"];
    private static readonly Colour[] colours = [Colours.Off, Colours.Reward, Colours.Buy, Colours.Stop];

    [Needed] public Label title = null!, state = null!;
    [Needed] public Picture pill = null!, icon = null!;
    [Needed] public Photo photo = null!;
    [Needed] public Picture stamp = null!;
    [Needed] public PressButton ring = null!;

    /// <summary>
    /// No real state, so the first Show always fills the card in.
    /// </summary>
    private ParcelState shown = (ParcelState)(-1);

    /// <summary>
    /// The title is 134 narrower than the card and sits 53 left of the middle, which leaves 14 on
    /// the left and 120 on the right, clear of the state pill that takes up 112 there.
    /// </summary>
    public static Box Build(Rect place, out ParcelCard card) => new("Parcel", place)
    {
        Plate("round-16", Colour.White),
        new Box("Frame", Rect.Fill(8, 8, 8, 46))
        {
            Plate("round-8", Colour.Hex("#D9E6EE")),
            new Box("Icon", Rect.Centre(72, 72).Around(.5f, .5f)) { new Picture { sprite = "mail", keepsProportions = true, takesPointers = false }.As(out var icon) },
            new Box("Photo") { new Photo { radius = 8 }.As(out var photo) },
            new Box("Stamp", Rect.TopRight(6, 6, 37, 44)) { new Tilt { degrees = -6 }, new Picture { takesPointers = false }.As(out var stamp) },
        },
        Text("", Rect.Bottom(36, 5, 14) with { SizeDelta = new(-134, 36), Position = new(-53, 5) }, out var title, 20),
        new Box("State", Rect.BottomRight(8, 7, 104, 32)) { Plate("pill", colours[0]).As(out var pill), Title("", Rect.Fill(6, 0, 6, 0), out var state, 18) },
        new PointerArea(), new PressButton().As(out var ring),
        new ParcelCard { title = title, state = state, pill = pill, icon = icon, photo = photo, stamp = stamp, ring = ring }.As(out card),
    };

    public void Show(Parcel parcel, Texture? stampPicture)
    {
        // The stamp may come a moment later than the card.
        stamp.Object.Active = parcel.Picture is not null && stampPicture is not null;
        // Set before the early return, or a stamp that comes after the last change of state would
        // never show.
        stamp.texture = stampPicture;
        if (parcel.State == shown)
            return;
        // True only if this card itself saw the parcel waiting. A card built after the bell has
        // come goes from -1 to Done and stays silent.
        var hasJustCome = parcel.State == ParcelState.Done && shown == ParcelState.Waiting;
        shown = parcel.State;
        title.text = parcel.Title;
        state.text = words[(int)shown];
        pill.colour = colours[(int)shown];
        // Read only on a change of state, which works because MailOffice stores the picture before
        // it sets Done.
        photo.texture = parcel.Picture;
        var isBell = parcel.Asset == MailOffice.Bell;
        icon.sprite = shown != ParcelState.Done ? "mail" : "bell";
        icon.colour = shown == ParcelState.NotOrdered ? Colour.White.WithAlpha(.4f) : Colour.White;
        ring.interactable = isBell && shown == ParcelState.Done;
        if (hasJustCome && isBell)
            Ring();
    }

    protected override void StartHook() => ring.Clicked += Ring;

    private void Ring()
    {
        // Without a live AudioManager there is no sound, but the icon still bounces.
        Host.Scenes.Find<AudioManager>().Live?.PlayAudioClip(new AudioClipProperties(MailOffice.Bell, spatialBlend: 0));
        icon.Transform.LocalScale = new(1.3f, 1.3f, 1);
        Tween.Scale(icon.Transform, 1, .5).With(Ease.BackOut).InRealTime();
    }
}
