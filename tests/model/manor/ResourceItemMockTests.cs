namespace Cinderlot.Client.Model.Tests.Manor;

public sealed class ResourceItemMockTests
{
    private readonly ResourceItemMock scrap = new(ResourceEnum.Scrap) { Value = new ResourceItemMock.InfoMock { Value = 97.375f } };

    [Fact]
    public void Resources_can_be_added_only_until_the_storage_is_full()
    {
        List<float?> reported = [];
        scrap.ResourcesAmount.Bind(info => reported.Add(info?.Value));
        Assert.Equal((100, 2.625f, 2.62f), (scrap.StorageMaxCapacity, scrap.StorageFreeSpace, scrap.GetFitInValue(5)));

        scrap.Add(5);
        scrap.Subtract(40);

        Assert.Equal([100, 60], reported);
        Assert.Equal("[ResourceItem] Scrap: 60", scrap.ToString());
    }

    [Fact]
    public void A_change_that_would_make_the_amount_of_a_resource_negative_is_rejected()
    {
        Assert.Equal(
            "[ResourceItem.Add] Resource value cannot be negative. Resource type: Scrap",
            Assert.ThrowsAny<Exception>(() => scrap.Add(-1)).Message);
        Assert.Equal(
            "[ResourceItem.Subtract] Resource value cannot be negative. Resource type: Scrap : 97.375: subtract value 98",
            Assert.ThrowsAny<Exception>(() => scrap.Subtract(98)).Message);
        Assert.Equal(97.375f, scrap.Value!.Value);
    }
}
