using Game.Services;

namespace Tests.Game.Services;

public class ServiceAddressesTests : HostTest
{
    [Test]
    public void AsShippedNobodyOutsideIsKnown()
    {
        Assert.That((ServiceAddresses.Here.Events, ServiceAddresses.Here.Accounts), Is.EqualTo(((string?)null, (string?)null)));
        Assert.That(WebDoor.AllowedHosts, Is.Empty);
    }

    [Test]
    public void OnlyTheHostsOfAddressesAreAllowedAndNoKeyIsSaid()
    {
        var said = Read("""{ "events": "https://events.example.org/in/", "accounts": "http://127.0.0.1:8080", "eventsKey": "secret" }""");

        Assert.That(ServiceAddresses.Here.Events, Is.EqualTo("https://events.example.org/in"));
        Assert.That(ServiceAddresses.Here.Accounts, Is.EqualTo("http://127.0.0.1:8080"));
        Assert.That(WebDoor.AllowedHosts, Is.EquivalentTo(new[] { "events.example.org", "127.0.0.1" }));
        Assert.That(said, Has.Count.EqualTo(1).And.All.Contains("events.example.org").And.None.Contains("secret"));
    }

    [TestCase("""{ "events": "http://example.org" }""", "'events' must begin with https")]
    [TestCase("""{ "accounts": "https://me:secret@example.org" }""", "'accounts' may hold no user name")]
    [TestCase("""{ "events": "https://example.org/?key=secret" }""", "'events' may hold no user name, query")]
    [TestCase("""{ "events": "file:///etc/hostname" }""", "'events' is no web address")]
    [TestCase("""{ "events": 7 }""", "'events' is no text")]
    [TestCase("""{ "eventsKey": "secret\nHost: x" }""", "'eventsKey' may hold only")]
    [TestCase("""{ "event": "https://example.org" }""", "'event' is unknown")]
    [TestCase("""{ "accounts": "https://example.org", "accounts": "https://example.net" }""", "'accounts' stands there twice")]
    [TestCase("[]", "no JSON object")]
    [TestCase("{", "no JSON object")]
    public void AWrongFieldIsNamedAndNothingLeaves(string content, string reason)
    {
        // What stands before the wrong field counts as little as what follows.
        var said = Read(content.StartsWith("{ ", StringComparison.Ordinal) ? "{ \"eventsInDevelopment\": \"https://example.com\", " + content[2..] : content);

        Assert.That(said, Has.Count.EqualTo(1).And.All.Contains(reason).And.None.Contains("secret"));
        Assert.That((ServiceAddresses.Here.Events, ServiceAddresses.Here.EventsInDevelopment, ServiceAddresses.Here.Accounts), Is.EqualTo(((string?)null, (string?)null, (string?)null)));
        Assert.That(WebDoor.AllowedHosts, Is.Empty);
    }

    private List<string> Read(string content)
    {
        File.WriteAllText(Path.Combine(DataFolder, ServiceAddresses.FileName), content);
        var said = new List<string>();
        Host.Log.Handler = (_, text) => said.Add(text);
        _ = ServiceAddresses.Here;
        return said;
    }
}
