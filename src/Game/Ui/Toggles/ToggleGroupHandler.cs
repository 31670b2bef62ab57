/*
 * Links each toggle to the panel at the same index. Initialize subscribes to the toggles; one that
 * goes on calls Switch, which turns the others off, hides the panels and shows its own.
 * _currentIndex remembers the choice, and enabling the component shows that panel again.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Shows the panel of the toggle that is on, and keeps one on.</summary>
/// <param name="toggles">One for each panel, in their order.</param>
/// <param name="panels">None where a toggle has nothing to show.</param>
public sealed class ToggleGroupHandler(Toggle[] toggles, PanelBase?[] panels) : Component
{
    /// <summary>
    /// SelectIndex may come before OnCreated, and both initialize; a second pass would subscribe to
    /// each toggle twice.
    /// </summary>
    private bool _isInitialized;
    /// <summary>
    /// -1 until a toggle has gone on; SelectedPanel is null for so long.
    /// </summary>
    private int _currentIndex = -1;

    private PanelBase? SelectedPanel => _currentIndex < 0 ? null : panels[_currentIndex];

    /// <summary>
    /// The index must not be negative; one past the end changes nothing.
    /// </summary>
    public void SelectIndex(int index)
    {
        Initialize();
        if (index < toggles.Length)
        {
            toggles[index].IsOn = true;
        }
    }

    public void HideAllPanels()
    {
        foreach (var panel in panels)
        {
            if (panel is { IsShown: true })
            {
                panel.Hide();
            }
        }
    }

    protected override void OnCreated() => Initialize();

    protected override void OnEnabled() => SelectedPanel?.Show();

    private void Initialize()
    {
        if (_isInitialized)
        {
            return;
        }

        _isInitialized = true;
        for (var i = 0; i < toggles.Length; i++)
        {
            // A copy for each round: the lambdas would otherwise share i, which ends at
            // toggles.Length.
            var index = i;
            Life.Add(toggles[i].Values.Where(isOn => isOn && index != _currentIndex).Subscribe(_ => Switch(index)));
        }
    }

    private void Switch(int index)
    {
        // Set before the toggles change, so that the filter in Initialize already drops anything
        // the chosen one sends again.
        _currentIndex = index;
        foreach (var toggle in toggles)
        {
            // The chosen toggle takes no touches, so the player can't turn it off and leave none
            // on.
            toggle.Interactable = toggle != toggles[index];
            if (toggle.Interactable)
            {
                toggle.IsOn = false;
            }
        }

        // Hiding comes before showing, or the selected panel would be hidden as well.
        Array.ForEach(panels, panel => panel?.Hide());
        SelectedPanel?.Show();
    }
}
