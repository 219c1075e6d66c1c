namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads which faction offers which mission. Every offered mission needs two possible common rewards and a special one.</summary>
public sealed class JobsFactionJobsListReceiver() : FileReceiver<JobsFactionJobsList>("JobsFactionJobsList.csv")
{
    private const int SwitchedOff = -1;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (JobsFactionJobsList job in Items.Where(job => job.MinFameLevel != SwitchedOff))
        {
            if (stuff.Get<JobsGlobalList>().Find(job.Key) is not { } mission)
            {
                AddError(job.At(nameof(job.Key)), NotFound(job, "in JobsGlobalList"));
                continue;
            }

            if (!stuff.Get<JobsFameLevels>().Has(job.MinFameLevel))
                AddError(job.At(nameof(job.MinFameLevel)), NotFound(job, $"fame level {job.MinFameLevel} in JobsFameLevels"));

            string[] missing = [.. FindMissingRewards(job, mission, job.MinFameLevel, job.MinFactionLevel, stuff, areDrawn: false)];
            foreach (string what in missing) AddError(job.At(nameof(job.Key)), NotFound(job, what));
            if (missing.Length == 0) ValidateDraws(job, mission, stuff);
        }
    }

    /// <summary>
    /// Reports the first combination of fame and relationship level at which the mission does not have enough possible rewards. A single
    /// such mission can prevent the outpost from offering any new missions.
    /// </summary>
    private void ValidateDraws(JobsFactionJobsList job, JobsGlobalList mission, IStuff stuff)
    {
        IEnumerable<string> missing =
            from fame in stuff.Get<JobsFameLevels>()
            where fame.Level >= job.MinFameLevel
            from respect in stuff.Get<JobsFactionLevelReq>()
            where respect.Level >= job.MinFactionLevel && CanBeOffered(job, fame.Level, respect.Level, stuff)
            from what in FindMissingRewards(job, mission, fame.Level, respect.Level, stuff, areDrawn: true)
            select $"{what} at fame level {fame.Level} and relationship level {respect.Level}";
        if (missing.FirstOrDefault() is { } first) AddBuildError(job.At(nameof(job.Key)), NotFound(job, first));
    }

    /// <summary>
    /// Returns whether the faction offers the mission at these levels. If too many missions are possible, a faction offers only those with
    /// the highest required fame.
    /// </summary>
    private bool CanBeOffered(JobsFactionJobsList job, int fame, int respect, IStuff stuff) =>
        stuff.Get<JobsGlobalList>().Row(job.Key).MissionWeight > 0
        && stuff.GlobalVariables.Missions.FactionMissionPullMax > Items.Count(rival =>
            rival.Faction == job.Faction
            && rival.MinFameLevel > job.MinFameLevel
            && rival.MinFameLevel <= fame
            && rival.MinFactionLevel <= respect
            && stuff.Get<JobsGlobalList>().Find(rival.Key) is { MissionWeight: > 0 });

    private static IEnumerable<string> FindMissingRewards(
        JobsFactionJobsList job, JobsGlobalList mission, int fame, int respect, IStuff stuff, bool areDrawn)
    {
        if (stuff.Get<JobsFameLevels>().Find(fame) is { } level)
        {
            decimal points = Math.Round(mission.MissionDifficulty * level.MissionBasePointsAmount, MidpointRounding.ToEven);
            if (stuff.Get<JobsRewardItems>().Count(reward => IsOpen(reward) && reward.Cost <= points) < 2)
                yield return "rewards items in JobsRewardItems";
        }

        if (!stuff.Get<JobRewardSpecial>().Any(IsOpen)) yield return "reward item in JobRewardSpecial";

        bool IsOpen(JobRewardRow reward) =>
            (reward.Weight > 0 || !areDrawn)
            && (reward.Faction == "Any" || reward.Faction == job.Faction)
            && reward.MissionDifficulty <= mission.MissionDifficulty
            && reward.OpenFame <= fame
            && fame < reward.CloseFame
            && reward.OpenRelationships <= respect;
    }

    private static string NotFound(JobsFactionJobsList job, string what) => $"Mission '{job.Key}' : '{job.Faction}' not found {what}. ";
}
