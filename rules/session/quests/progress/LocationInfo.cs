namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The locations that a quest locks, unlocks, hides or shows.</summary>
public sealed class LocationInfo(IEnumerable<KeyValuePair<string, int>> locations)
{
    private readonly Dictionary<string, int> locations = new(locations);

    /// <summary>Describes a quest step that unlocks all locations.</summary>
    public LocationInfo() : this([]) => All = true;

    public LocationInfo(string location, int flags) : this([KeyValuePair.Create(location, flags)])
    {
    }

    /// <summary>The <see cref="LocationFlag"/> bits for each location.</summary>
    public IReadOnlyDictionary<string, int> Locations => locations;

    public bool All { get; set; }

    public static LocationInfo? Fill(LocationInfo? target, LocationInfo? other)
    {
        if (target is null || other is null) return target ?? other;
        if (target.All || other.All) return new LocationInfo();

        foreach ((string location, int flags) in other.locations)
            target.locations[location] = flags;
        return target;
    }
}
