using Content;
using Engine;

namespace Bench;

internal static class YardLines
{
    /// <summary>What a frame of the living yard allocates, with everything that runs in it. Arrivals are rare, and not steady.</summary>
    [Line("steady_frame_bytes", "bytes")]
    private static double SteadyFrame()
    {
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("full");
        for (var i = 0; i < 900; i++)
            Host.Step(1 / 30.0);
        return Measure.Bytes(static () => Host.Step(1 / 30.0), runs: 500);
    }
}
