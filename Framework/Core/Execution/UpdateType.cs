namespace Halvik;

/// <summary>The passes of a frame that somebody can take part in.</summary>
public enum UpdateType
{
    Update = 0,
    LateUpdate = 1,
    FixedUpdate = 2,
}

public enum UpdateState
{
    Updating = 0,
    Finished = 1,
}

/// <summary>Called once a pass until it answers <see cref="UpdateState.Finished"/>. Registrations are found again by method and object, so bind the method itself.</summary>
public delegate UpdateState UpdateDelegate();
