using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Workshop;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Warehouse;

public sealed class MultistackTests
{
    [Fact]
    public void A_cell_shows_the_total_of_all_stacks_of_the_same_item()
    {
        ModelItem<int> second = new(2);
        IChestItem firstStack = Stack("chest_lot", new(3));
        ModelItemList<IStackableItem> items = [firstStack, Stack("chest_lot", second), Stack("chest_pile", new(9))];
        var cell = new MultistackChestItemViewModel(firstStack, items, onClick: null);
        Assert.Equal(5, cell.Quantity.Value);

        second.Set(4);
        Assert.Equal(7, cell.Quantity.Value);

        items.Remove(firstStack);
        Assert.Equal(4, cell.Quantity.Value);
    }

    private static IChestItem Stack(string key, ModelItem<int> count)
    {
        var item = Substitute.For<IChestItem>();
        item.Key.Returns(key);
        item.Count.Returns(count);
        return item;
    }
}
