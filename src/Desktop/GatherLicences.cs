/*
 * A build task that traces published files back to their packages and gathers the legal texts of
 * these. Execute climbs from each file's folder to a nuspec, reads it into a Package, writes one
 * entry per package to List and hands the list and the texts back as items to publish. Package
 * does the reading in its constructor, while Describe may look through all packages for a text to
 * point to.
 */
using System;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Lists the packages from which published files come, and finds the licences and notices that they bring. No part of the program:
/// publishing compiles it and runs it.
/// </summary>
public sealed class GatherLicences : Task
{
    private const string Introduction =
        "These packages are part of the program. Beside this list stand the licences and notices that they bring, in a folder for each.\n" +
        "Where a licence's text is that of another package, it holds with the copyright that is named here.\n";

    [Required]
    public ITaskItem[] PublishedFiles { get; set; }

    /// <summary>Packages that don't say under which terms they are, with their Terms.</summary>
    public ITaskItem[] Untold { get; set; } = new ITaskItem[0];

    /// <summary>Where to write the list.</summary>
    [Required]
    public string List { get; set; }

    /// <summary>The list and the texts, as further files to publish.</summary>
    [Output]
    public ITaskItem[] Texts { get; private set; }

    public override bool Execute()
    {
        // Many files share a folder, so the first Distinct saves repeated climbs; the second
        // merges folders of one package, such as lib and runtimes. Files that belong to no package
        // give null and drop out.
        var packages = PublishedFiles.Select(file => Path.GetDirectoryName(file.GetMetadata("FullPath"))).Distinct()
            .Select(FindPackage).Where(nuspec => nuspec != null).Distinct()
            .Select(nuspec => new Package(nuspec, Untold)).OrderBy(package => package.Id, StringComparer.OrdinalIgnoreCase).ToArray();
        File.WriteAllLines(List, packages.Select(package => Describe(package, packages)).Prepend(Introduction));
        // The list is published as packages.txt, whatever its name on disk.
        Texts = packages.SelectMany(package => package.Texts.Select(text => Publish(text, package.PlaceOf(text)))).Prepend(Publish(List, "packages.txt")).ToArray();
        return true;
    }

    /// <summary>Packages lie in NAME/VERSION, where NAME.nuspec describes them.</summary>
    private static string FindPackage(string folder)
    {
        // From foo/1.2.0/lib/net8.0 it tries net8.0/lib.nuspec, lib/1.2.0.nuspec and then
        // 1.2.0/foo.nuspec, which fits. At the root of the drive there is no folder above, and the
        // loop ends.
        for (; Path.GetDirectoryName(folder) is { } above; folder = above)
        {
            var nuspec = Path.Combine(folder, Path.GetFileName(above) + ".nuspec");
            if (File.Exists(nuspec))
            {
                return nuspec;
            }
        }

        return null;
    }

    private static string Describe(Package package, Package[] all)
    {
        // A package without a licence text borrows that of the first package, in order of Id, with
        // the same Terms: one under MIT points to another's MIT text. If none has one, the entry
        // names the terms only.
        var text = (package.Licence == null ? all.Where(other => other.Terms == package.Terms) : new[] { package }).FirstOrDefault(other => other.Licence != null);
        return $"{package.Id} {package.Version}\n  {package.Copyright}\n  {package.Terms}{(text == null ? "" : $": {text.PlaceOf(text.Licence)}")}\n  {package.Home}\n";
    }

    private static ITaskItem Publish(string file, string place)
    {
        var item = new TaskItem(file);
        item.SetMetadata("RelativePath", "licences/" + place);
        item.SetMetadata("CopyToPublishDirectory", "Always");
        // Keeps the text a file of its own when the program is bundled into a single one.
        item.SetMetadata("ExcludeFromSingleFile", "true");
        return item;
    }

    private sealed class Package
    {
        private static readonly Regex TextName = new Regex("licen[cs]e|notice|copying|^ofl", RegexOptions.IgnoreCase);
        private readonly XElement _about;

        public Package(string nuspec, ITaskItem[] untold)
        {
            _about = XDocument.Load(nuspec).Root.Elements().First();
            var licence = Find("license");
            // A file that the nuspec names as its licence counts even if TextName doesn't match
            // it. Only files right beside the nuspec are looked at.
            Texts = Directory.GetFiles(Path.GetDirectoryName(nuspec)).Where(file => Path.GetFileName(file) == licence?.Value || TextName.IsMatch(Path.GetFileName(file))).ToArray();
            Licence = Texts.FirstOrDefault(text => text.IndexOf("notice", StringComparison.OrdinalIgnoreCase) < 0);
            // A licence expression comes first, then the Terms given in Untold, then the licence's
            // address if no text was found.
            Terms = licence?.Attribute("type")?.Value == "expression" ? licence.Value
                : untold.FirstOrDefault(package => package.ItemSpec == Id)?.GetMetadata("Terms") ?? (Licence == null ? Tell("licenseUrl") : "its own licence");
            var holders = Licence == null ? new string[0] : File.ReadLines(Licence).Where(line => line.StartsWith("Copyright", StringComparison.Ordinal));
            Copyright = Tell("copyright") ?? string.Join("; ", holders.DefaultIfEmpty("Copyright " + Tell("authors")));
        }

        public string Id => Tell("id");

        public string Version => Tell("version");

        public string Copyright { get; }

        public string Terms { get; }

        public string Home => Find("repository")?.Attribute("url")?.Value ?? Tell("projectUrl");

        /// <summary>Licences and notices.</summary>
        public string[] Texts { get; }

        /// <summary>The package's own, if it brings one.</summary>
        public string Licence { get; }

        public string PlaceOf(string text) => $"{Id}/{Path.GetFileName(text)}";

        /// <summary>
        /// Compares local names, since the XML namespace differs between nuspec versions.
        /// </summary>
        private XElement Find(string name) => _about.Elements().FirstOrDefault(element => element.Name.LocalName == name);

        /// <summary>
        /// Gives null for a missing element, on which the fallbacks with ?? rely.
        /// </summary>
        private string Tell(string name) => Find(name)?.Value.Trim();
    }
}
