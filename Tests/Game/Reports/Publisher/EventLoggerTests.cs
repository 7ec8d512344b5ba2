/*
 * Tests the event logger against a simulated service: consent, the closing of bags, retries,
 * damaged files, price conversion and restarts. Buy reports purchases, the logger gathers them
 * into numbered files in Folder, and the service's HasReceived handler counts each transaction in
 * arrived. The game's clock moves only when the host is stepped, while file work and uploads run
 * on workers in real time, so RunFor and PlayUntil wait for those between steps. BeginAnotherGame
 * restarts on the same data folder, and arrived and bags live on through it.
 */
using Brivant.Analytics;
using Brivant.Analytics.Data.UserProperties;
using Game.Services;

namespace Tests.Game.Reports.Publisher;

public class EventLoggerTests : HostTest
{
    /// <summary>
    /// Both in seconds of the game's clock: the limit after which PlayUntil fails, and the time
    /// given to an unanswered upload to be given up.
    /// </summary>
    private const double LongestPlay = 3600, SilenceEnds = 31;

    /// <summary>
    /// How often each transaction has come in, over all games of one test.
    /// </summary>
    private readonly Dictionary<string, int> arrived = [];
    private readonly List<ReceivedBag> bags = [];
    private EventLogger logger = null!;

    private static EventService Service => Outside.Here.Events;
    private string Folder => Path.Combine(DataFolder, "20200");

    [SetUp]
    public void Begin()
    {
        arrived.Clear();
        bags.Clear();
        BeginLogger();
    }

    private void BeginLogger()
    {
        // The outside world is replaced first, because Service is looked up in it at each use.
        // Memory and handler are attached before the logger exists, so no bag can slip past them.
        Outside.Begin();
        Service.Remembers = true;
        Service.HasReceived += bag =>
        {
            // Another game has another memory, but it is the same service.
            if (bags.Exists(bag.IsSameAs))
                return;
            bags.Add(bag);
            // A bag sent twice was skipped above, so a count of 2 means that one purchase
            // travelled in two different bags.
            foreach (var purchase in bag.Batch.InApps)
                arrived[purchase.TransactionId] = arrived.GetValueOrDefault(purchase.TransactionId) + 1;
        };
        logger = EventLoggerBuilder.Build("the key", true, "player", null);
    }

    private void Buy(string transaction) => logger.InAppPurchase(true, 1.99m, "EUR", 1, "gems", transaction, true);

    /// <summary>
    /// Moves the game's time in tenths of a second and lets the file workers finish after each, so
    /// that results do not depend on the speed of the disk.
    /// </summary>
    private void RunFor(double seconds)
    {
        for (var end = Host.Clock.Real + seconds; Host.Clock.Real < end;)
        {
            Host.Step(.1);
            Rest();
        }
    }

    /// <summary>Workers need real time, in which the game's stands still.</summary>
    private void Rest() => StepUntil(() => !logger.IsAtFiles);

    /// <summary>
    /// Plays on until it is so, with a service that answers. While a bag is on its way the game's time stands still: on a busy
    /// machine new bags would come faster than the old ones leave, and the newest go first.
    /// </summary>
    private void PlayUntil(Func<bool> isDone)
    {
        for (var end = Host.Clock.Real + LongestPlay; !isDone();)
        {
            Assert.That(Host.Clock.Real, Is.LessThan(end), "It did not happen within an hour of play.");
            RunFor(.1);
            StepUntil(() => !logger.IsSending);
        }
    }

    [Test]
    public void BagsGoOutOnlyAfterAYesAndNeverAfterANo()
    {
        Buy("before the question");
        RunFor(30);
        // Without an answer nothing is uploaded, yet the bags are already on the disk. Two or
        // three files are both right.
        Assert.That((Service.Upload.Calls.Count, Directory.GetFiles(Folder, "*.bin").Length), Is.EqualTo((0, 2)).Or.EqualTo((0, 3)));

        logger.Allow(true);
        PlayUntil(() => arrived.ContainsKey("before the question"));

        // The upload now stays unanswered, so the no below arrives while a bag is on its way.
        Service.Upload.Default = Outcome.Never;
        Buy("on its way");
        var before = Service.Upload.Calls.Count;
        StepUntil(() => Service.Upload.Calls.Count > before, .1);
        logger.Allow(false);
        Service.Upload.Default = Outcome.Succeed;
        Buy("after the no");
        RunFor(40);
        // The one call is the bag that was under way; 40 seconds after the no there has been no
        // other.
        Assert.That(Service.Upload.Calls, Has.Count.EqualTo(before + 1));

        // Reported while refused and just a second before the new yes. It must not go out along
        // with what is allowed afterwards.
        Buy("in the open bag");
        RunFor(1);
        logger.Allow(true);
        Buy("allowed again");
        PlayUntil(() => arrived.ContainsKey("allowed again"));
        RunFor(30);
        Assert.That(arrived.Keys, Is.EquivalentTo(new[] { "before the question", "allowed again" }));
    }

    [Test]
    public void WhoeverIsKilledAsHeAllowsReportsStillTellsNothingOfBefore()
    {
        logger.Allow(false);
        Buy("refused");
        RunFor(1);
        logger.Allow(true);

        // No step is taken after the yes, so the game dies before time has moved on. The refused
        // purchase must stay untold even so.
        BeginAnotherGame();
        logger.Allow(true);
        Buy("allowed");
        PlayUntil(() => arrived.ContainsKey("allowed"));
        RunFor(30);

        Assert.That(arrived.Keys, Is.EqualTo(new[] { "allowed" }));
    }

    [Test]
    public void AnUploadSaysWhatItIs()
    {
        logger.Allow(true);
        logger.RewardedDisplay("lucky wheel", [new NameValue("both") { LongValue = 3, DoubleValue = 2.5 }, new NameValue("seen") { BoolValue = true }]);
        logger.AdvertisementRevenueEvent("unit", "rewarded", .02, "exact", "wheel", "network", "theirs", "film", null);
        PlayUntil(() => bags.Exists(bag => bag.Batch.AdvertisementRevenues.Count > 0));

        var bag = bags.Find(one => one.Batch.AdvertisementRevenues.Count > 0)!;
        Assert.That(bag.Query, Does.Match(@"^\?b=\d+&h=\d+$"));
        Assert.That(bag.Headers, Does.ContainKey("Ts").And.ContainKey("App-Version"));
        Assert.That((bag.Headers["Content-Type"], bag.Headers["Api-Key"], bag.Headers["Schema-Version"], bag.Headers["torvex-version"]),
            Is.EqualTo(("application/octet-stream", "the key", "2.2.0", "1.2.6")));
        var display = bag.Batch.AdvertisementDisplays.Single();
        Assert.That((display.AdType, display.Location), Is.EqualTo((Brivant.Analytics.Data.Events.AdType.rewardedvideo, "lucky wheel")));
        // When a long and a double are both set, the double wins and the long travels as 0. A bool
        // travels as the byte 1.
        Assert.That(display.Parameters.Select(one => (one.Name, one.Type, one.ValueDouble, one.ValueLong, one.ValueByte)), Is.EqualTo(new[]
        {
            ("both", Brivant.Analytics.Data.ValueType.DoubleType, 2.5, 0L, (byte)0), ("seen", Brivant.Analytics.Data.ValueType.ByteValue, 0, 0, (byte)1),
        }));
        Assert.That(bag.Batch.UserProperties.Select(one => one.Type), Is.SupersetOf(new[]
        {
            UserPropertyType.UserId, UserPropertyType.Aid, UserPropertyType.LocalId, UserPropertyType.Amid, UserPropertyType.Asid, UserPropertyType.Gaid,
        }));
        Assert.That((bag.Batch.DeviceInfo.Platform, bag.Batch.DeviceStatus.DeviceAvailableBytesKnown), Is.EqualTo(("Android", true)));
    }

    [Test]
    public void BagsAreClosedEverLessOften()
    {
        List<int> closes = [];
        var files = 0;
        for (var pass = 1; pass <= 60; pass++)
        {
            Buy($"{pass}");
            Host.Step(.5);
            // Without waiting for the workers a file could be counted a pass too late.
            Rest();
            // A closed bag is followed by another file, in the next pass.
            if (Directory.GetFiles(Folder, "*.bin").Length is var now && now > files)
                closes.Add(pass - 1);
            files = now;
        }
        // Nothing is allowed, so no file is sent away and the count only grows. After the second
        // bag the gaps are 1, 2, 3 and so on up to 9 passes of half a second, so each bag stays
        // open half a second longer than the one before.
        Assert.That(closes, Is.EqualTo(new[] { 0, 5, 6, 8, 11, 15, 20, 26, 33, 41, 50 }));
    }

    [Test]
    public void AnAddressInTheSettingsGetsTheBagsAndAsksEverybodyFirst()
    {
        Host.End();
        // Service is looked up at each request, so the bags reach the service of the game begun
        // below and not that of the one just ended.
        using var outside = new LocalServer(request => Service.Receive(request));
        File.WriteAllText(Path.Combine(DataFolder, ServiceAddresses.FileName), $$"""{ "events": "{{outside.Address}}", "eventsKey": "key" }""");
        BeginAnotherGame();
        Host.Device.Region = "JP";
        Assert.That(Halvik.Locale.GdprRegion, Is.True);
        Buy("abroad");
        RunFor(20);
        // Twenty seconds are enough to close bags, so the silence comes from the missing answer
        // and not from a lack of things to send.
        Assert.That(WebDoor.Connected, Is.Empty);

        logger.Allow(true);
        PlayUntil(() => arrived.ContainsKey("abroad"));
        Assert.That(WebDoor.Connected, Is.EqualTo(new[] { "127.0.0.1" }));
    }

    /// <summary>
    /// Halves go to the even neighbour: 0.0000005 is 0.5 millionths and becomes 0, 0.0000015 is 1.5
    /// and becomes 2. The last price is the largest decimal, which no long can hold as millionths:
    /// that purchase is left out and one fault is reported.
    /// </summary>
    [TestCase("0.0000005", 0L), TestCase("0.0000015", 2L), TestCase("12.99", 12990000L), TestCase("79228162514264337593543950335", null)]
    public void PricesTravelInMillionths(string price, long? expected)
    {
        logger.Allow(true);
        // The false in front keeps this purchase from being sent; otherwise its 5000000 would
        // stand among the results.
        logger.InAppPurchase(false, 5, "EUR", 1, "gems", "only a test", true);
        logger.InAppPurchase(true, decimal.Parse(price), "EUR", 1, "gems", "real", true);
        Buy("next");
        PlayUntil(() => arrived.ContainsKey("next"));

        var purchases = bags.SelectMany(bag => bag.Batch.InApps).Where(one => one.TransactionId != "next").Select(one => one.LocalizedPriceAmountMicros);
        Assert.That(purchases, Is.EqualTo(expected is { } micros ? [micros] : Array.Empty<long>()));
        Assert.That(TakeFaults(), Has.Count.EqualTo(expected is null ? 1 : 0));
    }

    [Test]
    public void ABagThatTheServiceNeverWantsHoldsUpNoOther()
    {
        foreach (var name in new[] { "first", "second", "unwanted" })
        {
            Buy(name);
            // Twelve seconds put each purchase into a bag of its own.
            RunFor(12);
        }
        // The lowest number is the oldest bag, so it is "first" that can no longer be read, and
        // the refusal below meets the newest, "unwanted".
        File.WriteAllText(Directory.GetFiles(Folder, "*.bin").Order().First(), "damaged");
        Service.Upload.Next(Outcome.Cancel, "422");
        logger.Allow(true);
        List<string> told = [];
        PlayUntil(() =>
        {
            // Faults are gathered over all passes, as the corrupt file and the refusal may be
            // reported at different times.
            told.AddRange(TakeFaults().Select(fault => fault.Exception.Message));
            return arrived.Count == 2 && told.Exists(message => message.Contains("File corrupted"));
        });

        Assert.That(told, Has.Some.Contains("422"));
        Assert.That(arrived.Keys, Is.EqualTo(new[] { "second", "unwanted" }), "The newest goes first, but one that was refused waits for the others.");
        Assert.That(Directory.GetFiles(Folder, "*.bin*"), Has.Length.LessThanOrEqualTo(2), "Sent bags leave nothing behind, not even backups.");
    }

    [Test]
    public void OfTooManyBagsTheOldestAreDropped()
    {
        Host.End();
        Directory.CreateDirectory(Folder);
        // Eight digits keep the order of names the same as the order of numbers.
        for (var i = 1; i <= 1005; i++)
            File.WriteAllText(Path.Combine(Folder, $"qv_batch_{i:D8}.bin"), "x");
        File.Delete(Path.Combine(DataFolder, "qv_prefs.dat"));
        BeginAnotherGame();
        RunFor(4);

        // Number 5 must be gone and 10 must remain, so the exact limit may lie anywhere between
        // without failing the test.
        Assert.That(File.Exists(Path.Combine(Folder, "qv_batch_00000005.bin")), Is.False);
        Assert.That(File.Exists(Path.Combine(Folder, "qv_batch_00000010.bin")), Is.True);
    }

    /// <summary>Whatever happens, each purchase is with the service once, or was refused by the player.</summary>
    [Test]
    public void EveryReportArrivesOnce([Values(1, 2, 3)] int seed)
    {
        var luck = new Random(seed);
        // Purchases that must arrive, and those that must not because they were made or still
        // waiting under a no.
        HashSet<string> owed = [], never = [];
        List<string> obstacles = [];
        var isAllowed = true;
        logger.Allow(true);
        for (var i = 0; i < 250; i++)
        {
            // Six to thirteen always buy, and so does a 4 or 5 whose condition fails, so purchases
            // outnumber disturbances.
            switch (luck.Next(14))
            {
                case 0:
                    Host.Sleep(luck.Next(100));
                    break;
                case 1:
                    // Killed, but not within the half second in which nothing is on the disk yet.
                    RunFor(6);
                    // The new game gets a new service, so its behaviour is carried over and a
                    // failing service goes on failing after the kill.
                    var upload = Service.Upload.Default;
                    BeginAnotherGame();
                    logger.Allow(isAllowed);
                    Service.Upload.Default = upload;
                    break;
                case 2:
                    // An orderly end, unlike the kill above, so nothing has to be written
                    // beforehand.
                    Host.End();
                    BeginAnotherGame();
                    logger.Allow(isAllowed);
                    break;
                case 3:
                    Service.Upload.Default = (Outcome)luck.Next(4);
                    break;
                case 4 when luck.Next(3) == 0:
                    isAllowed = !isAllowed;
                    logger.Allow(isAllowed);
                    if (isAllowed)
                        break;
                    // The order matters. With 3 and 5 owed and only 3 arrived, 5 moves to never
                    // and 3 stays owed; were owed narrowed first, 5 would be forgotten and its
                    // late arrival go unnoticed.
                    never.UnionWith(owed.Where(name => !arrived.ContainsKey(name)));
                    owed.IntersectWith(arrived.Keys);
                    break;
                case 5 when obstacles.Count == 0:
                    // The disk takes no more of the next bags.
                    var next = Directory.GetFiles(Folder, "*.bin").Select(path => int.Parse(Path.GetFileName(path)[9..17])).DefaultIfEmpty(0).Max();
                    // A folder under the temporary name makes writing that file fail. Twenty
                    // numbers are blocked, starting with the highest one on the disk.
                    obstacles.AddRange(Enumerable.Range(next, 20).Select(index => Path.Combine(Folder, $"qv_batch_{index:D8}.bin.new")));
                    obstacles.ForEach(path => Directory.CreateDirectory(path));
                    RunFor(luck.Next(15));
                    obstacles.ForEach(Directory.Delete);
                    obstacles.Clear();
                    // Time to write what was held back, so that a kill in the next round cannot
                    // lose it.
                    RunFor(6);
                    break;
                default:
                    var name = $"{i}";
                    (isAllowed ? owed : never).Add(name);
                    Buy(name);
                    RunFor(luck.NextDouble() * 4);
                    break;
            }
        }
        // After a last no, sending has to be possible again, or a refused purchase that was
        // wrongly kept would never show.
        if (!isAllowed)
            logger.Allow(true);
        Service.Upload.Default = Outcome.Succeed;
        // Whoever got no answer gives up, and tries again.
        RunFor(SilenceEnds);
        PlayUntil(() => owed.IsSubsetOf(arrived.Keys));
        TakeFaults();

        Assert.That(arrived.Values, Is.All.EqualTo(1));
        Assert.That(never.Where(arrived.ContainsKey), Is.Empty);
    }

    [Test]
    public void RestingFramesAllocateNothing()
    {
        logger.Allow(true);
        RunFor(30);
        var sizes = new List<long>();
        for (var i = 0; i < 300; i++)
        {
            // Counts this thread alone, so the workers do not disturb it, and neither waiting nor
            // the growth of the list falls within the measured span.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Host.Step(1 / 60.0);
            sizes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            Rest();
        }
        sizes.Sort();
        // Sorted, the entry at 270 being zero means that at least 271 of 300 frames allocated
        // nothing, which leaves room for a few that do some work.
        Assert.That(sizes[270], Is.Zero);
    }

    /// <summary>
    /// Begins a new host on the same folder without ending the old one, which stands for a killed
    /// game unless the caller has ended it. The wall clock is carried over, so time does not jump
    /// between the two.
    /// </summary>
    private void BeginAnotherGame()
    {
        var now = Host.Clock.Wall;
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = now;
        Host.Log.Handler = static (_, _) => { };
        Host.Faults.Output = static _ => { };
        BeginLogger();
    }
}
