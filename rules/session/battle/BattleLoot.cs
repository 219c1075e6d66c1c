namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Selects the random loot of a defeated squad. The loot bonuses of the surviving heroes increase it.</summary>
public sealed class BattleLoot
{
    private readonly IReadOnlyList<Hero> survivors;

    /// <summary>Decides by chance for each row of the squad's drop table whether the player gets the loot in this row.</summary>
    public BattleLoot(
        IEnumerable<MonsterSquadDropTable> drops,
        IReadOnlyList<Hero> survivors,
        Random random,
        Func<MonsterSquadDropTable, IEnumerable<Item>> createItems)
    {
        this.survivors = survivors;
        foreach (MonsterSquadDropTable drop in drops)
        {
            float roll = random.Next(101) / 100f;
            if (ChanceOf(drop) <= roll) continue;

            if (drop.DropType == ItemDropType.Currency) AddCurrency(Enum.Parse<CurrencyEnum>(drop.DropKey), drop.Amount);
            else Items.AddRange(createItems(drop));
        }
    }

    public List<Item> Items { get; } = [];

    public Dictionary<CurrencyEnum, int> Currencies { get; } = [];

    private float ChanceOf(MonsterSquadDropTable drop) =>
        DropTraits.Of(drop.DropType).DependsOnLuck ? drop.DropChance * Luck(StatType.ItemDrop) : drop.DropChance;

    private void AddCurrency(CurrencyEnum currency, int amount)
    {
        int raised = currency switch
        {
            CurrencyEnum.Soft => Mathf.CeilToInt(Luck(StatType.SoftDrop) * amount),
            CurrencyEnum.Exp => Mathf.CeilToInt(Luck(StatType.ExpDrop) * amount),
            _ => amount,
        };
        Currencies.CreateOrAdd(currency, raised);
    }

    private float Luck(StatType percent) => (float)survivors.Sum(hero => hero.CreatureStatsSum[percent].Value) / 100 + 1;
}
