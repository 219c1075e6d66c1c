using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Warehouse;

public sealed class ExpandInventoryTests
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    public void If_the_price_of_warehouse_space_increases_while_the_question_is_open_the_player_must_confirm_again(
        int neededLater, int confirmations)
    {
        using var stage = new Stage();
        var (warehouse, wallet, tavern) = (Substitute.For<IWarehouseModel>(), Substitute.For<IWallet>(), Substitute.For<ITavernModel>());
        Dictionary<InventoryState, int> need = new() { [InventoryState.Equipment] = 2 };
        warehouse.GetRequirededCapacityUpgrades([]).ReturnsForAnyArgs(_ => need);
        warehouse.PriceForUpgradedToFit(need).ReturnsForAnyArgs(_ => Price.InHardCurrency(10 * need.Values.Sum()));
        var question = new DissmisHeroTavernAndExpandInventoryDialogueState(
            new MessageWithPriceInfo(), warehouse, wallet, tavern, Substitute.For<ILocalization>());
        question.OnEnter(null);

        need = new() { [InventoryState.Equipment] = neededLater };
        int confirmed = 1;
        while (question.Event(DialogueWithPriceState.Accept)!.ToState == question.GetType() && confirmed++ < 5) question.OnEnter(null);

        Assert.Equal(confirmations, confirmed);
        wallet.Received(1).Spend(Arg.Is<IPayment>(paid => paid.Price.Equals(Price.InHardCurrency(10 * neededLater))));
        tavern.Received(1).DismissHeroWithExpandInventory(need, Arg.Any<long>());
    }
}
