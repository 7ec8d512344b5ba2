/*
 * Shows a popup with three consent switches and two answers, over a view that it builds itself.
 * Build lays out the popup through Ask and then slips the scenery in behind it. When the page
 * begins, the switches are cleared and the answers get their handlers: one leaves with the
 * switches as they stand, the other ticks all three and closes after a short delay.
 */
using Engine;
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

public class ConsentNodes : PopupNodes
{
    public readonly UiDataStorageNodeToggle age = new(), statistics = new(), adverts = new();
    public readonly UiDataStorageNodeButton proceed = new(), acceptAll = new();
    public readonly UiDataStorageNodeLocalisationValue policyTitle = new() { value = new LocalisationString("loc_gdpr_policy") };
    public readonly UiDataStorageNodeLocalisationValue partnersTitle = new() { value = new LocalisationString("loc_gdpr_partners") };
    public readonly UiDataStorageNodeUrlButton policy, partners;

    /// <summary>
    /// The links are made here because a field initialiser can't refer to another instance field;
    /// the titles already exist when this body runs.
    /// </summary>
    public ConsentNodes()
    {
        policy = new() { displayText = policyTitle, url = "https://bootcampbay.example/privacy" };
        partners = new() { displayText = partnersTitle, url = "https://bootcampbay.example/partners" };
    }
}

/// <summary>Asks before anything is measured. Refusing is as easy as accepting, and nothing is ticked beforehand.</summary>
public static class ConsentPanel
{
    public static void Register() => PanelTour.Page<ConsentPage, ConsentNodes>("consent", "What the player allows; it must be answered", Build);

    private static SceneObject Build(ConsentNodes consent)
    {
        var screen = Ask(consent);
        // It is asked before there is a base to look at, so it brings its own view.
        var view = Scenery.Build();
        // The popup must already be built, since its content box is looked up by name. The view
        // then moves to the first place among the children, so that it lies behind the popup
        // instead of covering it.
        screen.ChildNamed("Content")!.Add(view);
        view.SiblingIndex = 0;
        screen.FindNamed("Dim")!.Get<Picture>()!.colour = Colours.Ink.WithAlpha(.44f);
        return screen;
    }

    private static SceneObject Ask(ConsentNodes consent) => Popup(
        consent, "loc_gdpr_title", Colours.Neutral, Rect.Centre(640, 620), Rect.Centre(508, 718), canBeLeft: false,
        Text("loc_gdpr_body", Rect.Top(56, 92, 36), 22, align: Align.Centre, weight: Weight.Medium).Wrapped(),
        SettingRow("calendar", "loc_gdpr_age", Rect.Top(88, 158, 22), Switch(consent.age, Rect.Right(16, 96, 52)), wraps: true),
        SettingRow("news", "loc_gdpr_analytics", Rect.Top(88, 256, 22), Switch(consent.statistics, Rect.Right(16, 96, 52)), "loc_gdpr_analytics_body"),
        SettingRow("video", "loc_gdpr_adverts", Rect.Top(88, 354, 22), Switch(consent.adverts, Rect.Right(16, 96, 52)), "loc_gdpr_adverts_body"),
        Answer(consent.proceed, "loc_gdpr_continue", Colours.Neutral, 0),
        Answer(consent.acceptAll, "loc_gdpr_accept", Colours.Buy, 1),
        new Box("Links", Rect.Bottom(34, 22, 24)) { Link(consent.policy, Rect.Part(0, 0, .5f, 1, 4)), Link(consent.partners, Rect.Part(.5f, 0, 1, 1, 4)) });

    /// <summary>Both answers are of one size.</summary>
    private static Box Answer(UiDataStorageNodeButton node, string text, Colour colour, int side)
    {
        // Wide windows set the answers side by side, tall ones stack them: side 0 starts 458 down
        // and side 1 at 554. With a height of 88 that leaves 8 between them.
        var wide = SettingsPanel.Half(side, 460, 92, 22, 16);
        return new Seat(node.identifier, wide, Rect.Top(88, 458 + side * 96, 22)) { Button(node, text, colour, Rect.Fill(), size: 34) };
    }
}

public class ConsentPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<ConsentNodes>(scene, data, secondaryDataList)
{
    /// <summary>
    /// This makes the base Begin return before it ties the cross and the tap beside the popup to
    /// Back. It has to agree with canBeLeft: false in Ask.
    /// </summary>
    public override bool CanBeLeft => false;

    public override void Begin()
    {
        base.Begin();
        foreach (var choice in (UiDataStorageNodeToggle[])[Nodes.age, Nodes.statistics, Nodes.adverts])
            choice.ticked.Value = false;
        Nodes.proceed.pressedAction += () => Tour.Back();
        Nodes.acceptAll.pressedAction += () =>
        {
            // The three ticks change at once, while closing waits 0.4 seconds. Close is given this
            // page by name because it runs some time after the press.
            Nodes.age.ticked.Value = Nodes.statistics.ticked.Value = Nodes.adverts.ticked.Value = true;
            // The player sees what was accepted before it goes.
            DelayedAction(.4f, () => Tour.Close(this));
        };
    }
}
