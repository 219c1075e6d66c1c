using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>Handles the loot of a car that has just returned from the map.</summary>
public sealed class CarReturnHandler(IGarageModel garage, IWarehouseModel warehouse, ITutorialModel tutorial, INestedStateMachine windows)
{
    public void HandleReturn()
    {
        IPlayerCar car = garage.AllCars[garage.SelectedExpeditionCarIndex];
        if (car.State.Value != CarState.WaitForUnload) return;

        // The window with the loot is skipped for new players, and for players whose car has returned empty.
        bool hasLoot = car.Trunk.Items.Count > 0 || car.Trunk.Soft.Value > 0 || car.Trunk.Exp.Value > 0;
        if (hasLoot && tutorial.IsTutorialEnded(TutorialGroupEnum.avanpost))
        {
            garage.ReturnPopupCarIndex = car.Index;
            windows.Event(DowntownEntryState.ExpeditionReturn);
        }
        else if (!hasLoot || warehouse.HaveEnoughSpace(car.Trunk.Items))
        {
            garage.TryUnloadCar();
        }
    }
}
