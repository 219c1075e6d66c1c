using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Currencies;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>A counter that slides in for coins that no screen takes, and out again.</summary>
public sealed class PhantomCurrencyRecieverView : BaseBindableBehaviour
{
    private const float LifeTime = 2;
    private const float ShowTime = 0.5f;

    private CurrencyView currencyView = null!;
    private CanvasGroup currencyCanvasGroup = null!;

    public CurrencyEnum RecievingType { get; set; }

    [Inject]
    public void Initialize(IPhantomCurrencyRecieverViewModel viewModel)
    {
        ICurrencyViewModel counter = viewModel.CurrencyViewModels.GetValueOrDefault(RecievingType)
            ?? throw new NotImplementedException(
                $"{nameof(IPhantomCurrencyRecieverViewModel)} doesn't contain view model for {RecievingType} type");

        // Ahead of the counter's own handler, which aims the coins: they must find it where it is going to stand.
        counter.OnFlyingCurrencyRecieved += SetupPath;
        OnUnbind(() => counter.OnFlyingCurrencyRecieved -= SetupPath);
        currencyView.Initialize(counter);
        currencyCanvasGroup.Alpha = 0;
    }

    private void SetupPath(FlyingCurrenciesInfo info)
    {
        bool isInSight = Path?.Count > 0;
        Slide(shown: 1);

        Path = new ContinuesPath();
        if (isInSight) currencyCanvasGroup.Alpha = 1;
        else Path.Add(ShowTime, progress => Slide(Easings.CubicEaseOut(progress), alpha: 1));

        Path.Wait(LifeTime)
            .Add(ShowTime, progress => Slide(1 - Easings.CubicEaseIn(progress), alpha: progress < 1 ? 1 : 0));
    }

    private void Slide(float shown, float alpha = 0)
    {
        currencyView.Transform.Shift = new Vector2(RectTransform.Rect.Width * (1 - shown), 0);
        currencyCanvasGroup.Alpha = alpha;
    }
}
