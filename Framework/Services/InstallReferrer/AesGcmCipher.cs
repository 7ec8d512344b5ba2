using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Parameters;

namespace Halvik;

/// <summary>
/// Encrypts a message so that nobody can read or change it without the key. What comes from outside has longer nonces than the
/// system's own cipher takes.
/// </summary>
public class AesGcmCipher(int keyBits = AesGcmCipher.DefaultKeyBitSize, int macBits = AesGcmCipher.DefaultMacBitSize, int nonceBits = AesGcmCipher.DefaultNonceBitSize)
{
    public const int DefaultKeyBitSize = 256;
    public const int DefaultMacBitSize = 128;
    public const int DefaultNonceBitSize = 128;

    private byte[] key = [];

    public int KeySize => keyBits;
    public int MacSize => macBits;
    public int NonceSize => nonceBits;

    public byte[] Key
    {
        get => key;
        set
        {
            if (value is null)
                throw new ArgumentException("Key cannot be null");
            if (value.Length != KeySize / 8)
                throw new ArgumentException("Key needs to be {" + KeySize + "} bits: Length: " + value.Length * 8);
            key = value;
        }
    }

    public string HexKey
    {
        get => EncodeHex(Key);
        set => Key = DecodeHex(value);
    }

    public string Base64Key
    {
        get => Convert.ToBase64String(Key);
        set => Key = Convert.FromBase64String(value);
    }

    /// <summary>What is to be encrypted or decrypted, and then the result.</summary>
    public byte[] Message { get; set; } = [];

    public string HexMessage
    {
        get => EncodeHex(Message);
        set => Message = DecodeHex(value);
    }

    public string Base64Message
    {
        get => Convert.ToBase64String(Message);
        set => Message = Convert.FromBase64String(value);
    }

    public string TextMessage
    {
        get => Encoding.UTF8.GetString(Message);
        set => Message = Encoding.UTF8.GetBytes(value);
    }

    /// <summary>Where it comes apart from the message. Otherwise it lies in there, and each encryption draws its own: one used twice gives the key away.</summary>
    public byte[] Nonce { get; set; } = [];

    public string HexNonce
    {
        get => EncodeHex(Nonce);
        set => Nonce = DecodeHex(value);
    }

    public string Base64Nonce
    {
        get => Convert.ToBase64String(Nonce);
        set => Nonce = Convert.FromBase64String(value);
    }

    /// <summary>How much of a message to decrypt is a readable beginning, which the cipher only protects against changes.</summary>
    public int NonSecretPayloadLength { get; set; }

    public void SetRandomKey() => key = RandomNumberGenerator.GetBytes(KeySize / 8);

    /// <summary>The message becomes the readable beginning, the nonce, and the secret.</summary>
    public void Encrypt(byte[]? nonSecretPayload = null)
    {
        Check();
        var payload = nonSecretPayload ?? [];
        var nonce = Nonce.Length > 0 ? Nonce : RandomNumberGenerator.GetBytes(NonceSize / 8);
        Message = [.. payload, .. nonce, .. Run(true, payload, nonce, Message)];
    }

    /// <summary>Throws when the key is wrong or somebody has changed the message.</summary>
    public void Decrypt()
    {
        Check();
        var payload = Message[..NonSecretPayloadLength];
        var secret = Message[NonSecretPayloadLength..];
        var nonce = Nonce;
        if (nonce.Length == 0)
            (nonce, secret) = (secret[..(NonceSize / 8)], secret[(NonceSize / 8)..]);
        Message = Run(false, payload, nonce, secret);
    }

    public static string EncodeHex(byte[] bytes) => Convert.ToHexStringLower(bytes);

    public static byte[] DecodeHex(string text)
    {
        if (text.Length % 2 != 0)
            throw new ArgumentException("Hex string cannot have an odd number of digits");
        return text.Any(letter => !char.IsAsciiHexDigit(letter))
            ? throw new ArgumentException("Invalid hex character '" + text.First(letter => !char.IsAsciiHexDigit(letter)) + "'")
            : Convert.FromHexString(text);
    }

    private byte[] Run(bool encrypts, byte[] payload, byte[] nonce, byte[] input)
    {
        var cipher = new GcmBlockCipher(new AesEngine());
        cipher.Init(encrypts, new AeadParameters(new KeyParameter(Key), MacSize, nonce, payload));
        var output = new byte[cipher.GetOutputSize(input.Length)];
        cipher.DoFinal(output, cipher.ProcessBytes(input, 0, input.Length, output, 0));
        return output;
    }

    private void Check()
    {
        if (key.Length == 0)
            throw new InvalidOperationException("No key set");
        if (Message is not { Length: > 0 })
            throw new InvalidOperationException("No message set");
    }
}
