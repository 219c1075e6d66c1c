/*
 * Builds the missions of a notice board from the balance tables, the player's fame level and his
 * faction levels. GenerateMissions collects a pool of offers that the player qualifies for, draws
 * from it by weight and turns the drawn rows into missions. Power, points and pay are computed
 * from the job's difficulty or duration, and the reward items come from two tables that share one
 * filter and one weighted draw. The outpost is read but not changed, so the caller must put the
 * returned list on the board.
 */
namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Generates missions that match the player's fame and his relationships with the factions.</summary>
public sealed class MissionGenerator(
    IStuff stuff, Avanpost avanpost, IdGenerator idGenerator, Random random, Func<ItemDropType, string, int, Item> generateItem)
{
    /// <summary>
    /// This value of MinFameLevel keeps a row off the board. It needs its own test, because as a
    /// number it would pass the comparison with the player's fame.
    /// </summary>
    private const int NeverOffered = -1;
    private const string AnyFaction = "Any";

    private MissionsStruct Balance => stuff.GlobalVariables.Missions;

    private int Fame => avanpost.FameLevel.Level;

    /// <summary>
    /// Whether the player has not collected the reward of any mission yet. The first mission on the notice board then accepts heroes of any
    /// role, if there is such a mission.
    /// </summary>
    private bool IsNewPlayer => avanpost.FameLevel is { Level: 1, Points: 0 };

    /// <summary>
    /// Returns open missions first and locked ones after them. The board is shorter than
    /// JobSlotAmount, or even empty, if the pool runs out.
    /// </summary>
    public List<AvailableMission> GenerateMissions()
    {
        List<JobsFactionJobsList> pool = GetMissionsPool();
        int openSlots = Balance.JobsSlotFreeAmount + avanpost.MissionsSlotsPurchased;

        List<AvailableMission> board = [];
        while (board.Count < Balance.JobSlotAmount && pool.Count > 0)
        {
            List<JobsFactionJobsList> candidates = board.Count == 0 && IsNewPlayer && pool.FindAll(AcceptsAnyRole) is { Count: > 0 } easy
                ? easy
                : pool;
            JobsFactionJobsList drawn = candidates.GetRandomItemWithWeight(row => JobOf(row).MissionWeight, random);
            // The row leaves the pool even if it was drawn from the separate list of easy
            // missions, so no later slot can offer it again.
            pool.Remove(drawn);
            // The count is read before the mission is added, so it is the slot's index. With two
            // free slots and one purchased, indexes 0 to 2 are open and index 3 is locked.
            board.Add(CreateMission(drawn, isLocked: board.Count >= openSlots));
        }

        return board;
    }

    /// <summary>
    /// Returns the missions available to the player. The number of missions from each faction is limited. Those that require the most fame
    /// are included first.
    /// </summary>
    public List<JobsFactionJobsList> GetMissionsPool() =>
    [
        .. stuff.Get<JobsFactionJobsList>().GroupBy(row => row.Faction).SelectMany(offers => offers
            .Where(IsOffered)
            .OrderByDescending(row => row.MinFameLevel)
            .ThenBy(_ => random.Next())
            .Take(Balance.FactionMissionPullMax)),
    ];

    private bool IsOffered(JobsFactionJobsList row) =>
        row.MinFameLevel != NeverOffered
        && JobOf(row).MissionWeight > 0
        && Fame >= row.MinFameLevel
        && (avanpost.FindFaction(row.Faction)?.RelationShipLevel.Level ?? 1) >= row.MinFactionLevel;

    private bool AcceptsAnyRole(JobsFactionJobsList row) =>
        JobOf(row).ReqRoles.All(role => role is CharacterRoleEnum.Any or CharacterRoleEnum.None);

    private JobsGlobalList JobOf(JobsFactionJobsList offer) => stuff.Get<JobsGlobalList>().Row(offer.Key);

    private AvailableMission CreateMission(JobsFactionJobsList offer, bool isLocked)
    {
        JobsGlobalList job = JobOf(offer);
        JobsFameLevels fame = stuff.Get<JobsFameLevels>().Row(Fame);
        Faction faction = avanpost.FindFaction(offer.Faction)
            ?? throw new InvalidOperationException($"Faction {offer.Faction} not found in Factions");

        decimal difficulty = job.MissionDifficulty;
        int points = Mathf.RoundToInt(difficulty * fame.MissionBasePointsAmount);
        // Any counts as a place for a hero in the required power, and None does not. With
        // MissionPowerReq 200, difficulty 1.5 and the roles Any, Any, None, the power is 200 * 1.5
        // * 2 = 600.
        return new AvailableMission(
            idGenerator.GenerateAvailableMissionId(),
            offer.Key,
            offer.Faction,
            durationSeconds: job.TimeToComplete * 60,
            requirePower: fame.MissionPowerReq * difficulty * job.ReqRoles.Count(role => role != CharacterRoleEnum.None),
            job.ReqRoles,
            items: [.. GetMissionItemsReward(faction, points, difficulty), GetMissionSpecialItemReward(faction, difficulty)],
            isLocked,
            fameReward: GetPoints(Balance.RewardFamePerMin),
            factionReward: GetPoints(Balance.RewardRespectPerMin),
            currencyRewards: [Pay(CurrencyEnum.Exp, Balance.RewardXpPerMinute), Pay(CurrencyEnum.Soft, Balance.RewardSoftPerMinute)]);

        int GetPoints(int perMinute) => Mathf.RoundToInt(job.TimeToComplete * difficulty * perMinute);

        CurrencyMissionReward Pay(CurrencyEnum currency, float perMinute)
        {
            float fameFactor = Balance.RewardSXFameMod * Fame + 1;
            float factionFactor = Balance.RewardSXRelationshipMod * faction.RelationShipLevel.Level + 1;
            // The cast drops the fraction: 1.5 per minute for 15 minutes, with the factors 2 and
            // 1.25, gives 56.25 and pays 56.
            return new(currency, (int)(perMinute * job.TimeToComplete * fameFactor * factionFactor));
        }
    }

    /// <summary>
    /// Draws two different items as a reward. The given points are divided between them and determine the amount of each item.
    /// </summary>
    private Item[] GetMissionItemsReward(Faction faction, int points, decimal difficulty)
    {
        // The cost is compared with all the points, so a drawn item may cost more than its own
        // share. At least two rows must pass, or the second draw throws.
        List<JobsRewardItems> candidates = [.. RewardsFor<JobsRewardItems>(faction, difficulty).Where(row => row.Cost <= points)];
        return [Buy(Balance.RewardItemPointDistr), Buy(1 - Balance.RewardItemPointDistr)];

        Item Buy(float share)
        {
            JobsRewardItems row = Draw(candidates, faction);
            candidates.Remove(row);

            // Without this minimum, the cost 0 in the table would result in a reward of billions of items.
            int cost = Math.Max(row.Cost, 1);
            // Rounding up gives at least one item for a share of one point or more. With 150
            // points, a share of 0.7 and cost 10 give ceil(105 / 10) = 11 items, and the other 45
            // points still give one item of cost 100.
            return generateItem(row.DropType, row.DropKey, Mathf.CeilToInt((float)Mathf.RoundToInt(share * points) / cost));
        }
    }

    private Item GetMissionSpecialItemReward(Faction faction, decimal difficulty)
    {
        JobRewardSpecial row = Draw([.. RewardsFor<JobRewardSpecial>(faction, difficulty)], faction);
        return generateItem(row.DropType, row.DropKey, row.Amount);
    }

    /// <summary>
    /// The fame range excludes its upper end: OpenFame 3 and CloseFame 6 cover the levels 3 to 5.
    /// </summary>
    private IEnumerable<T> RewardsFor<T>(Faction faction, decimal difficulty) where T : JobRewardRow => stuff.Get<T>().Where(row =>
        row.Weight > 0
        && row.OpenFame <= Fame && Fame < row.CloseFame
        && (row.Faction == faction.Key || row.Faction == AnyFaction)
        && row.OpenRelationships <= faction.RelationShipLevel.Level
        && row.MissionDifficulty <= difficulty);

    private T Draw<T>(List<T> candidates, Faction faction) where T : JobRewardRow => candidates.Count > 0
        ? candidates.GetRandomItemWithWeight(row => row.Weight, random)
        : throw new InvalidOperationException(
            $"No one reward in {typeof(T).Name} for faction {faction.Key}. "
            + $"Current fame level {Fame}, relationship level {faction.RelationShipLevel.Level}");
}
