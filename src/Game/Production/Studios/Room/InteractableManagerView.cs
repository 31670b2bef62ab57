/*
 * Builds and runs one manager's place in the room: a puppet, a glow, a button and the point where
 * speech starts. Init decides who stands there and gathers the lines that the person can say, and
 * ShowUpSequence then lets a newcomer walk in. A click opens the speech bubble and locks the
 * button until EndSpeech, which the bubble's signals trigger, unlocks it and resumes the dance.
 * Build must position the slot before OnCreated runs, because the side of the room is read from
 * that position.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>A manager who stands in the room, dances to the song and has something to say.</summary>
public sealed class InteractableManagerView : Component
{
    /// <summary>
    /// Exclusive: lines are looked up with the numbers 1 to 19.
    /// </summary>
    private const int ReplicsMax = 20;
    private const string Speech = "speech";
    private const float CloseDelay = 3;
    private const float OutlineDuration = 0.5f;
    private const float WalkDistance = 900;
    private const float WalkSeconds = 2.2f;
    private const float MouthHeight = 400;

    private static readonly string[] Dances = ["Idle Dance", "StudioIdle1", "Idle Dance", "StudioIdle2"];

    private readonly List<string> _replicsIds = [];
    /// <summary>
    /// Holds the timer and listeners of the current speech. Assigning a new value, or null,
    /// disposes the previous one.
    /// </summary>
    private readonly SerialDisposable _bubble = new();
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private LocalizationService _texts = null!;
    private Node _holder = null!;
    private Node _bubblePlace = null!;
    private Image _light = null!;
    private Button _button = null!;
    private Puppet _puppet = null!;
    /// <summary>
    /// Where the holder rests inside its slot, remembered before any walk moves it.
    /// </summary>
    private Vector2 _home;
    private Tween? _entrance;
    private Tween? _outline;

    /// <summary>Empty while the slot is free.</summary>
    public string ManagerId { get; private set; } = "";

    /// <summary>Whether the manager stands in the left half of the room.</summary>
    public bool IsLeft { get; private set; }

    public Vector3 MouthPosition => _bubblePlace.WorldPosition;

    [Inject]
    public void Construct(SignalBus signals, IViewController views, LocalizationService texts)
    {
        (_signals, _views, _texts) = (signals, views, texts);
        Life.Add(_bubble);
    }

    /// <summary>
    /// Takes an empty id for a free slot. It can be called repeatedly with the same id, which then
    /// neither restarts the dance nor gathers the lines again.
    /// </summary>
    public void Init(string managerId)
    {
        // Finishes a walk that is still under way before the place may go to somebody else.
        _entrance?.Complete();
        _holder.SetActive(managerId.Length > 0);
        if (managerId == ManagerId)
        {
            return;
        }

        ManagerId = managerId;
        ShowOutline(false);
        _replicsIds.Clear();
        if (managerId.Length > 0)
        {
            // Keeps the keys that have a text, such as "speech3" followed by the manager's id.
            // Gaps in the numbering do no harm, and a manager without any texts ends up with an
            // empty list.
            _replicsIds.AddRange(Enumerable.Range(1, ReplicsMax - 1).Select(i => $"{Speech}{i}{managerId}").Where(_texts.ContainsKey));
            _puppet.SetSkin(managerId);
            Dance();
        }
    }

    /// <summary>Walks in from the nearer side of the room.</summary>
    public void ShowUpSequence(Action callback)
    {
        _entrance?.Kill();
        // The distance is measured inside the scaled slot, so a slot at scale 0.72 starts the walk
        // 648 room units away.
        _holder.AnchoredPosition = _home with { X = IsLeft ? -WalkDistance : WalkDistance };
        // Mirrors the puppet for the walk from the right. Greet and Dance set the scale back to
        // one, so nobody stays mirrored after arriving.
        _puppet.Node.LocalScale = new Vector3(IsLeft ? 1 : -1, 1, 1);
        _puppet.Play("Walk", loops: true);
        _entrance = Tweens.Sequence()
            .Append(_holder.MoveAnchoredTo(_home, WalkSeconds).SetEase(Ease.Linear))
            .Call(() =>
            {
                Greet();
                // Runs after the walk, so a caller that marks the manager as shown does so on
                // arrival and not at the start.
                callback();
            });
    }

    /// <summary>
    /// Switches the glow at once, while UpdateOutline fades it. Both kill the running fade first,
    /// or it would go on overwriting the alpha.
    /// </summary>
    public void ShowOutline(bool show)
    {
        _outline?.Kill();
        _light.Color = Palette.Gold.WithAlpha(show ? 1 : 0);
    }

    public void UpdateOutline(bool selected)
    {
        _outline?.Kill();
        _outline = _light.FadeTo(selected ? 1 : 0, OutlineDuration);
    }

    protected override void OnCreated()
    {
        // A position of exactly 0 counts as right.
        IsLeft = Node.AnchoredPosition.X < 0;
        _home = _holder.AnchoredPosition;
        _button.Click.Add(ShowSpeechBubbleButton);
    }

    private void ShowSpeechBubbleButton()
    {
        // A manager without lines ignores the click, and no sound or animation starts.
        if (_replicsIds.Count == 0)
        {
            return;
        }

        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SPEECH_MANAGER));
        _puppet.Play("Talk", loops: true);
        var line = _replicsIds[SharedRandom.Range(0, _replicsIds.Count)];
        _views.ShowView<SpeechHintView, SpeechHintView.Data>(new SpeechHintView.Data(MouthPosition, line, !IsLeft));
        UpdateOutline(true);
        // Blocks a second click during the speech. EndSpeech is what makes the button usable
        // again.
        _button.Interactable = false;
        // After three seconds the timer hides the bubble, and the Hidden signal then leads to
        // EndSpeech. The listeners are attached after ShowView, so a Shown fired within that call
        // isn't heard here. A later Shown of the same view, as when another manager starts to
        // talk, ends this speech as well.
        _bubble.Disposable = Disposable.Combine(
            Observable.Timer(TimeSpan.FromSeconds(CloseDelay)).Subscribe(_ => _views.HideView<SpeechHintView>()),
            _signals.GetStream<ViewSignals.Shown>().Where(shown => shown.IsEqual<SpeechHintView>()).Subscribe(_ => EndSpeech()),
            _signals.GetStream<ViewSignals.Hidden>().Where(hidden => hidden.IsEqual<SpeechHintView>()).Subscribe(_ => EndSpeech()));
    }

    private void EndSpeech()
    {
        _button.Interactable = true;
        // Disposes the timer too, so it can't hide a bubble that belongs to a later speech.
        _bubble.Disposable = null;
        UpdateOutline(false);
        Dance();
    }

    private void Greet()
    {
        _puppet.Node.LocalScale = Vector3.One;
        _puppet.Play("Hello", loops: false);
        _puppet.Enqueue(MyDance(), loops: true);
    }

    private void Dance()
    {
        _puppet.Node.LocalScale = Vector3.One;
        _puppet.Play(MyDance(), loops: true);
    }

    /// <summary>
    /// Chosen by the place among the siblings, so a slot keeps its dance whoever stands in it.
    /// Indexes 0 and 2 get "Idle Dance", 1 gets "StudioIdle1", 3 gets "StudioIdle2", and 4 starts
    /// over.
    /// </summary>
    private string MyDance() => Dances[Node.SiblingIndex % Dances.Length];

    /// <param name="right">Of the room's middle, where the feet are.</param>
    /// <param name="up">Above the lower edge of the room.</param>
    /// <param name="scale">Of the person.</param>
    internal static Node Build(float right, float up, float scale, out InteractableManagerView view)
    {
        var self = view = new InteractableManagerView { _puppet = new Puppet { Data = PuppetLibrary.Shipped["managers"], Raycast = false } };
        var light = Kit.Picture("ui/glow").Sized(420, 620).Bottom(-40).Out(out self._light);
        self._light.Color = Color.White.WithAlpha(0);
        // A child of the holder, so MouthPosition follows the manager during the walk.
        self._bubblePlace = new Node("Mouth") { SizeDelta = Vector2.Zero }.Bottom(MouthHeight);
        self._holder = new Node("Holder").Sized(260, 540).Bottom().Holding(
            light,
            Kit.Picture("ui/shadow").Sized(260, 60).Bottom(-26),
            new Node("Manager") { SizeDelta = Vector2.Zero, Components = { self._puppet } }.Bottom(),
            self._bubblePlace).With(new TouchArea(), self._button = new Button());
        var slot = new Node("ManagerSlot") { SizeDelta = Vector2.Zero, LocalScale = new Vector3(scale), Children = { self._holder } };
        return slot.Bottom(up, right).With(self);
    }
}
