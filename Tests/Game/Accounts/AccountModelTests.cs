/*
 * Plays 300 random account actions by three players against the real service and against Model, a
 * small restatement of the rules, and demands the same result from both. A step draws its inputs,
 * acts, lets the model say what was expected, and then compares the linked addresses and the
 * service's files. Several players may end up on one account; the model shows this by letting them
 * share one Account object. The seed makes a failing run repeatable.
 */
using System.Text.Json;
using Error = Template.LoginManager.Error;

namespace Tests.Game.Accounts;

/// <summary>Three players press whatever there is, for long, and a few lines know what must come of it.</summary>
public class AccountModelTests : AccountTest
{
    private static readonly string[] addresses = ["a@bay.example", "b@bay.example"], passwords = ["left", "right"], numbers = ["+49 170 1234567", "+44 7400 123456"];

    [Test]
    public void NoProgressIsLostOrMixedWhateverIsPressed([Values(1, 2, 3)] int seed)
    {
        var luck = new Random(seed);
        var players = new Player[] { Join<Ann>("one"), Join<Bob>("two"), Join<Cem>("three") };
        var model = new Model();
        var accounts = players.ToDictionary(player => player, _ => model.Add());
        for (var step = 0; step < 300; step++)
        {
            var player = players[luck.Next(players.Length)];
            var (address, password, number) = (addresses[luck.Next(2)], passwords[luck.Next(2)], numbers[luck.Next(2)]);
            // Whether the player agrees to enter an account that belongs to someone else: no, yes,
            // or nobody to ask.
            player.GoesOver = luck.Next(3) switch { 0 => false, 1 => true, _ => null };
            // In one step of eight the service refuses, and then the model must not change.
            Server.Insists = luck.Next(8) == 0 ? Error.TooManyRequests : Error.None;
            // Both are copied: the fault because Insists is reset before the comparison, the
            // account because the model takes it by reference, which a dictionary entry can't
            // give.
            var (fault, account) = (Server.Insists, accounts[player]);
            // The player's action runs inside the chosen arm, while the model's part is wrapped in
            // a function for later. A 5 signs out only one time in three and otherwise saves, so
            // signing out has a chance of 1 in 24 and saving 1 in 3.
            var (what, happened, expected) = luck.Next(8) switch
            {
                0 => ("create", player.Email(create: true, address, password), () => model.Create(account, address, password)),
                1 => ("log in", player.Email(create: false, address, password), () => model.LogIn(ref account, address, password, player.GoesOver)),
                2 => ("link phone", LinkPhone(), () => model.LinkPhone(ref account, number, player.GoesOver)),
                3 => ("unlink e-mail", player.UnlinkEmail(), () => account.Unlink(email: true)),
                4 => ("unlink phone", player.UnlinkPhone(), () => account.Unlink(email: false)),
                5 when luck.Next(3) == 0 => ("sign out", player.SignOut(), () => model.Leave(ref account)),
                _ => ("save", Save(), (Func<Error>)(() => Error.None)),
            };
            Server.Insists = Error.None;
            // A link sends the last save along. If the clock ran on before its answer, it might arrive after the next one.
            StepUntil(() => players.All(static one => one.Calls.All(static call => call.Seconds is not null)));
            // Longer than the minute for which five wrong passwords close an address, so the model
            // needs no rule for that.
            Host.Sleep(61);

            // expected() runs only without a fault; this keeps the model unchanged when the
            // service has refused.
            Assert.That(happened, Is.EqualTo(fault != Error.None ? fault : expected()), $"Step {step}: {what}");
            accounts[player] = account;
            if (happened is Error.None or Error.AccountSwapped && what != "save")
                Assert.That((player.EmailAccountId, player.PhoneAccountId), Is.EqualTo((account.Email ?? "", account.Phone ?? "")), $"Step {step}: {what}");
            // A save begins with the id of the account it was written for, and the file's name
            // contains the account's id. If they differ, progress has crossed over.
            foreach (var file in Directory.GetFiles(Path.Combine(DataFolder, "services"), "account-*.json"))
                Assert.That(file, Does.Contain(TextIn(file).Split(' ')[0]), $"Step {step}: {what} has brought a game to another account.");

            // The code is taken from the server in place of a text message. An error while sending
            // ends the attempt before Verify.
            Error LinkPhone()
            {
                var (error, id) = player.SendCode(number);
                return error != Error.None ? error : player.Verify(number, id, Server.CodeFor(number)!);
            }

            // Gives back the fault itself, so the comparison after the switch holds for a save in
            // either case. What counts is checked here: an accepted save of a linked player must
            // be in the file of the player's account.
            Error Save()
            {
                var text = $"{player.Id} {step}";
                if (player.Write(text) && !player.Anonymous)
                    Assert.That(TextIn(Path.Combine(DataFolder, "services", $"account-{player.Id}.json")), Is.EqualTo(text));
                return fault;
            }
        }
    }

    private static string TextIn(string file)
    {
        using var copy = JsonDocument.Parse(File.ReadAllText(file));
        return System.Text.Encoding.ASCII.GetString(copy.RootElement.GetProperty("content").GetBytesFromBase64());
    }

    private sealed class Model
    {
        /// <summary>
        /// Accounts that were left stay in the list, so their addresses and numbers remain taken
        /// and can be entered again.
        /// </summary>
        private readonly List<Account> all = [];

        public Account Add()
        {
            all.Add(new Account());
            return all[^1];
        }

        public Error Leave(ref Account account)
        {
            account = Add();
            return Error.AccountSwapped;
        }

        public Error Create(Account account, string address, string password)
        {
            if (all.Exists(one => one.Email == address))
                return Error.EmailAlreadyInUse;
            if (account.Email is not null)
                return Error.AlreadyConnected;
            (account.Email, account.Password) = (address, password);
            return Error.None;
        }

        public Error LogIn(ref Account account, string address, string password, bool? goesOver)
        {
            if (all.Find(one => one.Email == address) is not { } owner)
                return Error.UserNotFound;
            return owner.Password == password ? Prove(ref account, owner, goesOver) : Error.WrongPassword;
        }

        public Error LinkPhone(ref Account account, string number, bool? goesOver)
        {
            // Unlike with e-mail, the player's own link is looked at first, so a linked player
            // hears AlreadyConnected for any number, even a taken one.
            if (account.Phone is not null)
                return Error.AlreadyConnected;
            if (all.Find(one => one.Phone == number) is { } owner)
                return Prove(ref account, owner, goesOver);
            account.Phone = number;
            return Error.None;
        }

        /// <summary>
        /// The player has shown a right to owner's account. If it is their own, nothing happens;
        /// otherwise their wish decides: null gives CredentialAlreadyInUse, false gives Cancelled,
        /// and true moves the reference to the owner's account.
        /// </summary>
        private static Error Prove(ref Account account, Account owner, bool? goesOver)
        {
            if (owner == account)
                return Error.None;
            if (goesOver != true)
                return goesOver is null ? Error.CredentialAlreadyInUse : Error.Cancelled;
            account = owner;
            return Error.AccountSwapped;
        }
    }

    private sealed class Account
    {
        public string? Email { get; set; }
        public string? Password { get; set; }
        public string? Phone { get; set; }

        public Error Unlink(bool email)
        {
            // The password stays behind, but out of reach: LogIn finds accounts by e-mail, and
            // Create writes both anew.
            if (email)
                Email = null;
            else
                Phone = null;
            return Error.None;
        }
    }
}
