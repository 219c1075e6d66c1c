namespace Cinderlot.Crowd;

// Equipping and upgrading talismans.
internal sealed partial class Player
{
    // The player upgrades a talisman when he has collected this number of items to consume.
    private const int Meal = 5;

    private IEnumerable<Item> SpareTalismans => me.Warehouse.Where(item => item is { Type: (int)ItemEnum.TalismanItem, IsLocked: false });

    /// <summary>Fills the hero's talisman slots with the rarest talismans.</summary>
    private async Task WearTalismansAsync(HeroResponse hero)
    {
        for (int place = 0; place < hero.TalismanCount; place++)
        {
            Item? worn = hero.Talisman.GetValueOrDefault(place);
            Item? best = SpareTalismans.MaxBy(spare => (spare.Rarity, spare.Level));
            if (best is null || (worn is not null && best.Rarity <= worn.Rarity)) continue;

            await CallAsync(nameof(Calls.EquipTalisman), new HeroEquipRequest(hero.Id, place, best.Id));
            hero.Talisman[place] = best;
            me.Warehouse.Remove(best);
            if (worn is not null) me.Warehouse.Add(worn);
        }
    }

    /// <summary>Upgrades an equipped talisman with all unused talismans and equipment.</summary>
    private async Task FeedTalismansAsync()
    {
        Item[] food = [.. SpareTalismans, .. me.Warehouse.Where(item => item is { Type: (int)ItemEnum.EquipmentItem, IsLocked: false })];
        if (food.Length < Meal || VeteransAtHome.Count() < 4 || FindHungry() is not var (wearer, talisman)) return;

        diary.Note("feeds a talisman");
        await CallAsync(
            nameof(Calls.UpgradeTalisman),
            new UpgradeTalismanRequest(talisman.Id, food.Select(item => item.Id), wearer.Id, (int)TalismanLocation.Tavern));

        // The client gets the new level only with a new login, so the player's visit ends.
        sittingEnds = played;
    }

    private (HeroResponse Wearer, Item Talisman)? FindHungry()
    {
        var hungry =
            from hero in VeteransAtHome
            from worn in hero.Talisman.Values
            where worn.Level < worn.MaxLevel
            orderby worn.Rarity descending, worn.Level descending
            select (hero, worn);
        return hungry.Cast<(HeroResponse, Item)?>().FirstOrDefault();
    }
}
