/*
 * Answers a press with a localized message and shows or hides its own node; a subclass supplies
 * IsActive and calls Follow with the stream that tells of changes.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>A button that is there while a connection is bad, and says so when pressed.</summary>
public abstract class BaseOfflineView : Component
{
    private const string ConnectionKey = "noConnection";
    private const float MessageFont = 60;

    protected abstract bool IsActive { get; }

    [Inject]
    public void Construct(SignalBus signalBus, LocalizationService localization) => Node.Need<Button>().Click.Add(() => signalBus.RunEffectMessage(
        FontType.WhiteBlackOutlineGlow, FXLayer.PopUp, Vector3.Zero, localization.GetText(ConnectionKey), Palette.Coral, MessageFont, isAnswer: true));

    /// <summary>
    /// The prepended value applies IsActive at once, during this call, so whatever IsActive reads
    /// must be set before.
    /// </summary>
    protected void Follow(Observable<Unit> connectionChanged) =>
        Life.Add(connectionChanged.Prepend(Unit.Default).Subscribe(_ => Node.SetActive(IsActive)));
}
