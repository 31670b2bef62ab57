using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Avatar.Choice;

/// <summary>Leads a player without a body to the mirror, as soon as nothing else is going on and as often as it takes.</summary>
public sealed class DisplayChooseAvatarWindowRule(SignalBus signals, IViewController views, PlayerAttention attention, AvatarService avatar)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _request = new();
    private IDisposable? _watch;

    public void Initialize() => _watch = signals.GetStream<ViewSignals.Hidden>().Where(hidden => hidden.IsEqual<AvatarChooseWindowPresenter>())
        .Select(_ => avatar.CurrentAvatarType.CurrentValue)
        .Merge(avatar.CurrentAvatarType)
        .Subscribe(type => _request.Disposable = type == AvatarType.None ? attention.WhenFree(views.ShowView<AvatarChooseWindowPresenter>, Errand.Owed) : null);

    public void Dispose()
    {
        _watch?.Dispose();
        _request.Dispose();
    }
}
