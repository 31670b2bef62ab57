using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Windows;

public interface IView
{
    ViewLayer ViewLayer { get; }

    bool IsShown { get; }

    /// <summary>Whether it is on its way out, and still counts as shown.</summary>
    bool IsLeaving { get; }

    void Initialize(Node parent);

    void Show();

    void Hide();
}

public interface IViewWithInput<in TViewInput>
{
    void Show(TViewInput data);
}
