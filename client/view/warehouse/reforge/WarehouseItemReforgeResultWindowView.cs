using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows the result of reforging an item. Until all bars have stopped, its only button skips the animation.</summary>
public sealed class WarehouseItemReforgeResultWindowView : DefaultAnimatedView
{
    /// <summary>
    /// Seconds for which the buttons ignore clicks. They appear where the skip button was, and a late click on the skip button must not pay
    /// for another attempt.
    /// </summary>
    private const float IgnoredClickTime = 0.4f;

    private TextLabel nameText = null!;
    private CellContentView itemView = null!;
    private ReforgedStatsView resultView = null!;
    private ParticleSystem reforgeEndEffect = null!;
    private ButtonInfo skipButtonInfo = null!;
    private CanvasGroup answers = null!;
    private ButtonInfo repeatButtonInfo = null!;
    private ButtonInfo closeButtonInfo = null!;
    private IWarehouseItemReforgeResultViewModel viewModel = null!;
    private bool isWaiting;
    private bool isHurried;
    private double acceptsClicksFrom;

    [SetByCode]
    private CellContentView? itemCell;

    [Inject]
    public void Initialize(IWarehouseItemReforgeResultViewModel viewModel, IWarehouseItemReforgeWindowViewModel reforge)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(nameText, "reforge_result");
        BindButton(skipButtonInfo, "general_skip", Skip);
        BindButton(repeatButtonInfo, "reforge_repeat", () => Answer(viewModel.Repeat));
        BindButton(closeButtonInfo, "general_accept", () => Answer(viewModel.Close));

        Bind(viewModel.RepeatInProgress, OnProgressChanged, cached: false);
        viewModel.OnStatsUpdated += ShowResult;
        reforge.OnItemUpdate += ShowItem;
        OnUnbind(() =>
        {
            viewModel.OnStatsUpdated -= ShowResult;
            reforge.OnItemUpdate -= ShowItem;
        });

        void ShowItem()
        {
            itemCell?.Owner.Destroy();
            itemCell = reforge.SelectedItem is { } item ? itemView.Show(item) : null;
        }
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        resultView.Clear();
    }

    private void OnProgressChanged(bool isReforging)
    {
        if (isReforging)
        {
            isWaiting = true;
            isHurried = false;
            SetAnimated(true);
            resultView.Wait(viewModel.OldItemStats);
        }
        else if (isWaiting)
        {
            // The item was not reforged, for example because the connection was lost. Show the old values without an animation.
            isHurried = true;
            Settle(viewModel.OldItemStats, onEnd: () => { });
        }
    }

    private void ShowResult() => Settle(viewModel.NewItemStats, onEnd: () =>
    {
        reforgeEndEffect.Play();
        PlaySound(AllSounds.Play.Downtown.WorkshopCraftcomplete);
    });

    private void Settle(IReadOnlyList<IReforgeStatViewModel> stats, Action onEnd)
    {
        isWaiting = false;
        resultView.Settle(stats, () =>
        {
            SetAnimated(false);
            onEnd();
        });
        if (isHurried) resultView.SkipAnimation();
    }

    /// <summary>Skips the animation. If the result has not arrived yet, the animation will be skipped when it arrives.</summary>
    private void Skip()
    {
        isHurried = true;
        if (!isWaiting) resultView.SkipAnimation();
    }

    private void Answer(Action action)
    {
        if (Time.Now >= acceptsClicksFrom) action();
    }

    private void SetAnimated(bool value)
    {
        skipButtonInfo.ObjectActive(value);
        answers.Owner.SetActive(!value);
        answers.Alpha = 0;
        if (value) return;

        acceptsClicksFrom = Time.Now + IgnoredClickTime;
        Path = new ContinuesPath().Add(IgnoredClickTime, share => answers.Alpha = share);
    }
}
