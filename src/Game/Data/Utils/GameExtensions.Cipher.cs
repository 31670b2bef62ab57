using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <summary>
    /// Hides a text behind a key, differently at every call. The result is a JSON string of Base64: the cipher text, then
    /// its initialisation vector. It proves nothing about who wrote it, so read what comes back with care.
    /// </summary>
    public static string EncryptAes(this string data, byte[] encryptionKey)
    {
        using var aes = Aes.Create();
        aes.Key = encryptionKey;
        byte[] payload = [.. aes.EncryptCbc(Encoding.UTF8.GetBytes(data), aes.IV), .. aes.IV];
        return $"\"{Convert.ToBase64String(payload)}\"";
    }

    /// <summary>The hidden text, or an empty one where the key does not fit or the cipher text is damaged.</summary>
    /// <exception cref="JsonException">The input is no JSON string of Base64.</exception>
    /// <exception cref="ArgumentException">The input is too short to hold an initialisation vector.</exception>
    public static string DecryptAes(this string? input, byte[] encryptionKey)
    {
        if (string.IsNullOrEmpty(input))
        {
            return "";
        }

        var payload = JsonSerializer.Deserialize<byte[]>(input).AsSpan();
        var vectorStart = payload.Length - encryptionKey.Length;
        var vector = payload[vectorStart..];
        using var aes = Aes.Create();
        aes.Key = encryptionKey;
        try
        {
            using var text = new StreamReader(new MemoryStream(aes.DecryptCbc(payload[..vectorStart], vector)), Encoding.UTF8);
            return text.ReadToEnd();
        }
        catch (CryptographicException failure)
        {
            PlatformLog.Warning("Decrypt error " + failure.Message);
            return "";
        }
    }

    /// <summary>Applied twice with the same key it gives the text back.</summary>
    public static string EncryptDecryptByXor(this string data, string encryptionKey) =>
        string.Concat(data.Select((letter, index) => (char)(letter ^ encryptionKey[index % encryptionKey.Length])));
}
