using System.Collections;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Ui;

/// <summary>What happens on a click, in the order of addition. One listener's error doesn't keep the click from the others.</summary>
public sealed class ClickList : IEnumerable
{
    private readonly LiveList<Action> _listeners = new();

    public int Count => _listeners.Count;

    public void Add(Action listener) => _listeners.Add(listener);

    public void Remove(Action listener) => _listeners.Remove(listener);

    public void Clear() => _listeners.Clear();

    public void Raise(Stage stage) => _listeners.Walk(stage, static (listener, stage) => stage.Guard(listener));

    IEnumerator IEnumerable.GetEnumerator() => throw new NotSupportedException("Listeners are only called");
}
