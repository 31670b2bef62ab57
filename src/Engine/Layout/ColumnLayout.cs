namespace Korvalith.Engine.Layout;

/// <summary>Children one below the other, from the top.</summary>
public class ColumnLayout() : LineLayout(1);
