using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Promocode;

namespace Brassfold.Cinderlot.ViewModel.Mainscreen;

public interface IMainscreenHeaderCurrenciesPanelViewModel
{
    ICurrencyViewModel SoftCurrencyAmount { get; }
    ICurrencyViewModel HardCurrencyAmount { get; }
    IReadOnlyModelItem<string> FuelResourceAmount { get; }

    /// <summary>Whether the button that opens the gem shop is active.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsOpenAddHardCurrencyInteractive { get; }

    void OpenAddHardCurrency();
}

/// <summary>
/// View-model of the counters at the top of the town's screen. When the player gets coins or gems, an animation moves them to their
/// counter.
/// </summary>
public sealed class MainscreenHeaderCurrenciesPanelViewModel
    : BaseBindable, IMainscreenHeaderCurrenciesPanelViewModel, IFlyingCurrencyRecieverInternal
{
    private readonly ModelItem<string> fuelResourceAmount = new("");
    private readonly ModelItem<bool> isOpenAddHardCurrencyInteractive = new(false);
    private readonly Dictionary<CurrencyEnum, CurrencyViewModel> counters;
    private readonly IMainscreenViewModel mainscreen;
    private readonly IInteractableViewModel[] windowsInFront;
    private readonly IMainStateMachine places;

    public MainscreenHeaderCurrenciesPanelViewModel(
        IMainscreenViewModel mainscreen, IWindowNpcViewModel people, ICombinedActivitiesWindowViewModel activities,
        IPromocodeViewModel promocode, IMainStateMachine places, IPlayerCurrenciesViewModel currencies, IPlayerResourcesModel resources,
        ILocalization localization)
    {
        this.mainscreen = mainscreen;
        windowsInFront = [people, activities, promocode];
        this.places = places;
        counters = new[] { CurrencyEnum.Soft, CurrencyEnum.Hard }
            .ToDictionary(type => type, type => new CurrencyViewModel(type, currencies));

        BindWithoutArgument(resources.Resources[ResourceEnum.Fuel], ShowFuel, invokeOnStart: false);
        BindWithoutArgument(localization.Language, ShowFuel);
        BindWithoutArgument(mainscreen.IsInteractive, UpdateAddButton);
        BindWithoutArgument(mainscreen.ShopIsLocked, UpdateAddButton);

        void ShowFuel() => fuelResourceAmount.Set(UITextHelper.NumberFormatter.Format(resources.Resources[ResourceEnum.Fuel].Value));
    }

    public ICurrencyViewModel SoftCurrencyAmount => counters[CurrencyEnum.Soft];

    public ICurrencyViewModel HardCurrencyAmount => counters[CurrencyEnum.Hard];

    public IReadOnlyModelItem<string> FuelResourceAmount => fuelResourceAmount;

    public IReadOnlyModelItem<bool> IsOpenAddHardCurrencyInteractive => isOpenAddHardCurrencyInteractive;

    public void OpenAddHardCurrency()
    {
        if (isOpenAddHardCurrencyInteractive.Value) places.Event(DowntownState.OpenHardShop);
    }

    /// <summary>
    /// Returns whether the animation of new coins or gems can end at these counters. False behind a window that stays open after it has
    /// given them to the player.
    /// </summary>
    public bool CanRecieve(CurrencyEnum currency) =>
        mainscreen.IsActive.Value && !Array.Exists(windowsInFront, window => window.IsActive.Value) && counters.ContainsKey(currency);

    public void Recieve(FlyingCurrenciesInfo info)
    {
        if (!counters.TryGetValue(info.Currency, out CurrencyViewModel? counter))
            throw new NotImplementedException($"{GetType().Name} can't recieve currency type {info.Currency}");

        counter.Recieve(info);
    }

    private void UpdateAddButton() =>
        isOpenAddHardCurrencyInteractive.Set(mainscreen.IsInteractive.Value && !mainscreen.ShopIsLocked.Value);
}
