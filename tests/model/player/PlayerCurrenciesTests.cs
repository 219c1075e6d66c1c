namespace Cinderlot.Client.Model.Tests.Player;

public sealed class PlayerCurrenciesTests
{
    [Fact]
    public void Income_stops_at_the_limit()
    {
        var purse = new PlayerCurrenciesModel();
        purse.Set(CurrencyEnum.Exp, int.MaxValue - 5);

        purse.Add(CurrencyEnum.Exp, 1000);

        Assert.Equal(int.MaxValue, purse.Currencies[CurrencyEnum.Exp].Value);
    }
}
