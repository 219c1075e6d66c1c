using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The single balance numbers of "BaseStats.csv", in the groups that the file names.</summary>
/// <remarks>Groups and keys are named in the file as their properties are: a new settable property is a new mandatory key.</remarks>
public sealed class GlobalVariables
{
    public CombatStruct Combat { get; init; } = new();
    public CombatAnimationsStruct CombatAnimations { get; init; } = new();
    public RandomStruct Random { get; init; } = new();
    public AiStruct Ai { get; init; } = new();
    public SocialStruct Social { get; init; } = new();
    public BaracksStruct Baracks { get; init; } = new();
    public CarStruct Car { get; init; } = new();
    public LocationStruct Location { get; init; } = new();
    public TavernStruct Tavern { get; init; } = new();
    public ReviveStruct Revive { get; init; } = new();
    public CraftStruct Craft { get; init; } = new();
    public StorageStruct Storage { get; init; } = new();
    public MissionsStruct Missions { get; init; } = new();
    public ShopStruct Shop { get; init; } = new();
    public RewardedAdsStruct RewardedAds { get; init; } = new();
    public TalismanStruct Talisman { get; init; } = new();
    public ArenaStruct Arena { get; init; } = new();
    public BattleAnalyzerStruct BattleAnalyzer { get; init; } = new();

    /// <summary>Reads every key of every group. Of several rows for one key the first counts.</summary>
    public static GlobalVariables Load(IEnumerable<StuffBaseStat> rows)
    {
        ILookup<(string Group, string Key), StuffBaseStat> byName = rows.ToLookup(row => (row.Group, row.Key));
        var variables = new GlobalVariables();

        foreach (PropertyInfo group in RowType.PropertiesOf(typeof(GlobalVariables)))
        {
            object values = group.GetValue(variables)!;
            foreach (PropertyInfo key in RowType.PropertiesOf(group.PropertyType, BindingFlags.NonPublic).Where(key => key.CanWrite))
            {
                StuffBaseStat row = byName[(group.Name, key.Name)].FirstOrDefault()
                    ?? throw new ParsingException("No field {0} in BaseStats (group {1})", key.Name, group.Name);
                key.SetValue(values, Read(row, key.PropertyType));
            }
        }

        return variables;
    }

    private static object Read(StuffBaseStat row, Type type)
    {
        CellType cellType = CellType.Of(type);

        // Unlike in other tables an empty decimal is no zero here: the battle formulas divide by some of them.
        bool forgotten = type == typeof(decimal) && row.Value == "";
        if (!forgotten && cellType.TryParse(row.Value, out object? value)) return value;

        string text = $"Can't parse BaseStats field name: {row.Key}, field type: {type.Name}, value: {row.Value}";
        throw new ParsingException(row.At(nameof(row.Value)).Before($"{text} (expected {cellType.Expected})"));
    }
}
