using Brassfold.Cinderlot.Model.Shared;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The locations that a quest opens, locks, shows or hides.</summary>
public sealed class LocationInfo(IEnumerable<KeyValuePair<string, int>> locations)
{
    private readonly Dictionary<string, int> locations = new(locations);

    /// <summary>Opens every location.</summary>
    public LocationInfo() : this([]) => All = true;

    public LocationInfo(string location, int flags) : this([KeyValuePair.Create(location, flags)])
    {
    }

    /// <summary>The <see cref="LocationFlag"/> bits for each location.</summary>
    public IReadOnlyDictionary<string, int> Locations => locations;

    public bool All { get; set; }
}
