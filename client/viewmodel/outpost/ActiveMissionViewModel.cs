using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IActiveMissionViewModel
{
    string Key { get; }
    string Faction { get; }

    /// <summary>The end of the mission in ticks of the local time, or 0 if the player has ended it early.</summary>
    long CompleteTime { get; }

    int FreeCompleteTreshold { get; }
    int AdCompleteTreshold { get; }
    int CarIndex { get; }
    IReadOnlyModelItem<bool> MissionTimerReduceAdReady { get; }
    IReadOnlyModelItem<bool> CompleteMissionAdReady { get; }
    IReadOnlyModelItem<bool> AdsInProgress { get; }
    IPriceItemViewModel ForceBackPriceItem { get; }
    IButtonViewModel TakeButton { get; }
    IButtonViewModel CompleteButton { get; }

    /// <summary>Whether the remaining time is so short that the player can complete the mission for free.</summary>
    bool IsFree(TimeSpan left);

    /// <summary>Updates the price for completing the mission early.</summary>
    /// <param name="time">The remaining time that the row shows.</param>
    void UpdateForcePrice(TimeSpan time);

    /// <summary>Collects the reward of a finished mission. If the warehouse has no room for it, offers to expand the warehouse.</summary>
    void CompleteMission();

    void FreeCompleteMission();
    void ForceCompleteMission(TimeSpan time);
    void AdCompleteMission();
    void ReduceMissionTimer();
}

/// <summary>An active mission, which the player can complete early for gems, for a video or, in the last minutes, for free.</summary>
public sealed class ActiveMissionViewModel : BaseBindable, IActiveMissionViewModel
{
    private readonly IActiveMissionModel mission;
    private readonly IAvanpostModel avanpost;
    private readonly IWarehouseModel warehouse;
    private readonly Action<IPriceItemViewModel, Action> askToPay;
    private readonly PriceItemViewModel forceBackPriceItem;
    private readonly ButtonViewModel button = new();

    public ActiveMissionViewModel(
        IActiveMissionModel mission,
        IAvanpostModel avanpost,
        IWarehouseModel warehouse,
        IPriceItemViewModelFactory prices,
        Action<IPriceItemViewModel, Action> askToPay)
    {
        this.mission = mission;
        this.avanpost = avanpost;
        this.warehouse = warehouse;
        this.askToPay = askToPay;
        forceBackPriceItem = Own(prices.GetPriceItemViewModel());
        button.BindBoolInversed(avanpost.OperationInProcess);
        OnUnbind(button.Unbind);
    }

    public string Key => mission.Key;

    public string Faction => mission.Faction;

    public long CompleteTime => mission.CompleteTime;

    public int FreeCompleteTreshold => avanpost.FreeCompleteTreshold;

    public int AdCompleteTreshold => avanpost.AdCompleteTreshold;

    public int CarIndex => mission.CarIndex;

    public IReadOnlyModelItem<bool> MissionTimerReduceAdReady => avanpost.MissionTimerReduceAdReady;

    public IReadOnlyModelItem<bool> CompleteMissionAdReady => avanpost.CompleteMissionAdReady;

    public IReadOnlyModelItem<bool> AdsInProgress => avanpost.AdsInProgress;

    public IPriceItemViewModel ForceBackPriceItem => forceBackPriceItem;

    public IButtonViewModel TakeButton => button;

    public IButtonViewModel CompleteButton => button;

    private bool EnoughSpaceInInventory => warehouse.HaveEnoughSpace(mission.Items);

    public bool IsFree(TimeSpan left) => avanpost.GetForceCompliteMissionPriceValue(left) == 0;

    public void UpdateForcePrice(TimeSpan time)
    {
        int? shown = (forceBackPriceItem.Price.Value?.PriceUnits[0] as IQuantitativePriceUnit)?.Amount;
        if (shown != avanpost.GetForceCompliteMissionPriceValue(time))
            forceBackPriceItem.SetPrice(avanpost.GetForceCompliteMissionPrice(time));
    }

    public void CompleteMission()
    {
        if (EnoughSpaceInInventory)
        {
            FreeCompleteMission();
            return;
        }

        avanpost.SelectedMissionForComplete = mission;
        avanpost.OpenCompleteWithExpandInventoryPopup();
    }

    public void FreeCompleteMission()
    {
        if (button.IsInteractive.Value) avanpost.FreeCompleteMission(mission, EnoughSpaceInInventory);
    }

    public void ForceCompleteMission(TimeSpan time)
    {
        if (!button.IsInteractive.Value) return;
        UpdateForcePrice(time);
        IPrice price = forceBackPriceItem.Price.Value!;
        if (IsFree(time)) Complete();
        else askToPay(forceBackPriceItem, Complete);

        void Complete() => avanpost.ForceCompleteMission(mission, price, EnoughSpaceInInventory);
    }

    public void AdCompleteMission() => avanpost.OpenMissionCompleteAdConfirmation(CarIndex);

    public void ReduceMissionTimer() => avanpost.OpenReduceMissionTimerAdConfirmation(CarIndex);
}
