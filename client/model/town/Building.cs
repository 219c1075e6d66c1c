/*
 * Holds the locked flag of one building type, which DowntownModel changes through SetLocked while
 * it adds or removes the building's marker.
 */
namespace Brassfold.Cinderlot.Model.Downtown;

public interface IBuilding : INewNotificationEntity
{
    BuildingType Type { get; }
    IReadOnlyModelItem<bool> Locked { get; }
}

/// <summary>A building in town. It is locked until the story unlocks it.</summary>
public sealed class Building(BuildingType type) : IBuilding
{
    private readonly ModelItem<bool> locked = new(true);

    public BuildingType Type => type;

    public IReadOnlyModelItem<bool> Locked => locked;

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Building;

    /// <summary>
    /// The invariant culture keeps the key the same in every system language, Turkish included.
    /// </summary>
    public string EntityKey { get; } = type.ToString().ToLowerInvariant();

    public void SetLocked(bool value) => locked.Set(value);
}
