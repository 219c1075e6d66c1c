using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.ViewModel.Quests;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Quests;

public sealed class AnswerTests
{
    [Fact]
    public void An_answer_whose_coins_were_spent_since_the_question_came_is_closed_but_goods_may_lie_in_the_car()
    {
        Assert.False(IsAvailable(Substitute.For<ICurrencyPriceUnit>()));
        Assert.True(IsAvailable(Substitute.For<IQuestItemPriceUnit>()));
    }

    private static bool IsAvailable(IPriceUnit asked)
    {
        var price = Substitute.For<IPrice>();
        price.PriceUnits.Returns([asked]);
        var tooDear = new PriceItemViewModel(Substitute.For<IWallet>());
        var prices = Substitute.For<IPriceItemViewModelFactory>();
        prices.GetPriceItemViewModel(price).Returns(tooDear);

        return new DialogueOptionCondition(new Condition(1, [], Available: true, price), prices).IsAvailable;
    }
}
