/*
 * Delivers the goods that are plain amounts: currencies, gems and resources. The base class casts
 * the purchased contents to one kind and calls Grant, which books the amounts on the player and
 * wraps the reported changes in a result. Resources also override RequireRoom, which runs through
 * Check before the payment, while currencies and gems pass without a check.
 */
namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Gives purchased currencies to the buyer.</summary>
public sealed class CurrencyOfferContentProcessor : OfferContentProcessor<CurrencyOfferContent, CurrencyOfferContentProcessResult>
{
    protected override CurrencyOfferContentProcessResult Grant(Player player, IReadOnlyList<CurrencyOfferContent> contents)
    {
        // A content occurs once per bought unit, so the amounts are summed by currency: 50 bought
        // twice becomes one entry of 100. A sum beyond the int range throws an OverflowException.
        IEnumerable<KeyValuePair<CurrencyEnum, int>> sums = contents
            .GroupBy(content => content.CurrencyType)
            .Select(currency => KeyValuePair.Create(currency.Key, currency.Sum(content => content.Amount)));
        player.Currencies.Add(sums, out Currencies.AddResult result);
        return new CurrencyOfferContentProcessResult(result);
    }
}

/// <summary>Gives the gems of a pack to the buyer.</summary>
public sealed class HardOfferContentProcessor : OfferContentProcessor<HardOfferContent, HardOfferContentProcessResult>
{
    protected override HardOfferContentProcessResult Grant(Player player, IReadOnlyList<HardOfferContent> contents)
    {
        player.Currencies.Add(CurrencyEnum.Hard, contents.Sum(content => content.Amount), out Currencies.AddResult result);
        return new HardOfferContentProcessResult(result);
    }
}

/// <summary>
/// Gives purchased resources to the buyer, even if they exceed the capacity. A store that already exceeds its capacity accepts no more.
/// </summary>
public sealed class ResourceOfferContentProcessor : OfferContentProcessor<ResourceOfferContent, ResourceOfferContentProcessResult>
{
    protected override void RequireRoom(Player player, IReadOnlyList<ResourceOfferContent> contents)
    {
        // Room below 0 means that the store is already overfull. A store that is exactly full has
        // room 0 and still passes.
        if (contents.Any(content => player.ResourcesHolder.RoomFor(content.ResourceType) < 0))
            throw new InvalidOperationException("Processing ResourceOfferContent over capacity not allowed");
    }

    protected override ResourceOfferContentProcessResult Grant(Player player, IReadOnlyList<ResourceOfferContent> contents)
    {
        IEnumerable<KeyValuePair<ResourceEnum, float>> amounts =
            contents.Select(content => KeyValuePair.Create(content.ResourceType, content.Amount));
        // Without force, the amounts above the capacity would be lost, although the player has
        // paid for them.
        player.ResourcesHolder.Add(amounts, out ResourcesHolder.AddResult result, force: true);
        return new ResourceOfferContentProcessResult(result);
    }
}
