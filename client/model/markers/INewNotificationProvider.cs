namespace Brassfold.Cinderlot.Model;

/// <summary>A model whose entities can be marked as new.</summary>
public interface INewNotificationEntitiesHolder
{
    NewNotificationEntityEnum NewNotificationEntityType { get; }
    IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities { get; }
}

/// <summary>Counts how many times each entity has been displayed. An entity is new until this number is high enough.</summary>
public interface INewNotificationProvider
{
    IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> GetEntities(NewNotificationEntityEnum type);

    void SetEntityDisplayed(INewNotificationEntity newNotificationEntity);
    void SetEntitiesDisplayed(IEnumerable<INewNotificationEntity> newNotificationEntities);

    /// <summary>Saves changed display counts, but at most once every few seconds. Called in every frame.</summary>
    void Service();

    /// <summary>Saves the display counts of all entities immediately.</summary>
    void Save();

    void ClearEntityDisplayed(NewNotificationEntityEnum type);

    /// <summary>
    /// Resets the display count of an entity that had disappeared and has now returned, so that it is marked as new again.
    /// </summary>
    void ClearEntityDisplayed(INewNotificationEntity newNotificationEntity);
}
