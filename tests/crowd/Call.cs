namespace Cinderlot.Crowd;

/// <summary>A remote method with its argument and, where the player knows them beforehand, its terms.</summary>
internal sealed record Call(string Method, object? Argument = null, Terms? Terms = null);

/// <summary>What a call costs and what it brings, by the keys of <see cref="Picture.CountWealth"/>.</summary>
internal sealed record Terms(PriceMessage? Price, params (string Key, double Amount)[] Goods)
{
    public IEnumerable<(string Key, double Amount)> Changes =>
        [.. Goods, .. Price?.PriceUnits.Select(part => (Picture.NameOf(part), -(double)part.Amount)) ?? []];
}
