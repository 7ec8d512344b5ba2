using Engine;

namespace Game;

/// <summary>Its object is there for one sale only.</summary>
public class BlackFriday : Component
{
    private static readonly DateTime begins = new(2020, 11, 26), ends = new(2020, 11, 30);

    protected override void CreateHook() => Object.Active = Host.Clock.Local >= begins && Host.Clock.Local <= ends;
}
