namespace Korvalith.Engine.Composition;

/// <summary>Has a step to run once, in binding order, after every eager object exists.</summary>
public interface IInitializable
{
    void Initialize();
}
