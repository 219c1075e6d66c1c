namespace Brassfold.Cinderlot.Model.Map;

/// <summary>One of the places before which a location's battles are fought.</summary>
public sealed record MapCombatBackground(string LocationKey, string BackgroundKey);

/// <summary>Deals a location's battle backgrounds from a shuffled pack, so that each comes up equally often.</summary>
internal sealed class BattleBackgrounds(IReadOnlyList<MapCombatBackground> rows)
{
    private const int CopiesInPack = 3;

    private Queue<string> pack = [];
    private string? packLocation;
    private string? lastOfPack;

    public string Deal(string locationKey)
    {
        if (pack.Count == 0 || packLocation != locationKey) (pack, packLocation) = (new(NewPack(locationKey)), locationKey);
        return pack.Dequeue();
    }

    private string[] NewPack(string locationKey)
    {
        string[] keys =
            [.. rows.Where(row => row.LocationKey == locationKey).SelectMany(row => Enumerable.Repeat(row.BackgroundKey, CopiesInPack))];
        if (keys.Length == 0) throw new ArgumentOutOfRangeException(nameof(locationKey), $"{locationKey} has no battle background");

        System.Random.Shared.Shuffle(keys);

        // A pack does not begin with what the one before it ended in.
        if (Array.FindIndex(keys, key => key != lastOfPack) is var other and > 0) (keys[0], keys[other]) = (keys[other], keys[0]);
        lastOfPack = keys[^1];
        return keys;
    }
}
