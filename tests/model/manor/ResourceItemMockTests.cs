namespace Cinderlot.Client.Model.Tests.Manor;

public sealed class ResourceItemMockTests
{
    private readonly ResourceItemMock scrap = new(ResourceEnum.Scrap) { Value = new ResourceItemMock.InfoMock { Value = 97.375f } };

    [Fact]
    public void It_takes_what_its_store_has_room_for_and_tells_of_it()
    {
        List<float?> told = [];
        scrap.ResourcesAmount.Bind(info => told.Add(info?.Value));
        Assert.Equal((100, 2.625f, 2.62f), (scrap.StorageMaxCapacity, scrap.StorageFreeSpace, scrap.GetFitInValue(5)));

        scrap.Add(5);
        scrap.Subtract(40);

        Assert.Equal([100, 60], told);
        Assert.Equal("[ResourceItem] Scrap: 60", scrap.ToString());
    }

    [Fact]
    public void It_refuses_to_fall_below_nothing()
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
