namespace Korvalith.Gallery;

/// <summary>Everything that can be looked at.</summary>
public static class Pages
{
    /// <summary>The pages with sample data, then every window and row that has none, as bare as its template.</summary>
    public static IReadOnlyList<IGalleryPage> All { get; } =
        [.. typeof(Pages).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IGalleryPage)) && type.GetConstructor([]) is not null)
            .Select(type => (IGalleryPage)Activator.CreateInstance(type)!)
            .OrderBy(page => page.Name, StringComparer.Ordinal),
            .. TemplatePage.All()];
}
