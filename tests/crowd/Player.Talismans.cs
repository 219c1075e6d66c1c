namespace Cinderlot.Crowd;

// This part equips and upgrades talismans.
internal sealed partial class Player
{
    // The simulated player upgrades a talisman only if he has at least this number of items that the upgrade can consume.
    private const int TalismansPerUpgrade = 5;

    private IEnumerable<Item> SpareTalismans =>
        state.Warehouse.Where(item => item is { Type: (int)ItemEnum.TalismanItem, IsLocked: false });

    /// <summary>Fills the hero's talisman slots with the rarest talismans.</summary>
    private async Task EquipTalismansAsync(HeroResponse hero)
    {
        for (int place = 0; place < hero.TalismanCount; place++)
        {
            Item? worn = hero.Talisman.GetValueOrDefault(place);
            Item? best = SpareTalismans.MaxBy(spare => (spare.Rarity, spare.Level));
            if (best is null || (worn is not null && best.Rarity <= worn.Rarity)) continue;

            await CallAsync(nameof(Calls.EquipTalisman), new HeroEquipRequest(hero.Id, place, best.Id));
            hero.Talisman[place] = best;
            state.Warehouse.Remove(best);
            if (worn is not null) state.Warehouse.Add(worn);
        }
    }

    /// <summary>Upgrades an equipped talisman with all unused talismans and equipment that are not locked.</summary>
    private async Task UpgradeTalismansAsync()
    {
        IEnumerable<Item> equipment = state.Warehouse.Where(item => item is { Type: (int)ItemEnum.EquipmentItem, IsLocked: false });
        Item[] items = [.. SpareTalismans, .. equipment];
        if (items.Length < TalismansPerUpgrade || MainHeroesInTavern.Count() < 4 || FindTalismanToUpgrade() is not var (wearer, talisman))
            return;

        diary.CountEvent("upgrades a talisman");
        await CallAsync(
            nameof(Calls.UpgradeTalisman),
            new UpgradeTalismanRequest(talisman.Id, items.Select(item => item.Id), wearer.Id, (int)TalismanLocation.Tavern));

        // The simulated player reads the new level only from the snapshot at login, so his visit ends.
        visitEnds = played;
    }

    private (HeroResponse Wearer, Item Talisman)? FindTalismanToUpgrade()
    {
        var candidates =
            from hero in MainHeroesInTavern
            from worn in hero.Talisman.Values
            where worn.Level < worn.MaxLevel
            orderby worn.Rarity descending, worn.Level descending
            select (hero, worn);
        return candidates.Cast<(HeroResponse, Item)?>().FirstOrDefault();
    }
}
