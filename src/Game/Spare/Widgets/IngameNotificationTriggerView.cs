using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Badges;

/// <summary>The mark of one badge, which has done its work once the player has had a second to see it.</summary>
public sealed class IngameNotificationTriggerView(string id = "") : IngameNotificationImmortalTriggerView(id), IUpdated
{
    private const float TimeToSee = 1;

    private float _seen;

    void IUpdated.Update(float seconds)
    {
        _seen = IsActive ? _seen + seconds : 0;
        if (_seen >= TimeToSee)
        {
            _seen = 0;
            System.SetAsShown(Id);
        }
    }
}
