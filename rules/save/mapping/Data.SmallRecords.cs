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
        // If the player's group no longer exists, he is treated like a player who is older than the test.
        HashSet<string> groups = [.. stuff.Get<ABTestingMap>().Select(row => $"{row.TestingId}/{row.TestingGroupId}")];
        ABTesting tests =
            ABTestingFactory.Create(
                record.ABTesting.WhereKnown("test group", NameOf, saved => groups.Contains(NameOf(saved))), stuff, random);
        tests.Init(newUser: false);

        // Players who are older than a test stay in the test group whose tutorial they have already started.
        if (tests.Ftue1.IsIrrelevant && record.Tutorial.ContainsKey((int)TutorialEnum.tutorial_2_map)) tests.Ftue1.SetNewVariant();
        if (tests.Ftue2.IsIrrelevant && record.Tutorial.ContainsKey((int)TutorialEnum.tutorial_2_combat)) tests.Ftue2.SetOldVariant();
        return tests;
    }

    // Ignores the cooldowns of advertisement placements that no longer exist.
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
    /// Restores offers, recruits and missions. Skips those whose table rows no longer exist, because the player does not own them yet.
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
