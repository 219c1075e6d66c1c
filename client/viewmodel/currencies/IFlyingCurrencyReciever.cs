namespace Brassfold.Cinderlot.ViewModel.Currencies;

/// <summary>A place at which coins can land.</summary>
public interface IFlyingCurrencyRecieverBase
{
    bool CanRecieve(CurrencyEnum currency);
    void Recieve(FlyingCurrenciesInfo info);
}

/// <summary>A screen with counters, which takes coins while it is shown.</summary>
public interface IFlyingCurrencyRecieverInternal : IFlyingCurrencyRecieverBase;
