using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Moves the car on the map. The client first announces the path, and later reports how far the car has driven.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.StartMovingOnMap))]
    public void StartMovingOnMap(Msg.PathData pathData) => modelPlayer.Map.GetLast().Path = pathData.ToCells();

    [RemotingMethod(nameof(Calls.StopMovingOnMap))]
    public void StopMovingOnMap(int cellInPathIndex) => MovePlayerTo(cellInPathIndex);

    /// <summary>Drives the given number of cells on the announced path.</summary>
    private void MovePlayerTo(int cellInPathIndex)
    {
        if (cellInPathIndex <= 0) return;
        MapInfo map = modelPlayer.Map.Current
            ?? throw new InvalidOperationException("MapInfo is null. You can't move player. cellInPathIndex - " + cellInPathIndex);

        Dictionary<CarStatsEnum, int> stats = modelPlayer.Garage.Stats;
        int usedFuel = map.Drive(cellInPathIndex, stats[CarStatsEnum.Engine], stats[CarStatsEnum.Sight]);
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fuel, usedFuel);
    }
}
