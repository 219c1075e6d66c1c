namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface IFlyingCurrenciesViewModel
{
    event Action<FlyingCurrenciesInfo> OnCurrenciesFly;
}

public interface IFlyingCurrenciesSender
{
    void Send(FlyingCurrenciesInfo info);
}

/// <summary>Forwards each request for flying coins or gems to the view that draws them.</summary>
public sealed class FlyingCurrenciesViewModel : IFlyingCurrenciesViewModel, IFlyingCurrenciesSender
{
    public event Action<FlyingCurrenciesInfo>? OnCurrenciesFly;

    public void Send(FlyingCurrenciesInfo info) => OnCurrenciesFly?.Invoke(info);
}
