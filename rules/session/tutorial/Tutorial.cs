namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Contains the tutorials for the player's A/B test groups, with his progress.</summary>
public sealed class Tutorial
{
    private readonly IStuff stuff;
    private readonly OrderedDictionary<TutorialEnum, TutorialInfo> infos = [];

    // The stages of tutorials for other A/B test groups, which the player does not see. If they were not kept, a client could report a
    // stage again after each login and get its reward again.
    private readonly Dictionary<TutorialEnum, int> stagesOfOtherTracks = [];

    public Tutorial(IStuff stuff, ABTesting aBTesting)
    {
        this.stuff = stuff;

        // The groups for which tutorials were already found. The table for the A/B tests is read first, so its tutorials replace the
        // default ones.
        HashSet<TutorialGroupEnum> filled = [];
        foreach (string track in (string[])[aBTesting.Ftue4.TrackID, aBTesting.Ftue3.TrackID, aBTesting.Ftue1.TrackID])
            Fill(stuff.Get<FtueSpecificTutorialStuff>().WithKey(track).GroupBy(row => row.TutorialGroup, row => row.Tutorial));
        Fill(stuff.Get<DefaultTutorialsStuff>().GroupBy(row => row.Group, row => row.Type));

        void Fill(IEnumerable<IGrouping<TutorialGroupEnum, TutorialEnum>> groups)
        {
            foreach (TutorialEnum tutorial in groups.Where(group => filled.Add(group.Key)).SelectMany(group => group))
                infos.TryAdd(tutorial, CreateInfo(tutorial));
        }
    }

    /// <summary>Restores saved tutorials. Some of them may belong to other A/B test groups.</summary>
    public Tutorial(IEnumerable<KeyValuePair<TutorialEnum, int>> tutorials, IStuff stuff, ABTesting aBTesting)
        : this(stuff, aBTesting)
    {
        foreach ((TutorialEnum tutorial, int stage) in tutorials)
        {
            if (infos.TryGetValue(tutorial, out TutorialInfo? info)) info.Stage = stage;
            else stagesOfOtherTracks[tutorial] = stage;
        }

        // If the player has finished a tutorial for another A/B test group, all tutorials with the same TutorialGroup count as finished.
        TutorialGroupEnum?[] finishedElsewhere =
            [.. stagesOfOtherTracks.Where(other => other.Value >= FindEndStage(other.Key)).Select(other => FindGroup(other.Key))];
        foreach (TutorialInfo info in infos.Values.Where(info => finishedElsewhere.Contains(info.Group)))
            info.Stage = info.EndStage;
    }

    public IReadOnlyDictionary<TutorialEnum, TutorialInfo> TutorialInfos => infos;

    /// <summary>The stages of all tutorials that the player has started, including those of other A/B test groups.</summary>
    public IEnumerable<KeyValuePair<TutorialEnum, int>> Stages =>
        infos.Values.Where(info => info.Stage != 0).Select(info => KeyValuePair.Create(info.Tutorial, info.Stage))
            .UnionBy(stagesOfOtherTracks, progress => progress.Key);

    public void SaveStage(TutorialEnum tutorial, int stage)
    {
        TutorialInfo info = infos.GetValueOrDefault(tutorial) ?? CreateInfo(tutorial);
        if (info.Stage >= stage) throw new ArgumentException($"Stage {stage} already saved, tutorial type - {tutorial}");
        if (info.Completed) throw new ArgumentException($"Tutorial type - {tutorial} already completed. Cant override saved stage");

        info.Stage = stage;
        infos[tutorial] = info;
    }

    /// <summary>Marks all stages of a tutorial except the last one as completed.</summary>
    public void SaveAllButLast(TutorialEnum tutorial)
    {
        TutorialInfo info = infos.GetValueOrDefault(tutorial) ?? CreateInfo(tutorial);
        info.Stage = Math.Max(info.Stage, info.EndStage - 1);
        infos[tutorial] = info;
    }

    public TutorialGroupEnum GetGroup(TutorialEnum tutorial) =>
        FindGroup(tutorial) ?? throw new NullReferenceException($"No group found for tutorial: {tutorial}");

    public bool GroupCompleted(TutorialGroupEnum group) => infos.Values.Where(info => info.Group == group).All(info => info.Completed);

    public List<TutorialGroupEnum> GetCompletedGroups() => [.. infos.Values.Select(info => info.Group).Distinct().Where(GroupCompleted)];

    private TutorialInfo CreateInfo(TutorialEnum tutorial) => new(
        GetGroup(tutorial),
        tutorial,
        FindEndStage(tutorial) ?? throw new NullReferenceException($"No stages found in stuff for tutorial {tutorial}"))
    {
        Stage = stagesOfOtherTracks.GetValueOrDefault(tutorial),
    };

    private TutorialGroupEnum? FindGroup(TutorialEnum tutorial) =>
        stuff.Get<DefaultTutorialsStuff>().Find(tutorial)?.Group
        ?? stuff.Get<FtueSpecificTutorialStuff>().FirstOrDefault(row => row.Tutorial == tutorial)?.TutorialGroup;

    private int? FindEndStage(TutorialEnum tutorial) =>
        stuff.Get<TutorialStagesStuff>().Where(row => row.Type == tutorial).Max(row => (int?)row.Stage);
}
