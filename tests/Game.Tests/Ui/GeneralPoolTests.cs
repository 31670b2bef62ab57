using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Tests.Ui;

public sealed class GeneralPoolTests : IDisposable
{
    private readonly UiWorld _world = new();

    private GeneralPool Pool => _world.Get<GeneralPool>();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void ARowComesBackFreshUnderItsNewParent()
    {
        var (first, second) = (_world.Add(new Node("First")), _world.Add(new Node("Second")));
        var row = Pool.Spawn<TestRow>(first);
        row.Node.LocalScale = new Vector3(3);
        Pool.Despawn(row);
        Assert.False(row.Node.ActiveInHierarchy);

        Assert.Same(row, Pool.Spawn<TestRow>(second));
        Assert.Equal((second, Vector3.One, true), (row.Node.Parent, row.Node.LocalScale, row.Node.ActiveInHierarchy));
    }

    [Fact]
    public void ARowReturnedTwiceServesOneListOnly()
    {
        var list = _world.Add(new Node("List"));
        var row = Pool.Spawn<TestRow>(list);
        Pool.Despawn(row);
        Pool.Despawn(row);
        Assert.NotSame(Pool.Spawn<TestRow>(list), Pool.Spawn<TestRow>(list));
    }

    [Fact]
    public void RowsReturnToThePoolOfTheirKeyAndLeaveTheListEmpty()
    {
        var list = _world.Add(new Node("List"));
        List<TestRow> rows = [Pool.Spawn<TestRow>(list, StoreTypes.Clothes), Pool.Spawn<TestRow>(list)];
        var clothes = rows[0];
        Pool.DespawnAll(rows);
        Assert.Empty(rows);
        Assert.Empty(list.Children);
        Assert.Same(clothes, Pool.Spawn<TestRow>(list, StoreTypes.Clothes));
    }
}
