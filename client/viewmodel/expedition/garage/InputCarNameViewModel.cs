using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface IInputCarNameViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string> StartNameOnOpen { get; }
    IReadOnlyModelItem<string> TitleText { get; }
    IReadOnlyModelItem<string> ActionButtonText { get; }
    IPriceItemViewModel PriceForAction { get; }

    string GenerateRandomName();
    void Accept(string text);
    void Back();
}

/// <summary>The window that names a car, be it bought or renamed.</summary>
public sealed class InputCarNameViewModel : NestedStateMachineViewModel<IInputCarNameState>, IInputCarNameViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IGarageModel garage;
    private readonly IReadOnlyInputCarNameInfo info;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ILocalization localization;
    private readonly CarNamePicker names = new();
    private bool wasClosed = true;
    private string? presentName;

    // Notifies also of the same name, which must replace what the player typed the last time.
    private readonly ModelItemWithoutCheck<string> startNameOnOpen = new("");

    public InputCarNameViewModel(
        INestedStateMachine windows,
        IGarageModel garage,
        IReadOnlyInputCarNameInfo info,
        IPriceItemViewModelFactory prices,
        IToastNotificationsViewModelInternal toasts,
        ILocalization localization) : base(windows)
    {
        this.windows = windows;
        this.garage = garage;
        this.info = info;
        this.toasts = toasts;
        this.localization = localization;
        PriceForAction = Own(prices.GetPriceItemViewModel().Follow(info.Price));
        Bind(info.RandomNameOnStart, OnOpened, invokeOnStart: IsActive.Value);
    }

    public IReadOnlyModelItem<string> StartNameOnOpen => startNameOnOpen;
    public IReadOnlyModelItem<string> TitleText => info.Title;
    public IReadOnlyModelItem<string> ActionButtonText => info.ActionButtonText;
    public IPriceItemViewModel PriceForAction { get; }

    public string GenerateRandomName()
    {
        (string prefix, string suffix) = names.Draw(garage.CarNamePrefixes, garage.CarNameSuffixes);
        return $"{localization.GetText(prefix)} {localization.GetText(suffix)}";
    }

    public void Accept(string text)
    {
        // The second half of a double tap would pay again.
        if (!IsInteractive.Value) return;

        // A car that keeps its name costs nothing.
        if (text == presentName)
        {
            Back();
        }
        else if (PriceForAction.CanPayPrice.Value)
        {
            info.Accept(text);
            Back();
        }
        else if (PriceForAction.Price.Value?.PriceUnits[0] is ICurrencyPriceUnit money)
        {
            if (money.CurrencyType == CurrencyEnum.Soft) toasts.AddNotStackableToast("general_text_no_soft", this);
            if (money.CurrencyType == CurrencyEnum.Hard) windows.Event(InputCarNameState.ToShopPopup);
        }
    }

    public void Back() => windows.Event(ClosableState.CloseButton);

    protected override void Exit() => wasClosed = true;

    /// <summary>Back from the question about the shop, the window still shows what the player has typed.</summary>
    private void OnOpened(bool isRandom)
    {
        if (wasClosed) ShowStartName(isRandom);
        wasClosed = false;
    }

    private void ShowStartName(bool isRandom)
    {
        presentName = isRandom ? null : CarNames.Show(garage.AllCars[garage.SelectedForRenameCarIndex].Name.Value, localization);
        startNameOnOpen.Set(presentName ?? GenerateRandomName());
    }
}
