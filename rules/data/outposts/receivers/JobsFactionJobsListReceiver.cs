/*
 * Checks that each mission row which is not switched off has enough rewards at its own minimum
 * fame and faction levels. ValidateRules looks up the mission by key, and the checks for common
 * and special rewards then share IsOpen to decide which rewards fit. Higher levels are not
 * examined here.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads who gives which mission. From its first level on a mission needs two common rewards and a special one.</summary>
public sealed class JobsFactionJobsListReceiver() : FileReceiver<JobsFactionJobsList>("JobsFactionJobsList.csv")
{
    private const int SwitchedOff = -1;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (JobsFactionJobsList job in Items.Where(job => job.MinFameLevel != SwitchedOff))
        {
            if (stuff.Get<JobsGlobalList>().Find(job.Key) is not { } mission)
            {
                NotFound(job, nameof(job.Key), "in JobsGlobalList");
                // Both reward checks need the mission's difficulty, so they cannot run without it.
                continue;
            }

            ValidateCommonRewards(job, mission, stuff);
            if (!stuff.Get<JobRewardSpecial>().Any(reward => IsOpen(reward, job, mission)))
                NotFound(job, nameof(job.Key), "reward item in JobRewardSpecial");
        }
    }

    private void ValidateCommonRewards(JobsFactionJobsList job, JobsGlobalList mission, IStuff stuff)
    {
        if (stuff.Get<JobsFameLevels>().Find(job.MinFameLevel) is not { } fame)
        {
            NotFound(job, nameof(job.MinFameLevel), $"fame level {job.MinFameLevel} in JobsFameLevels");
            return;
        }

        // Halves go to the even neighbour: difficulty 1.5 with 15 base points gives 22.5, which
        // becomes 22, so a reward that costs 23 does not count.
        decimal points = Math.Round(mission.MissionDifficulty * fame.MissionBasePointsAmount, MidpointRounding.ToEven);
        if (stuff.Get<JobsRewardItems>().Count(reward => IsOpen(reward, job, mission) && reward.Cost <= points) < 2)
            NotFound(job, nameof(job.Key), "rewards items in JobsRewardItems");
    }

    /// <summary>
    /// The fame range excludes its upper end: OpenFame 3 and CloseFame 5 admit levels 3 and 4. A
    /// reward with zero weight does not count.
    /// </summary>
    private static bool IsOpen(JobRewardRow reward, JobsFactionJobsList job, JobsGlobalList mission) =>
        reward.Weight > 0
        && (reward.Faction == "Any" || reward.Faction == job.Faction)
        && reward.MissionDifficulty <= mission.MissionDifficulty
        && reward.OpenFame <= job.MinFameLevel
        && job.MinFameLevel < reward.CloseFame
        && reward.OpenRelationships <= job.MinFactionLevel;

    private void NotFound(JobsFactionJobsList job, string property, string what) =>
        AddError(job.At(property), $"Mission '{job.Key}' : '{job.Faction}' not found {what}. ");
}
