/*
 * Holds what a sale can put into the store: slots for the timer, banner and offers, and for each
 * sale code the templates that belong to it. The two maps are built from their arrays on first
 * read and then kept, so the arrays must be complete before anyone looks something up.
 */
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
    /// <summary>
    /// An id that is listed twice makes ToDictionary throw, and entries added after the first read
    /// are not found.
    /// </summary>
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
