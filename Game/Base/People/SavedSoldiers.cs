using Engine;
using Halvik;

namespace Game;

/// <summary>
/// Brings everybody back after a restart. The save knows how many still learn, in how many areas they have been together, how
/// many are on their way out, and what all are owed. That is all: whoever learns looks for his next area, the others go on to
/// boats and parade ground.
/// </summary>
internal sealed class SavedSoldiers(SaveGameManager save)
{
    private const string LearningKey = "num_soldiers", LearntKey = "num_areas_learnt", LeavingKey = "num_soldiers_leaving", OwedKey = "graduation_money";

    /// <summary>Those who have not been placed yet, what they know, and their money.</summary>
    private int learning, learnt, leaving;
    private double owed;

    public bool AreAllPlaced => learning + leaving == 0;

    public void Read(int most)
    {
        learning = Math.Clamp(save.GetInt(LearningKey), 0, most);
        learnt = Math.Max(save.GetInt(LearntKey), 0);
        leaving = Math.Clamp(save.GetInt(LeavingKey), 0, most - learning);
        owed = save.GetDouble(OwedKey) is var money && double.IsFinite(money) ? Math.Max(money, 0) : 0;
    }

    public void CountAtEachSave() => save.AutosaveIsDue += Write;
    public void CountNoMore() => save.AutosaveIsDue -= Write;

    public void Write()
    {
        var (learn, areas, leave, money) = (learning, learnt, leaving, owed);
        foreach (var soldier in Character.soldiers)
        {
            // Whoever is aboard or marches away was paid.
            if (soldier.SelfDestroying || soldier.HasGraduated)
                continue;
            money += soldier.GetGraduationMoney();
            // Special troops are counted by their house.
            if (soldier.SpecOpsPending)
                continue;
            if (soldier.CurrentState == Character.State.ExitingWorld)
                leave++;
            else
                (learn, areas) = (learn + 1, areas + soldier.AreasFinished);
        }
        // They are paid at its door.
        foreach (var person in Population.Own.Root.Children)
            money += person.Get<SpecOp>().Live is { SelfDestroying: false } recruit ? recruit.GetGraduationMoney() : 0;
        save.SetInt(LearningKey, learn);
        save.SetInt(LearntKey, areas);
        save.SetInt(LeavingKey, leave);
        save.SetDouble(OwedKey, money);
    }

    /// <summary>The next world begins empty.</summary>
    public void Forget()
    {
        (learning, learnt, leaving, owed) = (0, 0, 0, 0);
        save.DeleteKey(LearningKey);
        save.DeleteKey(LearntKey);
        save.DeleteKey(LeavingKey);
        save.DeleteKey(OwedKey);
    }

    /// <summary>Pays his share, and sends him on.</summary>
    public void Send(Character soldier)
    {
        var share = owed / (learning + leaving);
        owed -= share;
        soldier.AddGraduationMoney(share);
        if (leaving > 0)
        {
            leaving--;
            soldier.JoinWorldExit();
        }
        else
        {
            // Up to twice the mean: some have only begun, and some are about to leave.
            soldier.Remember(learning > 1 ? Chance.Range(0, 2 * learnt / learning + 1) : learnt);
            learnt -= soldier.AreasCompleted;
            learning--;
            soldier.SearchNextBuilding();
        }
    }
}
