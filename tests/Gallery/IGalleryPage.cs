using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>Something worth looking at on its own. Every class of this kind is found and listed by itself.</summary>
public interface IGalleryPage
{
    string Name { get; }

    /// <summary>The window that it is drawn in unless another is asked for, in pixels.</summary>
    (int Width, int Height) Window => (562, 1218);

    /// <summary>Fills the screen with lively sample data.</summary>
    void Build(Stage stage);
}
