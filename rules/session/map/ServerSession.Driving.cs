using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// The client announces a path, and later says how far along it the car got.
public partial class ServerSession
{
    /// <summary>The map of the expedition that is under way.</summary>
    private MapInfo CurrentMap => modelPlayer.Map.Current ?? throw new InvalidOperationException("The player is not on the map");

    /// <summary>The map of the present expedition or, in town, of the last one.</summary>
    private MapInfo LastMap => modelPlayer.Map.MapInfo ?? throw new InvalidOperationException("The player has no map");

    [RemotingMethod(nameof(Calls.StartMovingOnMap))]
    public void StartMovingOnMap(Msg.PathData pathData) => LastMap.Path = pathData.ToCells();

    [RemotingMethod(nameof(Calls.StopMovingOnMap))]
    public void StopMovingOnMap(int cellInPathIndex) => MovePlayerTo(cellInPathIndex);

    private Car CarOf(MapInfo map) => modelPlayer.Garage.Cars.ElementAtOrDefault(map.CurrentCarIndex)
        ?? throw new InvalidOperationException($"Can't find car with index {map.CurrentCarIndex}");

    /// <summary>Drives so many cells of the announced path.</summary>
    private void MovePlayerTo(int cellInPathIndex)
    {
        if (cellInPathIndex <= 0) return;
        MapInfo map = modelPlayer.Map.Current
            ?? throw new InvalidOperationException("MapInfo is null. You can't move player. cellInPathIndex - " + cellInPathIndex);

        Dictionary<CarStatsEnum, int> stats = modelPlayer.Garage.Stats;
        int fuelBurnt = map.Drive(cellInPathIndex, stats[CarStatsEnum.Engine], stats[CarStatsEnum.Sight]);
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fuel, fuelBurnt);
    }
}
