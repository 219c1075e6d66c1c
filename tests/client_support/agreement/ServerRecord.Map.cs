using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Workshop;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares cars and the map.
public sealed partial class ServerRecord
{
    private const string Fog = "The client removes the fog by itself, and earlier than the server, which waits for the end of a drive.";

    private static CarState ArrivedOrNot(CarState state) => state == CarState.Pushing ? CarState.WaitForUnload : state;

    private void AddMap()
    {
        Add<Save.V16.Garage, IGarageModel>()
            .Same(saved => saved.Cars, garage => garage.AllCars)
            .Same(saved => saved.StatLevels, _ => Get<IUpgradeCarWindowModel>().StatLevels)
            .Same(
                saved => OpenLocations(saved.AllLocationAvailable, saved.LocationAvailable),
                _ => Get<ILocationsModel>().Locations.Select(location => location.Key))
            .ServerOnly(saved => saved.AvailableCarsCount, Retired);

        // The client does not report the arrival of a pushed car, so the server keeps the old state until the car is unloaded. Therefore
        // the comparison treats both states as equal and compares the time of arrival instead.
        Add<Save.V16.Car, IPlayerCar>()
            .Same(saved => saved.Name, car => car.Name)
            .Same(saved => ArrivedOrNot((CarState)saved.State), car => ArrivedOrNot(car.State.Value))
            .Same(
                saved => saved.State == (int)CarState.Pushing && saved.ReturningTime < Now + Values.Lag.Ticks
                    ? FieldRules.Unknown
                    : Local(saved.ReturningTime),
                car => new DateTime(car.ReturningTime))
            .Same(saved => saved.ReservedHeroes, car => car.ReservedHeroes)
            .Same(saved => saved.Loot, car => car.Trunk.Items)
            .Same(saved => saved.Soft, car => car.Trunk.Soft)
            .Same(saved => saved.Exp, car => car.Trunk.Exp)
            .Same(saved => saved.RewardDoubled, car => car.Trunk.Doubled);

        Add<Save.V5.Map, IMapModel>()
            .Same(saved => saved.OnMap, map => map.CurrentLocation.Value is not null)
            .Same(saved => saved.CurrentMap, map => map.CurrentLocation);

        // The client reports the car's steps only when the car stops. Until then, the saved position and fuel are older than those of the
        // client.
        Add<Save.V5.CurrentMap, LocationModel>()
            .Same(saved => saved.Key, location => location.Key)
            .Same(saved => saved.ReservedCarIndex, _ => Get<IMapModel>().CarInExpeditionIndex)
            .Same(
                saved => saved.CurrentFuel,
                location => Get<IMapModel>().CurrentCarFuel.Value + location.StepsTaken * location.MovementCost)
            .Same(saved => saved.PlayerPosition, location => location.StepsTaken > 0 ? FieldRules.Unknown : location.CarCell)
            .Same(saved => saved.Quests, location => location.QuestChipDatas)
            .Same(saved => saved.Monsters, location => location.MonsterChipDatas)
            .ServerOnly(saved => saved.Heroes, Retired);

        Add<Save.Position, Int2>()
            .Same(saved => saved.X, cell => cell.x)
            .Same(saved => saved.Y, cell => cell.y);

        Add<Save.V5.QuestChip, QuestChipData>()
            .Same(saved => new Int2(saved.Position.X, saved.Position.Y), chip => chip.Position)
            .Same(saved => saved.Key, chip => chip.Key)
            .Same(saved => saved.SpawnerID, chip => chip.SpawnerID)
            .Same(saved => saved.Behaviour == "" ? "question" : saved.Behaviour, chip => chip.Behaviour)
            .Same(saved => saved.Impassible, chip => chip.Impassible)
            .ServerOnly(saved => saved.IsHidden, Fog);

        Add<Save.V3.MonsterChip, MonsterChipData>()
            .Same(saved => new Int2(saved.Position.X, saved.Position.Y), chip => chip.Position)
            .Same(saved => saved.Key, chip => chip.SquadKey)
            .Same(saved => saved.SpawnerID, chip => chip.SpawnerID)
            .Same(saved => saved.ThreatLevel, chip => chip.ThreatLevel)
            .ServerOnly(saved => saved.IsHidden, Fog);
    }

    private IEnumerable<string> OpenLocations(bool areAllUnlocked, IDictionary<string, int> changed) =>
        from row in game.Host.Stuff.Get<DungeonsTable>()
        let flags = changed.TryGetValue(row.Key, out int saved) ? (LocationFlag)saved : row.Hidden ? LocationFlag.Hidden : default
        where !flags.HasFlag(LocationFlag.Hidden) && (areAllUnlocked || flags.HasFlag(LocationFlag.Unlock))
        select row.Key;
}
