/*
 * Sets the heroes up in their places on the ground plan and shows what they say. Build copies a
 * hero for each place, lists the copies in a BaseManagerCharacter and ties that to a SpeechBoard;
 * from creation to destruction, its PopupIsShown event then reaches the board through Speak.
 */
using System.Numerics;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Lets the heroes speak whom the player owns.</summary>
public sealed class HeroSpeech : Component
{
    private static readonly Vector3 overHead = new(0, 4.8f, 0);

    [Needed] public BaseManagerCharacter heroes = null!;
    [Needed] public SpeechBoard board = null!;

    public static SceneObject Build(GroundPlan plan)
    {
        var list = new List<BaseManagerCharacter.Character>();
        var lineUp = new SceneObject("Heroes");
        // A place's index picks the name, so the row may not have more places than there are
        // names. The name must also be a ManagerCharacter member, or Enum.Parse throws.
        foreach (var (i, place) in plan.Row("Hero").Index())
        {
            var hero = Host.Resources.Get<SceneObject>($"People/Hero {Heroes.Names[i]}")!.CopyDormant();
            lineUp.Add(new SceneObject(place.Name, At.Point(place.Position, place.Yaw)) { hero });
            list.Add(new() { type = Enum.Parse<IdleTemplateGameManager.ManagerCharacter>(Heroes.Names[i]), @object = hero, collider = hero.Get<BoxCollider>() });
        }
        var heroes = new BaseManagerCharacter { characterList = [.. list] };
        lineUp.Add(heroes);
        lineUp.Add(SpeechBoard.Build(out var board));
        lineUp.Add(new HeroSpeech { heroes = heroes, board = board });
        return lineUp;
    }

    protected override void CreateHook() => heroes.PopupIsShown += Speak;
    protected override void DestroyHook() => heroes.PopupIsShown -= Speak;

    /// <summary>
    /// With no hero the board gets a null position, but still the text.
    /// </summary>
    private void Speak(BaseManagerCharacter.Character? hero, string text) => board.Show(hero is null ? null : hero.@object!.Transform.Position + overHead, text);
}
