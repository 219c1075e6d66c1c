using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ICarViewModel
{
    int Index { get; }
    IReadOnlyModelItem<string> Name { get; }
    IReadOnlyModelItem<CarState> State { get; }

    /// <summary>Whether the client is waiting for the server to bring back or unload a car, even if it is another one.</summary>
    IReadOnlyModelItem<bool> ActionInProgress { get; }

    /// <summary>The time of the car's return in ticks of the local time, or 0 if no return is pending.</summary>
    long ReturningTime { get; }

    IPriceItemViewModel ForceReturnPrice { get; }

    bool FreeReturnNow(TimeSpan deltaTime);

    /// <summary>Updates <see cref="ForceReturnPrice"/> for the remaining time.</summary>
    void CalculateForceBackPrice(TimeSpan deltaTime);

    void RenameButtonClick();
    void ActionButtonPressed();
    void PushingTimerEnd();
}

/// <summary>
/// View-model of a car in the garage. Depending on where the car is, its button selects the car, shows its load, brings it home or opens
/// the missions.
/// </summary>
public sealed class CarViewModel(
    IPlayerCar car,
    IGarageModel garage,
    IMessageWithPriceInfo messageInfo,
    INestedStateMachine windows,
    PriceItemViewModel forceReturnPrice,
    TimeProvider clock) : ICarViewModel, IDisposable
{
    public int Index => car.Index;
    public IReadOnlyModelItem<string> Name => car.Name;
    public IReadOnlyModelItem<CarState> State => car.State;
    public IReadOnlyModelItem<bool> ActionInProgress => garage.CarActionInProgress;
    public long ReturningTime => car.ReturningTime;
    public IPriceItemViewModel ForceReturnPrice => forceReturnPrice;

    public bool FreeReturnNow(TimeSpan deltaTime) => garage.FreeReturnNow(deltaTime);

    public void CalculateForceBackPrice(TimeSpan deltaTime)
    {
        IPrice price = garage.CalculateForceBackPrice(deltaTime);
        forceReturnPrice.SetPrice(price);

        // The confirmation for this car may be open. The indexes are compared, because a reconnect creates a new view-model for the car.
        if (messageInfo.OnClick?.Target is CarViewModel asked && asked.Index == Index) messageInfo.Price.Set(price);
    }

    public void RenameButtonClick()
    {
        garage.SelectedForRenameCarIndex = Index;
        windows.Event(GarageState.RenameCar);
    }

    public void ActionButtonPressed()
    {
        if (ActionInProgress.Value) return;

        switch (State.Value)
        {
            case CarState.Free:
                garage.SetExpeditionCarIndex(Index);
                windows.Event(ClosableState.CloseButton);
                break;
            case CarState.WaitForUnload:
                garage.ReturnPopupCarIndex = Index;
                windows.Event(GarageState.ExpeditionReturn);
                break;
            case CarState.Pushing:
                BringHome();
                break;
            case CarState.OnMission:
                windows.Event(GarageState.ToMissions);
                break;
            default:
                throw new InvalidOperationException("Unknow CarState type");
        }
    }

    public void PushingTimerEnd()
    {
        if (State.Value == CarState.Pushing) garage.CarReturned(Index);
    }

    public void Dispose() => forceReturnPrice.Dispose();

    private void BringHome()
    {
        IPrice price = GetForceBackPrice();
        if (price.PriceUnits[0] is IQuantitativePriceUnit { Amount: < 1 })
        {
            garage.ForceCarReturn(Index, price);
            return;
        }

        messageInfo.Price.Set(price);
        messageInfo.OnClick = PayForReturn;
        windows.Event(GarageState.ForceReturnConfirmation);
    }

    private void PayForReturn()
    {
        // While the confirmation was open, the price may have fallen, or the car may have returned.
        if (garage.AllCars[Index].State.Value == CarState.Pushing) garage.ForceCarReturn(Index, GetForceBackPrice());
    }

    private IPrice GetForceBackPrice() =>
        garage.CalculateForceBackPrice(TimeSpan.FromTicks(ReturningTime - clock.GetLocalNow().Ticks));
}
