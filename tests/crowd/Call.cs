namespace Cinderlot.Crowd;

/// <summary>
/// A call of a remote method with its argument. The terms are its price and its goods, if the player knows them in advance.
/// </summary>
internal sealed record Call(string Method, object? Argument = null, Terms? Terms = null);

/// <summary>
/// The price of a call, and the other changes of the player's belongings, with the keys of <see cref="PlayerState.CountWealth"/>. In these
/// changes, losses are negative.
/// </summary>
internal sealed record Terms(PriceMessage? Price, params (string Key, double Amount)[] Goods)
{
    public IEnumerable<(string Key, double Amount)> Changes =>
        [.. Goods, .. Price?.PriceUnits.Select(part => (PlayerState.NameOf(part), -(double)part.Amount)) ?? []];
}
