/*
 * Pins down three contracts of storage nodes: which source a value is read from, which events an
 * assignment raises and in what order, and how a tree of nodes is copied and removed. No panel is
 * opened here; the nodes are made directly, and for the copy test they are filed in an asset by
 * hand.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class NodeTests : HostTest
{
    [Test]
    public void WhatTheGameSetsComesBeforeTheSharedValueAndThatBeforeTheConstant()
    {
        var shared = DataAsset.Make<UiDataStorageNodeIntegerValue>(node => node.value = 7);
        var value = new UiDataStorageNode.IntegerValue { Constant = 5, referenceValue = shared };
        Assert.That(value.Value, Is.EqualTo(7));

        // An unused shared value is passed over, so the constant 5 shows through.
        shared.used = false;
        Assert.That(value.Value, Is.EqualTo(5));
        // An override counts even though used is still false, so 9 wins over the constant.
        shared.Override(9);
        Assert.That(value.Value, Is.EqualTo(9));
        value.Value = 1;
        Assert.That(value.Value, Is.EqualTo(1));
        value.Unset();
        shared.CancelOverride();
        Assert.That(value.Value, Is.EqualTo(5));
        // With no assigned, shared or constant value there is nothing to fall back on, and reading
        // throws instead of returning 0.
        Assert.Throws<InvalidOperationException>(() => _ = new UiDataStorageNode.IntegerValue().Value);
    }

    [Test]
    public void TheOrderOfAValuesEventsIsAContract()
    {
        var told = new List<string>();
        var value = new UiDataStorageNode.IntegerValue();
        value.onAssigned += (old, now) => told.Add($"assigned {old} {now}");
        value.onChanged += (old, now) => told.Add($"changed {old} {now}");
        value.onSet += now => told.Add($"set {now}");
        value.onUnset += () => told.Add("unset");

        // An unset integer reports 0 as its old value, so assigning 0 raises assigned and set but
        // not changed.
        value.Value = 0;
        value.Value = 3;
        value.Value = 3;
        // Unsetting reports the way from 3 back to 0 before it raises unset; the second call finds
        // nothing set and stays silent.
        value.Unset();
        value.Unset();

        Assert.That(told, Is.EqualTo(new[]
        {
            "assigned 0 0", "set 0", "assigned 0 3", "changed 0 3", "assigned 3 3", "assigned 3 0", "changed 3 0", "unset",
        }));
    }

    [Test]
    public void ACopiedCellRefersToItsOwnCopiesAndLeavesNothingBehind()
    {
        var clock = DataAsset.Make<UiDataStorageNodeAnimate>(node => node.identifier = "clock");
        var colour = DataAsset.Make<UiDataStorageNodeColourValue>(node => (node.identifier, node.animatorList) = ("colour", [clock]));
        var inner = DataAsset.Make<UiDataStorageNodeCell>(node => (node.identifier, node.components) = ("inner", [colour]));
        // The clock is reached twice, as a component of the cell and through the colour's animator
        // list, so the copy must map both references to one new clock.
        var cell = DataAsset.Make<UiDataStorageNodeCell>(node => (node.identifier, node.components) = ("cell", [clock, inner]));
        var asset = DataAsset.Make<UiDataStorageAsset>();
        foreach (var node in new UiDataStorageNode[] { clock, colour, inner, cell })
            asset.File(node);

        var map = new UiDataStorageNode.ReferenceMap();
        // Four nodes are filed, and copying the cell brings a copy of each, which makes eight. The
        // last argument turns up in the copies' display names, as in "colour[7]".
        var copy = (UiDataStorageNodeCell)asset.AddNode(ref map, cell.GetType(), cell, "7");
        var copiedColour = copy.FirstComponent<UiDataStorageNodeCell>()!.FirstComponent<UiDataStorageNodeColourValue>()!;

        Assert.That(asset.UiDataStorage, Has.Count.EqualTo(8));
        Assert.That(copiedColour, Is.Not.SameAs(colour));
        Assert.That(copiedColour.GetDisplayName(0, []), Is.EqualTo("colour[7]"));
        Assert.That(copiedColour.animatorList[0], Is.SameAs(copy.FindNode(clock)));
        Assert.That(colour.animatorList[0], Is.SameAs(clock), "The template is untouched.");

        asset.RemoveNode(cell.GetType(), copy);
        Assert.That(asset.UiDataStorage, Has.Count.EqualTo(4));
        // The variable still holds an object; the comparison is true because a removed node counts
        // as equal to null.
        Assert.That(copiedColour == null);
    }
}
