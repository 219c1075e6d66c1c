using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the offers in the arena's shop and checks that the leagues that unlock and remove them exist.</summary>
public sealed class PromoterShopReceiver()
    : GoodsReceiver<PromoterShop>("PromoterShop.csv", OfferContentFactory.Create)
{
    private const string NeverRemoved = "0";

    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (PromoterShop row in Items)
        {
            if (!IsLeague(row.LeagueTierUnlock))
            {
                AddError(
                    row.At(nameof(row.LeagueTierUnlock)),
                    $"Unknown LeagueTierUnlock: {row.LeagueTierUnlock} for promoter shop item: {row.Key}. ");
            }
            if (row.LeagueTierRemove != NeverRemoved && !IsLeague(row.LeagueTierRemove))
            {
                AddError(
                    row.At(nameof(row.LeagueTierRemove)),
                    $"Unknown LeagueTierRemove: {row.LeagueTierRemove} for promoter shop item: {row.Key}. ");
            }
        }

        bool IsLeague(string key) => stuff.Get<RatingLeagueTable>().Has(key) || stuff.Get<RatingSuperLeagueTable>().Has(key);
    }
}
