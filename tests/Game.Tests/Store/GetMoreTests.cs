using Korvalith.Game.Tests.Content;

namespace Korvalith.Game.Tests.Store;

public sealed class GetMoreTests
{
    [Fact]
    public void WhoeverRunsShortIsToldHowToComeByMore() => Assert.Equal([], ContentLint.MissingTexts(
        ContentLint.ReadBalance(),
        from missing in (string[])["Cash", "Hard", "Talent", "Prestige", "Managers"]
        from part in (string[])["Name", "Description"]
        select $"notEnough{part}{missing}"));
}
