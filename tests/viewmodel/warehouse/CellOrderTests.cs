using Brassfold.Cinderlot.ViewModel.Warehouse;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Warehouse;

public sealed class CellOrderTests
{
    [Fact]
    public void Equipment_without_a_certain_stat_comes_last_when_the_list_is_sorted_by_this_stat()
    {
        var names = Substitute.For<ILocalization>();
        names.GetText(Arg.Any<string>()).Returns(call => call.Arg<string>());
        IInventoryItemViewModel[] cells =
        [
            Piece("vest", RarityEnum.Common), Piece("coat", RarityEnum.Epic), Piece("pot", RarityEnum.Epic, 3),
            Piece("apron", RarityEnum.Epic), Piece("rifle", RarityEnum.Common, 5), Piece("ladle", RarityEnum.Common, 3),
        ];

        Assert.Equal(
            ["rifle", "ladle", "pot", "apron", "coat", "vest"],
            cells.InGridOrder(StatType.FirePower, names).Select(cell => cell.NameKey));
    }

    [Fact]
    public void Items_of_the_same_rarity_are_sorted_alphabetically()
    {
        var names = Substitute.For<ILocalization>();
        names.GetText(Arg.Any<string>()).Returns(call => call.Arg<string>());
        string[] sorted = ["Вьюк", "ёлка", "жук"];

        Assert.Equal(
            sorted,
            sorted.Reverse().Select(name => Piece(name, RarityEnum.Common))
                .InGridOrder(StatType.FirePower, names).Select(cell => cell.NameKey));
    }

    private static IEquipmentItemViewModel Piece(string name, RarityEnum rarity, decimal? firePower = null)
    {
        var cell = Substitute.For<IEquipmentItemViewModel>();
        cell.NameKey.Returns(name);
        cell.Rarity.Returns(rarity);
        cell.GetStatValue(StatType.FirePower).Returns(firePower);
        return cell;
    }
}
