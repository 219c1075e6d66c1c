/*
 * Offers a fallback counter for each of the soft and hard currencies. The mediator asks whether a
 * currency is accepted and then passes the flying money on, and the matching counter raises its
 * event and updates the displayed amount.
 */
namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface IPhantomCurrencyRecieverViewModel
{
    IReadOnlyDictionary<CurrencyEnum, ICurrencyViewModel> CurrencyViewModels { get; }
}

public interface IPhantomCurrencyRecieverViewModelInternal : IFlyingCurrencyRecieverBase;

/// <summary>View-model of the currency counters that appear if no counter is visible to which the coins or gems can fly.</summary>
public sealed class PhantomCurrencyRecieverViewModel(IPlayerCurrenciesViewModel playerCurrencies)
    : IPhantomCurrencyRecieverViewModel, IPhantomCurrencyRecieverViewModelInternal
{
    private readonly InterfaceValueDictionary<CurrencyEnum, CurrencyViewModel, ICurrencyViewModel> counters = new()
    {
        [CurrencyEnum.Soft] = new(CurrencyEnum.Soft, playerCurrencies),
        [CurrencyEnum.Hard] = new(CurrencyEnum.Hard, playerCurrencies),
    };

    public IReadOnlyDictionary<CurrencyEnum, ICurrencyViewModel> CurrencyViewModels => counters;

    public ICurrencyViewModel SoftViewModel => counters[CurrencyEnum.Soft];

    public ICurrencyViewModel HardViewModel => counters[CurrencyEnum.Hard];

    /// <summary>
    /// Depends only on the counters that exist, not on whether they are visible.
    /// </summary>
    public bool CanRecieve(CurrencyEnum currency) => counters.ContainsKey(currency);

    /// <summary>
    /// Call only after CanRecieve has returned true, because there is no counter for other
    /// currencies.
    /// </summary>
    public void Recieve(FlyingCurrenciesInfo info) => counters[info.Currency].Recieve(info);
}
