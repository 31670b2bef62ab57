namespace Korvalith.Engine.Input;

/// <summary>Whoever is being typed into; what it receives triggers nothing else.</summary>
public interface IKeyTarget
{
    void Type(string text);

    void Press(ConsoleKey key, ConsoleModifiers modifiers);

    void LoseFocus();

    /// <summary>The escape key also does what it does when nobody is typed into.</summary>
    bool SharesEscape => false;
}
