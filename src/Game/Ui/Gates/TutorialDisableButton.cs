using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Ui.Gates;

/// <summary>Keeps the button beside it from interrupting a lesson, but for those that need it: the named ones and those that open it.</summary>
public sealed class TutorialDisableButton(params Type[] lessons) : Component
{
    private readonly string[] _excludedIds = Array.ConvertAll(lessons, TutorialIds.Of);
    private ITutorials _tutorials = null!;

    /// <summary>Whether the button looks disabled meanwhile.</summary>
    public bool VisualizeDisabling { get; init; }

    [Inject]
    public void Construct(ITutorials tutorials)
    {
        _tutorials = tutorials;
        Life.Add(tutorials.IsTutorialRunning.Subscribe(isRunning => UpdateVisability(!isRunning)));
    }

    public void UpdateVisability(bool enable)
    {
        var lesson = _tutorials.ActiveTutorialId;
        var isAllowed = enable || _excludedIds.Contains(lesson) || Node.Get<BaseTutorialUnlocks>()?.Contains(lesson) == true;
        if (VisualizeDisabling)
        {
            Node.Need<Button>().Interactable = isAllowed;
        }
        else
        {
            Node.Need<Graphic>().Raycast = isAllowed;
        }
    }
}
