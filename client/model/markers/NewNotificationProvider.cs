using Counters = Brassfold.Common.Model.Bindings.ModelItemDictionaryOfModelItems<Brassfold.Cinderlot.Model.INewNotificationEntity, int>;

namespace Brassfold.Cinderlot.Model;

/// <inheritdoc cref="INewNotificationProvider"/>
public sealed class NewNotificationProvider(TimeProvider clock) : INewNotificationProvider, IDisposable
{
    // Each save writes all preferences to the disk, so the changes of several seconds are saved together.
    private static readonly TimeSpan SaveInterval = TimeSpan.FromSeconds(3);

    private readonly Dictionary<NewNotificationEntityEnum, Counters> entities =
        Enum.GetValues<NewNotificationEntityEnum>().ToDictionary(type => type, _ => new Counters());

    private Dictionary<(NewNotificationEntityEnum Type, string Key), int> loadedEntities = StoredMarkers.Read();
    private DateTimeOffset lastSaveTime;
    private bool isDirty;

    /// <summary>Sets the models whose entities can be new.</summary>
    [Inject]
    public void Initialize(IReadOnlyList<INewNotificationEntitiesHolder> holders)
    {
        PlayerPrefsWrapper.OnClearPlayerPrefsExceptCredentials = ClearPrefs;
        foreach (INewNotificationEntitiesHolder holder in holders)
        {
            NewNotificationEntityEnum type = holder.NewNotificationEntityType;
            foreach (INewNotificationEntity entity in holder.NewNotificationEntities) AddEntity(type, entity);
            holder.NewNotificationEntities.BindToAddItem(entity => AddEntity(type, entity));
            holder.NewNotificationEntities.BindToRemoveItem(entity => RemoveEntity(type, entity));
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
        // Also removes the counts that were loaded from the preferences. Otherwise an entity that is added later would not be marked as
        // new.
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

    /// <summary>
    /// Saves the display counts, so that entities which were displayed just before the end of the game are not new next time.
    /// </summary>
    public void Dispose() => Save();

    public void MarkDirty() => isDirty = true;

    /// <summary>
    /// Loads the display counts of the entities again, because the preferences were cleared or now belong to another player.
    /// </summary>
    public void ClearPrefs()
    {
        loadedEntities = StoredMarkers.Read();
        foreach ((NewNotificationEntityEnum type, Counters counters) in entities)
            foreach ((INewNotificationEntity entity, ModelItem<int> counter) in counters.Value)
                counter.Set(loadedEntities.GetValueOrDefault((type, entity.EntityKey)));
    }

    /// <summary>Returns the counters of all objects that have the same type and key as this one.</summary>
    private IEnumerable<ModelItem<int>> CountersOf(INewNotificationEntity entity) =>
        from entry in entities[entity.EntityType].Value
        where entry.Key.EntityKey == entity.EntityKey
        select entry.Value;

    private void AddEntity(NewNotificationEntityEnum type, INewNotificationEntity entity)
    {
        int count = loadedEntities.GetValueOrDefault((type, entity.EntityKey));
        entities[type].Add(entity, new ModelItem<int>(count));

        // A save contains only the entities that exist at that time. If the counts were saved before this entity was added, its count must
        // be saved again.
        if (count > 0 && lastSaveTime != default) MarkDirty();
    }

    private void RemoveEntity(NewNotificationEntityEnum type, INewNotificationEntity entity)
    {
        // Each login removes many entities and adds them again. The display count is stored here, so that an entity that the player has
        // already seen is not marked as new after the login.
        if (entities[type].TryGetValue(entity, out ModelItem<int>? counter))
        {
            loadedEntities[(type, entity.EntityKey)] = counter.Value;
            entities[type].Remove(entity);
        }

        MarkDirty();
    }
}
