using System.Collections;
using System.Numerics;
using Engine;
using Game.Services;
using Template;

namespace Content.Accounts;

/// <summary>What one hears and sees when something is linked, unlinked or typed wrong; and a tap on the toy phone types its code.</summary>
public class LoginFeedback : Component
{
    private const float ShakesBy = 8, ShakeSeconds = .3f;
    private const int Times = 3;

    [Needed] public LoginUi ui = null!;

    /// <summary>Where a code may be typed.</summary>
    [Needed] public TextField[] codes = [];

    /// <summary>The ticks on the ways that are linked.</summary>
    [Needed] public SceneObject emailMark = null!, phoneMark = null!;
    [Needed] public Safe safe = null!;

    private string account = "";
    private bool hadEmail, hadPhone;

    protected override void CreateHook() => ui.HasRefused += Refuse;

    protected override void EnableHook()
    {
        Outside.Here.Accounts.CodeWasTapped += Type;
        Remember();
    }

    protected override void DisableHook() => Outside.Here.Accounts.CodeWasTapped -= Type;

    protected override void FrameHook()
    {
        var manager = ui.Manager;
        if (manager.Id != account)
            Remember();
        if (manager.EmailAccountConnected == hadEmail && manager.PhoneAccountConnected == hadPhone)
            return;
        if (manager.EmailAccountConnected && !hadEmail || manager.PhoneAccountConnected && !hadPhone)
            Safe.Celebrate();
        else
            Host.Audio.Play("ui-back", SoundGroups.Interface);
        Remember();
    }

    private void Remember()
    {
        (account, hadEmail, hadPhone) = (ui.Manager.Id, ui.Manager.EmailAccountConnected, ui.Manager.PhoneAccountConnected);
        (emailMark.Active, phoneMark.Active) = (hadEmail, hadPhone);
        safe.Show(isShut: hadEmail || hadPhone);
    }

    private void Type(string code)
    {
        foreach (var field in codes)
        {
            if (field.ActiveAndEnabled && field.IsInteractable)
                field.text = code;
        }
    }

    private void Refuse(TextField field)
    {
        if (!field.ActiveAndEnabled)
            return;
        Host.Audio.Play("ui-cannot-buy", SoundGroups.Interface);
        field.Run(Shake((BoxTransform)field.Transform));
    }

    /// <summary>Fields fill a box of their own, so at rest they stand in its middle.</summary>
    private static IEnumerator Shake(BoxTransform field)
    {
        for (var passed = 0.0; passed < ShakeSeconds; passed += Host.Clock.UnscaledDelta)
        {
            field.AnchoredPosition = new Vector2(MathF.Sin((float)passed / ShakeSeconds * Times * MathF.Tau) * ShakesBy, 0);
            yield return null;
        }
        field.AnchoredPosition = default;
    }
}
