/*
 * Keeps one tab chosen by reordering siblings and sliding tabs. CreateHook wraps each rectangle in
 * a Tab and connects its button; StartHook then reads the strip's resting place, the topmost index
 * and the tab that the scene shows as chosen. From then on a click or a caller sets Current, which
 * reorders, slides all tabs and raises CurrentHasChanged. Minimised moves the whole strip
 * independently of that.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Template;

/// <summary>A strip of tabs. The current one stands in front of the background, the others behind it and a little aside.</summary>
public class TabView : Component
{
    private const float MovesPerSecond = 4;

    public Transform? background;
    public BoxTransform[] tabs = [];

    /// <summary>Where the tabs stand that are not chosen.</summary>
    public Vector2 inactiveOffet;

    /// <summary>Where the whole strip goes when it makes room.</summary>
    public Vector2 minimisedOffset;

    private readonly List<Tab> tabList = [];
    private Vector2 position;
    private bool minimised;
    private Routine? minimiseAnimation;
    /// <summary>
    /// The highest sibling index among tabs and background, found in StartHook. Choosing a tab
    /// relies on it, and other children beyond it keep their place in front.
    /// </summary>
    private int lastIndex;
    private int current = -1;

    public event Action<int>? CurrentHasChanged;

    public int Count => tabList.Count;

    public BoxTransform RectTransform => (BoxTransform)Transform;

    /// <summary>The chosen tab; -1 for none.</summary>
    public int Current
    {
        get => current;
        set
        {
            // Any index outside the list means none: with 3 tabs, 7 becomes -1, and listeners
            // receive -1 too. The background goes to the first place, which is how ActiveTab
            // recognises that nothing is chosen.
            if (value < 0 || value >= Count)
            {
                if (current == -1)
                    return;
                current = value = -1;
                if (background.Live is { } ground)
                    ground.Object.SiblingIndex = 0;
            }
            else if (value == current)
            {
                return;
            }
            else
            {
                current = value;
                // The background goes to the top first and the tab after it, which pushes the
                // background one place down. From background, A, B, C, choosing B gives A, C,
                // background, B. The other way round, the background would cover the tab.
                if (background.Live is { } ground)
                    ground.Object.SiblingIndex = lastIndex;
                MoveToLast(tabList[value].RectTransform);
            }
            PlaceTabs();
            // Raised last, so listeners already find the new Current and the new order.
            CurrentHasChanged?.Invoke(value);
        }
    }

    /// <summary>So many tabs are there, counted from the first.</summary>
    public int EnabledCount
    {
        get
        {
            var enabled = 0;
            foreach (var tab in tabList)
                enabled += tab.RectTransform.Object.Active ? 1 : 0;
            return enabled;
        }
        set
        {
            // A value of 2 with 4 tabs shows the first two and hides the rest; 0 or less hides
            // all. Current is left alone, even if its tab is now hidden.
            for (var i = 0; i < tabList.Count; i++)
                tabList[i].RectTransform.Object.Active = i < value;
        }
    }

    public bool Minimised
    {
        get => minimised;
        set
        {
            if (minimised == value)
                return;
            minimised = value;
            // A glide still under way is stopped, or both would write the strip's position each
            // frame.
            minimiseAnimation?.Stop();
            minimiseAnimation = Run(Minimise(value));
        }
    }

    /// <summary>None when the background stands first and no tab is chosen.</summary>
    public BoxTransform? ActiveTab
    {
        get
        {
            var children = Object.Children;
            if (children.Count == 0 || background.Live is { } ground && children[0] == ground.Object)
                return null;
            // Later siblings are drawn in front, so the search runs from the end and the first tab
            // it meets is the chosen one. Children that are no tabs are passed over.
            for (var i = children.Count - 1; i >= 0; i--)
            {
                if (Array.Find(tabs, tab => tab.Object == children[i]).Live is { } found)
                    return found;
            }
            return null;
        }
    }

    public void SetBadgeCount(int tabIndex, int count)
    {
        // The index must lie within the list, or the access throws. A tab without a badge is
        // skipped, and an unchanged count is not written again.
        if (tabList[tabIndex].Badge.Live is { } badge && badge.Count != count)
            badge.Count = count;
    }

    public void MoveToLast(BoxTransform rectangle) => rectangle.Object.SiblingIndex = lastIndex;

    protected override void CreateHook()
    {
        foreach (var (i, tab) in tabs.Index())
        {
            // The list keeps the order of the array, so an index means the same tab in both. Each
            // handler captures its own i, as the loop variable is new in each round.
            tabList.Add(new Tab(this, tab));
            if (tabList[i].Button.Live is { } button)
                button.Clicked += () => Current = i;
        }
    }

    protected override void StartHook()
    {
        position = RectTransform.AnchoredPosition;
        lastIndex = tabs.Select(tab => tab.Object.SiblingIndex).Append(background.Live?.Object.SiblingIndex ?? 0).Max();
        // Set through the field, not the property, so nothing moves and no listener is called for
        // what the scene already shows.
        current = ActiveTab.Live is { } active ? Array.IndexOf(tabs, active) : -1;
    }

    private void PlaceTabs()
    {
        for (var i = 0; i < tabList.Count; i++)
            tabList[i].Move(i == current ? Vector2.Zero : inactiveOffet);
    }

    private IEnumerator Minimise(bool away)
    {
        // Takes a quarter of a second in unscaled time, so it also runs while the game's time is
        // slowed or halted. After 0.125 seconds half of the offset applies in either direction.
        // The last step may overshoot, and the clamp makes it end exactly at its goal.
        for (var timer = 0f; timer * MovesPerSecond < 1;)
        {
            timer += (float)Host.Clock.UnscaledDelta;
            var part = MovesPerSecond * timer;
            RectTransform.AnchoredPosition = position + minimisedOffset * Math.Clamp(away ? part : 1 - part, 0, 1);
            yield return null;
        }
    }

    /// <summary>One tab, with the place where it rests.</summary>
    public sealed class Tab(TabView owner, BoxTransform rectTransform)
    {
        private Routine? moveAnimation;

        public TabView Owner => owner;
        public BoxTransform RectTransform => rectTransform;
        public PressButton? Button { get; } = rectTransform.Object.Get<PressButton>();
        /// <summary>
        /// Read once on construction, before any glide, so that offsets count from the laid-out
        /// place and do not add up.
        /// </summary>
        public Vector2 Position { get; } = rectTransform.AnchoredPosition;
        /// <summary>
        /// Hidden badges are found as well, so a count can reach one that is not showing yet.
        /// </summary>
        public Badge? Badge { get; } = rectTransform.Object.GetBelow<Badge>(inactive: true);

        internal void Move(Vector2 offset)
        {
            moveAnimation?.Stop();
            moveAnimation = owner.Run(Glide(offset));
        }

        private IEnumerator Glide(Vector2 offset)
        {
            for (var timer = 0f; timer * MovesPerSecond < 1;)
            {
                timer += (float)Host.Clock.UnscaledDelta;
                // Measured from the resting place, not from where the tab is now. With the zero
                // offset of the chosen tab, the first step already puts it at rest; the others
                // slide outwards from there on every change.
                rectTransform.AnchoredPosition = Position + offset * Math.Clamp(MovesPerSecond * timer, 0, 1);
                yield return null;
            }
        }
    }
}
