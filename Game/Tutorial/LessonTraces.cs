namespace Game;

/// <summary>What a lesson has taken in hand and must give back.</summary>
[Flags]
internal enum LessonTraces
{
    None = 0,
    Buttons = 1,
    Zoom = 2,
    Damping = 4,
    Focus = 8,
    Pause = 16,
    Agents = 32,
    Entrance = 64,
    Training = 128,
    Bus = 256,
}
