namespace Brassfold.Cinderlot.ViewModel.NewNotification;

public interface INewNotificationViewModel : IDisposable
{
    IReadOnlyModelItem<bool> Value { get; }

    /// <summary>Updates the badge. Call this when the filter depends on a value that has changed.</summary>
    void ForceUpdate();
}

/// <summary>Shows a "new" badge until the player has seen each matching object a given number of times.</summary>
public sealed class NewNotificationViewModel : INewNotificationViewModel
{
    private readonly ModelItem<bool> value = new(false);
    private readonly IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> entities;
    private readonly Func<bool> hasNew;

    public NewNotificationViewModel(
        INewNotificationProvider provider,
        NewNotificationEntityEnum kind,
        int count = 1,
        Predicate<string>? predicate = null,
        Predicate<string>? primaryFallbackPredicate = null,
        Func<bool>? secondaryFallbackPredicate = null)
    {
        entities = provider.GetEntities(kind);
        hasNew = () => entities.Any(entry => entry.Value.Value < count && IsSelected(entry.Key.EntityKey))
            || secondaryFallbackPredicate?.Invoke() == true;

        entities.BindToAddItem(OnAdded);
        entities.BindToRemoveItem(OnRemoved);
        foreach (IReadOnlyModelItem<int> counter in entities.Values) counter.Bind(ForceUpdate);
        if (entities.Count > 0) ForceUpdate();

        bool IsSelected(string key) => predicate?.Invoke(key) != false || primaryFallbackPredicate?.Invoke(key) == true;
    }

    public IReadOnlyModelItem<bool> Value => value;

    public void ForceUpdate() => value.Set(hasNew());

    public void Dispose()
    {
        foreach (IReadOnlyModelItem<int> counter in entities.Values) counter.Unbind(ForceUpdate);
        entities.UnbindToAddItem(OnAdded);
        entities.UnbindToRemoveItem(OnRemoved);
    }

    private void OnAdded(IPair<INewNotificationEntity, IReadOnlyModelItem<int>> entry)
    {
        entry.Value.Bind(ForceUpdate);
        ForceUpdate();
    }

    private void OnRemoved(IPair<INewNotificationEntity, IReadOnlyModelItem<int>> entry)
    {
        entry.Value.Unbind(ForceUpdate);
        ForceUpdate();
    }
}
