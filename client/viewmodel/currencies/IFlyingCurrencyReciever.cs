namespace Brassfold.Cinderlot.ViewModel.Currencies;

/// <summary>A screen or panel to which coins or gems can fly.</summary>
public interface IFlyingCurrencyRecieverBase
{
    bool CanRecieve(CurrencyEnum currency);
    void Recieve(FlyingCurrenciesInfo info);
}

/// <summary>A screen with currency counters. It can receive coins or gems only while it is visible.</summary>
public interface IFlyingCurrencyRecieverInternal : IFlyingCurrencyRecieverBase;
