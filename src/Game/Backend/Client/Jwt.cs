/*
 * Decodes the payload of a token once, in the constructor, into a dictionary of claim texts that
 * the indexer and GetValues then read. Bad Base64, bad JSON or a payload that is no object throws
 * there, and LoginToken catches it.
 */
using System.Buffers.Text;
using System.Text.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>Reads the claims of a signed web token. The signature is the backend's business.</summary>
public sealed class Jwt
{
    public const string Missing = "Property not found";

    private readonly Dictionary<string, string> _claims = [];

    public Jwt(string jwtToken)
    {
        var pieces = jwtToken.Split('.');
        // Text without a dot is taken as the payload itself. Standard Base64 characters are mapped
        // to the URL alphabet, so both spellings decode.
        var payload = (pieces.Length > 1 ? pieces[1] : pieces[0]).Replace('+', '-').Replace('/', '_');
        using var document = JsonDocument.Parse(Base64Url.DecodeFromChars(payload));
        foreach (var claim in document.RootElement.EnumerateObject())
        {
            // Numbers become their text, so 86400 is kept as "86400"; of two claims with one name
            // the later wins.
            _claims[claim.Name] = claim.Value.ValueKind is JsonValueKind.Array or JsonValueKind.Object
                ? throw new JsonException($"The claim {claim.Name} is no single value")
                : claim.Value.ToString();
        }
    }

    public string this[string name] => _claims.GetValueOrDefault(name, Missing);

    public IReadOnlyDictionary<string, string> GetValues() => _claims;
}
