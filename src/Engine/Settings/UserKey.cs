using System.Security.Cryptography;
using System.Text;

namespace Korvalith.Engine.Settings;

/// <summary>
/// The random secret of one user on one machine, made at the first start and readable by that user alone.
/// Everything that needs a key or a private id derives its own from it, so no value reveals another.
/// </summary>
public sealed class UserKey(byte[] secret)
{
    private const int Length = 32;

    public static UserKey CreateRandom() => new(RandomNumberGenerator.GetBytes(Length));

    /// <summary>Where the secret can be neither read nor stored, one serves for this run alone.</summary>
    public static UserKey Open(string path, Action<string>? warn = null)
    {
        try
        {
            return ReadOrCreate(path);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            warn?.Invoke($"The user's key can't be opened: {problem.Message}");
            return CreateRandom();
        }
    }

    public byte[] Derive(string purpose, int length) =>
        HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, length, info: Encoding.UTF8.GetBytes(purpose));

    private static UserKey ReadOrCreate(string path)
    {
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: Length } stored)
        {
            return new UserKey(stored);
        }

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var secret = RandomNumberGenerator.GetBytes(Length);
        var temporary = path + ".new";
        File.Delete(temporary);
        using (var file = new FileStream(temporary, OwnerOnly()))
        {
            file.Write(secret);
            file.Flush(flushToDisk: true);
        }

        File.Move(temporary, path, overwrite: true);
        return new UserKey(secret);
    }

    private static FileStreamOptions OwnerOnly()
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return options;
    }
}
