/*
 * Chooses a text at each click and sends it to the signal bus as a message effect, with the look
 * set at creation. A message from BindMessage goes before the localization key until UnbindMessage
 * drops it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Lets a text float up: the bound one, or else that of the key.</summary>
public sealed class FXMessageButtonCommand(string localizationKey = "") : AbstractButtonCommand
{
    private SignalBus _signalBus = null!;
    private LocalizationService _localizationService = null!;
    private string? _message;

    public FXLayer Layer { get; init; }

    public Color Color { get; init; } = Color.White;

    public float FontSize { get; init; } = 60;

    public FontType FontType { get; init; }

    /// <summary>Starts at the button instead of the middle of the screen.</summary>
    public bool UsePosition { get; init; } = true;

    [Inject]
    public void Construct(SignalBus signalBus, LocalizationService localizationService) =>
        (_signalBus, _localizationService) = (signalBus, localizationService);

    public void BindMessage(string message) => _message = message;

    public void UnbindMessage() => _message = null;

    public override void Activate()
    {
        // An empty bound message counts as none. The key is looked up at each click and not kept,
        // so the text is the one the service gives at that moment.
        var text = string.IsNullOrEmpty(_message) ? _localizationService.GetText(localizationKey) : _message;
        // Without any text no effect is started.
        if (text.Length > 0)
        {
            _signalBus.RunEffectMessage(FontType, Layer, UsePosition ? Node.WorldPosition : null, text, Color, FontSize);
        }
    }
}
