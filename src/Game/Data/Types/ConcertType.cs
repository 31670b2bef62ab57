namespace Korvalith.Game.Data.Types;

/// <summary>The look of a stage.</summary>
public enum ConcertType
{
    Simple,
    OpenAir,
    Club,
    Golden,
    Ghetto,
}
