using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>What every piece of equipment asks of the tables when it is loaded, worked out once for all sessions.</summary>
internal sealed class EquipmentIndex(IStuff stuff)
{
    private static readonly ConditionalWeakTable<IStuff, EquipmentIndex> ByRegistry = [];

    private readonly ConcurrentDictionary<int, BlacksmithDataTable[]> blacksmithRows = [];

    // Saves name affixes, mods and nanites by id, while their tables are keyed by name.
    public IReadOnlyDictionary<int, EquipmentAffix> Affixes { get; } = ById(stuff.Get<EquipmentAffix>(), row => row.Id);

    public IReadOnlyDictionary<int, CraftModKeyTable> Mods { get; } = ById(stuff.Get<CraftModKeyTable>(), row => row.Id);

    public IReadOnlyDictionary<int, CraftNaniteKeys> Nanites { get; } = ById(stuff.Get<CraftNaniteKeys>(), row => row.Id);

    public static EquipmentIndex Of(IStuff stuff) => ByRegistry.GetValue(stuff, registry => new EquipmentIndex(registry));

    /// <summary>The bonuses that a blacksmith has gathered up to a level.</summary>
    public IReadOnlyList<BlacksmithDataTable> BlacksmithRows(int level) =>
        blacksmithRows.GetOrAdd(
            level,
            static (level, stuff) => [.. stuff.Get<BlacksmithDataTable>().Where(row => row.Level <= level && row.BonusType != StatType.None)],
            stuff);

    private static Dictionary<int, T> ById<T>(IEnumerable<T> rows, Func<T, int> id) => rows.DistinctBy(id).ToDictionary(id);
}
