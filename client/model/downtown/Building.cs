/*
 * Gives each town building a type, a notification key and an observable lock that starts closed;
 * SetLocked is on the class and not on IBuilding, so holders of the interface can only read the
 * lock.
 */
namespace Brassfold.Cinderlot.Model.Downtown;

public interface IBuilding : INewNotificationEntity
{
    BuildingType Type { get; }
    IReadOnlyModelItem<bool> Locked { get; }
}

/// <summary>A building of the town, closed until the story opens it.</summary>
public sealed class Building(BuildingType type) : IBuilding
{
    private readonly ModelItem<bool> locked = new(true);

    public BuildingType Type => type;

    public IReadOnlyModelItem<bool> Locked => locked;

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Building;

    /// <summary>
    /// The invariant culture keeps the key the same on devices in any language. Renaming a
    /// BuildingType member changes its key.
    /// </summary>
    public string EntityKey { get; } = type.ToString().ToLowerInvariant();

    public void SetLocked(bool value) => locked.Set(value);
}
