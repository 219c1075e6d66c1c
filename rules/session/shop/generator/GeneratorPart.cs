using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>
/// Selects random offers from one table, each row at most once. Derived classes define the available rows and the offers created from them.
/// </summary>
public abstract class GeneratorPart<T>(ModelServices services)
    where T : ShopOffersTableBase
{
    protected ModelServices Context => services;

    protected IStuff Stuff => services.Stuff;

    protected virtual OfferLimitType LimitType => OfferLimitType.None;

    /// <summary>
    /// Generates up to the given number of offers in this currency. There are fewer if the table does not have enough available rows.
    /// </summary>
    public CommonOffer[] Generate(Player player, CurrencyEnum currencyType, int amount)
    {
        List<T> rows =
        [
            .. Stuff.Get<T>().Where(row => row.Currency == currencyType && StuffTablesPredicate(player, row) && IsInStock(player, row)),
        ];
        return [.. ActualPick(player, rows, amount).Select(row => CreateOffer(player, row))];
    }

    internal float CalculateOfferWeight(Player player, T row) => row.BaseWeight * CalculateOfferWeightModifier(player, row);

    /// <summary>Whether the workshop has the required level. If the level in the table is 0, the result is always false.</summary>
    protected static bool HasForgeLevel(Player player, int level) => level != 0 && player.Workshop.Level >= level;

    protected static bool SellsKnownDrawing(Player player, ShopItemOffersTableBase row) =>
        row.ItemType == OfferContentFactory.Designs && player.Workshop.IsReceiptUnlocked(row.ItemKey);

    /// <summary>Whether this row is available to the player.</summary>
    protected virtual bool StuffTablesPredicate(Player player, T row) => true;

    protected virtual float CalculateOfferWeightModifier(Player player, T row) => 1;

    protected abstract OfferContent GenerateOfferContent(Player player, T row);

    protected virtual Price.Price GenerateOfferPrice(Player player, T row) => PriceFactory.Create(row.Currency, row.Cost);

    protected abstract int GetQuantity(Player player, T row);

    protected virtual bool GetIsRepurchasable(T row) => true;

    protected virtual IEnumerable<OfferRequirement> GetOfferRequirements(T row) => [];

    private bool IsInStock(Player player, T row) => !GetIsRepurchasable(row) || GetQuantity(player, row) > 0;

    private List<T> ActualPick(Player player, List<T> candidates, int amount)
    {
        List<float> weights = [.. candidates.Select(row => CalculateOfferWeight(player, row))];
        List<T> picked = [];
        while (picked.Count < amount && candidates.Count > 0)
        {
            int position = WeightedRandom(weights);
            picked.Add(candidates[position]);
            candidates.RemoveAt(position);
            weights.RemoveAt(position);
        }

        return picked;
    }

    private int WeightedRandom(List<float> weights)
    {
        float rest = (float)(services.Random.NextDouble() * weights.Sum());
        for (int position = 0; position < weights.Count; position++)
        {
            rest -= weights[position];
            if (rest < 0) return position;
        }

        return weights.Count - 1;
    }

    private CommonOffer CreateOffer(Player player, T row)
    {
        try
        {
            return new CommonOffer(
                id: player.IdGenerator.GenerateOfferId(), row.Key, content: [GenerateOfferContent(player, row)],
                price: GenerateOfferPrice(player, row), isRepurchasable: GetIsRepurchasable(row), quantity: GetQuantity(player, row),
                requirements: GetOfferRequirements(row), LimitType);
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"Cant generate {row.Key} in method Generate in class {GetType()}. {error.Message}", error);
        }
    }
}
