namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    private const int INSERTION_INDEX = 1;

    /// <summary>Heroes no longer die for good: the dead come back.</summary>
    public static Save.V17.Player V16toV17(Save.V16.Player player) => new UpgradeStep(16)
        .Amend<Save.V16.Player, Save.V17.Player>("Heroes", (old, next) => next.Heroes.Add(old.DeadHeroes))
        .Carry<Save.V17.Player>(player);

    /// <summary>Only gains the promo codes.</summary>
    public static Save.V18.Player V17toV18(Save.V17.Player player) => new UpgradeStep(17).Carry<Save.V18.Player>(player);

    /// <summary>Gains the daily quests and the count of advertisements, both empty.</summary>
    public static Save.V19.Player V18toV19(Save.V18.Player player) => new UpgradeStep(18)
        .Fill<Save.V18.Player, Save.V19.Player>("DailyQuests", (_, next) => next.DailyQuests = new())
        .Fill<Save.V18.Player, Save.V19.Player>("AdMarathon", (_, next) => next.AdMarathon = new())
        .Carry<Save.V19.Player>(player);

    /// <summary>Everybody gets a second car.</summary>
    public static Save.V20.Player V19toV20(Save.V19.Player player) => new UpgradeStep(19)
        .Amend<Save.V19.Player, Save.V20.Player>("Garage", (_, next) => InsertSecondCar(next))
        .Amend<Save.V19.Player, Save.V20.Player>("IdGenerator", (_, next) => SkipUsedIds(next))
        .Amend<Save.V19.Player, Save.V20.Player>("Inventory", (_, next) => SharedItemIds.Part(next))
        .Carry<Save.V20.Player>(player);

    private static void InsertSecondCar(Save.V20.Player player)
    {
        IList<Save.V16.Car> cars = (player.Garage ??= new()).Cars;
        if (cars.Count == 0) cars.Add(new Save.V16.Car { Name = "1st car" });
        if (cars[0].Name == "Car") cars[0].Name = "1st car";
        cars.Insert(INSERTION_INDEX, new Save.V16.Car { Name = "2nd car" });

        // A car is known by its place in the garage.
        foreach (Save.V16.ActiveMission mission in player.Avanpost?.ActiveMissions ?? [])
            mission.CarIndex = Shifted(mission.CarIndex);
        if (player.Map?.CurrentMap is { } map) map.ReservedCarIndex = Shifted(map.ReservedCarIndex);

        static int Shifted(int carIndex) => carIndex >= INSERTION_INDEX ? carIndex + 1 : carIndex;
    }

    // Equipment once counted its ids apart from other items, and the first recruits were numbered by no counter at all. Either may
    // still lie in a record of any older version, and all of those pass this step.
    private static void SkipUsedIds(Save.V20.Player player)
    {
        Save.V2.IdGenerator ids = player.IdGenerator ??= new();
        ids.LastItemId = Math.Max(ids.LastItemId, ids.LastEquipId);
        ids.LastRecruitId = (player.Tavern?.Recruits ?? []).Select(recruit => recruit.Id).Append(ids.LastRecruitId).Max();
    }
}
