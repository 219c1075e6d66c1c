namespace Brassfold.Cinderlot.Model;

/// <summary>A model whose things can carry a "new" marker.</summary>
public interface INewNotificationEntitiesHolder
{
    NewNotificationEntityEnum NewNotificationEntityType { get; }
    IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities { get; }
}

/// <summary>Counts how often each thing has been shown; a thing is new until it was shown often enough.</summary>
public interface INewNotificationProvider
{
    IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> GetEntities(NewNotificationEntityEnum type);

    void SetEntityDisplayed(INewNotificationEntity newNotificationEntity);
    void SetEntitiesDisplayed(IEnumerable<INewNotificationEntity> newNotificationEntities);

    /// <summary>Called every frame; stores the counts when they have changed.</summary>
    void Service();

    /// <summary>Stores them at once.</summary>
    void Save();

    void ClearEntityDisplayed(NewNotificationEntityEnum type);

    /// <summary>Makes a thing new again that had gone and returns as news.</summary>
    void ClearEntityDisplayed(INewNotificationEntity newNotificationEntity);
}
