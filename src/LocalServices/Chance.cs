using System.Security.Cryptography;
using System.Text;

namespace Korvalith.LocalServices;

/// <summary>Chance that falls the same way on every run and machine.</summary>
internal static class Chance
{
    public static Random For(string name) => new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(name))));
}
