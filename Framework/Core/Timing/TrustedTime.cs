namespace Halvik.Timing;

/// <summary>Knows the real time from the answers of a remote clock, and keeps the answer that travelled fastest.</summary>
public class TrustedTime
{
    private const double MaximumDriftRate = 6.944444444444444e-05;
    private const double MaximumAcquistionDuration = 30;

    private readonly Lock gate = new();
    private double minimumAcquisitionOffset = double.PositiveInfinity;
    private double minimumAcquisitionOffsetSteadyTime;

    public interface IAcquisition
    {
        void Complete(double endTime);
    }

    /// <summary>Real time minus steady time.</summary>
    public double SteadyDifference { get; private set; }

    /// <summary>Call this before asking the remote clock, and Complete with its answer.</summary>
    public IAcquisition StartAcquisition() => new AcquisitionHandle(this, SteadyTime.Now);

    public bool TryGetRealTime(out double realTime)
    {
        var known = minimumAcquisitionOffsetSteadyTime > 0;
        realTime = known ? SteadyTime.Now + SteadyDifference : 0;
        return known;
    }

    private void EndAcquisition(double startSteadyTime, double acquiredRemoteTime)
    {
        lock (gate)
        {
            var now = SteadyTime.Now;
            var roundTrip = now - startSteadyTime;
            if (!(roundTrip <= MaximumAcquistionDuration))
                return;
            var half = roundTrip * 0.5;
            // The steady clock drifts, so an old answer loses worth with every second.
            if (half >= minimumAcquisitionOffset + (now - minimumAcquisitionOffsetSteadyTime) * MaximumDriftRate)
                return;
            minimumAcquisitionOffset = half;
            minimumAcquisitionOffsetSteadyTime = now;
            SteadyDifference = half + acquiredRemoteTime - now;
        }
    }

    private sealed class AcquisitionHandle(TrustedTime owner, double time) : IAcquisition
    {
        public void Complete(double endTime) => owner.EndAcquisition(time, endTime);
    }
}
