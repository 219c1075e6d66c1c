using System.Numerics;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.ViewModel.Currencies;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>
/// A counter that slides in when the player gets money on a screen without a counter, and later slides out. If possible, it appears where
/// it covers no text or small image. If it covers one later, it normally disappears.
/// </summary>
public sealed class PhantomCurrencyRecieverView : BaseBindableBehaviour
{
    private const float LifeTime = 2;
    private const float ShowTime = 0.5f;
    private const float LookInterval = 0.1f;

    private CurrencyView currencyView = null!;
    private CanvasGroup currencyCanvasGroup = null!;

    [SetByCode]
    private Vector2 home;

    private double nextLook;

    public CurrencyEnum RecievingType { get; set; }

    private bool IsInSight => Path?.Count > 0;

    [Inject]
    public void Initialize(IPhantomCurrencyRecieverViewModel viewModel)
    {
        ICurrencyViewModel counter = viewModel.CurrencyViewModels.GetValueOrDefault(RecievingType)
            ?? throw new NotImplementedException(
                $"{nameof(IPhantomCurrencyRecieverViewModel)} doesn't contain view model for {RecievingType} type");

        // Runs before the counter's own handler, which starts the flying coins or gems. The counter must already be at its final position,
        // because they fly there.
        counter.OnFlyingCurrencyRecieved += SetupPath;
        OnUnbind(() => counter.OnFlyingCurrencyRecieved -= SetupPath);
        currencyView.Initialize(counter);
        currencyCanvasGroup.Alpha = 0;
        home = RectTransform.AnchoredPosition;
    }

    private void SetupPath(FlyingCurrenciesInfo info)
    {
        bool wasInSight = IsInSight;
        if (!wasInSight)
        {
            RectTransform.AnchoredPosition = home;
            RectTransform.AnchoredPosition += FindFreeOffset();
        }

        Slide(shown: 1);

        Path = new ContinuesPath();
        if (wasInSight) currencyCanvasGroup.Alpha = 1;
        else Path.Add(ShowTime, progress => Slide(Easings.CubicEaseOut(progress), alpha: 1));

        Path.Add(path => CoversSomething() ? Statuses.Next : path.WaitPr(LifeTime))
            .Add(ShowTime, progress => Slide(1 - Easings.CubicEaseIn(progress), alpha: progress < 1 ? 1 : 0));
    }

    private void Slide(float shown, float alpha = 0)
    {
        currencyView.Transform.Shift = new Vector2(RectTransform.Rect.Width * (1 - shown), 0);
        currencyCanvasGroup.Alpha = alpha;
    }

    /// <summary>
    /// Returns whether the counter covers other elements and another position is free. Must be checked regularly, because another window
    /// may have opened.
    /// </summary>
    private bool CoversSomething()
    {
        if (Time.Now < nextLook) return false;

        nextLook = Time.Now + LookInterval;
        return FindFreeOffset() != default;
    }

    private Vector2 FindFreeOffset()
    {
        float unit = GetInParents<Canvas>()!.ScaleFactor;
        Rect[] taken =
        [
            .. from detail in Stage.FindDetails(except: CanBeCovered)
               select detail.Graphic.Get<WindowTitle>() is { } title ? BoxOf(title.Bar) : detail.Box,
            .. from sibling in Transform.Parent!.Children
               where sibling != Transform && sibling.Get<PhantomCurrencyRecieverView>() is { IsInSight: true }
               select BoxOf((RectTransform)sibling),
        ];
        return FreePosition.FindOffset(BoxOf(RectTransform), taken, Stage.Display.Height, unit) / unit;

        // Returns whether the counter may cover this element. This is the case for reward windows, because the one from which the coins
        // come is closing. Other counters of this type are checked above.
        static bool CanBeCovered(Graphic part) =>
            part.GetInParents<IRewardShow>() is not null || part.GetInParents<PhantomCurrencyRecieverView>() is not null;

        static Rect BoxOf(RectTransform part) => Rect.FromCorners(part.ScreenPoint(0, 0), part.ScreenPoint(1, 1));
    }
}
