using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Live;

/// <summary>A row that knows its place in the list.</summary>
public interface ISeasonTaskView : Ui.Pools.IPoolable
{
    /// <param name="taskId">The task.</param>
    /// <param name="eventId">The event.</param>
    /// <param name="position">Decides the colours; <see cref="SeasonTaskViews.MainPosition"/> is the row above the list.</param>
    void Initialize(string taskId, string eventId, int position);
}

public static class SeasonTaskViews
{
    public const int MainPosition = -1;
}

/// <summary>One of the colours in which the rows of a season take turns.</summary>
/// <param name="SkinType">Its name.</param>
/// <param name="Background">The row.</param>
/// <param name="Substrate">What lies below the rewards.</param>
/// <param name="Decorations">Shown with this colour only.</param>
public sealed record TaskSkin<TSkinType>(TSkinType SkinType, Sprite? Background, Color Substrate, Node Decorations)
    where TSkinType : struct, Enum;

/// <summary>A task row in the colours of a season.</summary>
public abstract class SeasonTaskView<TInventory, TSettings, TModel, TSkinType> : BaseGameEventTaskView<TInventory, TSettings, TModel>, ISeasonTaskView
    where TInventory : class, IInventory<TModel>
    where TSettings : GameEventSettings
    where TModel : BaseGameEventModel<TInventory, TSettings, TModel>
    where TSkinType : struct, Enum
{
    private IReadOnlyList<TaskSkin<TSkinType>> _skins = [];
    private Image _background = null!;
    private Image _substrate = null!;

    public void Initialize(string taskId, string eventId, int position)
    {
        Initialize(taskId, eventId);
        var type = SkinAt(position, _skins);
        if (_skins.FirstOrDefault(skin => skin.SkinType.Equals(type)) is not { } current)
        {
            return;
        }

        foreach (var skin in _skins)
        {
            skin.Decorations.SetActive(skin == current);
        }

        (_background.Sprite, _substrate.Color) = (current.Background, current.Substrate);
    }

    protected abstract TSkinType SkinAt(int position, IReadOnlyList<TaskSkin<TSkinType>> skins);

    /// <param name="dress">Has a row and a decoration for each colour.</param>
    /// <param name="skins">The colours and what lies below their rewards.</param>
    protected Node Build(EventDress dress, params (TSkinType Type, Color Substrate)[] skins)
    {
        _skins = [.. skins.Select(skin => new TaskSkin<TSkinType>(
            skin.Type, dress.Picture($"row_{skin.Type}"), skin.Substrate, Kit.Icon($"Events/{dress.Name}/sprig_{skin.Type}", 92).TopRight(0, 2).Asleep()))];
        return Row(dress.Bar, out _background, Kit.Picture("ui/rounded").Named("Substrate").Sized(224, 204).Right(16, 4).Out(out _substrate))
            .Holding([.. _skins.Select(skin => skin.Decorations)]);
    }
}
