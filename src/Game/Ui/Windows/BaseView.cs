using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Anything that the view controller shows: a window, a pop-up, a hint, a lesson.</summary>
public abstract class BaseView : BasePoolable, IView
{
    public abstract ViewLayer ViewLayer { get; }

    public virtual bool IsShown { get; private set; }

    /// <summary>Whether it is still on its way in.</summary>
    public bool IsComing { get; protected set; }

    public virtual bool IsLeaving => false;

    public virtual void Initialize(Node parent) => Node.SetParent(parent);

    public virtual void Show()
    {
        IsShown = true;
        Node.SetActive(true);
        Node.SetAsLastSibling();
    }

    public virtual void Hide()
    {
        Node.SetActive(false);
        IsShown = false;
    }
}

/// <summary>A view that is filled when it is shown.</summary>
public abstract class BaseViewWithInput<TViewInput> : BaseView, IViewWithInput<TViewInput>
{
    public virtual void Show(TViewInput data) => Show();
}
