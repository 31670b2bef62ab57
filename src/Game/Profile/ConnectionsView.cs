/*
 * Turns the label teal while the network controller reports a connection and coral while it
 * doesn't, through one subscription that Construct hands to Life.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Profile;

/// <summary>Colours a label by whether the internet can be reached.</summary>
public sealed class ConnectionsView(Label textInternetConnection) : Component
{
    [Inject]
    public void Construct(NetworkController network) => Life.Add(network.IsInternetActiveReactiveProperty.Subscribe(
        isActive => textInternetConnection.Color = isActive ? Palette.Teal : Palette.Coral));
}
