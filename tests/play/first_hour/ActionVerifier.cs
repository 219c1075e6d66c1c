namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Checks in the server's records that each action has really had an effect.</summary>
internal sealed class ActionVerifier
{
    /// <summary>For each action, the value in the player's record that the action increases.</summary>
    private static readonly Dictionary<PlayerAction, Func<SavedPlayer, double>> ValuesByAction = new()
    {
        [PlayerAction.Dialogue] = record => record.Quests.Count(quest => quest.State == (int)QuestStateEnum.Complete),
        [PlayerAction.Tutorial] = record => record.Tutorial.Values.Sum(),
        [PlayerAction.Drive] = record => record.Map.CurrentMap is { } map ? -map.CurrentFuel : double.NaN,
        [PlayerAction.Victory] = record => record.Garage.Cars.Sum(car => car.Exp),
        [PlayerAction.Loot] = record => record.Garage.Cars.Sum(car => car.Loot.Count),
        [PlayerAction.Hire] = record => record.IdGenerator.LastHeroId,
        [PlayerAction.Train] = record => Heroes(record).Sum(hero => hero.Level - 1),
        [PlayerAction.Equip] = record => Heroes(record).Sum(hero => hero.EquipmentItems.Count),
        [PlayerAction.Recycle] = record => -record.Inventory.Items.ChestItems.Sum(stack => stack.Count),
        [PlayerAction.Craft] = record => record.Workshop.CraftHistoryLog.Count,
        [PlayerAction.Heal] = record => -record.Hospital.HeroesHealing.Count,
        [PlayerAction.AddWorker] = record => record.Manor.Buildings.Sum(building => building.Workers),
        [PlayerAction.Purchase] = record => record.Shop.Vendor.Experience,
        [PlayerAction.Job] = record => record.Avanpost.FameLevel + record.Avanpost.FamePoints,
        [PlayerAction.ArenaBattle] = record => record.Currencies[(int)CurrencyEnum.VictoryToken],
    };

    private readonly HashSet<PlayerAction> verified = [];
    private SavedPlayer? last;

    public IEnumerable<PlayerAction> UnverifiedActions => Enum.GetValues<PlayerAction>().Except(verified);

    public void Check(SavedPlayer record)
    {
        if (last is not null)
            verified.UnionWith([.. UnverifiedActions.Where(action => ValuesByAction[action](record) > ValuesByAction[action](last))]);
        last = record;
    }

    private static IEnumerable<Lib.Save.V16.Hero> Heroes(SavedPlayer record) =>
    [
        .. record.Heroes, .. record.Garage.Cars.SelectMany(car => car.ReservedHeroes),
        .. record.Hospital.HeroesWaiting, .. record.Hospital.HeroesHealing.Select(patient => patient.Hero),
    ];
}
