namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// The prices for reforging equipment, by recipe and rarity. They do not include the nanite, which the player also has to pay.
/// </summary>
public sealed class ReforgePriceHolder
{
    private List<PriceItem> prices = [];

    public void Init(IStuff stuff) =>
        prices =
        [
            .. from recipe in stuff.Get<CraftReforgeCost>().GroupBy(row => row.Key)
               from rows in recipe.GroupBy(row => row.Rarity)
               select new PriceItem(recipe.Key, rows.Key, PriceFactory.Create(rows, stuff)),
        ];

    /// <summary>
    /// Returns the price for reforging an item of this rarity. All callers share this object, so do not change it: create a new price with
    /// <c>+</c>.
    /// </summary>
    public Price.Price GetPrice(string key, RarityEnum rarity) =>
        prices.Find(item => item.Key == key && item.Rarity == rarity)?.Price
        ?? throw new InvalidOperationException($"ReforgePriceHolder dont have price for item:`{key}` with rarity:`{rarity}`");

    public IEnumerable<Msg.ReforgePriceMessage> CreateMessage() =>
        prices.Select(item => new Msg.ReforgePriceMessage(item.Key, (int)item.Rarity, PriceMessageFactory.Create(item.Price)));

    private sealed record PriceItem(string Key, RarityEnum Rarity, Price.Price Price);
}
