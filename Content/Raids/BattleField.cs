/*
 * Turns the orders a battle gives its animator into a small show of two squads. The Hear methods
 * receive the orders; Begin resets the field, Duel plays one shot and then reports it with
 * StateComplete, and End plays a last shot before the result appears. Duels and the ending run as
 * coroutines over several frames, while FrameHook handles what depends on the stage. Both kinds of
 * shot go through Exchange and share one Shot object, so they must not overlap.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Halvik.Ui;
using BattleMenu = Template.UiDataPanelIdleMainMenu.BattleMenu;

namespace Content;

/// <summary>
/// Plays what the battle tells its animator: one duel after the other, and the end. It reports each duel when it has been seen,
/// also two alike in a row, and however long a frame takes.
/// </summary>
public class BattleField : Component
{
    /// <summary>
    /// Hits is a share of the duel and not seconds: at speed 1 the cork lands after .45 * .75,
    /// about .34 s.
    /// </summary>
    private const float DuelSeconds = .75f, Hits = .45f, Fades = .15f;

    /// <summary>Long battles hurry even more than they are told to, and everybody holds his breath at the last shot.</summary>
    private const float HurryPower = 1.4f, LastSpeed = .75f;

    private const int TrophiesInFlight = 5;

    [Needed] public BattleMenu battle = null!;
    [Needed] public BattleSquad own = null!, rivals = null!;
    [Needed] public Picture chance = null!;
    [Needed] public CanvasGroup chanceGroup = null!, victory = null!, defeat = null!;
    [Needed] public Box launch = null!, collect = null!, leave = null!, hasWon = null!, hasLost = null!;

    /// <summary>How many each side has. The beaten one makes room for the result.</summary>
    [Needed] public Box ownNumber = null!, rivalsNumber = null!;

    private readonly Shot shot = new();
    private Stage stage;
    /// <summary>
    /// Seconds of cheering. It stays at 0 during the last shot, because FrameHook waits for a
    /// result button.
    /// </summary>
    private float sinceEnd;

    private enum Stage
    {
        Choosing,
        Fighting,
        Won,
        Lost,
    }

    private UiDataStorageNodeAnimator Orders => battle.battleDialogAnimator;

    /// <summary>
    /// The name Hear stands for two overloads, picked by the type of each event. DestroyHook has to
    /// take both off again, or the nodes would go on calling a destroyed field.
    /// </summary>
    protected override void CreateHook()
    {
        Object.Add(shot.Build());
        Orders.triggerValue.onAssigned += Hear;
        Orders.stringBoolValue.onAssigned += Hear;
    }

    protected override void DestroyHook()
    {
        Orders.triggerValue.onAssigned -= Hear;
        Orders.stringBoolValue.onAssigned -= Hear;
    }

    protected override void EnableHook() => Begin();

    /// <summary>
    /// Runs whenever the field is enabled and on "Reset", so it must undo whatever a battle leaves
    /// behind: the hidden number and launch button, the faded chance and the dimmed banner.
    /// </summary>
    private void Begin()
    {
        stage = Stage.Choosing;
        hasWon.Active = hasLost.Active = collect.Active = leave.Active = false;
        launch.Active = ownNumber.Active = rivalsNumber.Active = true;
        chanceGroup.alpha = victory.alpha = defeat.alpha = 1;
        shot.Hide();
        // Starts with nobody standing; FrameHook then raises the count along with the player's
        // choice.
        own.FallIn(0, battle.maxNumberOfPlayerTroops);
        rivals.FallIn(0, Shown(battle.battleEnemyCount));
    }

    private static int Shown(UiDataStorageNodeNumberCountText count) => Numbers.Clamped(count.CurrentValue);

    // ---- What the battle says ----

    private void Hear(string before, string order)
    {
        // A battle that something more urgent has pushed aside goes on unseen.
        if (!Object.ActiveInHierarchy)
            return;
        // Orders not listed here are ignored. Win and Lose differ only in who shoots, as the first
        // squad given to Duel is the one that fires.
        switch (order)
        {
            case "Reset": Begin(); break;
            case "Win": Run(Duel(own, rivals)); break;
            case "Lose": Run(Duel(rivals, own)); break;
            case "BattleWon": End(true); break;
            case "BattleLost": End(false); break;
        }
    }

    private void Hear(UiDataStorageNode.StringBoolPair before, UiDataStorageNode.StringBoolPair order)
    {
        // Only "Battle" being switched on counts; switching it off changes nothing here.
        if (order is not { Key: "Battle", Value: true })
            return;
        // Leaving Choosing stops FrameHook from setting the squads by the counters, so from here
        // on only the duels change who stands.
        stage = Stage.Fighting;
        Host.Audio.Play("stinger-war", SoundGroups.Interface);
        Tween.Alpha(chanceGroup, 0, Fades).InRealTime();
    }

    protected override void FrameHook()
    {
        switch (stage)
        {
            case Stage.Choosing:
                own.FallIn(Shown(battle.battlePlayerCount), battle.maxNumberOfPlayerTroops);
                // The rivals get their own count as the maximum too, while the player's squad is
                // measured against the most he may bring.
                rivals.FallIn(Shown(battle.battleEnemyCount), Shown(battle.battleEnemyCount));
                // From percent to a share: 65 fills .65 of the picture.
                chance.fillAmount = (float)battle.winChanceText.CurrentValue / 100;
                break;
            // The condition holds for both stages. Either button appears only after the last shot,
            // so cheering does not disturb its poses.
            case Stage.Won or Stage.Lost when collect.Active || leave.Active:
                sinceEnd += Host.Clock.DeltaF;
                (stage == Stage.Won ? own : rivals).Cheer(sinceEnd);
                break;
        }
    }

    // ---- A duel ----

    private IEnumerator Duel(BattleSquad winners, BattleSquad losers)
    {
        // An unassigned speed counts as 1, and the floor of .1 keeps the duel from standing still.
        // The power then stretches the speed: 2 becomes about 2.64, and the duel takes .28 s in
        // place of .75 s.
        var speed = Math.Max(Orders.animatorSpeedValue.Assigned ? Orders.animatorSpeedValue.Value : 1, .1f);
        yield return Exchange(winners, losers, MathF.Pow(speed, HurryPower));
        // Reported only after the whole exchange has been seen. The last shot in LastOfThem calls
        // Exchange directly and reports nothing.
        Orders.StateComplete();
    }

    /// <summary>One side fires a cork, and somebody of the other tumbles off.</summary>
    private IEnumerator Exchange(BattleSquad winners, BattleSquad losers, float speed)
    {
        var (shooter, victim) = (winners.Pick(), losers.Pick());
        Host.Audio.Play($"rifle-{Chance.Look(1, 4)}", SoundGroups.Interface, .6f, Chance.Look(.95f, 1.1f));
        shot.Fire(winners[shooter], losers[victim]);
        // The sign gives the direction of the shot: the victim is thrown along it, and the shooter
        // recoils the other way.
        var side = losers.isEnemy ? 1 : -1;
        var hasHit = false;
        // Time is added after the yield, so the first pass shows the very start. One long frame
        // can end the loop early, which is why the closing steps are repeated below it.
        for (var passed = 0f; passed < 1; passed += Host.Clock.DeltaF * speed / DuelSeconds)
        {
            // Half a sine wave, from 0 up to 1 at half the cork's flight and back to 0 at the hit,
            // which moves the shooter by up to 10.
            var recoil = MathF.Sin(Math.Clamp(passed / Hits, 0, 1) * MathF.PI);
            winners.Pose(shooter, new(recoil * 10 * side * -1, 0), recoil * 6 * side, 1);
            shot.Fly(passed / Hits);
            if (passed > Hits)
            {
                if (!hasHit)
                    Jolt(losers.isEnemy ? rivalsNumber : ownNumber);
                hasHit = true;
                shot.Land();
                // Stretches what is left after the hit to 0 to 1: at passed .725 the tumble is
                // half done.
                Tumble(losers, victim, (passed - Hits) / (1 - Hits));
            }
            yield return null;
        }
        // Does nothing if the cork has landed already, but catches the case where a long frame
        // skipped the hit. Both poses are cleared before Fall, so no offset from the tumble stays
        // on the victim's place.
        shot.Land();
        winners.Pose(shooter, default, 0, 1);
        losers.Pose(victim, default, 0, 1);
        losers.Fall(victim);
    }

    /// <summary>Whoever counts along looks at the number that shrinks.</summary>
    private static void Jolt(Box number)
    {
        number.Transform.LocalScale = new(1.28f);
        Tween.Scale(number.Transform, 1, .3).With(Ease.BackOut).InRealTime();
    }

    private static void Tumble(BattleSquad losers, int victim, float part)
    {
        var side = losers.isEnemy ? 1 : -1;
        // Halfway the victim is 65 aside, about 86 up and turned by 150 degrees, and the last
        // value is .75. The height peaks at part .625 and the last value reaches 0 at the end.
        losers.Pose(victim, new(part * 130 * side, MathF.Sin(part * MathF.PI * .8f) * 90), -part * 300 * side, 1 - part * part);
    }

    // ---- The end ----

    private void End(bool won)
    {
        (stage, sinceEnd) = (won ? Stage.Won : Stage.Lost, 0);
        Run(LastOfThem(won));
    }

    private IEnumerator LastOfThem(bool won)
    {
        var (winners, beaten) = won ? (own, rivals) : (rivals, own);
        // With either side empty there is nobody to pick as shooter or victim, so the result
        // follows at once. LastSpeed bypasses the hurry, and the shot takes .75 / .75 = 1 s.
        if (beaten.Standing > 0 && winners.Standing > 0)
            yield return Exchange(winners, beaten, LastSpeed);
        beaten.FetchHelmets();
        (won ? rivalsNumber : ownNumber).Active = false;
        Host.Audio.Play(won ? "ui-win" : "ui-lose", SoundGroups.Interface);
        launch.Active = false;
        hasWon.Active = collect.Active = won;
        // Showing collect or leave also starts the cheering in FrameHook, so this comes after the
        // last shot.
        hasLost.Active = leave.Active = !won;
        (won ? defeat : victory).alpha = .3f;
        foreach (var papers in (won ? hasWon : hasLost).GetAllBelow<SpriteBurst>())
            papers.Play(12);
    }

    /// <summary>However a victory is left, its trophies fly to their counter.</summary>
    protected override void DisableHook()
    {
        // The stage is Won from End onwards, so leaving during the last shot sends the trophies
        // too. The callback only plays a sound and adds nothing to a count.
        if (stage == Stage.Won && Host.Scenes.Find<RewardFlights>().Live is { } flights)
            flights.Send("trophy", (Box)victory.Object, TrophiesInFlight, _ => Host.Audio.Play("ui-claim", SoundGroups.Interface), TrophiesInFlight);
        // Keeps a second disabling from sending the trophies again.
        stage = Stage.Choosing;
    }

    /// <summary>The cork in the air, and the dust where it lands.</summary>
    private sealed class Shot
    {
        private Box cork = null!, dust = null!, muzzle = null!;
        private SpriteBurst puff = null!, flash = null!;
        private Vector3 from, to;
        private bool hasLanded;

        public SceneObject[] Build() =>
        [
            dust = new Box("Dust", Rect.Centre(10, 10)) { new SpriteBurst { sprites = ["circle"], colour = Colour.Hex("#F3E3BF").WithAlpha(.9f), size = 40, speed = 150, gravity = -60, seconds = .4f }.As(out puff) },
            muzzle = new Box("Muzzle", Rect.Centre(10, 10)) { new SpriteBurst { sprites = ["circle"], colour = Colour.Hex("#FFF0A8"), size = 26, speed = 110, gravity = 0, seconds = .22f }.As(out flash) },
            cork = new Box("Cork", Rect.Centre(20, 14), active: false) { Shapes.Plate("round-8", Colours.Ink), new Box("Inside", Rect.Fill(3)) { Shapes.Plate("round-8", Colour.Hex("#D9A766")) } },
        ];

        /// <summary>
        /// Both positions are taken once, so the cork does not follow soldiers who move afterwards.
        /// hasLanded has to be cleared before Fly, which otherwise returns at once.
        /// </summary>
        public void Fire(Box shooter, Box victim)
        {
            (from, to, hasLanded) = (shooter.Transform.Position, victim.Transform.Position, false);
            cork.Active = true;
            muzzle.Transform.Position = from;
            flash.Play(5);
            // Puts the cork at the shooter before its first frame, not where the last shot ended.
            Fly(0);
        }

        public void Fly(float part)
        {
            if (hasLanded)
                return;
            var way = Math.Clamp(part, 0, 1);
            // A straight line plus half a sine wave, highest at 46 halfway. The height is
            // multiplied by the parent's scale because the position is set in world space.
            cork.Transform.Position = Vector3.Lerp(from, to, way) + new Vector3(0, MathF.Sin(way * MathF.PI) * 46 * cork.Parent!.Transform.LocalScale.Y, 0);
            cork.Transform.LocalRotation = Angles.Turn(0, 0, way * 540);
        }

        /// <summary>
        /// Only the first call after Fire has an effect, so Exchange may call it in each frame
        /// after the hit without a new puff of dust.
        /// </summary>
        public void Land()
        {
            if (hasLanded)
                return;
            hasLanded = true;
            cork.Active = false;
            dust.Transform.Position = to;
            puff.Play(7);
        }

        /// <summary>
        /// Removes the cork without dust, for a reset in the middle of a flight.
        /// </summary>
        public void Hide() => cork.Active = false;
    }
}
