/*
 * Guards the binary form of the event bags: what is packed must come back the same, fields must
 * keep their order, and damaged or oversized bags must be refused. Fill builds a complete batch by
 * reflection, Pack turns it into bytes, and CompressionHelper and BagReader carry it there and
 * back. Because Fill and FieldsOf read the table types themselves, a newly added field is covered
 * by the round trip without a change here.
 */
using System.Collections;
using System.Reflection;
using Brivant.Analytics.Data;
using Brivant.Analytics.Data.Events;
using Brivant.Analytics.Helpers;
using Game.Services;
using Google.FlatBuffers;
using Newtonsoft.Json;

namespace Tests.Game.Reports.Publisher;

public class BatchSchemaTests
{
    [Test]
    public void EveryTableTravelsThereAndBack()
    {
        // A fixed seed gives the same batch at each run, so a failure can be repeated.
        var luck = new Random(7);
        var sent = (BatchT)Fill(typeof(BatchT), luck);

        var arrived = BagReader.Read(new BagReader().Unpack(CompressionHelper.Compress(Pack(sent))));

        // Compared as JSON, which reaches into nested tables and lists where plain equality of
        // objects would compare references.
        Assert.That(JsonConvert.SerializeObject(arrived), Is.EqualTo(JsonConvert.SerializeObject(sent)));
    }

    /// <summary>Where readers look for each field; a changed order would make old and new bags lie to each other.</summary>
    [TestCase(typeof(BatchT), "ApplicationId ApplicationVersion DevicePseudoId BatchIndex UserProperties UserPropertyChanged CustomEvents AdvertisementDisplays AdvertisementRevenues AdvertisementOpportunityMissed WaterfallInfos AttResponses GameStarteds GameEndeds UserPlays GridGenerateds AchievementUnlocks VirtualCurrencies InApps Logins LoadGames FramePaces LowMemoryWarnings UserActivities CollectionUnits CollectionTransitions SoftCurrencies CreationTs SaveTs DeviceInfo DeviceStatus")]
    [TestCase(typeof(InAppEventT), "LocalizedPriceAmountMicros IsoCurrencyCode TransactionId Quantity ProductId Validated RealActivity Ts")]
    [TestCase(typeof(AdvertisementRevenueEventT), "AdunitId AdunitFormat CreativeId NetworkName NetworkPlacement Placement PublisherRevenue Precision Parameters RealActivity Ts")]
    [TestCase(typeof(DeviceStatusT), "DeviceAvailableBytes DeviceAvailableBytesKnown DiskErrorReported NetworkReachability LastUnsentBatchIndex CurrentBatchIndex")]
    public void FieldsKeepTheirPlaces(Type table, string fields) => Assert.That(string.Join(" ", FieldsOf(table).Select(field => field.Name)), Is.EqualTo(fields));

    [Test]
    public void OnlySomeEventsComeFromThePlayerUnlessSaidOtherwise()
    {
        // A fresh instance shows the default of RealActivity. Cutting six characters removes
        // "EventT", so "LoginEventT" is listed as "Login".
        var active = typeof(EventParameterT).Assembly.GetTypes().Where(type => type.Namespace == typeof(EventParameterT).Namespace && type.Name.EndsWith("EventT", StringComparison.Ordinal))
            .Where(type => (bool)type.GetProperty("RealActivity")!.GetValue(Activator.CreateInstance(type))!).Select(type => type.Name[..^6]);

        Assert.That(active, Is.EquivalentTo(new[] { "AttResponse", "GameStarted", "GameEnded", "UserPlay", "AchievementUnlock", "Login", "UserActivity" }));
    }

    [Test]
    public void DamagedBagsAreRefusedAndNeverBringTheReaderDown()
    {
        var luck = new Random(11);
        var sound = Pack((BatchT)Fill(typeof(BatchT), luck));
        var reader = new BagReader();
        var refused = 0;
        for (var i = 0; i < 4000; i++)
        {
            // Every third bag is also cut to a random length, possibly to nothing. The range makes
            // a copy, so the sound bytes stay whole for the next round.
            var damaged = sound[..(i % 3 == 0 ? luck.Next(sound.Length) : sound.Length)];
            // Overwrites one to five bytes; an empty bag has none to overwrite.
            for (var j = luck.Next(1, 6); j > 0 && damaged.Length > 0; j--)
                damaged[luck.Next(damaged.Length)] = (byte)luck.Next(256);
            try
            {
                // Damage may go unnoticed, for instance in the middle of a text, but if it is
                // noticed it must surface as InvalidDataException. Another exception would escape
                // the catch and fail the test.
                BagReader.Read(reader.Unpack(CompressionHelper.Compress(damaged)));
            }
            catch (InvalidDataException)
            {
                refused++;
            }
        }
        Assert.That(refused, Is.GreaterThan(1000));
        Assert.That(() => reader.Unpack(sound), Throws.InstanceOf<InvalidDataException>(), "It is not packed.");
    }

    [Test]
    public void ASmallBagCannotUnfoldIntoAHugeOne()
    {
        // Five mebibytes of zeros shrink to very little, so the limit has to hold for the unpacked
        // size.
        Assert.That(() => new BagReader().Unpack(CompressionHelper.Compress(new byte[5 << 20])), Throws.InstanceOf<InvalidDataException>());

        // A thousand events that share one list, in which a thousand parameters are the same.
        var builder = new FlatBufferBuilder(1024);
        // The text is stored once and referred to by offsets, so the buffer takes some kilobytes.
        // Read out as objects it would be 1000 events with 1000 parameters of 1000 characters
        // each, a thousand million characters.
        var parameter = EventParameter.CreateEventParameter(builder, builder.CreateString(new string('x', 1000)));
        var parameters = CustomEvent.CreateParametersVector(builder, [.. Enumerable.Repeat(parameter, 1000)]);
        var one = CustomEvent.CreateCustomEvent(builder, parametersOffset: parameters);
        var events = Batch.CreateCustomEventsVector(builder, [.. Enumerable.Repeat(one, 1000)]);
        // FlatBuffers allows no nesting, so texts, vectors and inner tables must be finished
        // before this table is started.
        Batch.StartBatch(builder);
        Batch.AddCustomEvents(builder, events);
        builder.Finish(Batch.EndBatch(builder).Value);
        Assert.That(() => new BagReader().Unpack(CompressionHelper.Compress(builder.SizedByteArray())), Throws.InstanceOf<InvalidDataException>());
    }

    private static byte[] Pack(BatchT batch)
    {
        var builder = new FlatBufferBuilder(1024);
        builder.Finish(Batch.Pack(builder, batch).Value);
        return builder.SizedByteArray();
    }

    /// <summary>
    /// Reflection promises no order of properties, so the metadata token is used, which follows the
    /// order of declaration.
    /// </summary>
    private static IEnumerable<PropertyInfo> FieldsOf(Type table) => table.GetProperties().OrderBy(field => field.MetadataToken);

    /// <summary>A table with all that it can hold.</summary>
    private static object Fill(Type type, Random luck)
    {
        // Text comes before the general case, as string has no parameterless constructor. The "ä"
        // takes two bytes in UTF-8, so a mix-up of characters and bytes would show.
        if (type == typeof(string))
            return $"täxt {luck.Next()}";
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(luck.Next(Enum.GetValues(type).Length))!;
        // Must stand before the primitives: bool is one too, and converting a number below 200
        // would give true nearly each time.
        if (type == typeof(bool))
            return luck.Next(2) == 1;
        if (type.IsPrimitive)
            return Convert.ChangeType(luck.Next(200), type);
        var filled = Activator.CreateInstance(type)!;
        if (filled is IList list)
        {
            // Two entries, so that the order within a list is tested as well. Fill calls itself
            // for elements and fields, which ends only as long as no table contains itself.
            for (var i = 0; i < 2; i++)
                list.Add(Fill(type.GetGenericArguments()[0], luck));
            return list;
        }
        foreach (var field in FieldsOf(type))
            field.SetValue(filled, Fill(field.PropertyType, luck));
        return filled;
    }
}
