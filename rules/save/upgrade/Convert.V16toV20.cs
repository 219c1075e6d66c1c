namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    private const int INSERTION_INDEX = 1;

    /// <summary>Returns dead heroes to the player, because heroes no longer die permanently.</summary>
    public static Save.V17.Player V16toV17(Save.V16.Player player) => new Migration(16)
        .Amend<Save.V16.Player, Save.V17.Player>("Heroes", (old, next) => next.Heroes.Add(old.DeadHeroes))
        .Migrate<Save.V17.Player>(player);

    /// <summary>Adds an empty list of redeemed promo codes to the record.</summary>
    public static Save.V18.Player V17toV18(Save.V17.Player player) => new Migration(17).Migrate<Save.V18.Player>(player);

    /// <summary>Adds the daily and weekly tasks and the number of watched advertisements to the record.</summary>
    public static Save.V19.Player V18toV19(Save.V18.Player player) => new Migration(18)
        .Fill<Save.V18.Player, Save.V19.Player>("DailyQuests", (_, next) => next.DailyQuests = new())
        .Fill<Save.V18.Player, Save.V19.Player>("AdMarathon", (_, next) => next.AdMarathon = new())
        .Migrate<Save.V19.Player>(player);

    /// <summary>Gives every player another car, and replaces IDs that several items have.</summary>
    public static Save.V20.Player V19toV20(Save.V19.Player player) => new Migration(19)
        .Amend<Save.V19.Player, Save.V20.Player>("Garage", (_, next) => InsertSecondCar(next))
        .Amend<Save.V19.Player, Save.V20.Player>("IdGenerator", (_, next) => SkipUsedIds(next))
        .Amend<Save.V19.Player, Save.V20.Player>("Inventory", (_, next) => DuplicateItemIds.Replace(next))
        .Migrate<Save.V20.Player>(player);

    private static void InsertSecondCar(Save.V20.Player player)
    {
        IList<Save.V16.Car> cars = (player.Garage ??= new()).Cars;
        if (cars.Count == 0) cars.Add(new Save.V16.Car { Name = "1st car" });
        if (cars[0].Name == "Car") cars[0].Name = "1st car";
        cars.Insert(INSERTION_INDEX, new Save.V16.Car { Name = "2nd car" });

        // Increases the indexes of the cars behind the new one by 1, in the missions and on the map.
        foreach (Save.V16.ActiveMission mission in player.Avanpost?.ActiveMissions ?? [])
            mission.CarIndex = Shifted(mission.CarIndex);
        if (player.Map?.CurrentMap is { } map) map.ReservedCarIndex = Shifted(map.ReservedCarIndex);

        static int Shifted(int carIndex) => carIndex >= INSERTION_INDEX ? carIndex + 1 : carIndex;
    }

    // Raises the ID counters of items and recruits, because IDs in old records can exceed them. Equipment once had its own counter, and the
    // first recruits had none.
    private static void SkipUsedIds(Save.V20.Player player)
    {
        Save.V2.IdGenerator ids = player.IdGenerator ??= new();
        ids.LastItemId = Math.Max(ids.LastItemId, ids.LastEquipId);
        ids.LastRecruitId = (player.Tavern?.Recruits ?? []).Select(recruit => recruit.Id).Append(ids.LastRecruitId).Max();
    }
}
