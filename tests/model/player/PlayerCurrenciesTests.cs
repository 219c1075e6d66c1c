namespace Cinderlot.Client.Model.Tests.Player;

public sealed class PlayerCurrenciesTests
{
    [Fact]
    public void The_amount_of_a_currency_cannot_exceed_its_limit()
    {
        var currencies = new PlayerCurrenciesModel();
        currencies.Set(CurrencyEnum.Exp, int.MaxValue - 5);

        currencies.Add(CurrencyEnum.Exp, 1000);

        Assert.Equal(int.MaxValue, currencies.Currencies[CurrencyEnum.Exp].Value);
    }
}
