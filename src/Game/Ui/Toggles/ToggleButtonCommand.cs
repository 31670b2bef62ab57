using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>A button that stays chosen until another one of its group is. A click never takes the choice back.</summary>
public class ToggleButtonCommand : AbstractButtonCommand
{
    private readonly Subject<Unit> _selectedChanged = new();
    private readonly Subject<Unit> _clicked = new();
    private readonly Subject<Unit> _availabilityChanged = new();
    private bool _isAvailable = true;

    public virtual bool IsSelected { get; set; }

    /// <summary>While false the button takes no clicks.</summary>
    public virtual bool IsAvailable
    {
        get => _isAvailable;
        set
        {
            _isAvailable = value;
            if (Node is not null)
            {
                ChangeInteractability(value);
            }

            _availabilityChanged.OnNext(Unit.Default);
        }
    }

    /// <summary>A click, or a request from elsewhere, chose this one.</summary>
    public Observable<Unit> OnSelectedChanged => _selectedChanged;

    /// <summary>Every click, also on the one that is chosen.</summary>
    public Observable<Unit> OnClicked => _clicked;

    public Observable<Unit> AvailabilityChanged => _availabilityChanged;

    public override void Activate()
    {
        if (IsAvailable)
        {
            _clicked.OnNext(Unit.Default);
            Select();
        }
    }

    protected void Select()
    {
        if (!IsSelected)
        {
            IsSelected = true;
            _selectedChanged.OnNext(Unit.Default);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ChangeInteractability(_isAvailable);
    }
}
