/*
 * Gives the nodes of the pictures page their first values and answers its buttons. Begin sets up
 * sequences, parcel and film, each with its own handlers, and then makes the toy tank, which gets
 * the render texture manager and the nodes. After that a press changes a node, and what
 * PicturesTree has bound to that node follows. OnShutdown releases the tank.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Drums, sends a parcel, shows a film, and has a toy tank painted.</summary>
public class PicturesPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : SamplePage<PicturesNodes>(scene, data, secondaryDataList)
{
    private const float SlowestBeat = 4, FastestBeat = 28, FirstTempo = .4f;

    private ToyTank? tank;
    private int picture;

    public override void Begin()
    {
        BeginSequences();
        BeginParcel();
        BeginFilm();
        Nodes.notch.ticked.Value = false;
        tank = new ToyTank(Manager!.Initialiser!.GetManager<UiRenderTextureManager>()!, Nodes);
        // By then the tank's populators have begun.
        DelayedAction(.1f, tank.Show);
    }

    public override void OnShutdown()
    {
        // Null if the page ends before Begin got as far as the tank.
        tank?.Release();
        base.OnShutdown();
    }

    private void BeginSequences()
    {
        // Both sequences share one array; only their way through it differs.
        Nodes.drummer.spriteArray.Value = Nodes.byHand.spriteArray.Value = PictureFiles.Frames(PictureFiles.Drummer);
        Nodes.tempo.valueChangedAction += Drum;
        Nodes.tempo.value.Value = FirstTempo;
        // Called by hand too, so the first speed is there whether or not setting the value raises
        // the action.
        Drum(FirstTempo);
        Nodes.previous.pressedAction += () => Turn(-1);
        Nodes.next.pressedAction += () => Turn(1);
        foreach (var (place, colour) in (ReadOnlySpan<(UiDataStorageNodeImage, Colour)>)[(Nodes.red, Colours.Stop), (Nodes.gold, Colours.Reward), (Nodes.blue, Colours.Neutral)])
            place.colour.Value = colour;

        // Tempo 0 gives 4, 1 gives 28, and .4 gives 13.6, rounded to 14.
        void Drum(float tempo) => Nodes.drummer.speed.Value = MathF.Round(SlowestBeat + (FastestBeat - SlowestBeat) * tempo);

        void Turn(int by)
        {
            var count = Nodes.byHand.spriteArray.Value.Length;
            // Adding count keeps the step back from 0 positive: (0 - 1 + 8) % 8 is 7.
            picture = (picture + by + count) % count;
            Nodes.byHand.index.Value = picture;
        }
    }

    private void BeginParcel()
    {
        Say(Nodes.packed, Nodes.packedNote, "loc_pictures_parcel_packed", Colours.Soft, Weight.Medium);
        Say(Nodes.sent, Nodes.sentNote, "loc_pictures_parcel_sent", Colours.Link, Weight.Bold);
        Say(Nodes.here, Nodes.hereNote, "loc_pictures_parcel_here", Colours.Buy.Inkier(.2f), Weight.Bold);
        Nodes.way.Progress = 0;
        Nodes.sendOn.pressedAction += () =>
        {
            // Goes 0, 1, 2 and back to 0, with the bar at 0, .5 and 1, where the three stops sit.
            Nodes.parcel.CurrentState = (ParcelState)(((int)Nodes.parcel.CurrentState + 1) % 3);
            Nodes.way.Progress = (int)Nodes.parcel.CurrentState / 2f;
        };

        static void Say(UiDataStorageNodeText word, UiDataStorageNodeText note, string key, Colour colour, Weight weight)
        {
            word.text.Value = new(key);
            note.text.Value = new(key + "_note");
            word.colour.Value = colour;
            word.proFont.Value = weight;
        }
    }

    private void BeginFilm()
    {
        Nodes.waits.enabledSelf.Value = true;
        Nodes.playWord.text.Value = new("loc_pictures_film_play");
        Nodes.play.pressedAction += () =>
        {
            Nodes.waits.enabledSelf.Value = false;
            // The same film again would be no change.
            Nodes.film.videoClip.Value = null;
            Nodes.film.videoClip.Value = Host.Resources.Get<VideoClip>(PictureFiles.Film);
        };
        Nodes.film.VideoClipHasReachedEnd += () =>
        {
            Nodes.playWord.text.Value = new("loc_pictures_film_again");
            Nodes.waits.enabledSelf.Value = true;
        };
    }
}
