namespace Brassfold.Cinderlot.Model.Downtown;

public interface IDowntownModel : INewNotificationEntitiesHolder
{
    /// <summary>
    /// Raised when the story unlocks a building, but not when it unlocks all at once, and not for the buildings that are already open at
    /// login.
    /// </summary>
    event Action<BuildingType>? OnBuildingOpened;

    IBuilding GetBuilding(BuildingType buildingType);
}

public interface IDowntownModelInternal
{
    void SetStartData(IEnumerable<KeyValuePair<BuildingType, bool>> buildings);
    void SetBuildingLocked(BuildingType buildingType, bool value);
    void SetBuildingsLocked(bool value);
}

/// <summary>Manages which buildings in town are open. An open building has a marker until the player visits it.</summary>
public sealed class DowntownModel : IDowntownModel, IDowntownModelInternal
{
    private readonly Dictionary<BuildingType, Building> buildings =
        Enum.GetValues<BuildingType>().ToDictionary(type => type, type => new Building(type));

    private readonly ModelItemList<INewNotificationEntity> newNotificationEntities = [];

    public event Action<BuildingType>? OnBuildingOpened;

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Building;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => newNotificationEntities;

    public IBuilding GetBuilding(BuildingType buildingType) => buildings[buildingType];

    public void SetStartData(IEnumerable<KeyValuePair<BuildingType, bool>> buildings)
    {
        foreach ((BuildingType type, bool locked) in buildings) Lock(type, locked);
    }

    public void SetBuildingLocked(BuildingType buildingType, bool value)
    {
        if (Lock(buildingType, value) && !value) OnBuildingOpened?.Invoke(buildingType);
    }

    public void SetBuildingsLocked(bool value)
    {
        foreach (BuildingType type in buildings.Keys) Lock(type, value);
    }

    /// <summary>Locks or unlocks a building.</summary>
    /// <returns>False if nothing has changed.</returns>
    private bool Lock(BuildingType type, bool value)
    {
        Building building = buildings[type];
        if (building.Locked.Value == value) return false;

        building.SetLocked(value);
        if (value) newNotificationEntities.Remove(building);
        else newNotificationEntities.Add(building);
        return true;
    }
}
