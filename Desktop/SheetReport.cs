#if DEVELOPMENT
using Engine;
using Halvik.DataManagement;

namespace Desktop;

/// <summary>Says which rows of the sheets are wrong. As a component: whatever fails in it doesn't keep the game from its start.</summary>
internal sealed class SheetReport : Component
{
    protected override void CreateHook()
    {
        foreach (var problem in SheetCheck.Run(DesignSheets.Folder))
            Host.Log.Warning($"{problem}");
    }
}
#endif
