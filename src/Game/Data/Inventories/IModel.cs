namespace Korvalith.Game.Data.Inventories;

/// <summary>A live thing that the player owns or is offered, made from a settings record.</summary>
public interface IModel : IDisposable
{
    string Id { get; }
}
