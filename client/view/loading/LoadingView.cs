namespace Brassfold.Common.View.Fsm;

/// <summary>
/// The title picture, and below it how far the load has come. It stays until all behind it has been drawn and runs smoothly, then fades.
/// </summary>
public sealed class LoadingView : DefaultView
{
    private const float FadeTime = 0.1f;
    private const float BarTime = 0.1f;
    private const float DawnTime = 0.2f;

    /// <summary>How dark the picture is at first, about as a place that is being left.</summary>
    private const float Dusk = 0.45f;

    // Between two questions of a first start it would only flicker.
    private const float BarDelay = 0.5f;

    private const float SmoothFrame = 0.06f;
    private const int SmoothFramesNeeded = 2;
    private const float LongestStay = 1.5f;

    // What lies behind an opaque picture is not painted, and would hold up the frame that first shows it.
    private const float AllButOpaque = 0.996f;

    private const string LastTip = "loading_tip";

    private static readonly string[] Tips =
    [
        "loading_tip_mouse", "loading_tip_ridgeback", "loading_tip_grade", "loading_tip_quick", "loading_tip_trunk", "loading_tip_fallen",
        "loading_tip_skill", "loading_tip_miss", "loading_tip_camp", "loading_tip_rare",
    ];

    private readonly ModelItem<int> tip = new(0);

    private TextLabel statusLabel = null!;
    private TextLabel percentLabel = null!;
    private TextLabel tipLabel = null!;
    private Image fillImage = null!;
    private CanvasGroup progress = null!;
    private CanvasGroup canvasGroup = null!;
    private Image dusk = null!;
    private ContinuesPath? dawn;
    private float barAge;
    private bool hasShownBar;
    private bool hasGone = true;
    private bool hasBeenSeen;

    [SetByCode]
    private ILoadingViewModel viewModel = null!;

    [Inject]
    public void Initialize(ILoadingViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        Bind(viewModel.Empty, SetEmpty);
        Bind(viewModel.Progress, share => percentLabel.Text = $"{share:P0}");
        BindText(statusLabel, viewModel.Status);
        BindLocalized(() => tipLabel.Text = Localization.GetText(Tips[tip.Value]), tip);
    }

    /// <summary>It takes all hits until it has gone: an impatient tap must not answer a talk that nobody has read yet.</summary>
    protected override void SetActive(bool value)
    {
        canvasGroup.Alpha = 1;
        Path = value ? null : Leave();
        if (!value) return;

        viewModel.SetHidesPlace(true);

        // The game begins with it; later it grows bright. What the player saw is gone already, so it cannot fade in over that.
        bool isInterlude = hasGone && hasBeenSeen;
        Brighten(isInterlude ? 0 : 1);
        dawn = isInterlude ? new ContinuesPath().AddInSight(DawnTime, Brighten) : null;

        // Called back while it fades, it keeps the tip that is being read.
        if (hasGone) TurnToNextTip();
        hasGone = false;
        base.SetActive(true);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        dawn?.Update();
        float share = viewModel.Progress.Value;
        float way = share - fillImage.FillAmount;
        fillImage.FillAmount = way < 0.002f ? share : fillImage.FillAmount + way * Math.Min(1, Stage.Clock.RealDelta / BarTime);
        if (progress is not { Alpha: < 1, ActiveAndEnabled: true }) return;

        barAge += Math.Min(Stage.Clock.RealDelta, SmoothFrame);
        progress.Alpha = Math.Clamp(barAge / FadeTime, 0, 1);
    }

    private void Brighten(float share)
    {
        dusk.Alpha = Dusk * (1 - share);
        dusk.Owner.SetActive(share < 1);

        // The question whose answer led here still fades, and would stand over the picture for as long as the place takes to build.
        Get<Canvas>()!.SortingLayer = share < 1 ? SortingLayer.Overlay : SortingLayer.Windows;
    }

    /// <summary>They come in turn, also from one start of the game to the next.</summary>
    private void TurnToNextTip()
    {
        tip.Set((OxmirePlayerPrefs.GetInt(LastTip, -1) + 1) % Tips.Length);
        OxmirePlayerPrefs.SetInt(LastTip, tip.Value);
    }

    private void SetEmpty(bool empty)
    {
        // A full bar leaves together with the picture.
        if (empty && !viewModel.IsActive.Value) return;

        progress.Owner.SetActive(!empty);
        if (empty && hasShownBar)
        {
            progress.Alpha = 0;
            barAge = -BarDelay;
        }

        hasShownBar |= !empty;
    }

    private ContinuesPath Leave()
    {
        int smoothFrames = 0;
        return new ContinuesPath()
            .Add(path =>
            {
                canvasGroup.Alpha = AllButOpaque;
                smoothFrames = Stage.Clock.RealDelta < SmoothFrame ? smoothFrames + 1 : 0;
                if (smoothFrames < SmoothFramesNeeded && path.DeltaF < LongestStay) return Statuses.Wait;

                viewModel.SetHidesPlace(false);
                return Statuses.Next;
            })
            .AddInSight(FadeTime, share => canvasGroup.Alpha = AllButOpaque * (1 - share))
            .Add(() =>
            {
                hasGone = true;
                hasBeenSeen = true;
                base.SetActive(false);
            });
    }
}
