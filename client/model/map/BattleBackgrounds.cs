namespace Brassfold.Cinderlot.Model.Map;

/// <summary>One of the places before which a location's battles are fought. A quest's chip may have its own, under its key.</summary>
public sealed record MapCombatBackground(string LocationKey, string BackgroundKey);

/// <summary>What is seen from a cell while the car stands there.</summary>
public sealed record CellBackground(string Location, Int2 Cell, string Key);

/// <summary>Deals a location's battle backgrounds from a shuffled pack, so that each comes equally often and none twice in a row.</summary>
internal sealed class BattleBackgrounds(IReadOnlyList<MapCombatBackground> rows, CellBackground? shown = null)
{
    private const int RoundsInPack = 3;

    private readonly Queue<string> pack = [];
    private string? packLocation;
    private string? last;

    /// <summary>Null until the first one is asked for, and if the tables no longer have it.</summary>
    public CellBackground? Shown { get; private set; } = rows.Any(row => row.BackgroundKey == shown?.Key) ? shown : null;

    /// <summary>A cell keeps its background while the car stands there: a talk may lead to a fight, and that to another talk.</summary>
    public string At(string locationKey, Int2 cell, string? questChip = null)
    {
        if (Shown is { } here && (here.Location, here.Cell) == (locationKey, cell)) return here.Key;

        string key = rows.FirstOrDefault(row => row.LocationKey == questChip)?.BackgroundKey ?? Deal(locationKey);
        Shown = new(locationKey, cell, key);
        return key;
    }

    private string Deal(string locationKey)
    {
        if (packLocation != locationKey) pack.Clear();
        if (pack.Count == 0) Fill(locationKey);
        return pack.Dequeue();
    }

    private void Fill(string locationKey)
    {
        string[] keys = [.. rows.Where(row => row.LocationKey == locationKey).Select(row => row.BackgroundKey)];
        if (keys.Length == 0) throw new ArgumentOutOfRangeException(nameof(locationKey), $"{locationKey} has no battle background");

        packLocation = locationKey;
        for (int round = 0; round < RoundsInPack; round++)
        {
            System.Random.Shared.Shuffle(keys);

            // A round does not begin with what the one before it ended in.
            if (Array.FindIndex(keys, key => key != last) is var other and > 0) (keys[0], keys[other]) = (keys[other], keys[0]);
            foreach (string key in keys) pack.Enqueue(key);
            last = keys[^1];
        }
    }
}
