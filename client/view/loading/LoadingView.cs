namespace Brassfold.Common.View.Fsm;

/// <summary>
/// The loading screen, with an image and the progress. After loading, it waits until everything behind it has been drawn and runs smoothly,
/// but at most 1.5 seconds. Then it fades.
/// </summary>
public sealed class LoadingView : DefaultView
{
    private const float FadeTime = 0.1f;
    private const float BarTime = 0.1f;
    private const float DawnTime = 0.2f;

    /// <summary>The initial opacity of the dark shade over the image. The shade then disappears.</summary>
    private const float Dusk = 0.45f;

    // If the progress bar was hidden, it appears again only after loading has continued for this many seconds. Without this delay, the bar
    // would flash between the privacy policy and the login when the game starts for the first time.
    private const float BarDelay = 0.5f;

    private const float SmoothFrame = 0.06f;
    private const int SmoothFramesNeeded = 2;
    private const float MaxExtraTime = 1.5f;

    // The alpha value of an image that looks opaque. The engine does not draw objects behind a fully opaque image, so their first frame
    // would take long when the image fades. With this value, they are drawn earlier.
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
    private RectTransform bar = null!;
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

    /// <summary>
    /// Shows or hides the screen. Until it has disappeared, it blocks all clicks on the windows behind it, so that an impatient click does
    /// not select an option in a dialogue that the player has not read yet.
    /// </summary>
    protected override void SetActive(bool value)
    {
        canvasGroup.Alpha = 1;
        Path = value ? null : Leave();
        if (!value) return;

        viewModel.SetHidesPlace(true);

        // A change of the scene reports no progress. The bar would still be full from the last loading.
        bar.Owner.SetActive(!viewModel.Empty.Value);

        // When the game starts, the image is bright. Later, it starts dark and becomes bright, because the previous screen no longer exists
        // and the image cannot fade in over it.
        bool isInterlude = hasGone && hasBeenSeen;
        Brighten(isInterlude ? 0 : 1);
        dawn = isInterlude ? new ContinuesPath().AddInSight(DawnTime, Brighten) : null;

        // Show another tip, unless loading starts again while the screen still fades. In this case, the player can finish reading.
        if (hasGone) TurnToNextTip();
        hasGone = false;
        base.SetActive(true);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        dawn?.Update();
        float share = viewModel.Progress.Value;
        float difference = share - fillImage.FillAmount;
        fillImage.FillAmount = difference < 0.002f
            ? share
            : fillImage.FillAmount + difference * Math.Min(1, Stage.Clock.RealDelta / BarTime);
        if (progress is not { Alpha: < 1, ActiveAndEnabled: true }) return;

        barAge += Math.Min(Stage.Clock.RealDelta, SmoothFrame);
        progress.Alpha = Math.Clamp(barAge / FadeTime, 0, 1);
    }

    private void Brighten(float share)
    {
        dusk.Alpha = Dusk * (1 - share);
        dusk.Owner.SetActive(share < 1);

        // While the image becomes bright, keep the loading screen above all windows, because the window that has started the loading is
        // still fading.
        Get<Canvas>()!.SortingLayer = share < 1 ? SortingLayer.Overlay : SortingLayer.Windows;
    }

    /// <summary>Shows the next tip. After a restart of the game, continues with the tip after the last one.</summary>
    private void TurnToNextTip()
    {
        tip.Set((OxmirePlayerPrefs.GetInt(LastTip, -1) + 1) % Tips.Length);
        OxmirePlayerPrefs.SetInt(LastTip, tip.Value);
    }

    private void SetEmpty(bool empty)
    {
        // When loading ends, do not hide the progress bar. It remains visible and full until the whole screen has faded.
        if (empty && !viewModel.IsActive.Value) return;

        progress.Owner.SetActive(!empty);
        if (!empty) bar.Owner.SetActive(true);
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
                if (smoothFrames < SmoothFramesNeeded && path.DeltaF < MaxExtraTime) return Statuses.Wait;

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
