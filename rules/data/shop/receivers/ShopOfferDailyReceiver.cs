using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the daily offers. An offer has up to four parts, and every dungeon level needs an offer.</summary>
public sealed class ShopOfferDailyReceiver()
    : GoodsReceiver<ShopOfferDaily>("ShopOfferDaily.csv", OfferContentFactory.Create)
{
    private const int Slots = 4;

    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (ShopOfferDaily row in Items)
        {
            if (row.ContentSlot is < 1 or > Slots)
                AddError(row.At(nameof(row.ContentSlot)), $"ShopOfferDaily ContentSlot cannot be {row.ContentSlot}. ");
            if (row.MapDifficulty < 0)
                AddError(row.At(nameof(row.MapDifficulty)), $"ShopOfferDaily wrong map difficulty {row.MapDifficulty}. ");
        }

        foreach (IGrouping<int, ShopOfferDaily> day in Items.GroupBy(row => row.OfferIndex))
        {
            foreach (IGrouping<int, ShopOfferDaily> level in day.GroupBy(row => row.MapDifficulty).Where(level => level.Count() > Slots))
            {
                AddError(
                    level.Last().At(nameof(ShopOfferDaily.OfferIndex)),
                    $"ShopOfferDaily index {day.Key} and map difficulty {level.Key} more than {Slots}. ");
            }
        }

        HashSet<int> levels = [.. Items.Select(row => row.MapDifficulty)];
        foreach (DungeonsTable location in stuff.Get<DungeonsTable>().Where(location => !levels.Contains(location.DungeonLevel)))
            AddError(location.At(nameof(location.DungeonLevel)), $"No one daily offer for dungeon level {location.DungeonLevel}");
    }
}
