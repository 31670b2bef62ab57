namespace Korvalith.Game.Ui.Effects;

public static partial class FXSignals
{
    /// <summary>Switches the glow of every component of a class.</summary>
    public sealed class EnableGlowEffectOnComponent(Type type, bool enable)
    {
        public bool Enable { get; set; } = enable;

        public bool IsComponentSuitable(Type component) => component == type;
    }
}
