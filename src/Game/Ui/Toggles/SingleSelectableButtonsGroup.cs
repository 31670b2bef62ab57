/*
 * Listens to the clicks of its buttons and keeps track of the chosen one. Clicks, SelectButton and
 * the stepping methods all end in the CurrentSelected setter, which changes the look of the old
 * and the new button and then tells the subscribers. Dispose takes the handlers off the buttons
 * again.
 */
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Keeps one of its buttons chosen, or at most one if a click may also take the choice back.</summary>
public sealed class SingleSelectableButtonsGroup<TButton> : IDisposable
    where TButton : class, ISelectableButton
{
    private readonly Subject<TButton?> _currentSelectable = new();
    private readonly bool _canBeUnselected;
    /// <summary>
    /// Each handler is kept with its button, because Clear can only remove the very delegate that
    /// was added.
    /// </summary>
    private readonly List<(TButton Button, Action Click)> _buttons;
    private TButton? _currentSelected;

    public SingleSelectableButtonsGroup(IEnumerable<TButton> buttons, int defaultIndex = 0, bool canBeUnselected = false)
    {
        _canBeUnselected = canBeUnselected;
        _buttons = [.. buttons.Select(button => (button, (Action)(() => OnClick(button))))];
        _buttons.ForEach(entry => entry.Button.EmitButton.Click.Add(entry.Click));
        // The default counts only where a choice is required. It is made before anyone can
        // subscribe, so listeners must read CurrentSelected for it.
        if (!canBeUnselected)
        {
            SelectButton(defaultIndex);
        }
    }

    /// <summary>Each choice from now on, a repeated one as well.</summary>
    public Observable<TButton?> CurrentSelectableAsObservable => _currentSelectable;

    public TButton? CurrentSelected
    {
        get => _currentSelected;
        set
        {
            // Off comes before on, so that choosing the same button again leaves it marked.
            // Subscribers are told last and find the new state in place.
            _currentSelected?.ChangeState(false);
            _currentSelected = value;
            value?.ChangeState(true);
            _currentSelectable.OnNext(value);
        }
    }

    /// <summary>An index that doesn't exist changes nothing.</summary>
    public void SelectButton(int index)
    {
        if (index >= 0 && index < _buttons.Count)
        {
            CurrentSelected = _buttons[index].Button;
        }
    }

    /// <summary>
    /// Goes round: with three buttons, 2 leads to 0. With none chosen the index is -1, which leads
    /// to 0 too.
    /// </summary>
    public void SelectNext() => SelectButton(GetCurrentIndex() + 1 < _buttons.Count ? GetCurrentIndex() + 1 : 0);

    /// <summary>
    /// From the first button, or from no choice, it goes to the last. In an empty group that is -1,
    /// which SelectButton ignores.
    /// </summary>
    public void SelectPrevious() => SelectButton(GetCurrentIndex() > 0 ? GetCurrentIndex() - 1 : _buttons.Count - 1);

    public void UnselectLast() => CurrentSelected = null;

    public int GetCurrentIndex() => _buttons.FindIndex(entry => entry.Button == _currentSelected);

    /// <summary>Lets go of the buttons as they are.</summary>
    public void Clear()
    {
        _buttons.ForEach(entry => entry.Button.EmitButton.Click.Remove(entry.Click));
        _buttons.Clear();
        _currentSelected = null;
    }

    public void Dispose()
    {
        // The handlers go first, since a click afterwards would send to a disposed subject.
        Clear();
        _currentSelectable.Dispose();
    }

    private void OnClick(TButton button)
    {
        if (button.IsActiveToSelect)
        {
            // A click on the chosen button gives null if the choice may be taken back; otherwise
            // it is chosen and announced once more.
            CurrentSelected = _canBeUnselected && button == _currentSelected ? null : button;
        }
    }
}
