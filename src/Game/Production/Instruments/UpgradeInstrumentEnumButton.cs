/*
 * Shows the current upgrade step and asks for the next one on each press. It keeps no step of its
 * own: the press fires a signal, and the label follows the value in StudioService.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Steps through the numbers of levels that one upgrade may buy.</summary>
public sealed class UpgradeInstrumentEnumButton(LocalizationText text) : AbstractButtonCommand
{
    private const string UpgradeKey = "upgrade";

    private static readonly UpgradeInstrumentType[] Steps = Enum.GetValues<UpgradeInstrumentType>();

    private SignalBus _signals = null!;
    private StudioService _studios = null!;

    [Inject]
    public void Construct(SignalBus signals, StudioService studios)
    {
        (_signals, _studios) = (signals, studios);
        // Lowers only the capital X, so X10 reads x10 while Max stays as it is.
        Life.Add(studios.UpgradeInstrumentTypeAsObservable.Subscribe(step => text.SetFormat(UpgradeKey, $"{step}".Replace('X', 'x'))));
    }

    public override void Activate()
    {
        // The remainder leads from the last step back to the first.
        var next = (Array.IndexOf(Steps, _studios.UpgradeInstrumentTypeAsObservable.CurrentValue) + 1) % Steps.Length;
        _signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = Steps[next] });
    }
}
