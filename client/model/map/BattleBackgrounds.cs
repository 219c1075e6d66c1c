namespace Brassfold.Cinderlot.Model.Map;

/// <summary>
/// A background for dialogues and battles. <paramref name="LocationKey"/> is usually the key of a location. If it is the key of a quest's
/// person or object on the map, the background is used on the cell of this person or object.
/// </summary>
public sealed record MapCombatBackground(string LocationKey, string BackgroundKey);

/// <summary>The background that was chosen for a cell. It stays the same while the car is on this cell.</summary>
public sealed record CellBackground(string Location, Int2 Cell, string Key);

/// <summary>
/// Chooses the battle backgrounds of a location from a shuffled list. If there are several, all of them are used about equally often and
/// rarely twice in a row.
/// </summary>
internal sealed class BattleBackgrounds(IReadOnlyList<MapCombatBackground> rows, CellBackground? shown = null)
{
    private const int RoundsPerShuffle = 3;

    private readonly Queue<string> shuffledKeys = [];
    private string? packLocation;
    private string? last;

    /// <summary>
    /// The current background. Before the first call of <see cref="At"/>, this is the saved background, or null if there is none or if it
    /// is no longer in the tables.
    /// </summary>
    public CellBackground? Shown { get; private set; } = rows.Any(row => row.BackgroundKey == shown?.Key) ? shown : null;

    /// <summary>
    /// Returns the background for the car's cell. The background stays the same while the car is there, so that a dialogue and the battle
    /// after it look alike.
    /// </summary>
    public string At(string locationKey, Int2 cell, string? questChip = null)
    {
        if (Shown is { } here && (here.Location, here.Cell) == (locationKey, cell)) return here.Key;

        string key = rows.FirstOrDefault(row => row.LocationKey == questChip)?.BackgroundKey ?? TakeNext(locationKey);
        Shown = new(locationKey, cell, key);
        return key;
    }

    private string TakeNext(string locationKey)
    {
        if (packLocation != locationKey) shuffledKeys.Clear();
        if (shuffledKeys.Count == 0) Shuffle(locationKey);
        return shuffledKeys.Dequeue();
    }

    private void Shuffle(string locationKey)
    {
        string[] keys = [.. rows.Where(row => row.LocationKey == locationKey).Select(row => row.BackgroundKey)];
        if (keys.Length == 0) throw new ArgumentOutOfRangeException(nameof(locationKey), $"{locationKey} has no battle background");

        packLocation = locationKey;
        for (int round = 0; round < RoundsPerShuffle; round++)
        {
            System.Random.Shared.Shuffle(keys);

            // A round must not start with the background that ended the previous round.
            if (Array.FindIndex(keys, key => key != last) is var other and > 0) (keys[0], keys[other]) = (keys[other], keys[0]);
            foreach (string key in keys) shuffledKeys.Enqueue(key);
            last = keys[^1];
        }
    }
}
