namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Tavern LoadTavern(Save.V7.Tavern? record, IStuff stuff, TimeProvider clock)
    {
        if (record is null) return new Tavern(stuff, clock);

        IEnumerable<Recruit> recruits =
            GetOffered(record.Recruits, "recruit", recruit => recruit.ClassKey, recruit => RecruitFactory.Create(recruit, stuff));
        var tavern = new Tavern(stuff, clock, recruits, SavedTime.At(record.NextUpdate))
        {
            Level = Math.Max(1, record.Level),
            ExtraCapacityLevel = record.ExtraCapacityLevel,
        };
        foreach ((int currency, int step) in record.UpdateCounters)
            tavern.ForcedMercenariesUpgradeCounter[(CurrencyEnum)currency] = Math.Max(1, step);
        return tavern;
    }

    private static Save.V7.Tavern StoreTavern(Tavern tavern) => new()
    {
        Level = tavern.Level,
        ExtraCapacityLevel = tavern.ExtraCapacityLevel,
        NextUpdate = tavern.DeliveryTimer.ReadyTime.Ticks,
        UpdateCounters = { ByNumber(tavern.ForcedMercenariesUpgradeCounter) },
        Recruits = { tavern.Recruits.CurrentObjects.Select(StoreRecruit) },
    };

    private static Save.V2.Recruit StoreRecruit(Recruit recruit) => new(
        recruit.Id, recruit.ClassKey, recruit.AppearanceKey, (int)recruit.Rarity, recruit.Name, recruit.IsFree);
}
