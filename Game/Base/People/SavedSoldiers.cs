using Halvik;

namespace Game;

/// <summary>
/// Brings everybody back after a restart. The save knows how many still learn, how many are on their way out, and what they
/// are owed together. That is all: whoever learns looks for his next area, the others go on to boats and parade ground.
/// </summary>
internal sealed class SavedSoldiers(SaveGameManager save)
{
    private const string LearningKey = "num_soldiers", LeavingKey = "num_soldiers_leaving", OwedKey = "graduation_money";

    /// <summary>Those who have not been placed yet, and their money.</summary>
    private int learning, leaving;
    private double owed;

    public bool AreAllPlaced => learning + leaving == 0;

    public void Read(int most)
    {
        learning = Math.Clamp(save.GetInt(LearningKey), 0, most);
        leaving = Math.Clamp(save.GetInt(LeavingKey), 0, most - learning);
        owed = save.GetDouble(OwedKey) is var money && double.IsFinite(money) ? Math.Max(money, 0) : 0;
    }

    public void CountAtEachSave() => save.AutosaveIsDue += Write;
    public void CountNoMore() => save.AutosaveIsDue -= Write;

    public void Write()
    {
        var (learn, leave, money) = (learning, leaving, owed);
        foreach (var soldier in Character.soldiers)
        {
            // Whoever is aboard or marches away was paid, and special troops are counted by their house.
            if (soldier.SelfDestroying || soldier.HasGraduated || soldier.SpecOpsPending)
                continue;
            if (soldier.CurrentState == Character.State.ExitingWorld)
                leave++;
            else
                learn++;
            money += soldier.GetGraduationMoney();
        }
        save.SetInt(LearningKey, learn);
        save.SetInt(LeavingKey, leave);
        save.SetDouble(OwedKey, money);
    }

    /// <summary>The next world begins empty.</summary>
    public void Forget()
    {
        (learning, leaving, owed) = (0, 0, 0);
        save.DeleteKey(LearningKey);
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
            learning--;
            soldier.SearchNextBuilding();
        }
    }
}
