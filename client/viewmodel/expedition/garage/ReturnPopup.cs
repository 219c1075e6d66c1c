using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface IReturnPopup : IInteractableViewModel
{
    IReadOnlyModelItem<IReadOnlyList<IItemViewModel>> Items { get; }
    IReadOnlyModelItem<int> Exp { get; }
    IReadOnlyModelItem<int> Soft { get; }
    IReadOnlyModelItem<bool> Doubled { get; }
    IReadOnlyModelItem<bool> Dumped { get; }

    IReadOnlyModelItem<bool> DumpInteractive { get; }
    IReadOnlyModelItem<bool> DoubleInteractive { get; }
    IReadOnlyModelItem<bool> BackInteractive { get; }
    IReadOnlyModelItem<bool> GoInteractive { get; }

    /// <summary>The end of the cooldown of the video for a double reward, or null if there is none.</summary>
    DateTime? DoubleRewardAdsReadyTime { get; }

    void Dump();
    void Double();
    void DoubledAlready();
    void Back();

    /// <summary>Unloads the car. If the warehouse has too little room for the items, offers to expand it.</summary>
    void Go();

    /// <summary>
    /// Shows coins that fly to the counter. Does nothing if the amount is 0 or if <see cref="Go"/> cannot unload the car now.
    /// </summary>
    void SendFlyingCurrency(FlyingCurrenciesInfo info);
}

/// <summary>View-model of the window that shows the load of a car that has returned.</summary>
public sealed class ReturnPopup(
    INestedStateMachine windows,
    IGarageModel garage,
    IWarehouseModel warehouse,
    IAvanpostModel outpost,
    IToastNotificationsViewModelInternal toasts,
    ICurrencyRecieverMediatorViewModel flyingCurrencies) : NestedStateMachineViewModel<IExpeditionReturnState>(windows), IReturnPopup
{
    private readonly ModelItem<IReadOnlyList<IItemViewModel>> items = new([]);
    private readonly ModelItem<int> exp = new(0);
    private readonly ModelItem<int> soft = new(0);
    private readonly ModelItem<bool> doubled = new(false);
    private readonly ModelItem<bool> dumped = new(false);
    private readonly ModelItem<bool> dumpInteractive = new(false);
    private readonly ModelItem<bool> doubleInteractive = new(false);

    public IReadOnlyModelItem<IReadOnlyList<IItemViewModel>> Items => items;
    public IReadOnlyModelItem<int> Exp => exp;
    public IReadOnlyModelItem<int> Soft => soft;
    public IReadOnlyModelItem<bool> Doubled => doubled;
    public IReadOnlyModelItem<bool> Dumped => dumped;
    public IReadOnlyModelItem<bool> DumpInteractive => dumpInteractive;
    public IReadOnlyModelItem<bool> DoubleInteractive => doubleInteractive;
    public IReadOnlyModelItem<bool> BackInteractive { get; } = new ModelItem<bool>(true);
    public IReadOnlyModelItem<bool> GoInteractive { get; } = new ModelItem<bool>(true);
    public DateTime? DoubleRewardAdsReadyTime => garage.DoubleRewardAdsReadyTime;

    private IPlayerCar Car => garage.AllCars[garage.ReturnPopupCarIndex];
    private bool HasReward => exp.Value > 0 || soft.Value > 0;

    /// <summary>
    /// Whether the client waits for the server to unload a car or to end a mission. The items in the response may fill the warehouse.
    /// </summary>
    private bool MustWait => garage.CarActionInProgress.Value || outpost.OperationInProcess.Value;

    private bool Fits => warehouse.HaveEnoughSpace(Car.Trunk.Items);

    public void Dump()
    {
        if (dumpInteractive) windows.Event(ExpeditionReturnState.DumpLoot);
    }

    public void Double()
    {
        if (doubled) throw new InvalidOperationException("The reward is doubled already");

        if (doubleInteractive) windows.Event(ExpeditionReturnState.DoubleRewardAdConfirmation);
        else if (!HasReward) toasts.AddNotStackableToast("expedition_return_doubleincative_noreward", this);
        else if (!garage.DoubleRewardAdsAvailable.Value) toasts.AddNotStackableToast("general_text_no_ad", this);
    }

    public void DoubledAlready() => toasts.AddNotStackableToast("expedition_return_doubled_already", this);

    public void Back() => windows.Event(ClosableState.CloseButton);

    public void Go()
    {
        if (MustWait) return;

        if (!Fits)
        {
            windows.Event(ExpeditionReturnState.UnloadWithExpandDialogue);
            return;
        }

        garage.UnloadCar(Car.Index);
        Back();
    }

    public void SendFlyingCurrency(FlyingCurrenciesInfo info)
    {
        if (info.Amount > 0 && Fits && !MustWait) flyingCurrencies.Recieve(info);
    }

    /// <summary>Shows the load of the car. Also called after a reconnect, which replaces the car by a new object.</summary>
    protected override void Enter()
    {
        // If the heroes have pushed the car home, the server keeps the state "pushing" after the arrival, until the car is unloaded.
        if (Car.State.Value is not (CarState.WaitForUnload or CarState.Pushing))
        {
            // The player has unloaded the car on another computer while this one had no connection.
            Back();
            return;
        }

        Unbind();
        ICarTrunk trunk = Car.Trunk;
        Bind(trunk.Soft, soft.Set);
        Bind(trunk.Exp, exp.Set);
        Bind(trunk.Doubled, doubled.Set);
        Bind(trunk.Dumped, isDumped =>
        {
            dumped.Set(isDumped);
            items.Set([.. trunk.Items.Select(item => ItemViewModelFactory.Create(item))]);
            dumpInteractive.Set(!isDumped && trunk.Items.Count > 0);
        });
        Own(new BindingGroup()).FollowAll([soft, exp, doubled, garage.DoubleRewardAdsAvailable, garage.DoubleActionInProgress], () =>
            doubleInteractive.Set(HasReward && !doubled && garage.DoubleRewardAdsAvailable.Value && !garage.DoubleActionInProgress.Value));
    }
}
