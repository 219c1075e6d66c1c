using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of "BaseStats.csv", in the same groups as in the file. That file explains most of them.</summary>
/// <remarks>
/// Groups and keys in the file have the names of these properties. If you add a settable property, its key must be in the file.
/// </remarks>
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

    internal static Place WholeFile { get; } = new("BaseStats.csv", Line: 0, Column: "");

    /// <summary>Reads every key of every group. If a key has several rows, the first is used.</summary>
    /// <param name="rows">The rows of the table.</param>
    /// <param name="onFault">Called for each key that is missing or unreadable. Without it, the first such error is thrown.</param>
    public static GlobalVariables Load(IEnumerable<StuffBaseStat> rows, Action<ParsingException>? onFault = null)
    {
        ILookup<(string Group, string Key), StuffBaseStat> byName = rows.ToLookup(row => (row.Group, row.Key));
        var variables = new GlobalVariables();

        foreach (PropertyInfo group in RowType.PropertiesOf(typeof(GlobalVariables)))
        {
            object values = group.GetValue(variables)!;
            foreach (PropertyInfo key in RowType.PropertiesOf(group.PropertyType, BindingFlags.NonPublic).Where(key => key.CanWrite))
            {
                try
                {
                    StuffBaseStat row = byName[(group.Name, key.Name)].FirstOrDefault() ?? throw Missing(group, key);
                    key.SetValue(values, Read(row, key.PropertyType));
                }
                catch (ParsingException error) when (onFault is not null)
                {
                    onFault(error);
                }
            }
        }

        return variables;
    }

    private static ParsingException Missing(PropertyInfo group, PropertyInfo key) =>
        new(new Fault(WholeFile, $"No field {key.Name} in BaseStats (group {group.Name})"));

    private static object Read(StuffBaseStat row, Type type)
    {
        CellType cellType = CellType.Of(type);

        // In other tables, an empty decimal is 0. Here it is an error, because the battle formulas divide by some of these values.
        bool forgotten = type == typeof(decimal) && row.Value == "";
        if (!forgotten && cellType.TryParse(row.Value, out object? value)) return value;

        string text = $"Can't parse BaseStats field name: {row.Key}, field type: {type.Name}, value: {row.Value}";
        throw new ParsingException(new Fault(row.At(nameof(row.Value)), $"{text} (expected {cellType.Expected})"));
    }
}
