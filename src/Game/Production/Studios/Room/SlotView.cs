using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>A place that holds one thing, or shows that it is free.</summary>
public sealed class SlotView : BasePoolable
{
    private Node _holder = null!;
    private Node _stub = null!;
    private Button _plus = null!;
    private Image _plusImage = null!;
    private Image _emitImage = null!;

    public int SlotIndex { get; private set; }

    /// <summary>What lies in the slot.</summary>
    public Node? SlotObject { get; private set; }

    public bool IsEmpty => SlotObject is null;

    /// <summary>Whether the plus takes a press.</summary>
    public bool Available
    {
        get => _plus.Interactable;
        set => _plus.Interactable = value;
    }

    /// <summary>Whether there is a plus to press.</summary>
    public bool Unlocked
    {
        get => _plusImage.Enabled;
        set => _plusImage.Enabled = value;
    }

    /// <summary>Whether the slot takes touches.</summary>
    public bool Interactable
    {
        get => _emitImage.Raycast;
        set => _emitImage.Raycast = value;
    }

    public void Initialize(int slotIndex) => SlotIndex = slotIndex;

    /// <summary>Only a free slot takes something in.</summary>
    public void Bind(Node slotObject)
    {
        if (IsEmpty)
        {
            SlotObject = slotObject;
            _stub.SetActive(false);
            slotObject.SetParent(_holder);
        }
    }

    public void ClearSlot()
    {
        SlotObject = null;
        _stub.SetActive(true);
    }

    public override void OnDespawn(Node? parent)
    {
        ClearSlot();
        base.OnDespawn(parent);
    }

    [Template]
    private static Node Template()
    {
        var view = new SlotView();
        var slot = Kit.Card(Surface.CardDark, 236, 290).Out(out view._emitImage).With(view);
        view._stub = Kit.Icon("ui/question", 120).Center(0, 40);
        var plus = Kit.Icon("ui/plus", 90).Bottom(20).Out(out view._plusImage).With(view._plus = new Button());
        view._plusImage.Raycast = true;
        return slot.Holding(view._stub, plus, new Node("Holder").Fill().Out(out view._holder));
    }
}
