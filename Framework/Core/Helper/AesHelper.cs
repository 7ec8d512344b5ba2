using System.Security.Cryptography;

namespace Halvik.Cryptography;

/// <summary>
/// Hides a text with a key that the caller brings. It doesn't prove who wrote the text, nor that nobody changed it, so decide nothing by it.
/// Give each text a fresh initialisation vector, or equal texts look equal.
/// </summary>
public static class AesHelper
{
    public static byte[] EncryptStringToBytes(string plainText, byte[] key, byte[] initialisationVector)
    {
        Check(plainText?.Length, nameof(plainText));
        using var cipher = CreateCipher(key, initialisationVector);
        using var encryptor = cipher.CreateEncryptor();
        using var memory = new MemoryStream();
        using (var writer = new StreamWriter(new CryptoStream(memory, encryptor, CryptoStreamMode.Write)))
            writer.Write(plainText);
        return memory.ToArray();
    }

    public static string DecryptStringFromBytes(byte[] encryptedBytes, byte[] key, byte[] initialisationVector)
    {
        Check(encryptedBytes?.Length, nameof(encryptedBytes));
        using var cipher = CreateCipher(key, initialisationVector);
        using var decryptor = cipher.CreateDecryptor();
        using var reader = new StreamReader(new CryptoStream(new MemoryStream(encryptedBytes!), decryptor, CryptoStreamMode.Read));
        return reader.ReadToEnd();
    }

    public static Base64String EncryptStringToBase64(string plainText, byte[] key, byte[] initialisationVector) =>
        Base64String.FromBytes(EncryptStringToBytes(plainText, key, initialisationVector));

    public static string DecryptStringFromBase64(Base64String base64String, byte[] key, byte[] initialisationVector) =>
        DecryptStringFromBytes(base64String.ToBytes(), key, initialisationVector);

    private static Aes CreateCipher(byte[] key, byte[] initialisationVector)
    {
        Check(key?.Length, nameof(key));
        Check(initialisationVector?.Length, nameof(initialisationVector));
        var cipher = Aes.Create();
        cipher.Key = key!;
        cipher.IV = initialisationVector!;
        return cipher;
    }

    private static void Check(int? length, string argument)
    {
        if (length is null or 0)
            throw new ArgumentNullException(argument);
    }
}
