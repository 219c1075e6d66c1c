using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows what the fire has made of a piece. Until all its bars stand, they can only be hurried.</summary>
public sealed class WarehouseItemReforgeResultWindowView : DefaultAnimatedView
{
    /// <summary>The answers appear where "skip" stood: a press that comes too late must not pay for another try.</summary>
    private const float DeafTime = 0.4f;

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
    private double hearsFrom;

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
            // Nothing was forged, so the old values stand.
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

    /// <summary>Pressed before the answer is there, it holds for that.</summary>
    private void Skip()
    {
        isHurried = true;
        if (!isWaiting) resultView.SkipAnimation();
    }

    private void Answer(Action deed)
    {
        if (Time.Now >= hearsFrom) deed();
    }

    private void SetAnimated(bool value)
    {
        skipButtonInfo.ObjectActive(value);
        answers.Owner.SetActive(!value);
        answers.Alpha = 0;
        if (value) return;

        hearsFrom = Time.Now + DeafTime;
        Path = new ContinuesPath().Add(DeafTime, share => answers.Alpha = share);
    }
}
