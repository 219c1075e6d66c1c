using Brassfold.Cinderlot.ViewModel.Currencies;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>Shows an amount of money. The number counts up to a higher amount. Coins or gems can fly to it.</summary>
public sealed class CurrencyView : BaseBindableBehaviour
{
    private AnimatedCountTextView animatedtextView = null!;
    private Transform flyingCurrencyRecievingPoint = null!;

    public void Initialize(ICurrencyViewModel viewModel)
    {
        Unbind();
        BindWithoutArgument(Localization.Language, () => animatedtextView.SetValue(viewModel.Value.Value, instant: true), cached: false);
        Bind(viewModel.Value, value => animatedtextView.SetValue(value, instant: false), cached: false, invokeOnStart: false);
        viewModel.OnFlyingCurrencyRecieved += Recieve;
        OnUnbind(() => viewModel.OnFlyingCurrencyRecieved -= Recieve);
    }

    private void Recieve(FlyingCurrenciesInfo info)
    {
        info.Target = flyingCurrencyRecievingPoint.Position;
        Stage.Container.Resolve<IFlyingCurrenciesSender>().Send(info);
    }
}
