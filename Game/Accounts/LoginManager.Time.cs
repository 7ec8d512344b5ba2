using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>The service's clock, and who waits for its answers.</summary>
public abstract partial class LoginManager
{
    private readonly List<SynchronisedSubsystem> synchronisedSubsystemList = [];

    // Walked instead of the list, so that subsystems may come and go within a call. Used again: a frame allocates nothing.
    private readonly List<SynchronisedSubsystem> walked = [];
    private ServerTime? serverTime;
    private bool hasBlockedSubsystems;

    /// <summary>True: the service answers. False, in each frame: an answer is overdue.</summary>
    public event Action<bool>? ConnectionStateHasChanged;

    /// <summary>The service's time is known.</summary>
    public bool ClientSynchronised => serverTime is not null;

    /// <summary>Seconds since 1970 by the service's clock; 0 until it is known.</summary>
    public double ServerEpochSeconds => serverTime?.CurrentValue ?? 0;

    // ---- The standard calendar, which begins its days at 9:00 UTC. Valid from 1970-01-01 9:00 on ----

    public static int StandardDay(double epochSeconds) => (int)((epochSeconds - StandardDayUtcOffset) / SecondsPerDay);
    public static int StandardWeek(double epochSeconds) => (int)((epochSeconds - StandardWeekUtcOffset) / SecondsPerWeek);
    public static int StandardYear(double epochSeconds) => Calendar(epochSeconds).Year - DateTime.UnixEpoch.Year;

    /// <summary>Counted from January 1970, which is 0.</summary>
    public static int StandardMonth(double epochSeconds) => StandardYear(epochSeconds) * 12 + Calendar(epochSeconds).Month - 1;

    public static double StandardDayEpochSeconds(int day) => day * SecondsPerDay + StandardDayUtcOffset;
    public static double StandardWeekEpochSeconds(int week) => week * SecondsPerWeek + StandardWeekUtcOffset;
    public static double StandardMonthEpochSeconds(int month) => (DateTime.UnixEpoch.AddMonths(month) - DateTime.UnixEpoch).TotalSeconds + StandardDayUtcOffset;
    public static double StandardYearEpochSeconds(int year) => (DateTime.UnixEpoch.AddYears(year) - DateTime.UnixEpoch).TotalSeconds + StandardDayUtcOffset;

    private static DateTime Calendar(double epochSeconds) => DateTime.UnixEpoch.AddSeconds(epochSeconds - StandardDayUtcOffset);

    // ---- For backends ----

    /// <summary>An answer has brought the service's time.</summary>
    protected void UpdateServerEpochSeconds(double serverEpochSeconds)
    {
        // A clock that is nonsense would spoil the estimate for good.
        if (!double.IsFinite(serverEpochSeconds) || serverEpochSeconds < 0 || serverEpochSeconds > (DateTime.MaxValue - DateTime.UnixEpoch).TotalSeconds)
            return;
        if (serverTime is not null)
        {
            serverTime.Update(serverEpochSeconds);
            return;
        }
        serverTime = new ServerTime(serverEpochSeconds);
        Walk(static system => system.OnSynchronised());
        RegisterForUpdate(UpdateType.Update);
    }

    protected void RegisterSynchronisedSubsystem(SynchronisedSubsystem system)
    {
        synchronisedSubsystemList.Add(system);
        if (ClientSynchronised)
            system.OnSynchronised();
    }

    protected void UnregisterSynchronisedSubsystem(SynchronisedSubsystem system) => synchronisedSubsystemList.Remove(system);

    protected override UpdateState OnUpdate()
    {
        Walk(static system => system.OnUpdate());
        var isBlocked = false;
        foreach (var system in synchronisedSubsystemList)
            isBlocked |= system.TransmissionBlocked;
        if (isBlocked || hasBlockedSubsystems)
        {
            hasBlockedSubsystems = isBlocked;
            ConnectionStateHasChanged.SafeInvoke(!isBlocked);
        }
        return UpdateState.Updating;
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
            Walk(static system => system.OnPause(true));
        else
            Walk(static system => system.OnPause(false));
    }

    private void Walk(Action<SynchronisedSubsystem> call)
    {
        // A subsystem that brings the very first time starts a walk within this one, which needs a list of its own.
        var all = walked.Count == 0 ? walked : [];
        all.AddRange(synchronisedSubsystemList);
        try
        {
            foreach (var system in all)
                call(system);
        }
        finally
        {
            all.Clear();
        }
    }

    private void EndSynchronisation()
    {
        if (IsRegisteredForUpdate(UpdateType.Update))
            UnregisterForUpdate(UpdateType.Update);
        synchronisedSubsystemList.Clear();
    }

    /// <summary>Follows the service's clock between its answers, by this device's steady one.</summary>
    private sealed class ServerTime(double serverValue)
    {
        private const double MaximumAdjust = 2;

        private double previousServerValue = serverValue;
        private double previousClientValue = SteadyTime.Now;
        private int updateCount = 1;

        public double CurrentValue => previousServerValue + (SteadyTime.Now - previousClientValue);

        /// <summary>Small differences are the line's delays and even out. A large one means that the clock was set.</summary>
        public void Update(double serverValue)
        {
            var predicted = CurrentValue;
            if (Math.Abs(serverValue - predicted) > MaximumAdjust)
            {
                previousServerValue = serverValue;
                updateCount = 1;
            }
            else
            {
                previousServerValue = (predicted * updateCount + serverValue) / (updateCount + 1);
                updateCount++;
            }
            previousClientValue = SteadyTime.Now;
        }
    }

    /// <summary>A feature that talks with the service in the background.</summary>
    protected abstract class SynchronisedSubsystem(LoginManager loginManager) : IDisposable
    {
        private readonly HashSet<Transmission> transmissions = [];

        public LoginManager LoginManager { get; } = loginManager;

        /// <summary>An answer is overdue.</summary>
        public bool TransmissionBlocked
        {
            get
            {
                foreach (var transmission in transmissions)
                {
                    if (transmission.Blocked)
                        return true;
                }
                return false;
            }
        }

        protected bool Synchronised => LoginManager.ClientSynchronised;
        protected double ServerEpochSeconds => LoginManager.ServerEpochSeconds;

        public virtual void Initialise() => LoginManager.RegisterSynchronisedSubsystem(this);

        /// <summary>The service's time is known from now on.</summary>
        public abstract void OnSynchronised();

        public abstract void OnUpdate();
        public abstract void OnPause(bool paused);

        public virtual void Dispose()
        {
            LoginManager.UnregisterSynchronisedSubsystem(this);
            GC.SuppressFinalize(this);
        }

        /// <summary>A request is on its way. Dispose of it when the answer has come.</summary>
        protected IDisposable StartTransmission() => new Transmission(this);

        private sealed class Transmission : IDisposable
        {
            private const double BlockedDuration = 30;

            public Transmission(SynchronisedSubsystem synchronisedSubsystem)
            {
                SynchronisedSubsystem = synchronisedSubsystem;
                StartTime = synchronisedSubsystem.ServerEpochSeconds;
                synchronisedSubsystem.transmissions.Add(this);
            }

            public SynchronisedSubsystem SynchronisedSubsystem { get; }
            public double StartTime { get; }
            public bool Blocked => SynchronisedSubsystem.Synchronised && SynchronisedSubsystem.ServerEpochSeconds - StartTime > BlockedDuration;

            public void Dispose()
            {
                if (!SynchronisedSubsystem.transmissions.Remove(this))
                    throw new InvalidOperationException("Already disposed");
            }
        }
    }
}
