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

    /// <summary>Injected after construction because of circular dependencies: some of these models need this class.</summary>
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
        // The saved counts are removed, too. Otherwise an entity that is added later would not be new.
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

    /// <summary>Saves the counts, so that entities which were displayed just before the end of the game are not new next time.</summary>
    public void Dispose() => Save();

    public void MarkDirty() => isDirty = true;

    /// <summary>Loads the counts again, because the preferences were cleared or now belong to another player.</summary>
    public void ClearPrefs()
    {
        loadedEntities = StoredMarkers.Read();
        foreach ((NewNotificationEntityEnum type, Counters counters) in entities)
            foreach ((INewNotificationEntity thing, ModelItem<int> counter) in counters.Value)
                counter.Set(loadedEntities.GetValueOrDefault((type, thing.EntityKey)));
    }

    /// <summary>
    /// Returns the counters of all objects with this key. For example, the versions of a drawing in different rarities share one key.
    /// </summary>
    private IEnumerable<ModelItem<int>> CountersOf(INewNotificationEntity thing) =>
        from entry in entities[thing.EntityType].Value
        where entry.Key.EntityKey == thing.EntityKey
        select entry.Value;

    private void AddEntity(NewNotificationEntityEnum type, INewNotificationEntity thing)
    {
        int count = loadedEntities.GetValueOrDefault((type, thing.EntityKey));
        entities[type].Add(thing, new ModelItem<int>(count));

        // A save only contains the entities that exist at that time. If one has taken place already, this count must therefore be saved
        // again.
        if (count > 0 && lastSaveTime != default) MarkDirty();
    }

    private void RemoveEntity(NewNotificationEntityEnum type, INewNotificationEntity thing)
    {
        // Each login fills the lists again. An entity that returns must keep its count, because the player already knows it.
        if (entities[type].TryGetValue(thing, out ModelItem<int>? counter))
        {
            loadedEntities[(type, thing.EntityKey)] = counter.Value;
            entities[type].Remove(thing);
        }

        MarkDirty();
    }
}
