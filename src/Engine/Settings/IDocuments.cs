namespace Korvalith.Engine.Settings;

/// <summary>Large texts that the player's progress and the like are kept in.</summary>
public interface IDocuments
{
    /// <summary>The stored copies of a document, the newest first.</summary>
    IEnumerable<string> ReadCopies(string name);

    /// <summary>
    /// Returns at once; the task ends when the text is safe. Writes end in the order in which they began.
    /// A worker asks for the text, so its making may take time but must touch nothing that still changes.
    /// </summary>
    Task Write(string name, Func<string> text);

    /// <summary>As <see cref="Write"/>, but for people, who may edit it: nothing is added to the text, and no older copy kept.</summary>
    Task WriteReadable(string name, string text);

    /// <summary>The text as people have left it; none when nobody has written it.</summary>
    string? ReadEdited(string name);

    /// <summary>Keeps the newest copy, which nobody can read, where no write will replace it.</summary>
    void SetAside(string name);

    /// <summary>Where the newest copy lies of a document of which none can be read, whichever run found that out.</summary>
    string? FindUnreadable(string name);

    void Delete(string name);
}
