/*
 * Checks that AesHelper gives a text back under the key it was sealed with, and that wrong keys,
 * cut data, bad Base64 and missing arguments each end in a fitting exception.
 */
using System.Security.Cryptography;
using Halvik;
using Halvik.Cryptography;

namespace Tests.Framework.Core.Helper;

public class AesHelperTests : HostTest
{
    private static readonly byte[] key = [.. Enumerable.Range(0, 32).Select(i => (byte)i)], vector = new byte[16];

    [Test]
    public void OnlyTheRightKeyOpensALetter()
    {
        const string letter = "Grüße aus dem Feldlager, 敬礼!";
        var sealedLetter = AesHelper.EncryptStringToBase64(letter, key, vector);

        Assert.That(AesHelper.DecryptStringFromBase64(sealedLetter, key, vector), Is.EqualTo(letter));
        // The reversed key has a valid length, so the decryption itself must fail and not a check
        // of the arguments.
        Assert.That(() => AesHelper.DecryptStringFromBase64(sealedLetter, [.. key.Reverse()], vector), Throws.InstanceOf<CryptographicException>());
        // One byte short of the 16 that make an AES block.
        Assert.That(() => AesHelper.DecryptStringFromBytes(new byte[15], key, vector), Throws.InstanceOf<CryptographicException>());
        Assert.That(() => AesHelper.DecryptStringFromBase64(Base64String.FromString("?"), key, vector), Throws.TypeOf<FormatException>());
        // Sixteen bytes fill one block exactly, and the padding then adds a whole second one: 32.
        Assert.That(AesHelper.EncryptStringToBytes("sixteen letters!", key, vector), Has.Length.EqualTo(32));
    }

    /// <summary>
    /// Each case leaves one argument empty. Empty counts as null here, and the exception has to
    /// name that parameter.
    /// </summary>
    [TestCase("", 32, 16, "plainText")]
    [TestCase("a", 0, 16, "key")]
    [TestCase("a", 32, 0, "initialisationVector")]
    public void WhatIsMissingIsNamed(string text, int keyLength, int vectorLength, string argument) =>
        Assert.That(() => AesHelper.EncryptStringToBytes(text, new byte[keyLength], new byte[vectorLength]), Throws.ArgumentNullException.With.Property("ParamName").EqualTo(argument));
}
