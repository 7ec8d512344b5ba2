/*
 * Writes objects to JSON through JsonDotNetHelper, reads them back and compares either the values
 * or the text of a second writing. The nested classes are samples for single rules. Where a
 * declared type hides the real one, as in a set of objects, the text carries a type name, and
 * reading refuses types that are no data. Writing something unfit throws, while a failed read
 * reports a fault and yields null unless the caller asks for the exception. A test that provokes
 * faults collects them with TakeFaults.
 */
using Halvik;
using Halvik.Io.Path;
using Halvik.Json;
using Halvik.Maths;

namespace Tests.Framework.Core.Json;

public class JsonTests : HostTest
{
    public class Medal
    {
        public string name = "";
        [SerialiseName("n")] private int count;

        public int Count
        {
            get => count;
            set => count = value;
        }
    }

    /// <summary>
    /// The pairs declare their values as Medal, so a GoldMedal inside keeps its class only if its
    /// type is written there too.
    /// </summary>
    public class GoldMedal : Medal
    {
        public Medal? inner;
        public List<KeyValuePair<string, Medal>> pairs = [];
    }

    /// <summary>
    /// A delegate is code and not data, so this class is refused both in writing and in reading.
    /// </summary>
    public class Alarm
    {
        public Action? ring;
    }

    public class Stamp(string name)
    {
        public string name = name;

        public Stamp(int number) : this($"{number}")
        {
        }
    }

    public enum Rank { Recruit, Sergeant }

    public class Badge
    {
        [SerialiseEnumerationAsString(forceLowerCase: true)] public Rank rank;
        /// <summary>
        /// An int has no names to be written by, so writing a Badge fails here and the message
        /// names this member.
        /// </summary>
        [SerialiseEnumerationAsString] public int wrong;
    }

    public class Ledger : HostScriptableObject
    {
        public int pages;
        public Ledger? next;
    }

    [Test]
    public void AnAssetThatWasReadIsSwitchedOn()
    {
        // The inner ledger is the one to watch: the reader builds it in the midst of the outer
        // one, and registering for updates must work on it as well.
        var ledger = JsonDotNetHelper.DeserialiseObject<Ledger>("""{"pages":3,"next":{"pages":4}}""")!;

        Assert.That((ledger.pages, ledger.next!.pages), Is.EqualTo((3, 4)));
        Assert.That(() => ledger.next.RegisterForUpdate(UpdateType.Update), Throws.Nothing);
    }

    [Test]
    public void WhateverIsWrittenCanBeRead()
    {
        // The set is declared for objects, so nothing in its type says what an element was; the
        // text itself must tell, or the element comes back as something else.
        var medals = new HashSet<object>
        {
            "text", 5L, 0.5, true, new GoldMedal { name = "兵", Count = 3, inner = new GoldMedal(), pairs = [new("a", new GoldMedal())] },
            new List<Rank> { Rank.Sergeant }, new Dictionary<string, Medal> { ["x"] = new GoldMedal() }, new[] { 1, 2 }, new byte[] { 7 },
            new SystemPath("/bay/boat"), new Base64Holder(),
            1.5f, 'c', ulong.MaxValue, 12345678901234567890.10m, double.NaN, Rank.Sergeant, TimeSpan.FromDays(3), Guid.NewGuid(), DateTime.UtcNow, DateTimeOffset.Now,
            new KeyValuePair<string, int>("a", 1), new KeyValuePair<Rank, object>(Rank.Sergeant, TimeSpan.Zero), (1, "a"), "2026-01-01T10:00:00Z",
            new VersionNumber("1.2"), Normal.up, Angle.FromDegrees(30), Base64String.FromString("YQ=="), BitField.FromInt(5), new RelativePath("a/b"),
        };

        var text = JsonDotNetHelper.SerialiseObject(medals);
        var read = JsonDotNetHelper.DeserialiseObject<HashSet<object>>(text, rethrowException: true)!;

        // Characters such as 兵 must be escaped, so that the text is plain ASCII.
        Assert.That(text, Has.All.LessThanOrEqualTo('\u007F'));
        // Comparing a second writing with the first also covers classes without an equality of
        // their own, such as Base64Holder.
        Assert.That(JsonDotNetHelper.SerialiseObject(read), Is.EqualTo(text));
        Assert.That(read.OfType<byte[]>().Single(), Is.EqualTo(new byte[] { 7 }));
        var gold = read.OfType<GoldMedal>().Single();
        Assert.That((gold.name, gold.Count, gold.inner is GoldMedal, gold.pairs[0].Value is GoldMedal), Is.EqualTo(("兵", 3, true, true)));
        Assert.That(read.OfType<BasePath>().Select(path => path.pathString), Is.EqualTo(new[] { "/bay/boat", "a/b" }));
        // Except goes by Equals, so a 1.5f that came back as a double would be listed here, and so
        // would a date text that became a DateTime. NaN passes, because Equals takes it as equal
        // to itself.
        Assert.That(medals.Where(value => value is ValueType or BitField or string).Except(read), Is.Empty, "These came back as something else.");
    }

    [Test]
    public void ATextThatLooksLikeADateStaysAsItIs()
    {
        var notes = new Dictionary<string, string> { ["born"] = "2026-01-01T10:00:00Z" };

        Assert.That(JsonDotNetHelper.DeserialiseObject<Dictionary<string, string>>(JsonDotNetHelper.SerialiseObject(notes)), Is.EqualTo(notes));
    }

    [Test]
    public void ADictionaryMayHaveAnyKeys()
    {
        // Json.NET uses names such as $type, $id and $ref for its own remarks, so as keys they
        // must be marked as ordinary. $type and $$type are both present: the marking must not turn
        // one into the other, or an entry would be lost.
        var names = new Dictionary<string, object> { ["a"] = 1L, ["$type"] = "boat", ["$id"] = "7", ["$ref"] = "7", ["$values"] = 2L, ["$value"] = 3L, ["$$type"] = 4L, ["$b"] = 5L };

        Assert.That(JsonDotNetHelper.DeserialiseObject<Dictionary<string, object>>(JsonDotNetHelper.SerialiseObject(names)), Is.EqualTo(names));
    }

    /// <summary>
    /// Holds values that outside code cannot assign: a readonly field, a private setter and
    /// properties without a setter. Both lists begin with an entry, which shows whether reading
    /// replaces or adds.
    /// </summary>
    public class Regiment
    {
        public List<string> names = ["Ann"];
        public readonly int founded;

        public Regiment()
        {
        }

        public Regiment(int year, string name)
        {
            (founded, Level, Flag) = (year, 3, name);
            names.Add(name);
            Guests.Add(name);
        }

        public int Level { get; private set; }
        public string Flag { get; } = "";
        public List<string> Guests { get; } = ["Bob"];
    }

    [Test]
    public void ValuesThatOnlyTheirClassMaySetComeBackToo()
    {
        var text = JsonDotNetHelper.SerialiseObject(new Regiment(1990, "Cleo"));
        var read = JsonDotNetHelper.DeserialiseObject<Regiment>(text)!;

        Assert.That(JsonDotNetHelper.SerialiseObject(read), Is.EqualTo(text));
        Assert.That((read.founded, read.Level, read.Flag), Is.EqualTo((1990, 3, "Cleo")));
        // A new Regiment already holds Ann. Adding the stored Ann and Cleo to that would give
        // three names, and two are expected.
        Assert.That((read.names, read.Guests), Is.EqualTo((new[] { "Ann", "Cleo" }, new[] { "Bob", "Cleo" })), "Nothing is added to what a new object begins with.");
    }

    public class Base64Holder
    {
        public double? price = 3;
        public Medal[] medals = [new GoldMedal()];
    }

    [Test]
    public void PathsStoreTheirTextAlone() =>
        Assert.That(JsonDotNetHelper.SerialiseObject(new RelativePath("a/b")), Is.EqualTo("""{"pathString":"a/b"}"""));

    [Test]
    public void NamesOfTypesComeWithoutTheirProjectAndOldOnesStayReadable()
    {
        // The list is declared for Medal, so its GoldMedal needs a type name, which comes without
        // the assembly.
        var text = JsonDotNetHelper.SerialiseObject(new List<Medal> { new GoldMedal() });
        Assert.That(text, Does.Contain("\"Tests.Framework.Core.Json.JsonTests+GoldMedal\""));

        // Puts a foreign assembly name behind the type; the reader must find the class by the
        // type's name alone.
        var moved = text.Replace("JsonTests+GoldMedal", "JsonTests+GoldMedal, SomeOldProject");
        Assert.That(JsonDotNetHelper.DeserialiseObject<List<Medal>>(moved)![0], Is.TypeOf<GoldMedal>());
    }

    /// <summary>
    /// A refused type counts wherever it stands: alone, as the element of an array, or as an
    /// argument two generics deep, although List and Dictionary themselves are accepted elsewhere.
    /// </summary>
    [TestCase("System.Diagnostics.Process")]
    [TestCase("System.IO.FileInfo, System.Runtime")]
    [TestCase("System.Collections.Generic.List`1[[System.Diagnostics.Process, System.Diagnostics.Process]]")]
    [TestCase("System.Collections.Generic.Dictionary`2[[System.String],[System.Collections.Generic.List`1[[System.IO.FileInfo]]]]")]
    [TestCase("System.Diagnostics.Process[]")]
    [TestCase("Halvik.SaveGameManager")]
    [TestCase("Halvik.Cache.BinaryAsset")]
    [TestCase("Engine.SceneObject")]
    [TestCase("Tests.Framework.Core.Json.JsonTests+Alarm")]
    [TestCase("System.Action")]
    [TestCase("No.Such.Type")]
    public void ATextCannotBuildWhatIsNoData(string type)
    {
        // An element of a set of objects may be of any type, so the declaration does not help to
        // refuse it; the name itself must be judged.
        var text = "[{\"$type\":\"" + type + "\"}]";

        Assert.That(JsonDotNetHelper.DeserialiseObject<HashSet<object>>(text), Is.Null);
        // Looks for the name up to its first comma or bracket: System.IO.FileInfo without its
        // assembly, and a generic type by its outer name.
        Assert.That(TakeFaults().Single().Exception.ToString(), Does.Contain(type.Split(',')[0].Split('[')[0]));
    }

    [Test]
    public void WhatCouldNotBeReadIsNotWrittenEither()
    {
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new HashSet<object> { new Alarm() }), Throws.Exception);
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new HashSet<object> { new FileInfo("x") }), Throws.Exception);
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new HashSet<object> { new Stamp(3) }), Throws.Exception, "Reading would not know which constructor to call.");
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new List<Action> { () => { } }), Throws.Exception);
        // Here new() takes the set's element type and makes a bare System.Object.
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new HashSet<object> { new() }), Throws.Exception);
        Assert.That(() => JsonDotNetHelper.SerialiseObject(new Dictionary<(int, int), int> { [(1, 2)] = 3 }), Throws.Exception, "Its keys would be mere texts.");
    }

    [Test]
    public void EnumerationsGoByNameOnlyWhereAskedFor()
    {
        // Without the attribute the number is stored, 1 for Sergeant, so putting Rank into another
        // order would change what stored texts mean.
        Assert.That(JsonDotNetHelper.SerialiseObject(new List<Rank> { Rank.Sergeant }), Is.EqualTo("[1]"));
        Assert.That(Assert.Throws<InvalidOperationException>(() => JsonDotNetHelper.SerialiseObject(new Badge()))!.Message, Does.StartWith("Cannot convert: wrong"));
    }

    public class Diary
    {
        private string secret = "";

        public void Write(string line) => secret += line;
        public string Read() => secret;
    }

    [Test]
    public void PrivateMembersAreStoredOnlyWhenAskedFor()
    {
        var diary = new Diary();
        diary.Write("rain");

        Assert.That(JsonDotNetHelper.SerialiseObject(diary), Is.EqualTo("{}"));
        var all = JsonDotNetHelper.SerialiseObject(diary, includePrivateVariables: true);
        Assert.That(JsonDotNetHelper.DeserialiseObject<Diary>(all, includePrivateVariables: true)!.Read(), Is.EqualTo("rain"));
        // The wish for private members holds for a single call. The same object is written as
        // empty again, so what was worked out for its class with the flag must not be reused
        // without it.
        Assert.That(JsonDotNetHelper.SerialiseObject(diary), Is.EqualTo("{}"));
    }

    [Test]
    public void ADamagedTextIsReportedAndEmpty()
    {
        // The bracket is never closed. The numbers read so far are dropped as well, so the caller
        // gets null and not part of a list.
        Assert.That(JsonDotNetHelper.DeserialiseObject<List<int>>("[1, 2"), Is.Null);
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }
}
