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

/// <summary>View-model of the window in which the player names a new car or renames an existing one.</summary>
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

    // Notifies the view even if the name is the same, so that the name replaces the text that the player has entered before.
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
        // Ignore a second click if the first one has already closed or covered the window.
        if (!IsInteractive.Value) return;

        // If the player keeps the current name, close the window without a payment.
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

    /// <summary>
    /// Sets the initial name when the window opens. If the window was only interrupted by the question whether the player wants to visit
    /// the shop, it keeps the entered text.
    /// </summary>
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
