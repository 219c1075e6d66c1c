namespace Cinderlot.Crowd;

// Talismans, and what is fed to them.
internal sealed partial class Player
{
    // He feeds them when that much has come together.
    private const int Meal = 5;

    private IEnumerable<Item> SpareTalismans => me.Warehouse.Where(item => item is { Type: (int)ItemEnum.TalismanItem, IsLocked: false });

    /// <summary>Fills the hero's places with the rarest talismans.</summary>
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

    /// <summary>Lets a worn talisman grow by what nobody wears.</summary>
    private async Task FeedTalismansAsync()
    {
        Item[] food = [.. SpareTalismans, .. me.Warehouse.Where(item => item is { Type: (int)ItemEnum.EquipmentItem, IsLocked: false })];
        if (food.Length < Meal || VeteransAtHome.Count() < 4 || FindHungry() is not var (wearer, talisman)) return;

        diary.Note("feeds a talisman");
        await CallAsync(
            nameof(Calls.UpgradeTalisman),
            new UpgradeTalismanRequest(talisman.Id, food.Select(item => item.Id), wearer.Id, (int)TalismanLocation.Tavern));

        // How much it has grown he learns from a new login.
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
