using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.ViewModel.Quests;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Quests;

public sealed class AnswerTests
{
    [Fact]
    public void A_dialogue_option_becomes_unavailable_when_the_player_can_no_longer_pay_its_price()
    {
        var price = Substitute.For<IPrice>();
        price.PriceUnits.Returns([]);
        var wallet = Substitute.For<IWallet>();
        wallet.CanPay(price, out Arg.Any<int>()).Returns(true);
        var prices = Substitute.For<IPriceItemViewModelFactory>();
        prices.GetPriceItemViewModel(price).Returns(_ =>
        {
            var shown = new PriceItemViewModel(wallet);
            shown.SetPrice(price);
            return shown;
        });
        using var condition = new DialogueOptionCondition(new Condition(1, [], Available: true, price), prices);

        Assert.True(condition.IsAvailable);
        wallet.CanPay(price, out Arg.Any<int>()).Returns(false);
        wallet.OnBecameDirty += Raise.Event<Action>();
        Assert.False(condition.IsAvailable);
    }
}
