using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Opens the map at the next island and points to it, slides the mission's sheet in, and shows how long the running one lasts.</summary>
public sealed class WorldMapLook : Component
{
    private const float SlideSeconds = .22f;

    /// <summary>What the mission's sheet takes of the view: its width in wide windows, its height in narrow ones.</summary>
    private const float SheetWidth = 356, SheetHeight = 390;

    /// <summary>So wide and high is the arrow over the next island.</summary>
    public const float Arrow = 78;

    [Needed] public WorldMap menu = null!;
    [Needed] public Animator animator = null!;
    [Needed] public Box sheet = null!, reach = null!, clock = null!, arrow = null!, busy = null!;
    [Needed] public RegionPortrait portrait = null!;
    [Needed] public HalvikButton attack = null!, point = null!;
    [Needed] public ScrollView scroll = null!;
    [Needed] public RouteDots route = null!;
    [Needed] public RegionEdge edge = null!;
    [Needed] public Label time = null!;
    [Needed] public CanvasGroup heading = null!;

    private readonly TimeLabel timeLabel = new();
    private float shown;
    private int selected;
    private bool isFresh, isWide, hasNext;

    protected override void EnableHook()
    {
        attack.Clicked += menu.OnAttackRegion;
        point.Clicked += ShowNext;
        menu.RegionsHaveChanged += ShowState;
        menu.regionPopup!.MissionIsShown += ShowMission;
        isFresh = true;
        Put(0);
    }

    protected override void DisableHook()
    {
        attack.Clicked -= menu.OnAttackRegion;
        point.Clicked -= ShowNext;
        menu.RegionsHaveChanged -= ShowState;
        menu.regionPopup!.MissionIsShown -= ShowMission;
    }

    private void ShowNext() => menu.ShowMission(menu.NextMission!);

    private static int NumberOf(WarMission? mission) => mission is null ? 0 : MapPictures.Here.RegionOf(mission.ID);

    private void ShowMission(WarMission mission)
    {
        selected = NumberOf(mission);
        portrait.Show(selected, menu.regionColours.available, isWon: false);
        busy.Active = !menu.regionPopup!.attackButtonGroup!.interactable;
        // It may have been open for another island.
        edge.Show(selected);
        if (!IsSeenBeside(selected))
            LookAt(Middle(selected), beside: true);
        Host.Audio.Play("ui-popup-in", SoundGroups.Interface);
    }

    private static Vector2 Middle(int region)
    {
        if (region == 0)
            return MapPictures.Size / 2;
        var coast = MapPictures.Here.Of("coast", region);
        return coast.Corner + coast.Size / 2;
    }

    /// <summary>An island whose middle is in view beside the mission's sheet stays where it is, and so do those that a finger may be on its way to.</summary>
    private bool IsSeenBeside(int region)
    {
        if (region == 0)
            return true;
        var view = scroll.View.Size;
        var at = scroll.NormalisedPosition;
        var corner = (reach.BoxTransform.Size - view) * new Vector2(at.X, 1 - at.Y);
        var free = view.X > view.Y
            ? new RectArea(corner, view - new Vector2(SheetWidth, 0))
            : new RectArea(corner + new Vector2(0, SheetHeight), view - new Vector2(0, SheetHeight));
        return free.Contains(Middle(region));
    }

    /// <summary>Brings a point of the map into the middle of what is left of the view.</summary>
    public void LookAt(Vector2 point, bool beside = false)
    {
        var view = scroll.View.Size;
        var isWide = view.X > view.Y;
        var middle = !beside ? view / 2 : isWide ? new Vector2((view.X - SheetWidth) / 2, view.Y / 2) : new Vector2(view.X / 2, (view.Y + SheetHeight) / 2);
        var room = reach.BoxTransform.Size - view;
        var corner = Vector2.Clamp(point - middle, Vector2.Zero, Vector2.Max(room, Vector2.Zero));
        scroll.StopMoving();
        scroll.NormalisedPosition = new(room.X > 0 ? corner.X / room.X : 0, room.Y > 0 ? 1 - corner.Y / room.Y : 1);
    }

    private void ShowState()
    {
        var all = menu.GameManager.WarController!.Missions;
        route.colour = all.All(mission => mission.CurrentState == WarMission.State.Completed) ? Colours.Prize : Colour.White;
        var running = menu.GameManager.WarController.CurrentMission;
        var region = NumberOf(running);
        clock.Active = region > 0;
        hasNext = region == 0 && menu.NextMission is not null;
        arrow.Active = hasNext && shown == 0;
        if (hasNext)
        {
            var landmark = MapPictures.Here.Of("landmark", NumberOf(menu.NextMission));
            // Some landmarks reach up to the map's edge.
            arrow.BoxTransform.Place(Rect.TopLeft(landmark.Corner.X + (landmark.Size.X - Arrow) / 2, Math.Max(landmark.Corner.Y - Arrow + 12, 30), Arrow, Arrow));
        }
        if (region == 0)
            return;
        var coast = MapPictures.Here.Of("coast", region);
        var place = coast.Corner + coast.Size * new Vector2(.5f, 1) - new Vector2(78, 30);
        clock.BoxTransform.Place(Rect.TopLeft(place.X, place.Y, 156, 32));
        timeLabel.Show(time, running!.RemainingTime);
    }

    protected override void LateFrameHook()
    {
        if (isFresh)
        {
            isFresh = false;
            // Without raids the map ends before the rivals' waters.
            reach.BoxTransform.SetSize(new(menu.GameManager.RaidsEnabled ? MapPictures.Size.X : 1390, MapPictures.Size.Y));
            if (RivalsWish.Take() || menu.NextMission is null && menu.GameManager.RaidsEnabled)
                LookAt(scroll.View.Width > scroll.View.Height ? RivalsTree.Middle : RivalsTree.West);
            else
                LookAt(Middle(menu.NextMission is { } next ? NumberOf(next) : WorldRegion.Count));
        }
        var goal = animator.GetBool("go") ? 1 : 0;
        if (goal == 0 && shown == 1)
            Host.Audio.Play("ui-popup-out", SoundGroups.Interface);
        // The window may have been turned meanwhile.
        if (shown != goal || isWide != scroll.View.Width > scroll.View.Height)
            Put(Math.Clamp(shown + MathF.Sign(goal - shown) * (float)Host.Clock.UnscaledDelta / SlideSeconds, 0, 1));
    }

    private void Put(float part)
    {
        shown = part;
        sheet.Active = part > 0;
        // While a mission is open, the white line says which island it is about.
        arrow.Active = hasNext && part == 0;
        edge.Show(part > 0 ? selected : 0);
        var away = 1 - part * (2 - part);
        isWide = scroll.View.Width > scroll.View.Height;
        // In narrow windows the mission lies over the map's title.
        heading.alpha = isWide ? 1 : 1 - part;
        sheet.BoxTransform.AnchoredPosition = isWide ? new(away * 400, 0) : new(0, away * 480);
    }
}
