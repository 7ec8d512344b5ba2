using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Shows those of a row's or column's tiles that the player has got and that there is room for. A new one pops in.</summary>
public sealed class TilePlaces : Component
{
    private const double Pops = .3;
    private const float Apart = 8;

    /// <summary>
    /// Of a full column, what comes last waits until one of the others goes. In a row each tile has its place before it comes, so that
    /// nothing moves below a finger.
    /// </summary>
    public bool isColumn;

    /// <summary>What comes and goes has its room before the others, and stands below them: so they keep their places.</summary>
    public SceneObject[] passing = [];

    private readonly List<Place> places = [];

    protected override void CreateHook()
    {
        foreach (var tile in passing.Union(Object.Children))
        {
            var (empty, marked) = (tile.Components.OfType<IMayBeEmpty>().FirstOrDefault(), tile.Components.OfType<NewTile>().FirstOrDefault());
            // Discs have a group of their own.
            if (tile.Get<CanvasGroup>().Live is not { } group)
                tile.Add(group = new CanvasGroup());
            var place = new Place(tile, group, new LayoutElement(), empty, marked);
            tile.Add(place.Layout);
            places.Add(place);
            if (marked.Live is { } known)
                Host.Own<NewTiles>().Add(known);
        }
    }

    protected override void DestroyHook()
    {
        foreach (var place in places)
            Host.Own<NewTiles>().Remove(place.New);
    }

    protected override void LateFrameHook()
    {
        var room = isColumn ? ((BoxTransform)Transform).Height : float.PositiveInfinity;
        foreach (var place in places)
        {
            if (place.New.Live is { } marked && !Host.Own<NewTiles>().HasCome(marked.lesson))
            {
                place.Show(false, isColumn);
                place.Waits = true;
                continue;
            }
            if (place.IsEmpty)
            {
                place.Layout.ignoresLayout = true;
                continue;
            }
            var fits = room >= place.Height;
            place.Show(fits, isColumn);
            room = fits ? room - place.Height - Apart : 0;
            if (!fits || !place.Waits)
                continue;
            place.Waits = false;
            PopIn(place.Tile);
        }
        foreach (var place in places)
        {
            if (place.Waits)
                place.New!.HasRoom = !place.IsEmpty && room >= place.Height;
        }
    }

    private static void PopIn(SceneObject place)
    {
        // What a tile shares its place with may be out of sight.
        var button = place.GetAllBelow<HalvikButton>().Find(static button => CanvasGroup.AlphaOf(button.Object) > 0);
        var tile = button.Live is { } seen ? seen.Transform : place.Transform;
        tile.LocalScale = new(.01f, .01f, 1);
        Host.Audio.Play("ui-popup-in", SoundGroups.Interface, .3);
        Tween.Scale(tile, 1, Pops).With(Ease.BackOut).InRealTime();
    }

    private sealed record Place(SceneObject Tile, CanvasGroup Group, LayoutElement Layout, IMayBeEmpty? Empty, NewTile? New)
    {
        public bool Waits { get; set; }
        public bool IsEmpty => !Tile.Active || Empty.Live is { IsEmpty: true };
        public float Height => ((BoxTransform)Tile.Transform).Height;

        public void Show(bool isSeen, bool givesRoom) => (Group.alpha, Group.blocksPointers, Layout.ignoresLayout) = (isSeen ? 1 : 0, isSeen, !isSeen && givesRoom);
    }
}
