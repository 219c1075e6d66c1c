namespace Brassfold.Cinderlot.ViewModel.NewNotification;

/// <summary>The "new" badge of one thing. It watches a single counter, since a warehouse has one of these for each of its cells.</summary>
public sealed class SingleNewNotificationViewModel : BaseBindable, INewNotificationViewModel
{
    private readonly ModelItem<bool> value = new(false);
    private readonly IReadOnlyModelItem<int>? displays;

    public SingleNewNotificationViewModel(INewNotificationProvider provider, INewNotificationEntity thing)
    {
        IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> entities = provider.GetEntities(thing.EntityType);
        displays = entities.ContainsKey(thing)
            ? entities[thing]
            : entities.FirstOrDefault(entry => entry.Key.EntityKey == thing.EntityKey).Value;
        if (displays is not null) BindWithoutArgument(displays, ForceUpdate);
    }

    public IReadOnlyModelItem<bool> Value => value;

    public void ForceUpdate() => value.Set(displays?.Value < 1);
}
