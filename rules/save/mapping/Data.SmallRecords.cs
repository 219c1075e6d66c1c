namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static IdGenerator LoadIdGenerator(Save.V2.IdGenerator ids) => new(
        lastHeroId: ids.LastHeroId,
        lastMonsterId: ids.LastMonsterId,
        lastEquipId: ids.LastEquipId,
        lastItemId: ids.LastItemId,
        lastPriceItemId: ids.LastPriceItemId,
        lastOfferId: ids.LastOfferId,
        lastAvailableMissionId: ids.LastAvailableMissionId,
        lastRecruitId: ids.LastRecruitId);

    private static Save.V2.IdGenerator StoreIdGenerator(IdGenerator ids) => new(
        lastHeroId: ids.LastHeroId,
        lastMonsterId: ids.LastMonsterId,
        lastEquipId: ids.LastEquipId,
        lastItemId: ids.LastItemId,
        lastPriceItemId: ids.LastPriceItemId,
        lastOfferId: ids.LastOfferId,
        lastAvailableMissionId: ids.LastAvailableMissionId,
        lastRecruitId: ids.LastRecruitId);

    private static ABTesting LoadABTesting(SavedPlayer record, IStuff stuff, Random random)
    {
        // Collects the existing test groups. If the player's saved group no longer exists, he is treated like a player who registered
        // before the test began.
        HashSet<string> groups = [.. stuff.Get<ABTestingMap>().Select(row => $"{row.TestingId}/{row.TestingGroupId}")];
        ABTesting tests =
            ABTestingFactory.Create(
                record.ABTesting.Where(saved => saved.GroupID != TestingGroupsBase.IRRELEVANT)
                    .WhereKnown("test group", NameOf, saved => groups.Contains(NameOf(saved))),
                stuff, random);
        tests.Init(newUser: false); // also assigns the group "irrelevant" again, which no table contains

        // Players who registered before an A/B test began are not part of it. If a player has already started the tutorial of one group, he
        // joins this group, if it still exists.
        if (tests.Ftue1.IsIrrelevant && HasStarted(TutorialEnum.tutorial_2_map) && groups.Contains("tutorial_ftue/tutorial_ftue_new"))
            tests.Ftue1.SetNewVariant();
        if (tests.Ftue2.IsIrrelevant && HasStarted(TutorialEnum.tutorial_2_combat) && groups.Contains("tutorial_ftue_2/old_ftue"))
            tests.Ftue2.SetOldVariant();
        return tests;

        bool HasStarted(TutorialEnum tutorial) => record.Tutorial.ContainsKey((int)tutorial);
    }

    // Restores the cooldowns of advertisements, except for placements that no longer exist.
    private static AdCooldowns LoadAdCooldowns(SavedPlayer record, IStuff stuff, TimeProvider clock) => AdCooldownsFactory.Create(
        [.. record.AdCooldowns.WhereKnown("advertisement", NameOf, saved => stuff.Get<AdCooldownsMap>().Has(saved.AdvertismentID))],
        [
            .. record.AdCooldownsGlobal
                .WhereKnown("advertisements", NameOf, saved => stuff.Get<AdCooldownsGlobalMap>().Has(saved.AdvertismentID)),
        ],
        stuff, clock);

    private static string NameOf(Save.V7.AdCooldown saved) => saved.AdvertismentID;

    private static string NameOf(Save.V5.ABTesting saved) => $"{saved.TargetID}/{saved.GroupID}";

    /// <summary>
    /// Restores the offers, recruits or missions that the player can choose from. Those whose table row no longer exists are left out. The
    /// player loses nothing, because he does not own them yet.
    /// </summary>
    private static IEnumerable<T> GetOffered<TRecord, T>(
        IEnumerable<TRecord> records, string kind, Func<TRecord, object> key, Func<TRecord, T> restore)
    {
        foreach (TRecord record in records)
        {
            T offered;
            try
            {
                offered = restore(record);
            }
            catch (Exception error) when (error is KeyNotFoundException or MissingRowException)
            {
                UnknownKeys.Add(kind, key(record));
                continue;
            }

            yield return offered;
        }
    }

    private static Dictionary<int, TValue> ByNumber<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>> entries) where TKey : Enum =>
        entries.ToDictionary(entry => (int)(object)entry.Key, entry => entry.Value);

    private static Dictionary<TKey, int> ByName<TKey>(IEnumerable<KeyValuePair<int, int>> entries) where TKey : Enum =>
        entries.ToDictionary(entry => (TKey)(object)entry.Key, entry => entry.Value);
}
