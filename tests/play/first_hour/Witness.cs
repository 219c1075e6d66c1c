namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Checks in the server's records that each action has really had an effect.</summary>
internal sealed class Witness
{
    /// <summary>Each action increases its number in the player's record.</summary>
    private static readonly Dictionary<Deed, Func<SavedPlayer, double>> Traces = new()
    {
        [Deed.Talk] = record => record.Quests.Count(quest => quest.State == (int)QuestStateEnum.Complete),
        [Deed.Lesson] = record => record.Tutorial.Values.Sum(),
        [Deed.Drive] = record => record.Map.CurrentMap is { } map ? -map.CurrentFuel : double.NaN,
        [Deed.Victory] = record => record.Garage.Cars.Sum(car => car.Exp),
        [Deed.Loot] = record => record.Garage.Cars.Sum(car => car.Loot.Count),
        [Deed.Hire] = record => record.IdGenerator.LastHeroId,
        [Deed.Train] = record => Heroes(record).Sum(hero => hero.Level - 1),
        [Deed.Equip] = record => Heroes(record).Sum(hero => hero.EquipmentItems.Count),
        [Deed.Recycle] = record => -record.Inventory.Items.ChestItems.Sum(stack => stack.Count),
        [Deed.Craft] = record => record.Workshop.CraftHistoryLog.Count,
        [Deed.Heal] = record => -record.Hospital.HeroesHealing.Count,
        [Deed.Staff] = record => record.Manor.Buildings.Sum(building => building.Workers),
        [Deed.Purchase] = record => record.Shop.Vendor.Experience,
        [Deed.Job] = record => record.Avanpost.FameLevel + record.Avanpost.FamePoints,
        [Deed.Bout] = record => record.Currencies[(int)CurrencyEnum.VictoryToken],
    };

    private readonly HashSet<Deed> proven = [];
    private SavedPlayer? last;

    public IEnumerable<Deed> Unproven => Enum.GetValues<Deed>().Except(proven);

    public void See(SavedPlayer record)
    {
        if (last is not null) proven.UnionWith([.. Unproven.Where(deed => Traces[deed](record) > Traces[deed](last))]);
        last = record;
    }

    private static IEnumerable<Lib.Save.V16.Hero> Heroes(SavedPlayer record) =>
    [
        .. record.Heroes, .. record.Garage.Cars.SelectMany(car => car.ReservedHeroes),
        .. record.Hospital.HeroesWaiting, .. record.Hospital.HeroesHealing.Select(patient => patient.Hero),
    ];
}
