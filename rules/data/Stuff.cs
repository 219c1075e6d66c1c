using System.Text;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Lib.Storage.Receivers;
using Zelkor.ZelkorLib.Data.Storage;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The registry of all static data. <see cref="StuffCatalogue"/> creates it with all tables and maps for the server.</summary>
/// <remarks>It never changes after loading, so sessions can read it from any thread without a lock.</remarks>
public sealed class Stuff : IStuff
{
    private readonly OrderedDictionary<Type, List<IDataReceiver>> receivers = [];
    private readonly OrderedDictionary<string, ILocationReceiver> locationsReceivers = [];

    public GlobalVariables GlobalVariables { get => Loaded(field); private set; }

    public IQuests Quests { get => Loaded(field); private set; }

    public IReadOnlyList<QuestData.Event> QuestEvents { get => Loaded(field); private set; }

    public IDailyQuests DailyQuests { get => Loaded(field); private set; }

    private IEnumerable<IDataReceiver> AllReceivers => receivers.Values.SelectMany(ofOneType => ofOneType);

    public void Add<TReceiver>() where TReceiver : IDataReceiver, new()
    {
        var receiver = new TReceiver();
        receivers.TryAdd(receiver.RowType, []);
        receivers[receiver.RowType].Add(receiver);
    }

    public void Add(ILocationReceiver locationReceiver)
    {
        string fileName = locationReceiver.FileName;
        int dot = fileName.LastIndexOf('.');
        locationsReceivers.Add(dot > 0 ? fileName[..dot] : fileName, locationReceiver);
    }

    public Table<T> Get<T>(string? fileSuffix = null) where T : BaseItem
    {
        if (!receivers.TryGetValue(typeof(T), out List<IDataReceiver>? candidates))
            throw new KeyNotFoundException("StuffContainer dont have " + typeof(T).FullName);

        foreach (IDataReceiver receiver in candidates)
        {
            bool wanted = fileSuffix is null ? !receiver.IsAlternative : receiver.IsAlternative && receiver.FileName.Contains(fileSuffix);
            if (wanted) return (Table<T>)receiver.Items;
        }

        throw new KeyNotFoundException(fileSuffix is null
            ? "StuffContainer dont have native table for " + typeof(T).FullName
            : $"StuffContainer dont have alternative table for `{typeof(T).FullName}` with suffix `{fileSuffix}`");
    }

    public LocationSettingsResponse GetLocationSettings(string key) => Loaded(locationsReceivers[key].Item);

    public async Task LoadAllAsync(IStorage storage)
    {
        await Task.WhenAll(AllReceivers.Select(receiver => Task.Run(() => receiver.ReceiveAsync(storage))));
        await LoadPlacesAsync(storage);
        DeriveFromTables();
    }

    public void Validate()
    {
        Task.WhenAll(AllReceivers.Select(receiver => Task.Run(() => receiver.Validate(this)))).GetAwaiter().GetResult();

        var findings = new StringBuilder();
        foreach (IDataReceiver receiver in AllReceivers.Where(receiver => receiver.HasError))
            findings.Append($"Validate in table {receiver.FileName}: {receiver.ErrorText}");

        findings.AppendJoin("", FindMissingLocations());

        var variables = new GlobalVariablesValidator();
        variables.Validate(this);
        if (variables.HasError) findings.Append("Global variables validation failed: " + variables.ErrorText);

        if (findings.Length > 0) throw new InvalidDataException("Tables validate failed. " + findings);
    }

    /// <summary>
    /// Loads and validates the tables like the game, but continues after a failure, so that designers see all mistakes at once.
    /// </summary>
    public async Task<IReadOnlyList<Fault>> FindFaultsAsync(IStorage storage)
    {
        List<Fault> faults = [], failures = [];
        foreach (IDataReceiver receiver in AllReceivers)
            await TryAsync(() => receiver.ReceiveAsync(storage));
        await TryAsync(() => LoadPlacesAsync(storage));
        await TryAsync(() => Task.Run(() => DeriveFromTables(error => faults.Add(error.Fault!))));

        var variables = new GlobalVariablesValidator();
        foreach (IValidatable part in AllReceivers.Append<IValidatable>(variables))
            await TryAsync(() => Task.Run(() => part.Validate(this)));

        // Reports invalid global variables only if all of them are readable. An unreadable variable has the value 0, which would be reported
        // as a second mistake.
        if (faults.Count == 0) faults.AddRange(variables.Faults);

        faults.AddRange(AllReceivers.SelectMany(receiver => receiver.Faults));
        faults.AddRange(FindMissingLocations());
        foreach (IDataReceiver receiver in AllReceivers)
            await TryAsync(() => Task.Run(() => faults.AddRange(AmbiguousCells.Find(receiver, storage))));

        // Reports exceptions only if there are no other mistakes. Otherwise, the exceptions may only be consequences of these mistakes.
        return faults.Exists(fault => !fault.IsWarning) ? faults : [.. faults, .. failures];

        async Task TryAsync(Func<Task> step)
        {
            try
            {
                await step();
            }
            catch (Exception error)
            {
                failures.Add(new Fault(default, error.Message));
            }
        }
    }

    private async Task LoadPlacesAsync(IStorage storage)
    {
        await Task.WhenAll(locationsReceivers.Values.Select(receiver => Task.Run(() => receiver.ReceiveAsync(storage))));

        QuestData.Project project = await QuestsProjectReceiver.ReceiveAsync(storage);
        Quests = QuestsFactory.GetQuests(project);
        QuestEvents = [.. project.Events];
    }

    private void DeriveFromTables(Action<ParsingException>? onFault = null)
    {
        GlobalVariables = GlobalVariables.Load(Get<StuffBaseStat>(), onFault);
        PromotionChains.FillMasterClasses(Get<StuffHeroClass>());
        DailyQuests = new DailyQuests(this);
    }

    private IEnumerable<Fault> FindMissingLocations() =>
        from dungeon in Get<DungeonsTable>()
        where !locationsReceivers.ContainsKey(dungeon.Key)
        select new Fault(dungeon.At(nameof(dungeon.Key)), $"StuffContainer dont have location object {dungeon.Key}. ");

    private static T Loaded<T>(T? value) where T : class => value ?? throw new InvalidOperationException("The tables are not loaded yet");
}
