/*
 * Passes the click of its button on as Tap, with the number given to Initialize.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>One of many alike that tells which one was tapped.</summary>
public class IdButton : Component
{
    private Button? _emitButton;

    public event Action<int>? Tap;

    public int Id { get; private set; }

    public Button EmitButton => _emitButton ??= Node.Need<Button>();

    public void Initialize(int id) => Id = id;

    /// <summary>
    /// Drops all listeners at once but keeps the click handler, so new ones can be added
    /// afterwards.
    /// </summary>
    public void ClearReferences() => Tap = null;

    protected override void OnCreated() => EmitButton.Click.Add(() => Tap?.Invoke(Id));
}
