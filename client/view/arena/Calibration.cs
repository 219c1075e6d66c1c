using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>
/// A ring with one segment for each calibration fight of a season. When it is full, it disappears, and the player's league becomes visible.
/// </summary>
public sealed class Calibration : ActivableView
{
    private const float FillDuration = 0.6f, HideDelay = 0.3f, HideDuration = 0.4f, HiddenScale = 0.7f;

    private readonly List<RectTransform> gaps = [];

    private TextLabel calibrationLabel = null!;
    private TextLabel calibrationCurrentAmountLabel = null!;
    private TextLabel calibrationNeededAmountLabel = null!;
    private Image calibrationFill = null!;
    private RectTransform gapTemplate = null!;

    [SetByCode]
    private ICalibration calibration = null!;

    /// <summary>The number of filled segments. While a segment is being filled, the number is fractional.</summary>
    private float filled;

    [Inject]
    public void Initialize(ICalibration calibration)
    {
        this.calibration = calibration;
        base.Initialize(calibration);
        BindText(calibrationLabel, "arena_calibration_main");
        BindLocalized(
            () => calibrationNeededAmountLabel.Text =
                Localization.GetText(
                    "arena_calibration_needed_amount",
                    $"{calibration.Required.Value}",
                    $"{Math.Min(calibration.Current.Value, calibration.Required.Value)}"),
            calibration.Required, calibration.Current);
    }

    protected override void OnStarted()
    {
        // If the calibration was complete before this battle, do not show the ring again.
        if (!calibration.IsActive.Value) calibration.CompleteFade();
        filled = calibration.Current.Value;
        Bind(calibration.Required, Divide);
        Bind(calibration.Current, _ => Play(), invokeOnStart: false);
        base.OnStarted();
    }

    protected override void SetActive(bool value)
    {
        if (value || calibration.FadeCompleted.Value) Show(value ? 1 : 0);
        Play();
    }

    /// <summary>Fills the segment of the last fight. After the last segment, hides the ring.</summary>
    private void Play()
    {
        float from = filled;
        int to = calibration.Current.Value;
        Path = new ContinuesPath().Add(() => IsActiveInCanvas ? Statuses.Next : Statuses.Wait);
        if (from != to) Path.Add(FillDuration, share => Fill(float.Lerp(from, to, share)));
        if (calibration.IsActive.Value || calibration.FadeCompleted.Value) return;

        Path.Wait(HideDelay)
            .Add(HideDuration, share => Show(1 - Easings.CubicEaseIn(share)))
            .Add(calibration.CompleteFade);
    }

    private void Show(float share)
    {
        Owner.GetOrAdd<CanvasGroup>().Alpha = share;
        Transform.Scale = float.Lerp(HiddenScale, 1, share);
    }

    private void Divide(int count)
    {
        gaps.DestroyAll();
        for (int i = 0; i < count; i++)
        {
            gaps.Add(gapTemplate.Clone());
            gaps[^1].Angle = 360f * i / count;
        }

        Fill(filled);
    }

    private void Fill(float filled)
    {
        this.filled = filled;
        calibrationCurrentAmountLabel.Text = $"{MathF.Ceiling(filled)}";
        calibrationFill.FillAmount = gaps.Count > 0 ? filled / gaps.Count : 0;
    }
}
