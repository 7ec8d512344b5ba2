using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>How a sale dresses up the store.</summary>
public class UiDataPanelIdleIapSale : UiDataStorageNodePanel
{
    public UiDataStorageNodeEnable timerEnable = new();
    public UiDataStorageNodePrefab timerPrefab = new(), bannerPrefab = new();

    /// <summary>In the order of the packs.</summary>
    public IapPrefab[] iapPrefabList = [];
    public UiDataStorageNodePrefab specialOfferPrefab = new(), noAdsPrefab = new(), managerPrefab = new(), doubleMoneyPrefab = new();
    public NonConsumablePrefab[] nonConsumablePrefabList = [];
    public Event[] eventList = [];

    /// <summary>By the sale's code.</summary>
    public IReadOnlyDictionary<string, Event> EventMap => field ??= eventList.ToDictionary(one => one.key);
    public IReadOnlyDictionary<NonConsumable, UiDataStorageNodePrefab> NonConsumableMap => field ??= nonConsumablePrefabList.ToDictionary(one => one.id, one => one.data);

    /// <summary>The templates of one kind of sale.</summary>
    public class Event : IRecord
    {
        public string key = "";
        public SceneObject? timerPrefab, bannerPrefab, smallPrefab, bigPrefab, upgradePrefab;
    }

    public class IapPrefab : IRecord
    {
        public bool big;
        public UiDataStorageNodePrefab data = new();
    }

    public class NonConsumablePrefab : IRecord
    {
        public NonConsumable id;
        public UiDataStorageNodePrefab data = new();
    }
}

/// <summary>Counts down hours, minutes and seconds, two digits each. The first label is the last digit.</summary>
public class UiPrefabSaleTimer : UiPrefabInstance
{
    private const double Most = 360000;

    private static readonly string[] digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    [Needed] public TextGraphic timerNumberText1 = null!, timerNumberText2 = null!, timerNumberText3 = null!, timerNumberText4 = null!, timerNumberText5 = null!, timerNumberText6 = null!;

    /// <summary>In seconds since 1970.</summary>
    public double EndTime { get; set; }

    protected override void FrameHook()
    {
        var left = EndTime - RealEpochSeconds;
        var isShown = left < Most;
        // A sale that has just ended has nothing left, and not less.
        var seconds = isShown ? (int)Math.Max(left, 0) : 0;
        Show(timerNumberText1, seconds % 60 % 10);
        Show(timerNumberText2, seconds % 60 / 10);
        Show(timerNumberText3, seconds / 60 % 60 % 10);
        Show(timerNumberText4, seconds / 60 % 60 / 10);
        Show(timerNumberText5, seconds / 3600 % 10);
        Show(timerNumberText6, seconds / 36000);

        void Show(TextGraphic label, int digit) => label.text = isShown ? digits[digit] : "-";
    }
}
