using Brassfold.Cinderlot.ViewModel.Currencies;
using Cinderlot.Engine.Animation;
using IDialogueViewModel = Brassfold.Cinderlot.ViewModel.Quests.IDialogueViewModel;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>Lets coins or gems fly to a counter. The more the player gets, the more of them are visible.</summary>
public sealed class FlyingCurrenciesView : BaseBindableBehaviour
{
    private const float MaxHardDensityTreshold = 200;
    private const float MaxSoftDensityTreshold = 8000;

    private FlyingMoneyView hardFlyingView = null!;
    private FlyingMoneyView softFlyingView = null!;

    /// <summary>
    /// Determines how many coins or gems fly for an amount of money. The curve converts the amount, as a fraction of 8000 coins or 200
    /// gems, to a fraction of the maximum number that can fly.
    /// </summary>
    public Curve DensityCurve { get; set; } = new();

    [Inject]
    public void Initialize(IFlyingCurrenciesViewModel viewModel, IDialogueViewModel dialogue)
    {
        viewModel.OnCurrenciesFly += StartFly;
        OnUnbind(() => viewModel.OnCurrenciesFly -= StartFly);

        // A dialogue that opens during the animation covers the counters, so it must cover the coins, too.
        Bind(dialogue.IsActive, isOpen => Get<Canvas>()!.SortingLayer = isOpen ? SortingLayer.Windows : SortingLayer.Overlay);
    }

    private void StartFly(FlyingCurrenciesInfo info)
    {
        (FlyingMoneyView view, float cap) = info.Currency switch
        {
            CurrencyEnum.Hard => (hardFlyingView, MaxHardDensityTreshold),
            CurrencyEnum.Soft => (softFlyingView, MaxSoftDensityTreshold),
            CurrencyEnum.Exp or CurrencyEnum.VictoryToken => throw new NotSupportedException($"Currency {info.Currency} not supported"),
        };
        view.DoAnimation(info.Source, info.Target, DensityCurve.Evaluate(info.Amount / cap));
    }
}
