using Korvalith.Game.Store;

namespace Korvalith.Game.Tests.Store;

public sealed class IAPHelperTests
{
    [Theory]
    [InlineData("""{"Payload":"{\"json\":\"{\\\"id\\\":1}\",\"signature\":\"s\"}"}""", IAPHelper.JSON, """{"id":1}""")]
    [InlineData("""{"Payload":"{\"json\":\"j\",\"signature\":\"s\"}"}""", IAPHelper.SIGNATURE, "s")]
    [InlineData("""{"Payload":"{\"json\":\"j\"}"}""", "other", "")]
    [InlineData("""{"Payload":"[1"}""", IAPHelper.JSON, "")]
    [InlineData("""{"Store":"x"}""", IAPHelper.JSON, "")]
    [InlineData("no receipt", IAPHelper.JSON, "")]
    [InlineData("", IAPHelper.JSON, "")]
    public void ThePayloadsMembersAreReadWhateverTheReceipt(string receipt, string key, string value) =>
        Assert.Equal(value, IAPHelper.GetPurchaseData(receipt, key));
}
