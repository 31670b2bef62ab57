using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Windows;

public interface IView
{
    ViewLayer ViewLayer { get; }

    bool IsShown { get; }

    void Initialize(Node parent);

    void Show();

    void Hide();
}

public interface IViewWithInput<in TViewInput>
{
    void Show(TViewInput data);
}
