namespace Korvalith.Game.Ui.Pools;

/// <summary>Shows one member of an enumeration and how much of it to expect.</summary>
public interface IEnumView<in TEnum> : IPoolable
    where TEnum : struct, Enum
{
    void Initialize(TEnum value, double averageValue);
}
