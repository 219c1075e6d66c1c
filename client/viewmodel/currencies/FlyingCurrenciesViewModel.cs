namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface IFlyingCurrenciesViewModel
{
    event Action<FlyingCurrenciesInfo> OnCurrenciesFly;
}

public interface IFlyingCurrenciesSender
{
    void Send(FlyingCurrenciesInfo info);
}

/// <summary>Carries a flight from the counter that took it to the one view that draws the coins.</summary>
public sealed class FlyingCurrenciesViewModel : IFlyingCurrenciesViewModel, IFlyingCurrenciesSender
{
    public event Action<FlyingCurrenciesInfo>? OnCurrenciesFly;

    public void Send(FlyingCurrenciesInfo info) => OnCurrenciesFly?.Invoke(info);
}
