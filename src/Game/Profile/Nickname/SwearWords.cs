using System.Text;

namespace Korvalith.Game.Profile.Nickname;

/// <summary>What nobody may be called.</summary>
public static class SwearWords
{
    private static readonly string[] _words = ["fuck", "shit", "cunt", "bitch", "whore", "nigg", "fagg", "rapist", "hitler", "nazi"];

    public static bool AreIn(string name) => Array.Exists(_words, Plain(name).Contains);

    /// <summary>The name as it is read, whatever digits and signs stand in for letters.</summary>
    private static string Plain(string name)
    {
        var letters = new StringBuilder();
        foreach (var sign in name.ToLowerInvariant())
        {
            var letter = sign switch { '0' => 'o', '1' or '!' => 'i', '3' => 'e', '4' or '@' => 'a', '5' or '$' => 's', '7' => 't', _ => sign };
            if (char.IsLetter(letter))
            {
                letters.Append(letter);
            }
        }

        return letters.ToString();
    }
}
