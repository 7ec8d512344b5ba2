/*
 * Checks the account service and its client together: linking and changing accounts, limits on
 * passwords and codes, the way of a save, and what happens with bad answers, slow answers and
 * damaged files. Players made by Join act on the service inside the process; tests steer it
 * through Server, or put another answerer in its place with WebDoor.OpenInside. Time passes by
 * Host.Sleep or by steps of a given length. Where a tuple holds a call and then a property, the
 * property is read after the call.
 */
using System.Text;
using Game.Services;
using Error = Template.LoginManager.Error;

namespace Tests.Game.Accounts;

public class AccountServiceTests : AccountTest
{
    [Test]
    public void AnAddressLeadsToItsAccountOnlyIfThePlayerWantsToGoThere()
    {
        var (ann, bob) = (Join<Ann>("one"), Join<Bob>("two"));
        Assert.That((ann.Id, ann.Anonymous, ann.SupportsSignOut), Is.Not.EqualTo((bob.Id, true, false)));
        Assert.That(ann.Email(create: true, "ann@bay.example", "parade"), Is.EqualTo(Error.None));
        Assert.That((ann.EmailAccountId, ann.Anonymous), Is.EqualTo(("ann@bay.example", false)));

        // Taken in spite of the capital letter: addresses are compared without regard to case.
        Assert.That(bob.Email(create: true, "Ann@bay.example", "x"), Is.EqualTo(Error.EmailAlreadyInUse));
        Assert.That(bob.Email(create: false, "bob@bay.example", "x"), Is.EqualTo(Error.UserNotFound));
        // The password is right, but GoesOver is still unset, so there is nobody to agree to the
        // change and bob stays where he is.
        Assert.That(bob.Email(create: false, "ann@bay.example", "parade"), Is.EqualTo(Error.CredentialAlreadyInUse), "Nobody can be asked.");
        var old = bob.Id;
        bob.GoesOver = false;
        Assert.That((bob.Email(create: false, "ann@bay.example", "parade"), bob.Id), Is.EqualTo((Error.Cancelled, old)));
        bob.GoesOver = true;
        Assert.That((bob.Email(create: false, "ann@bay.example", "parade"), bob.Id), Is.EqualTo((Error.AccountSwapped, ann.Id)));
        Assert.That((bob.SignOut(), bob.Anonymous), Is.EqualTo((Error.AccountSwapped, true)));
        // Signing out leads to a new account, neither the one just left nor the one bob had at
        // first.
        Assert.That(bob.Id, Is.Not.EqualTo(ann.Id).And.Not.EqualTo(old));
    }

    [Test]
    public void FiveWrongPasswordsCloseAnAddressForAMinute()
    {
        var (ann, bob) = (Join<Ann>("one"), Join<Bob>("two"));
        ann.Email(create: true, "ann@bay.example", "parade");
        bob.GoesOver = true;
        for (var i = 0; i < 5; i++)
            Assert.That(bob.Email(create: false, "ann@bay.example", "guess"), Is.EqualTo(Error.WrongPassword));
        // Even the right password is refused now, until the minute is over.
        Assert.That(bob.Email(create: false, "ann@bay.example", "parade"), Is.EqualTo(Error.TooManyRequests));
        Host.Sleep(61);
        Assert.That(bob.Email(create: false, "ann@bay.example", "parade"), Is.EqualTo(Error.AccountSwapped));
    }

    [Test]
    public void ACodeLivesForFiveTriesAndTenMinutes()
    {
        const string number = "+49 170 1234567";
        var ann = Join<Ann>("one");
        var (error, id) = ann.SendCode(number);
        Assert.That((error, Server.CodeFor(number)!.Length), Is.EqualTo((Error.None, 6)));
        // A guess that is sure to be wrong, whatever code was drawn.
        var wrong = Server.CodeFor(number) == "000000" ? "000001" : "000000";
        for (var i = 0; i < 5; i++)
            Assert.That(ann.Verify(number, id, wrong), Is.EqualTo(Error.InvalidVerificationCode));
        // After five wrong tries the right code is worthless too, and the error changes from
        // InvalidVerificationCode to OperationFailed: a new code has to be sent.
        Assert.That(ann.Verify(number, id, Server.CodeFor(number)!), Is.EqualTo(Error.OperationFailed));

        (_, id) = ann.SendCode(number);
        // One second more than ten minutes.
        Host.Sleep(601);
        Assert.That(ann.Verify(number, id, Server.CodeFor(number)!), Is.EqualTo(Error.OperationFailed));

        (_, id) = ann.SendCode(number);
        Assert.That((ann.Verify(number, id, Server.CodeFor(number)!), ann.PhoneAccountId), Is.EqualTo((Error.None, number)));
        // The phone was the only link, so without it the account is anonymous again.
        Assert.That((ann.UnlinkPhone(), ann.Anonymous), Is.EqualTo((Error.None, true)));

        Server.Code.Next(Outcome.Fail);
        Assert.That(ann.SendCode(number).Error, Is.EqualTo(Error.CodeNotSent));
    }

    [Test]
    public void ProgressLeavesTheDeviceWithTheFirstLinkAndNeverEntersAnotherAccountUnasked()
    {
        var (ann, bob) = (Join<Ann>("one"), Join<Bob>("two"));
        // Without a link, a write is accepted but stays on the device: nothing comes back from the
        // service, and it has seen no call.
        Assert.That((ann.Write("Ann's first"), ann.Read(), Server.Save.Calls.Count), Is.EqualTo((true, "", 0)));
        ann.Email(create: true, "ann@bay.example", "parade");
        // Linking alone sends the save written before; no further write is needed.
        StepUntil(() => Server.Save.Calls.Count == 1);

        bob.GoesOver = true;
        bob.Write("Bob's");
        bob.Email(create: false, "ann@bay.example", "parade");
        // By entering Ann's account, Bob sees her progress. His own earlier save has not replaced
        // it; only what he writes afterwards does.
        Assert.That(bob.Read(), Is.EqualTo("Ann's first"));
        Assert.That((bob.Write("both"), bob.Read()), Is.EqualTo((true, "both")));
    }

    [Test]
    public void ALogInThatTheServiceHasForgottenIsMadeAnewBesideThePlayer()
    {
        var ann = Join<Ann>("one");
        ann.Email(create: true, "ann@bay.example", "parade");
        // Logs the same device in a second time behind Ann's back, with the secret from her file,
        // so that the service no longer knows the token she holds.
        Server.Answer(new DoorRequest("POST", new Uri("http://accounts.inside/v1/login"), new Dictionary<string, string>(), Body("one", KeyIn(DataFolder))));

        // The refused call fails with NotReady and sets off a new log-in by itself. Once that is
        // answered, the same call succeeds.
        Assert.That(ann.UnlinkEmail(), Is.EqualTo(Error.NotReady));
        StepUntil(() => ann.Calls[^1] is { Name: "POST /v1/login", Seconds: not null });
        Assert.That((ann.UnlinkEmail(), ann.Anonymous), Is.EqualTo((Error.None, true)));
    }

    /// <summary>What is wrong with the answer, and what the player may hear of it.</summary>
    [TestCase(200, "no JSON", Error.OperationFailed)]
    [TestCase(200, "{}", Error.OperationFailed)]
    [TestCase(200, "null", Error.OperationFailed)]
    [TestCase(200, "large", Error.OperationFailed)]
    [TestCase(500, "", Error.OperationFailed)]
    [TestCase(503, "", Error.NetworkRequestFailed)]
    [TestCase(418, "AccountSwapped", Error.OperationFailed)]
    [TestCase(418, "12", Error.OperationFailed)]
    [TestCase(418, "TooManyRequests", Error.TooManyRequests)]
    public void WhateverTheServiceAnswersTheAccountStaysAsItWas(int status, string content, Error expected)
    {
        var ann = Join<Ann>("one");
        ann.Email(create: true, "ann@bay.example", "parade");
        var time = ann.ServerEpochSeconds;
        WebDoor.OpenInside(AccountServer.HostName, _ =>
        {
            // "large" stands for one byte more than 32 MiB, too long to write in a test case.
            var answer = new DoorAnswer(status, content == "large" ? new byte[(32 << 20) + 1] : Encoding.UTF8.GetBytes(content));
            // A server time that is no number, or too large for a double; the player's clock must
            // stay near its old value with either.
            answer.Headers["Time"] = content.Length > 2 ? "NaN" : "1e999";
            // The EC header names an error, but the player doesn't hear every name:
            // TooManyRequests gets through, while AccountSwapped, which would claim a change that
            // never happened, and a bare number become OperationFailed.
            if (status == 418)
                answer.Headers["EC"] = content;
            return answer;
        });

        Assert.That(ann.UnlinkEmail(), Is.EqualTo(expected));
        Assert.That((ann.EmailAccountId, ann.LoggedIn), Is.EqualTo(("ann@bay.example", true)));
        Assert.That(ann.ServerEpochSeconds, Is.EqualTo(time).Within(9));
    }

    [Test]
    public void ATokenThatCannotTravelBlocksNothing()
    {
        var ann = Join<Ann>("one");
        var answers = 0;
        // The first request gets a token with a line break, which no header can carry; from the
        // second on, the real service answers. The second attempt shows that the bad token was not
        // kept in the way.
        WebDoor.OpenInside(AccountServer.HostName, request =>
            answers++ > 0 ? Server.Answer(request) : new DoorAnswer(200, Encoding.UTF8.GetBytes("""{ "account": "one", "token": "a\r\nb" }""")));

        Assert.That(ann.Email(create: true, "ann@bay.example", "parade"), Is.EqualTo(Error.OperationFailed));
        Assert.That(ann.Email(create: true, "ann@bay.example", "parade"), Is.EqualTo(Error.None));
    }

    [Test]
    public void ASaveLargerThanAnyOfOursStaysWithTheService()
    {
        var ann = Join<Ann>("one");
        ann.Email(create: true, "ann@bay.example", "parade");
        // One byte more than 8 MiB once decoded; the answer as a whole is well formed, so it is
        // the size that gets it refused.
        var large = Convert.ToBase64String(new byte[(8 << 20) + 1]);
        WebDoor.OpenInside(AccountServer.HostName, _ => new DoorAnswer(200, Encoding.UTF8.GetBytes($$"""{ "description": "", "content": "{{large}}" }""")));

        Assert.That(ann.Read(), Is.EqualTo("no connection"));
    }

    [Test]
    public void ASlowServiceIsWaitedForAndASilentOneIsNoticedAndGivenUp()
    {
        var ann = Join<Ann>("one");
        var connected = new List<bool>();
        ann.ConnectionStateHasChanged += connected.Add;
        Server.Email.Next(Outcome.Succeed, delay: 40);
        var answer = Begin(1);
        // Thirty seconds of waiting are still no reason to report anything; the three single
        // seconds after them each report a lost connection, while the call goes on.
        Steps(1, 30);
        Assert.That((answer(), connected.Count), Is.EqualTo(((Error?)null, 0)));
        Steps(3, 1);
        Assert.That((answer(), string.Join(" ", connected)), Is.EqualTo(((Error?)null, "False False False")));
        // Now 43 seconds have passed, more than the delay of 40: the late answer still counts, and
        // the connection is reported as back.
        Steps(1, 10);
        StepUntil(() => answer() is not null);
        Steps(1);
        Assert.That((answer(), connected[^1]), Is.EqualTo((Error.None, true)));

        Server.Email.Next(Outcome.Never);
        answer = Begin(2);
        // A call without an answer is given up after about a minute: still open after 59 seconds,
        // failed after 61.
        Steps(1, 59);
        Assert.That(answer(), Is.Null);
        Steps(1, 2);
        StepUntil(() => answer() is not null);
        Assert.That(answer(), Is.EqualTo(Error.NetworkRequestFailed));

        // Starts a log-in without waiting for its end and returns a function that tells the result
        // so far, null while it is open. It steps until the service has the call, so that the
        // times above count from there; calls is the total since the start, hence 1 and then 2.
        Func<Error?> Begin(int calls)
        {
            Error? ended = null;
            ann.BeginEmail("ann@bay.example", "parade", error => ended = error);
            StepUntil(() => Server.Email.Calls.Count == calls);
            return () => ended;
        }
    }

    /// <summary>Other games may speak with it, too.</summary>
    [TestCase("")]
    [TestCase("{")]
    [TestCase("{}")]
    [TestCase("[1]")]
    [TestCase("""{ "device": 7, "secret": null, "version": {} }""")]
    public void ACommandThatLacksWhatItNeedsIsRefused(string body)
    {
        var answer = Server.Answer(new DoorRequest("POST", new Uri("http://accounts.inside/v1/login"), new Dictionary<string, string>(), Encoding.UTF8.GetBytes(body)));
        // Whether the body is empty, broken, or has values of the wrong kind, the service answers
        // in its own form instead of throwing.
        Assert.That((answer.Status, answer.Headers["EC"]), Is.EqualTo((400, nameof(Error.OperationFailed))));
    }

    [Test]
    public void ADamagedFileOfTheServiceIsKeptAndNewAccountsBegin()
    {
        Directory.CreateDirectory(Path.Combine(DataFolder, "services"));
        // Has to lie there before the first player joins, so that the service comes upon it when
        // it begins.
        File.WriteAllText(Path.Combine(DataFolder, "services", "accounts.json"), "[{");
        Assert.That(Join<Ann>("one").Anonymous);
        // The unreadable file is kept under another name with its content unchanged, and the
        // damage is reported once.
        Assert.That(File.ReadAllText(Path.Combine(DataFolder, "services", "accounts.json.damaged1")), Is.EqualTo("[{"));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [TestCase("ann@bay.example\n", "parade")]
    [TestCase("ann@bay.example", "")]
    [TestCase("long", "parade")]
    public void WhatIsNoPlainShortTextIsNotSent(string address, string password)
    {
        var ann = Join<Ann>("one");
        var before = ann.Calls.Count;
        // The address of more than 999 letters is built here, because an attribute takes constants
        // only. The unchanged number of calls shows that the client refuses before anything is
        // sent.
        Assert.That(ann.Email(create: true, address == "long" ? new string('a', 999) + "@bay.example" : address, password), Is.EqualTo(Error.OperationFailed));
        Assert.That(ann.Calls, Has.Count.EqualTo(before));
    }

    [Test]
    public void NothingSecretIsKeptOrListed()
    {
        var ann = Join<Ann>("one");
        ann.Email(create: true, "ann@bay.example", "parade-ground");
        var (_, id) = ann.SendCode("+49 170 1234567");
        var code = Server.CodeFor("+49 170 1234567")!;
        ann.Verify("+49 170 1234567", id, code);
        ann.Facebook("token-of-ann");
        // Writes out what the preferences still hold in memory, so that the search through the
        // files covers it.
        Host.Preferences.Flush();

        var secrets = new[] { "parade-ground", "token-of-ann", KeyIn(DataFolder) };
        // account.json is left out because the device's secret has its place there; other files,
        // and the names in the list of calls, must not contain it.
        var files = Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories).Where(file => !Path.GetFileName(file).StartsWith("account.json", StringComparison.Ordinal));
        foreach (var text in files.Select(File.ReadAllText).Append(string.Join("\n", ann.Calls.Select(call => call.Name))))
        {
            foreach (var secret in secrets)
                Assert.That(text, Does.Not.Contain(secret));
        }
    }

    /// <summary>
    /// The secret this device logs in with, as the client stored it.
    /// </summary>
    private static string KeyIn(string folder) =>
        System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "account.json"))).RootElement.GetProperty("Secret").GetString()!;

    private static byte[] Body(string device, string secret) => Encoding.UTF8.GetBytes($$"""{"device":"{{device}}","secret":"{{secret}}","version":"1"}""");
}
