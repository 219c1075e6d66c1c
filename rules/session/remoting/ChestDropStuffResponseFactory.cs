using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes the possible contents of chests for a player, with their chances.</summary>
public static class ChestDropStuffResponseFactory
{
    // The messages about the contents of chests, by table row. They are the same for all players, except for designs that a player already
    // knows. The server never changes these messages, so all sessions share them.
    private static readonly ConditionalWeakTable<ChestContent, Msg.DropInfoResponse> PlainDrops = [];
    private static readonly ConditionalWeakTable<IReadOnlyList<DropTable>, Msg.DropInfoResponse[]> WholeTables = [];

    public static Msg.ChestContentDatabaseResponse CreateResponse(
        ItemFactory itemFactory, IStuff stuff, Player modelPlayer, StuffHelper stuffHelper)
    {
        IContainDrop[] drops = [.. stuff.Get<ChestContent>(), .. stuff.Get<DropTable>()];

        // The example items do not belong to the player. They get their IDs from a separate generator, so that no IDs of the player are
        // used up.
        var ids = new IdGenerator();
        IEnumerable<Item> samples = drops.Where(IsItemDrop).Select(drop => drop.DropKey).Distinct()
            .Select(key => itemFactory.Create(key, 1, ids, modelPlayer.Workshop.Blacksmith.Level, modelPlayer.Random));

        HashSet<string> drawingKeys = [.. drops.Where(drop => drop.DropType == ItemDropType.Drawing).Select(drop => drop.DropKey)];
        IEnumerable<Drawing> drawings = stuff.Get<CraftEquipmentTable>().Where(row => drawingKeys.Contains(row.Key))
            .Select(row => DrawingFactory.Create(row, stuff, stuffHelper));

        return new Msg.ChestContentDatabaseResponse(
            [.. stuff.Get<ChestContent>().Select(row => CreateDropInfoResponse(row, stuff, modelPlayer)), .. DescribeMods(stuff)],
            CreateChancedDrops(stuff.Get<DropTable>(), stuff, modelPlayer),
            ItemMessageFactory.Create(samples, stuff),
            drawings.Select(Msg.DrawingMessageFactory.Create));
    }

    /// <summary>
    /// Describes the current contents of the given chests and drop tables. The client replaces its previous descriptions of them.
    /// </summary>
    public static Msg.ChestContentUpdateMessage GetActualChestContent(
        IReadOnlyCollection<string> chestKeys, IReadOnlyCollection<string> dtableKeys, IStuff stuff, Player player) =>
        new(chestKeys.Concat(dtableKeys),
            stuff.Get<ChestContent>().Where(row => chestKeys.Contains(row.Key)).Select(row => CreateDropInfoResponse(row, stuff, player)),
            CreateChancedDrops(stuff.Get<DropTable>().Where(row => dtableKeys.Contains(row.Key)), stuff, player));

    private static IEnumerable<Msg.DropInfoResponse> DescribeMods(IStuff stuff) =>
        from salvage in stuff.GlobalVariables.Craft.ModSalvageValue
        select new Msg.DropInfoResponse(
            ModSalvage.KeyOf(salvage.Key), (int)ItemDropType.Resources, nameof(ResourceEnum.ElectronicParts), salvage.Value, 1m, 1);

    private static bool IsItemDrop(IContainDrop drop) => DropTraits.Of(drop.DropType).Item is not null;

    private static bool IsDrawingUnlocked(IContainDrop drop, Player player) =>
        drop.DropType == ItemDropType.Drawing && player.Workshop.IsReceiptUnlocked(drop.DropKey);

    // Describes a row of a chest's contents. If it is a design that the player already knows, he gets gems instead.
    private static Msg.DropInfoResponse CreateDropInfoResponse(ChestContent row, IStuff stuff, Player player) =>
        IsDrawingUnlocked(row, player)
            ? new(row.Key, (int)ItemDropType.Currency, nameof(CurrencyEnum.Hard),
                stuff.GlobalVariables.Shop.UnlockedDesignHardRefund, 1m, 1)
            : PlainDrops.GetValue(row, DescribePlain);

    private static Msg.DropInfoResponse DescribePlain(ChestContent row) =>
        new(row.Key, (int)row.DropType, row.DropKey, row.Amount, 1m, row.PresentationImportance);

    // Describes the rows of drop tables with their chances. Designs that the player already knows are never drawn, which increases the
    // chances of all other rows.
    private static IEnumerable<Msg.DropInfoResponse> CreateChancedDrops(IEnumerable<DropTable> rows, IStuff stuff, Player player) =>
        rows.Select(row => row.Key).Distinct().Select(stuff.Get<DropTable>().WithKey).SelectMany(table =>
            table.Any(row => IsDrawingUnlocked(row, player))
                ? DescribeChances([.. table.Where(row => !IsDrawingUnlocked(row, player))])
                : WholeTables.GetValue(table, DescribeChances));

    private static Msg.DropInfoResponse[] DescribeChances(IReadOnlyList<DropTable> possible)
    {
        decimal weights = possible.Sum(row => (decimal)row.Weight);
        return
        [
            .. from row in possible
               let chance = weights == 0 ? 0 : row.Weight / weights
               select new Msg.DropInfoResponse(row.Key, (int)row.DropType, row.DropKey, row.Amount, chance, row.PresentationImportance),
        ];
    }
}
