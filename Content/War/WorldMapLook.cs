using System.Collections;
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Opens the map at the next island and points to it, slides the mission's sheet in, and shows how long the running one lasts.</summary>
public sealed class WorldMapLook : Component
{
    private const float SlideSeconds = .22f, Admires = 1.4f, SailSeconds = .7f;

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

    private float shown;
    private int selected;
    private bool isFresh, isWide, hasNext;
    private WarMission? newest;

    protected override void EnableHook()
    {
        attack.Clicked += menu.OnAttackRegion;
        point.Clicked += ShowNext;
        menu.RegionsHaveChanged += ShowState;
        menu.regionPopup!.MissionIsShown += ShowMission;
        menu.MissionHasStarted += SoundTheAttack;
        isFresh = true;
        Put(0);
    }

    protected override void DisableHook()
    {
        attack.Clicked -= menu.OnAttackRegion;
        point.Clicked -= ShowNext;
        menu.RegionsHaveChanged -= ShowState;
        menu.regionPopup!.MissionIsShown -= ShowMission;
        menu.MissionHasStarted -= SoundTheAttack;
    }

    private void ShowNext() => menu.ShowMission(menu.NextMission!);

    private static void SoundTheAttack() => Host.Audio.Play("stinger-war", SoundGroups.Interface);

    private static int NumberOf(WarMission? mission) => mission is null ? 0 : MapPictures.Here.RegionOf(mission.ID);

    private void ShowMission(WarMission mission)
    {
        selected = NumberOf(mission);
        portrait.Show(selected, menu.regionColours.available, isWon: false);
        busy.Active = !menu.regionPopup!.attackButtonGroup!.interactable;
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

    /// <summary>Brings a point of the map into the middle of what is left of the view.</summary>
    public void LookAt(Vector2 point, bool beside = false)
    {
        var view = scroll.View.Size;
        var isWide = view.X > view.Y;
        var middle = !beside ? view / 2 : isWide ? new Vector2((view.X - 340) / 2, view.Y / 2) : new Vector2(view.X / 2, (view.Y + 380) / 2);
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
        time.text = UiManager.FormatTime((int)running!.RemainingTime, 2);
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
                Open(JustOpened(), menu.NextMission);
        }
        var goal = animator.GetBool("go") ? 1 : 0;
        if (goal == 0 && shown == 1)
            Host.Audio.Play("ui-popup-out", SoundGroups.Interface);
        // The window may have been turned meanwhile.
        if (shown != goal || isWide != scroll.View.Width > scroll.View.Height)
            Put(Math.Clamp(shown + MathF.Sign(goal - shown) * (float)Host.Clock.UnscaledDelta / SlideSeconds, 0, 1));
    }

    /// <summary>After a victory the view first shows what it has opened.</summary>
    private void Open(WarMission? opened, WarMission? next)
    {
        var goal = Middle(next is null ? WorldRegion.Count : NumberOf(next));
        LookAt(opened is null ? goal : Middle(NumberOf(opened)));
        if (opened is not null && opened != next)
            Run(SailTo(Middle(NumberOf(opened)), goal));
    }

    private IEnumerator SailTo(Vector2 from, Vector2 to)
    {
        var before = scroll.NormalisedPosition;
        yield return Wait.Real(Admires);
        // Whoever looks around by himself is left alone.
        if (Vector2.Distance(scroll.NormalisedPosition, before) > .01f)
            yield break;
        for (var part = 0f; part < 1 && !scroll.IsDragged && !menu.ShowsMission;)
        {
            part = Math.Min(part + (float)Host.Clock.UnscaledDelta / SailSeconds, 1);
            LookAt(Vector2.Lerp(from, to, Ease.QuadInOut.At(part)));
            yield return null;
        }
    }

    /// <summary>An island that was closed at the last look.</summary>
    private WarMission? JustOpened()
    {
        var war = menu.GameManager.WarController!;
        var before = newest;
        newest = war.Missions.LastOrDefault(mission => mission.CurrentState == WarMission.State.Ready && war.GetAreDependenciesMet(mission));
        return before is null || newest == before || war.CurrentMission is not null ? null : newest;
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
