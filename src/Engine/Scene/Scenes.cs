namespace Korvalith.Engine.Scene;

/// <summary>The screens' trees by name, in build order: the program opens with the first.</summary>
public sealed class Scenes(Stage stage)
{
    private readonly List<(string Name, Func<Node> Build)> _known = [];
    private readonly List<(string Name, Node Root)> _open = [];

    public void Add(string name, Func<Node> build) => _known.Add((name, build));

    public bool IsLoaded(string name) => _open.Exists(scene => scene.Name == name);

    public void Load(int buildIndex, bool additive = false) => Open(_known[buildIndex], additive);

    public void Load(string name, bool additive = false) => Open(Known(name), additive);

    /// <summary>Loads from the next frame on. What goes wrong is told by the result.</summary>
    public SceneLoading LoadAsync(string name, bool additive = false)
    {
        var loading = new SceneLoading();
        IDisposable? step = null;
        step = stage.On(FramePhase.Streams, _ =>
        {
            step!.Dispose();
            try
            {
                Open(Known(name), additive);
                loading.Finish();
            }
            catch (Exception problem)
            {
                loading.Fail(problem);
            }
        });
        return loading;
    }

    private (string Name, Func<Node> Build) Known(string name) =>
        _known.Find(scene => scene.Name == name) is { Build: not null } scene ? scene : throw new ArgumentException($"There is no scene \"{name}\"", nameof(name));

    private void Open((string Name, Func<Node> Build) scene, bool additive)
    {
        if (!additive)
        {
            var left = _open.ToArray();
            _open.Clear();
            foreach (var (_, root) in left)
            {
                root.Destroy();
            }
        }

        var opened = scene.Build();
        _open.Add((scene.Name, opened));
        try
        {
            opened.SetParent(stage.Root);
        }
        catch
        {
            // Half a scene would play on, and stand in the way of another try.
            _open.RemoveAll(open => open.Root == opened);
            opened.Destroy();
            throw;
        }
    }
}
