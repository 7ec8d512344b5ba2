
namespace Tests.Game.Base;

public class LongRunTests : LineTest
{
    [Explicit]
    [TestCase(false)]
    [TestCase(true)]
    public void Diagnose(bool full)
    {
        if (full)
            StartFullBase();
        else
            StartGame();
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var trained = 0;
        Base.ProductHasProcessed += (count, _, _) => trained += count;
        for (var half = 0; half < 12; half++)
        {
            PlayFor(30);
            TestContext.Out.WriteLine($"--- {half * 30 + 30} s, {watch.Elapsed.TotalSeconds:0.0} s real, trained {trained}, coins {Base.Currency:0}");
            TestContext.Out.WriteLine(Tell());
            foreach (var one in Everybody.Take(full ? 0 : 40))
                TestContext.Out.WriteLine($"   {one.Object.Name} {one.CurrentState} {one.Transform.Position} {one.InPosition}");
        }
    }
}
