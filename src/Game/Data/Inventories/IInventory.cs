using R3;

namespace Korvalith.Game.Data.Inventories;

/// <summary>The live models of one feature.</summary>
public interface IInventory
{
    /// <summary>Emits once for every model that joins or leaves.</summary>
    Observable<Unit> InventoryChanged { get; }

    bool Any { get; }

    void RemoveModel(string? modelId);

    void ResetInventory();
}

public interface IInventory<TModel> : IInventory
    where TModel : class, IModel
{
    /// <summary>A copy, for callers that add or remove while they walk.</summary>
    TModel[] Models { get; }

    TModel? GetModelById(string? modelId);

    /// <summary>The model of that id, made if there is none yet.</summary>
    TModel? ResolveModelById(string? modelId);
}
