/*
 * Writes small CSV sheets into the data folder and checks the records, or the list of problems,
 * that reading them gives. The nested classes are the schema: their fields and attributes say
 * which columns a sheet has and how its cells are converted. Harbour names HarbourAsset, which
 * names HarbourNode, and the sheet classes derive from that. Write makes a file, Read registers
 * the folder under "harbour" and requests the data; the request does the reading, so the sheets
 * must be written first.
 */
using Halvik;
using Halvik.DataManagement;

namespace Tests.Framework.Core.DataManagement;

public class SheetImportTests : HostTest
{
    /// <summary>
    /// The gap in the numbers matters: a cell with 5 is read as Rainy, while 7 has no name and is
    /// refused.
    /// </summary>
    public enum Weather { Sunny, Rainy = 5 }

    public abstract class HarbourNode : MetaDataStorageNode
    {
        public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => Name;
    }

    /// <summary>
    /// Has no sheet of its own. Its fields are filled from the sheet of the derived class, and
    /// asking for BoatBase gives the boats.
    /// </summary>
    public abstract class BoatBase : HarbourNode
    {
        public string displayName = "";
        /// <summary>
        /// An empty cell leaves the initial value, so a boat without a price costs 3.
        /// </summary>
        public double price = 3;
    }

    /// <summary>
    /// A field finds its column without regard to case and blanks: displayName takes "Display Name"
    /// and price takes "PRICE". A field without a column is a problem unless it is marked as
    /// optional or as not stored.
    /// </summary>
    [Sheet("Harbour Boats")]
    public class Boat : BoatBase
    {
        [Column("Boat ID", unique: true)] public string id = "";
        /// <summary>
        /// {Sheet} becomes the name of the sheet, so Duck.png is stored as "Harbour Boats/Duck.png"
        /// with its capital kept.
        /// </summary>
        [Prefix("{Sheet}/"), PreserveCase] public string picture = "";
        [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string product = "";
        [EmptyDefault(7)] public double speed;
        /// <summary>
        /// The sheets here have no such column, so the default for an empty cell applies and no
        /// problem is reported.
        /// </summary>
        [OptionalColumn, EmptyDefault(Weather.Rainy)] public Weather mood;
        public Weather weather;
        public bool big;
        public float length;
        public int? seats;
        public Colour paint;
        /// <summary>
        /// The cell is a resource path. If nothing is registered there, as with boats/missing, the
        /// field is null and no problem is raised.
        /// </summary>
        public SceneObject? template;
        [OptionalColumn] public Sprite? icon;
        /// <summary>
        /// The first argument lists alternative names for the first column. There is no "Winter",
        /// so the range starts at "Monday" and runs to "Sunday" in the order of the sheet, with one
        /// Day for each column.
        /// </summary>
        [ColumnRange("Winter,Monday", "Sunday")] public Day[] days = [];
        /// <summary>
        /// Comes from another sheet, by the condition on Trip, and not from a column of this one.
        /// </summary>
        public Trip[] trips = [];
        /// <summary>
        /// Neither this field nor the next one is looked for in the sheet, so their missing columns
        /// are not reported.
        /// </summary>
        [SerialiseIgnore] public int trip;
        [NotStored] public int soldiersAboard;
    }

    /// <summary>
    /// One cell of a column range: the heading goes into name and the cell into departures.
    /// </summary>
    public class Day : IRecord
    {
        [DataStorageNode.ColumnName] public string name = "";
        [DataStorageNode.ColumnValue] public int departures;
    }

    /// <summary>
    /// {Boat ID} is replaced by the cell of the boat being read, and the rows whose Boat column
    /// equals it become its trips. For crab these are reef and lagoon, in the order of the sheet.
    /// </summary>
    [DataStorageNode.SheetCondition("Harbour Trips", "where [>Boat<] = '{Boat ID}'")]
    public class Trip : IRecord
    {
        public string goal = "";
    }

    /// <summary>
    /// SingleElement allows one record; two rows are reported as "2 records".
    /// </summary>
    [Sheet("Harbour Rules"), SingleElement]
    public class Rules : HarbourNode
    {
        public int berths;
    }

    /// <summary>
    /// The classes below carry attributes that are refused, but only once their sheet exists. Tests
    /// that write no such sheet can therefore read the Harbour without a problem.
    /// </summary>
    public abstract class OddNode : HarbourNode;

    [SheetGroup("Grouped Piers", "Name", "Depth")]
    public class GroupedPier : OddNode
    {
        public string name = "";
    }

    [Sheet("Odd Piers")]
    public class OddPier : OddNode
    {
        [Query("Other", "Depth", "where")] public int depth;
        [SelectColumn("Other", "Length")] public int length;
        public Rope[] ropes = [];
    }

    [DataStorageNode.SheetGroup("Ropes", "Pier", "Colour")]
    public class Rope : IRecord;

    public class HarbourAsset : MetaDataStorageAsset
    {
        public override Type BaseNodeType => typeof(HarbourNode);
    }

    public class Harbour : MetaDataStorage
    {
        public override Type AssetType => typeof(HarbourAsset);
    }

    /// <summary>
    /// Covers the awkward parts of the format: a comma, doubled quotes and a line break inside
    /// quoted cells, an empty line between records, and true and FALSE in different case. The
    /// columns stand in another order than the fields.
    /// </summary>
    private const string GoodBoats = """"
        Boat ID,Display Name,PRICE,picture,product,speed,weather,big,length,seats,paint,template,icon,Monday,Tuesday,Sunday
        duck,"Rubber Duck, ""yellow""",1.5e3,Duck.png,AppId.duck,,sunny,true,4.25,,#FF0000FF,boats/duck,coin,1,2,3

        crab,"Crab
        Two",,Crab.png,AppId.crab,9,5,FALSE,1,12,#00FF0080,boats/missing,,4,5,6
        """";

    [Test]
    public void ASheetBecomesRecordsByItsClassAlone()
    {
        var duck = new SceneObject("Duck");
        Host.Resources.Register("boats/duck", () => duck);
        Write("Harbour Boats", GoodBoats);
        Write("Harbour Trips", "goal,boat\nreef,crab\nisland,duck\nlagoon,crab\n");
        Write("Harbour Rules", "berths\n4\n");

        var harbour = Read()!;
        var boats = harbour.GetDataStorage<Boat>();

        Assert.That(boats, Has.Count.EqualTo(2));
        var (first, second) = (boats[0], boats[1]);
        Assert.Multiple(() =>
        {
            Assert.That((first.id, first.displayName, first.price), Is.EqualTo(("duck", "Rubber Duck, \"yellow\"", 1500)));
            // The line break in the cell depends on how the source file was saved, so it is made
            // uniform before comparing.
            Assert.That((second.displayName.ReplaceLineEndings("|"), second.price), Is.EqualTo(("Crab|Two", 3)));
            Assert.That((first.picture, first.product), Is.EqualTo(("Harbour Boats/Duck.png", Halvik.Helper.ApplicationConfiguration.BuildIdentifier + ".duck")));
            Assert.That((first.speed, second.speed, first.mood), Is.EqualTo((7, 9, Weather.Rainy)));
            Assert.That((first.weather, second.weather, first.big, second.big), Is.EqualTo((Weather.Sunny, Weather.Rainy, true, false)));
            Assert.That((first.length, first.seats, second.seats), Is.EqualTo((4.25f, (int?)null, (int?)12)));
            Assert.That((first.paint, second.paint.G), Is.EqualTo((new Colour(1, 0, 0), 1f)));
            Assert.That((first.icon, second.icon), Is.EqualTo((Sprite.Find("coin")!, (Sprite?)null)));
            // Compared with == outside the assertion, so that the operator of the type decides and
            // not NUnit's own equality.
            Assert.That((first.template == duck, second.template == null), Is.EqualTo((true, true)));
            Assert.That(second.days.Select(day => (day.name, day.departures)), Is.EqualTo(new[] { ("Monday", 4), ("Tuesday", 5), ("Sunday", 6) }));
            Assert.That(second.trips.Select(trip => trip.goal), Is.EqualTo(new[] { "reef", "lagoon" }));
            Assert.That(harbour.GetSingleDataStorage<Rules>().berths, Is.EqualTo(4));
            Assert.That(harbour.GetDataStorage<BoatBase>(), Is.EqualTo(boats));
            Assert.That(first.asset == harbour.asset, Is.True);
        });
    }

    [Test]
    public void EveryMistakeIsListedWithItsPlace()
    {
        // Rows count from 1 with the heading as row 1, so the first boat is row 2; row 0 means the
        // sheet as a whole. NaN, "Sunny,Rainy" and 7 are here because the .NET parsers for numbers
        // and enums would accept them. 1e99 is too large for a float. The last row has 14 cells
        // under 15 headings and is reported once as a whole, without a word on its empty Boat ID.
        Write("Harbour Boats", """
            Boat ID,Display Name,Price,product,speed,weather,big,length,seats,paint,template,Monday,Tuesday,Sunday,Captain
            duck,A,cheap,x,NaN,"Sunny,Rainy",yes,1e99,1.5,red,,1,2,3,Ann
            duck,B,1,x,2,7,true,1,1,#00FF00FF,,1,two,3,Bob
            ,C,1,x,2,Sunny,true,1,1,#00FF00FF,,1,2,3
            """);
        Write("Harbour Rules", "berths,berths\n1,1\n2,2\n");

        var problems = Assert.Throws<SheetException>(() => Read())!.Problems;

        // The order is free but the number of equal entries counts: the doubled heading "berths"
        // is reported once for each of its two columns.
        Assert.That(problems.Select(problem => (problem.Sheet, problem.Row, problem.Column, problem.Found)), Is.EquivalentTo(new[]
        {
            ("Harbour Boats", 1, "picture", ""),
            ("Harbour Boats", 1, "Captain", "Captain"),
            ("Harbour Boats", 2, "Price", "cheap"),
            ("Harbour Boats", 2, "speed", "NaN"),
            ("Harbour Boats", 2, "weather", "Sunny,Rainy"),
            ("Harbour Boats", 2, "big", "yes"),
            ("Harbour Boats", 2, "length", "1e99"),
            ("Harbour Boats", 2, "seats", "1.5"),
            ("Harbour Boats", 2, "paint", "red"),
            ("Harbour Boats", 3, "Boat ID", "duck"),
            ("Harbour Boats", 3, "weather", "7"),
            ("Harbour Boats", 3, "Tuesday", "two"),
            ("Harbour Boats", 4, "", "14 cells"),
            ("Harbour Trips", 0, "", "no such sheet"),
            ("Harbour Rules", 1, "berths", "berths"),
            ("Harbour Rules", 1, "berths", "berths"),
            ("Harbour Rules", 0, "", "2 records"),
        }));
        Assert.That(problems.First(problem => problem.Found == "cheap").ToString(),
            Is.EqualTo("Sheet \"Harbour Boats\", row 2, column \"Price\": found \"cheap\", expected a number."));
    }

    [TestCase("Grouped Piers", "SheetGroupAttribute")]
    [TestCase("Odd Piers", "QueryAttribute", "SelectColumnAttribute", "SheetGroupAttribute")]
    public void AttributesThatNothingReadsAreRefusedByName(string sheet, params string[] attributes)
    {
        Write(sheet, "name,depth,length,ropes\nlong,1,2,3\n");

        var problems = Assert.Throws<SheetException>(() => Read())!.Problems;

        // The expectation text has to name the attribute, so that the reader knows what to take
        // out.
        foreach (var attribute in attributes)
            Assert.That(problems.Select(problem => problem.Expected), Has.Some.Contains(attribute));
    }

    /// <summary>
    /// The cases in turn: two languages that differ only in case, an empty text in the first and in
    /// the second language, two keys that differ only in case, and a quote that is never closed,
    /// which belongs to no column.
    /// </summary>
    [TestCase("Key,en-US,de,DE\nGate,Gate,Tor,Tor\n", "DE")]
    [TestCase("Key,en-us,de\nGate,,Tor\n", "en-us")]
    [TestCase("Key,en-us,de\nGate,Gate,\n", "de")]
    [TestCase("Key,en-us\nGate,Gate\nGATE,Gate\n", "Key")]
    [TestCase("Key,en-us\nGate,\"Gate\nBus,Bus\n", "")]
    public void TextTablesMustBeComplete(string sheet, string column)
    {
        Write("Texts", sheet);
        DesignSheets.Register<LocalisationDataStorage>("texts", DataFolder);

        var problems = Assert.Throws<SheetException>(() => Host.Resources.Get<LocalisationDataStorage>("texts"))!.Problems;

        Assert.That(problems.Select(problem => problem.Column), Does.Contain(column).IgnoreCase);
    }

    /// <summary>
    /// The same sheet with and without a UTF-8 byte order mark in front; the mark must neither
    /// become part of the first heading nor excuse wrong bytes later on.
    /// </summary>
    [TestCase(false), TestCase(true)]
    public void ASheetFromAnOldSpreadsheetProgramIsNoText(bool marked)
    {
        byte[] mark = marked ? [0xEF, 0xBB, 0xBF] : [];
        File.WriteAllBytes(Path.Combine(DataFolder, "Harbour Rules.csv"), [.. mark, .. "berths\n4\n"u8]);
        Assert.That(Read()!.GetSingleDataStorage<Rules>().berths, Is.EqualTo(4));

        // An umlaut in one byte.
        File.WriteAllBytes(Path.Combine(DataFolder, "Harbour Rules.csv"), [.. mark, .. "berths\n4"u8, 0xFC, 10]);
        // Without this the request below would be answered with the data already read.
        Host.Resources.Unload("harbour");
        Assert.That(Assert.Throws<SheetException>(() => Host.Resources.Get<Harbour>("harbour"))!.Message, Does.Contain("UTF-8"));
    }

    [Test]
    public void AMendedSheetIsReadAtTheNextRequest()
    {
        Write("Harbour Rules", "berths\nmany\n");
        Assert.Throws<SheetException>(() => Read());
        Write("Harbour Rules", "berths\n3\n");

        // A failed read is not kept: the same request reads the file again, with no Unload in
        // between.
        Assert.That(Host.Resources.Get<Harbour>("harbour")!.GetSingleDataStorage<Rules>().berths, Is.EqualTo(3));
    }

    [Test]
    public void FramesGoOnWhileAWorkerReads()
    {
        Write("Harbour Rules", "berths\n3\n");
        DesignSheets.Register<Harbour>("harbour", DataFolder);

        var request = Host.Resources.GetAsync<Harbour>("harbour");
        // The host keeps stepping until the request is done, and the later Get must return the
        // very same object instead of reading again.
        StepUntil(() => request.IsDone);

        Assert.That(request.Result!.HasDataStorage<Rules>(), Is.True);
        Assert.That(Host.Resources.Get<Harbour>("harbour") == request.Result, Is.True);
    }

    [Test]
    public void UnloadedSheetsAreReadAgain()
    {
        Write("Harbour Rules", "berths\n3\n");
        var harbour = Read()!;
        var rules = harbour.GetSingleDataStorage<Rules>();
        harbour.Unload();

        // The variable still refers to the old record, but the type's == treats an unloaded one as
        // null; Is.Null would look at the reference alone.
        Assert.That(rules == null, Is.True);
        Assert.That(Host.Resources.Get<Harbour>("harbour")!.GetSingleDataStorage<Rules>().berths, Is.EqualTo(3));
    }

    private void Write(string sheet, string text) => File.WriteAllText(Path.Combine(DataFolder, sheet + ".csv"), text);

    /// <summary>
    /// Wrong sheets make the request throw a SheetException, and nothing is reported earlier, at
    /// registration.
    /// </summary>
    private Harbour? Read()
    {
        DesignSheets.Register<Harbour>("harbour", DataFolder);
        return Host.Resources.Get<Harbour>("harbour");
    }
}
