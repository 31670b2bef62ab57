#if !DEBUG
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Korvalith.DevTools;
using Korvalith.Engine.Platform;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Tests.DevTools;

/// <summary>What players get, as the build has left it.</summary>
public sealed class ReleaseTests
{
    private static readonly string Program = Path.Combine(Path.GetDirectoryName(ShippedContent.Folder)!, "src", "Desktop", "bin", "Release", "net10.0");

    [Fact]
    public void PlayersGetNoCheatKeyConsoleOrTestPurchase()
    {
        Assert.SkipUnless(File.Exists(Path.Combine(Program, "Korvalith.Desktop.dll")), "The program was not built");
        var tools = typeof(CheatService).Assembly.GetTypes()
            .Where(type => type.Namespace is not null && !type.Name.StartsWith('<')).Select(type => type.Name).ToHashSet();
        var shipped = Directory.GetFiles(Program, "Korvalith.*.dll").SelectMany(TypesIn).ToHashSet();
        Assert.Contains("ConcertService", shipped);
        Assert.Superset(new HashSet<string> { "KeyCheat", "DebugConsole", "TEMP_PurchaseManagerPackButtonCommand" }, tools);
        Assert.Empty(shipped.Intersect(tools));
    }

    [Fact]
    public void PlayersCantSwitchTheDevelopersSwitches()
    {
        var folder = Directory.CreateTempSubdirectory("korvalith-switches");
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "DebugSettings.json"), """{"IsDebugSettingsEnabled": true}""");
            Assert.Null(DebugSettings.Read(folder.FullName));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static IEnumerable<string> TypesIn(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var metadata = file.GetMetadataReader();
        return [.. metadata.TypeDefinitions.Select(type => metadata.GetString(metadata.GetTypeDefinition(type).Name))];
    }
}
#endif
