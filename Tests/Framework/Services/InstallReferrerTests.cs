/*
 * Checks how the install referrer is asked for, parsed and remembered, and how the AES-GCM cipher
 * under its encrypted part behaves. Ask activates the referrer and steps the host until an answer
 * should have come, with outcomes scripted in advance. The cipher tests set key, nonce and message
 * through properties; Encrypt and Decrypt then replace the message in place.
 */
using Game.Services;
using Halvik;

namespace Tests.Framework.Services;

public class InstallReferrerTests : HostTest
{
    /// <summary>
    /// Null stands for both an answer of null and no answer within five steps.
    /// </summary>
    private static InstallReferrer.Result? Ask()
    {
        InstallReferrer.Result? found = null;
        InstallReferrer.Activate(result => found = result);
        Steps(5);
        return found;
    }

    [Test]
    public void TheAnswerIsAskedForOnceAndRepeatedFromThenOn()
    {
        var asking = Outside.Here.Referrer.Asking;
        // An unreadable answer is reported as a fault and not remembered, so the next Ask goes out
        // again. The same holds for the failure and the cancellation below.
        asking.Next(Outcome.Succeed, "no json");
        Assert.That(Ask(), Is.Null);
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        asking.Next(Outcome.Fail);
        asking.Next(Outcome.Cancel);
        Assert.That((Ask(), Ask()), Is.EqualTo(((object?)null, (object?)null)));

        asking.Next(Outcome.Succeed, """{"referrerUrl":"a=b%20c&utm_content=%7B%7D&rest&=x","referrerClickTime":7,"appInstallTime":8,"instantExperienceLaunched":true}""");
        var first = Ask()!;
        // Values are unescaped, so "b%20c" becomes "b c"; "rest" has no equals sign and "=x" no
        // name, and both are dropped.
        Assert.That(first.ParameterMap, Is.EqualTo(new Dictionary<string, string> { ["a"] = "b c", ["utm_content"] = "{}" }));
        Assert.That((first.ReferrerClickTime, first.AppInstallTime, first.InstantExperienceLaunched, first.Facebook!.Source), Is.EqualTo((7, 8, true, (object?)null)));

        var second = Ask()!;
        // Four calls are the unreadable one, the failure, the cancellation and the success; this
        // answer comes from memory, which keeps the times but not the parameters.
        Assert.That((second.ReferrerClickTime, second.ParameterMap.Count, asking.Calls.Count), Is.EqualTo((7, 0, 4)));
    }

    [Test]
    public void AnAdvertsSecretWritingIsReadWithTheRightKeyOnly()
    {
        var cipher = new AesGcmCipher { TextMessage = """{"campaign_name":"Summer"}""" };
        cipher.SetRandomKey();
        cipher.HexNonce = "000102030405060708090a0b0c0d0e0f";
        cipher.Encrypt();
        // An encrypted message begins with its nonce, here 16 bytes or 32 digits, which is cut off
        // because the nonce is handed over separately.
        var data = new InstallReferrer.Result.FacebookData { Source = new() { Data = cipher.HexMessage[32..], Nonce = cipher.HexNonce } };

        // A key one byte short and then a different key both leave Decoded null without throwing.
        data.Decode(cipher.HexKey[2..]);
        data.Decode(new string('0', 64));
        Assert.That(data.Decoded, Is.Null);
        data.Decode(cipher.HexKey);
        Assert.That(data.Decoded!.CampaignName, Is.EqualTo("Summer"));
    }

    [Test]
    public void AKnownMessageComesOutAsOthersWriteIt()
    {
        // From the published test cases of the cipher, with a nonce of 96 bits.
        var cipher = new AesGcmCipher(128, 128, 96) { HexKey = new string('0', 32), HexNonce = new string('0', 24), HexMessage = new string('0', 32) };
        cipher.Encrypt();
        // The result is the nonce, then the encrypted text at the length of the plain one, then
        // the tag of 128 bits.
        Assert.That(cipher.HexMessage, Is.EqualTo(new string('0', 24) + "0388dace60b6a392f328c2b971b2fe78" + "ab6e47d42cec13bdf53a67b21257bddf"));
    }

    [Test]
    public void EachEncryptionDrawsItsOwnNonceAndGuardsTheReadableBeginning()
    {
        var cipher = new AesGcmCipher();
        cipher.SetRandomKey();
        cipher.TextMessage = "boat";
        cipher.Encrypt([1, 2]);
        var first = cipher.Message;
        // Set again because Encrypt has put its result in place of the text.
        cipher.TextMessage = "boat";
        cipher.Encrypt([1, 2]);
        Assert.That(cipher.Message[2..18], Is.Not.EqualTo(first[2..18]));

        // Tells Decrypt to skip the two readable bytes; the nonce follows them at bytes 2 to 17.
        cipher.NonSecretPayloadLength = 2;
        cipher.Decrypt();
        Assert.That(cipher.TextMessage, Is.EqualTo("boat"));
        // The readable bytes are not hidden, but the tag covers them, so changing one makes
        // decryption throw.
        first[0] = 9;
        cipher.Message = first;
        Assert.That(cipher.Decrypt, Throws.Exception);
    }

    /// <summary>
    /// Null means that the text must be rejected: "abc" has an odd number of digits, "xy" none that
    /// are hexadecimal.
    /// </summary>
    [TestCase("0aFF", "0aff"), TestCase("abc", null), TestCase("xy", null)]
    public void HexadecimalTextsAreReadExactly(string text, string? bytes)
    {
        if (bytes is null)
            Assert.That(() => AesGcmCipher.DecodeHex(text), Throws.ArgumentException);
        else
            Assert.That(AesGcmCipher.EncodeHex(AesGcmCipher.DecodeHex(text)), Is.EqualTo(bytes));
    }
}
