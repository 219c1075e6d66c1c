namespace Brassfold.Cinderlot.ViewModel.NewNotification;

/// <summary>
/// Shows the "new" badge of one object. It observes only the counter of this object, because the warehouse needs a badge for each of its
/// many cells.
/// </summary>
public sealed class SingleNewNotificationViewModel : BaseBindable, INewNotificationViewModel
{
    private readonly ModelItem<bool> value = new(false);
    private readonly IReadOnlyModelItem<int>? displays;

    public SingleNewNotificationViewModel(INewNotificationProvider provider, INewNotificationEntity entity)
    {
        IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> entities = provider.GetEntities(entity.EntityType);
        displays = entities.ContainsKey(entity)
            ? entities[entity]
            : entities.FirstOrDefault(entry => entry.Key.EntityKey == entity.EntityKey).Value;
        if (displays is not null) BindWithoutArgument(displays, ForceUpdate);
    }

    public IReadOnlyModelItem<bool> Value => value;

    public void ForceUpdate() => value.Set(displays?.Value < 1);
}
