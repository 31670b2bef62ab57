using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Ui.Texts;

/// <summary>Tells which build this is, for players who write to us.</summary>
public sealed class VersionLabel(Label label) : Component
{
    protected override void OnCreated() => label.Text = AppVersion.ToString();
}
