namespace Content;

/// <summary>What people do on a lot that has no set piece of its own to lead them.</summary>
public sealed record Exercise(params string[] Triggers)
{
    /// <summary>How many train together.</summary>
    public int Group { get; init; } = 1;

    /// <summary>A trigger for each shot, again and again, or once at each stop of those who walk about.</summary>
    public string? Shot { get; init; }

    /// <summary>They walk about, and stop here and there.</summary>
    public bool WalksAbout { get; init; }

    public static Exercise Of(string lot) => lot switch
    {
        "Area_Excercise" => new(PersonAnimator.PushUps, PersonAnimator.StarJumps, PersonAnimator.SitUps),
        "Area_HMGRange" => new(PersonAnimator.Shoot) { Shot = PersonAnimator.Fire },
        "Area_Grenade" => new(PersonAnimator.Throw),
        "Area_Battlefield" => new() { Group = 6, WalksAbout = true, Shot = PersonAnimator.Fire },
        "Area_Gas" => new() { Group = 6, WalksAbout = true },
        "Area_Snow" => new() { Group = 6, WalksAbout = true },
        "Area_MMA" => new() { Group = 6 },
        "Area_Parachute" => new() { Group = 6 },
        _ => new(PersonAnimator.StarJumps),
    };
}
