/*
 * Links a phone number to an account by a code. SendCode checks the number and puts a SentCode on
 * the session, VerifyCode compares against it and then links the number or offers the account that
 * already has it, and CancelCode drops it. A session holds one code, so sending again replaces the
 * earlier one. Work on overlays goes through home.Post, and a tapped PhoneMessage passes its code
 * to TypeCode.
 */
using System.Security.Cryptography;
using Engine;
using Error = Template.LoginManager.Error;

namespace Game.Services;

/// <summary>Codes that come to a phone: ten minutes and five tries each.</summary>
public sealed partial class AccountServer
{
    private const double CodeSeconds = 600;
    private const int CodeTries = 5, ShortestNumber = 6, LongestNumber = 15;

    private DoorAnswer SendCode(Session session, string number)
    {
        if (!IsNumber(number))
            return Refuse(Error.OperationFailed);
        if (session.Account.Phone is not null)
            return Refuse(Error.AlreadyConnected, 409);
        var way = Code.Decide("to a phone").Outcome;
        // Refused before anything is stored, so an earlier code of this session stays as it was.
        // An outcome other than these and Succeed still stores a code and answers with its id, but
        // shows no message.
        if (way is Outcome.Fail or Outcome.Cancel)
            return Refuse(Error.CodeNotSent, 502);
        // The draw runs from 0 to 999999 and is padded to six digits, so 42 becomes "000042".
        session.Sent = new SentCode(number, Draw(16), RandomNumberGenerator.GetInt32(1_000_000).ToString("D6"), Now + CodeSeconds);
        if (way == Outcome.Succeed)
            Deliver(session.Sent);
        return Say(new { id = session.Sent.Id });
    }

    private DoorAnswer VerifyCode(Session session, string number, string id, string code)
    {
        // One answer for all these cases, and none of them uses up a try. The fifth wrong code
        // still gets the 403 below, the sixth attempt stops here.
        if (session.Sent is not { } sent || sent.Tries == CodeTries || Now > sent.Until || !IsSame(sent.Id, id) || Digits(sent.Number) != Digits(number))
            return Refuse(Error.OperationFailed, 410);
        sent.Tries++;
        if (!IsSame(sent.Code, code))
            return Refuse(Error.InvalidVerificationCode, 403);
        // A code works once: it is gone before the outcome for the account is decided.
        session.Sent = null;
        home.Post(PutPhoneAway);
        // When another account has the number, it is offered and this session's account is not
        // given the number.
        if (Known.All.Find(one => one.Phone is { } known && Digits(known) == Digits(number)) is { } other && other != session.Account)
            return Offer(session, other);
        session.Account.Phone = number;
        Known.Keep();
        return Tell(session);
    }

    private DoorAnswer CancelCode(Session session)
    {
        session.Sent = null;
        home.Post(PutPhoneAway);
        return Say(new { });
    }

    /// <summary>The player's phone lies beside the game and shows the message.</summary>
    private void Deliver(SentCode sent) => home.Post(() =>
    {
        // Checked inside the posted action, so it sees the state at the time the message would
        // open.
        if (Outside.Here.Look is null)
            return;
        PutPhoneAway();
        Outside.Here.Open(new PhoneMessage(sent.Number, sent.Code, TypeCode));
    });

    private static void PutPhoneAway()
    {
        // Goes through a copy, so a message that closes cannot disturb the enumeration.
        foreach (var message in Outside.Here.Overlays.OfType<PhoneMessage>().ToArray())
            message.Leave();
    }

    /// <summary>With its country's code, as it is dialled from abroad.</summary>
    private static bool IsNumber(string number) =>
        number.StartsWith('+') && Digits(number).Length is >= ShortestNumber and <= LongestNumber && number.AsSpan(1).IndexOfAnyExcept("0123456789 -()./") < 0;

    /// <summary>
    /// Makes spellings comparable: "+49 (30) 12-34" and "+49301234" both give "49301234".
    /// </summary>
    private static string Digits(string number) => string.Concat(number.Where(char.IsAsciiDigit));

    /// <summary>For tests and other machines without a toy phone: what was sent to that number last.</summary>
    internal string? CodeFor(string number)
    {
        lock (gate)
            return sessions.Values.Select(one => one.Sent).LastOrDefault(sent => sent is not null && Digits(sent.Number) == Digits(number))?.Code;
    }

    private sealed record SentCode(string Number, string Id, string Code, double Until)
    {
        /// <summary>
        /// Lives with the code, so a newly sent one starts at 0 again.
        /// </summary>
        public int Tries { get; set; }
    }
}

/// <summary>A message on the player's phone. A tap on it types the code.</summary>
public sealed class PhoneMessage(string number, string code, Action<string> tapped) : Overlay
{
    public string Number => number;
    public string Code => code;

    public override bool CoversGame => false;

    public void Tap()
    {
        if (!IsOpen)
            return;
        // Closes before the callback runs, so the code is typed after the message was told to go.
        Close();
        tapped(code);
    }

    public override void Leave() => Close();
}
