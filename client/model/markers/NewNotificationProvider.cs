using Counters = Brassfold.Common.Model.Bindings.ModelItemDictionaryOfModelItems<Brassfold.Cinderlot.Model.INewNotificationEntity, int>;

namespace Brassfold.Cinderlot.Model;

/// <inheritdoc cref="INewNotificationProvider"/>
public sealed class NewNotificationProvider(TimeProvider clock) : INewNotificationProvider, IDisposable
{
    // Storing flushes the preferences to disk, so displays are collected for a while.
    private static readonly TimeSpan SaveInterval = TimeSpan.FromSeconds(3);

    private readonly Dictionary<NewNotificationEntityEnum, Counters> entities =
        Enum.GetValues<NewNotificationEntityEnum>().ToDictionary(type => type, _ => new Counters());

    private Dictionary<(NewNotificationEntityEnum Type, string Key), int> loadedEntities = StoredMarkers.Read();
    private DateTimeOffset lastSaveTime;
    private bool isDirty;

    /// <summary>The holders come after construction, since some of them mark their own things as shown.</summary>
    [Inject]
    public void Initialize(IReadOnlyList<INewNotificationEntitiesHolder> holders)
    {
        PlayerPrefsWrapper.OnClearPlayerPrefsExceptCredentials = ClearPrefs;
        foreach (INewNotificationEntitiesHolder holder in holders)
        {
            NewNotificationEntityEnum type = holder.NewNotificationEntityType;
            foreach (INewNotificationEntity thing in holder.NewNotificationEntities) AddEntity(type, thing);
            holder.NewNotificationEntities.BindToAddItem(thing => AddEntity(type, thing));
            holder.NewNotificationEntities.BindToRemoveItem(thing => RemoveEntity(type, thing));
        }
    }

    public IReadOnlyModelItemDictionary<INewNotificationEntity, IReadOnlyModelItem<int>> GetEntities(NewNotificationEntityEnum type) =>
        entities[type];

    public void SetEntityDisplayed(INewNotificationEntity newNotificationEntity) => SetEntitiesDisplayed([newNotificationEntity]);

    public void SetEntitiesDisplayed(IEnumerable<INewNotificationEntity> newNotificationEntities)
    {
        foreach (INewNotificationEntity shown in newNotificationEntities)
            foreach (ModelItem<int> counter in CountersOf(shown)) counter.Value++;

        MarkDirty();
    }

    public void ClearEntityDisplayed(NewNotificationEntityEnum type)
    {
        // Also what is not listed yet, or it would come back as seen.
        foreach (var known in loadedEntities.Keys.Where(known => known.Type == type).ToArray()) loadedEntities.Remove(known);

        foreach (ModelItem<int> counter in entities[type].Values) counter.Set(0);
        MarkDirty();
    }

    public void ClearEntityDisplayed(INewNotificationEntity newNotificationEntity)
    {
        loadedEntities.Remove((newNotificationEntity.EntityType, newNotificationEntity.EntityKey));
        foreach (ModelItem<int> counter in CountersOf(newNotificationEntity)) counter.Set(0);
        MarkDirty();
    }

    public void Service()
    {
        if (clock.GetUtcNow() - lastSaveTime >= SaveInterval) Save();
    }

    public void Save()
    {
        if (!isDirty) return;

        StoredMarkers.Write(
            from counters in entities.Values
            from entry in counters.Value
            where entry.Value.Value > 0
            select (entry.Key, entry.Value.Value));
        lastSaveTime = clock.GetUtcNow();
        isDirty = false;
    }

    /// <summary>What was seen right before the game was quit is no news either.</summary>
    public void Dispose() => Save();

    public void MarkDirty() => isDirty = true;

    /// <summary>The preferences were cleared, or are another player's now: what they hold counts, and nothing else.</summary>
    public void ClearPrefs()
    {
        loadedEntities = StoredMarkers.Read();
        foreach ((NewNotificationEntityEnum type, Counters counters) in entities)
            foreach ((INewNotificationEntity thing, ModelItem<int> counter) in counters.Value)
                counter.Set(loadedEntities.GetValueOrDefault((type, thing.EntityKey)));
    }

    /// <summary>Objects with one key are one thing, such as the rarities of a design.</summary>
    private IEnumerable<ModelItem<int>> CountersOf(INewNotificationEntity thing) =>
        from entry in entities[thing.EntityType].Value
        where entry.Key.EntityKey == thing.EntityKey
        select entry.Value;

    private void AddEntity(NewNotificationEntityEnum type, INewNotificationEntity thing)
    {
        int count = loadedEntities.GetValueOrDefault((type, thing.EntityKey));
        entities[type].Add(thing, new ModelItem<int>(count));

        // Until the first save the stored text has this count. A save before the login would drop all that is not listed yet.
        if (count > 0 && lastSaveTime != default) MarkDirty();
    }

    private void RemoveEntity(NewNotificationEntityEnum type, INewNotificationEntity thing)
    {
        // Every login fills the lists anew, and what comes back is no news.
        if (entities[type].TryGetValue(thing, out ModelItem<int>? counter))
        {
            loadedEntities[(type, thing.EntityKey)] = counter.Value;
            entities[type].Remove(thing);
        }

        MarkDirty();
    }
}
