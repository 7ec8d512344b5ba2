using Engine;

namespace Content;

/// <summary>A box that stands in one place in wide windows and in another in narrow ones.</summary>
public class Seat : Box
{
    public Seat(string name, Rect wide, Rect tall) : base(name, wide) => Add(new SeatForWindow { wide = wide, tall = tall });

    /// <summary>One that <see cref="ScreenPlan"/> knows.</summary>
    public Seat(string name, (Rect Wide, Rect Tall) places) : this(name, places.Wide, places.Tall)
    {
    }
}
