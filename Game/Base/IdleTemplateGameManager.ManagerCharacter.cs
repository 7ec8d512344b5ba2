namespace Template;

public partial class IdleTemplateGameManager
{
    /// <summary>Heroes who stand at the base once they were won. Saves hold the numbers.</summary>
    public enum ManagerCharacter
    {
        Manager,
        DoubleMoney,
        OldMovies,
        MightyJungle,
        Pajama,
        Ghost,
        Arctic,
        JollyGood,
        Resolution,
        Dry,
        DeadlySafari,
        CherryBlossom,
        Monsoon,
    }
}
