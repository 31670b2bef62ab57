using System.Security.Cryptography;
using Korvalith.Engine.Settings;

namespace Korvalith.LocalServices.Backend;

/// <summary>
/// Keeps what a player's client sent, receipts included, readable to this user's programs alone. A file is replaced as a whole:
/// after a crash either the old content or the new one is there.
/// </summary>
internal sealed class SealedFile(UserKey key)
{
    private const int NonceLength = 12;
    private const int TagLength = 16;

    private readonly byte[] _key = key.Derive("backend files", 32);

    public void Write(string path, ReadOnlySpan<byte> content)
    {
        var stored = new byte[NonceLength + TagLength + content.Length];
        var nonce = stored.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        using (var cipher = new AesGcm(_key, TagLength))
        {
            cipher.Encrypt(nonce, content, stored.AsSpan(NonceLength + TagLength), stored.AsSpan(NonceLength, TagLength));
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + ".new";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
        {
            file.Write(stored);
            file.Flush(flushToDisk: true);
        }

        File.Move(temporary, path, overwrite: true);
    }

    /// <exception cref="CryptographicException">The file is damaged.</exception>
    public byte[]? Read(string path)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        var stored = File.ReadAllBytes(path);
        if (stored.Length < NonceLength + TagLength)
        {
            throw new CryptographicException($"{Path.GetFileName(path)} is cut off");
        }

        var content = new byte[stored.Length - NonceLength - TagLength];
        using var cipher = new AesGcm(_key, TagLength);
        cipher.Decrypt(stored.AsSpan(0, NonceLength), stored.AsSpan(NonceLength + TagLength), stored.AsSpan(NonceLength, TagLength), content);
        return content;
    }
}
