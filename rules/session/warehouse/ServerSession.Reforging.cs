using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ReforgeItem))]
    public Msg.ReforgeItemResponce ReforgeItem(Msg.ReforgeItemRequest request)
    {
        Item item = GetHeldItem(request.ItemId);
        Item nanite = GetHeldItem(request.NaniteId, "nanite");
        if (nanite is not NaniteItem) throw new NotSupportedException($"Reforging {nanite.GetType().FullName} is not nanite");
        if (item is not EquipmentItem source) throw new NotSupportedException($"Reforging {item.GetType().FullName} item is not supported");

        EquipmentItem reforged = itemFactory.ReforgeItem(source, nanite.Key, modelPlayer.Workshop.Blacksmith.Level, random);
        Price price = reforgePriceHolder.GetPrice(source.ReforgeRecipe, source.Rarity) + new NanitePriceUnit(nanite.Key, 1);
        if (!wallet.CanPay(price)) throw new InvalidOperationException($"Cannot pay price for reforge item {request.ItemId}");

        wallet.Pay(price, nameof(ReforgeItem), out ItemsHolder.TakeResult paid);
        modelPlayer.Inventory.Take(source.Id);
        modelPlayer.Inventory.Put(reforged, force: true);
        return new Msg.ReforgeItemResponce(ItemMessageFactory.Create(reforged), ItemsHolderChangeMessageFactory.Create(stuff, paid));
    }

    /// <summary>
    /// Describes the amounts of all affixes and base stats in the tables. The client calculates from them the ranges of the random values
    /// that items can have.
    /// </summary>
    private Msg.AffixesDatabaseResponce GetAffixDatabase()
    {
        var database = new Msg.AffixesDatabaseResponce { Deviation = stuff.GlobalVariables.Random.AffixDeviation };
        foreach (EquipmentAffix row in stuff.Get<EquipmentAffix>())
            database.Affixes.Add(Describe(row.Key, row.BonusType, row.BonusAmount, RarityEnum.Common));
        foreach (EquipmentCommonBaseBonuses row in stuff.Get<EquipmentCommonBaseBonuses>())
        {
            if (Enum.TryParse(row.BonusKey, out StatType stat))
                database.ItemBases.Add(Describe(row.EquipmentKey, stat, row.BonusAmount, row.EquipmentRarity));
        }

        foreach (StuffEquipUniqueKeys row in stuff.Get<StuffEquipUniqueKeys>().Where(row => row.Power != 0))
            database.ItemBases.Add(Describe(row.Key, StatType.FirePower, row.Power, row.Rarity));
        return database;

        static Msg.Affix Describe(string key, StatType stat, decimal amount, RarityEnum rarity) => new(key, (int)stat, amount, (int)rarity);
    }

    private IEnumerable<Msg.NaniteKey> GetNanites() =>
        stuff.Get<CraftNaniteKeys>().Select(row => new Msg.NaniteKey(row.Key, (int)row.Rarity, row.Group, row.ArtKey));

    private IEnumerable<Msg.NaniteEffects> GetNaniteEffects() =>
        from nanite in stuff.Get<CraftNaniteEffects>().GroupBy(row => row.Key)
        let changes = nanite.Where(row => row.Effect != 1)
        select new Msg.NaniteEffects(nanite.Key, changes.Select(row => StatMessageFactory.Create(row.StatAffected, row.Effect)));
}
