namespace Brassfold.Cinderlot.Model.Map;

/// <summary>
/// A location to which the player can travel. The costs are the fuel for the journey there and for one step on its map. A better engine
/// reduces only the cost of a step, and this effect is not included here.
/// </summary>
public sealed class Location(string key, int travelCost, int movementCost, IEnumerable<string> factions, bool isNew)
    : INewNotificationEntity
{
    public string Key { get; } = key;
    public int TravelCost { get; } = travelCost;
    public int MovementCost { get; } = movementCost;
    public IReadOnlyList<string> Factions { get; } = [.. factions];
    public bool IsNew { get; } = isNew;

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Location;
    public string EntityKey => Key;
}

public interface ILocationsModel
{
    IReadOnlyModelItemList<Location> Locations { get; }

    /// <summary>The number of all locations in the game, including the locked ones.</summary>
    int LocationsCount { get; }
}

public interface ILocationsModelInternal
{
    void Init(int locationsCount, List<Location> availableLocations);

    /// <summary>Removes the locations that are no longer available and adds the new ones. The others are not changed.</summary>
    void UpdateLocations(List<Location> availableLocations);

    IEnumerable<Location> GetUncknownLocations(IEnumerable<Location> availableLocations);
}

/// <summary>The locations to which the player can travel.</summary>
public sealed class LocationsModel : ILocationsModel, ILocationsModelInternal, INewNotificationEntitiesHolder
{
    private readonly ModelItemList<Location> locations = [];

    public IReadOnlyModelItemList<Location> Locations => locations;
    public int LocationsCount { get; private set; }

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Location;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => locations;

    public void Init(int locationsCount, List<Location> availableLocations)
    {
        LocationsCount = locationsCount;
        locations.Set(availableLocations);
    }

    public void UpdateLocations(List<Location> availableLocations)
    {
        locations.RemoveRange([.. locations.ExceptBy(availableLocations.Select(open => open.Key), known => known.Key)]);
        locations.AddRange(GetUncknownLocations(availableLocations));
    }

    public IEnumerable<Location> GetUncknownLocations(IEnumerable<Location> availableLocations) =>
        availableLocations.Where(open => locations.All(known => known.Key != open.Key));
}
