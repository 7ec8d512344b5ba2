/*
 * Sends icons one after another from a point on the screen to the counter of coins or gems.
 * RewardIcons keeps a list for each currency and takes an idle icon from it before it clones a new
 * one. UIEarnEffect runs one flight as a routine, which lowers the weight of the starting position
 * to zero, makes the counter bounce and puts the icon to rest. The routine it holds is also the
 * sign that the icon is busy.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Icons that fly from a reward to its counter, and are reused.</summary>
internal sealed class RewardIcons(Panel panel)
{
    private const float SecondsApart = .2f;

    private readonly List<Panel.UIEarnEffect> coins = [], gems = [];

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;

    public void Send(bool isGem, int count, Vector3 from)
    {
        // Five icons start after 0, .2, .4, .6 and .8 seconds. Each is picked only when its delay
        // ends, so one that has landed by then is used again.
        for (var i = 0; i < count; i++)
            panel.DelayedAction(i * SecondsApart, () => Free(isGem).Trigger(from));
    }

    private Panel.UIEarnEffect Free(bool isGem)
    {
        var icons = isGem ? gems : coins;
        if (icons.Find(icon => !icon.Active) is { } idle)
            return idle;
        var cell = panel.Manager!.CloneListElement<UiDataStorageNodeCell>(panel, isGem ? Nodes.earnHardCurrencyUiList : Nodes.earnSoftCurrencyUiList);
        icons.Add(isGem
            ? new(panel, cell.FindNode(Nodes.earnHardCurrencyUiTransform)!, cell.FindNode(Nodes.earnHardCurrencyEnable)!, true)
            : new(panel, cell.FindNode(Nodes.earnSoftCurrencyUiTransform)!, cell.FindNode(Nodes.earnSoftCurrencyEnable)!, false));
        return icons[^1];
    }
}

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>One icon. It slides from where it is sent to its counter, which then swells.</summary>
        public sealed class UIEarnEffect(MainMenuPanel panel, UiDataStorageNodeTransform transform, UiDataStorageNodeEnable enable, bool hardCurrency)
        {
            public const float Duration = 2;

            private Routine? coroutine;

            public MainMenuPanel Panel => panel;
            public UiDataStorageNodeTransform Transform => transform;
            public UiDataStorageNodeEnable Enable => enable;
            public bool HardCurrency => hardCurrency;
            public bool Active => coroutine is not null;
            public UiManager Manager => panel.Manager!;

            /// <param name="position">In pixels of the screen.</param>
            public void Trigger(Vector3 position)
            {
                // Needs an idle icon, which Free provides: a second routine on a busy one would
                // lower the same weight as the first.
                transform.screenPosition.Value = position;
                transform.screenPositionWeight = 1;
                enable.enabledSelf.Value = true;
                coroutine = Manager.Run(Slide());
            }

            /// <summary>
            /// Ends a flight early and without the bounce.
            /// </summary>
            public void Stop()
            {
                coroutine?.Stop();
                Rest();
            }

            private IEnumerator Slide()
            {
                while (transform.screenPositionWeight > Numbers.Epsilon)
                {
                    // The weight falls from 1 to 0 in Duration seconds: a frame of .1 seconds
                    // takes off .05.
                    transform.screenPositionWeight -= Manager.DeltaTime / Duration;
                    yield return null;
                }
                if (hardCurrency)
                    panel.BounceHardCurrency();
                else
                    panel.BounceCurrency();
                Rest();
            }

            /// <summary>
            /// The last step may take the weight below 0, so it is set to 0 here. Clearing the
            /// routine makes Active false and the icon free for Free.
            /// </summary>
            private void Rest()
            {
                transform.screenPositionWeight = 0;
                enable.enabledSelf.Value = false;
                coroutine = null;
            }
        }
    }
}
