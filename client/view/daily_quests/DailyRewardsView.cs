using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>
/// Shows the points that the player has collected in a day or a week, the remaining time, and the chests that these points open.
/// </summary>
public abstract class DailyRewardsView<TViewModel> : BaseBindableBehaviour where TViewModel : class, IDailyRewardsBaseViewModel
{
    /// <summary>The speed of the progress bar, in chests per second.</summary>
    private const float BarSpeed = 2.4f;

    private readonly List<DailyRewardChestView> chests = [];

    private TextLabel scoreLabel = null!;
    private TextLabel timerLabel = null!;
    private TextLabel renewalLabel = null!;
    private ProgressBarCustomGradient progressFill = null!;
    private DailyRewardChestView chestTemplate = null!;

    [SetByCode]
    private TViewModel viewModel = null!;

    private float currentProgress;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        this.viewModel = viewModel;
        BindItems(viewModel.Chests, AddChest, RemoveChest);
        Bind(viewModel.Score, score => scoreLabel.Text = $"{score}");
        BindWithoutArgument(viewModel.Timer, ShowTime);
        BindLocalized(ShowRenewal, viewModel.Timer);
        BindWithoutArgument(viewModel.RewardedScore, Snap);
        viewModel.OnInitCompleted += Snap;
        OnUnbind(() => viewModel.OnInitCompleted -= Snap);

        // Update the remaining time only while the window is open. Otherwise, the hidden clock would request needless redraws.
        Path = new ContinuesPath().Add(path =>
        {
            if (path.DeltaF < 1 || !IsActiveInCanvas) return Statuses.Wait;
            ShowTime();
            return Statuses.Loop;
        });
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        float target = viewModel.Progress.Value.Value;
        if (currentProgress == target || !viewModel.IsActive.Value) return;

        float step = BarSpeed * Time.Delta;
        currentProgress += Math.Clamp(target - currentProgress, -step, step);
        ShowProgress(isSilent: false);
    }

    /// <summary>Returns the text that says until when the player can open the chests.</summary>
    protected abstract string GetRenewalText(ITimerModel timer);

    private void AddChest(IDailyChestViewModel chest)
    {
        DailyRewardChestView view = chestTemplate.Clone();
        view.Initialize(chest);
        chests.Add(view);
    }

    private void RemoveChest(IDailyChestViewModel chest)
    {
        if (chests.Find(each => each.Chest == chest) is not { } view) return;

        chests.Remove(view);
        view.Owner.Destroy();
    }

    private void ShowTime()
    {
        if (viewModel.Timer.Value is { } timer)
            timerLabel.Text = Helper.GetTimeText(Helper.GetTimeSymbols(Localization), timer.TimeLeft.AtLeastZero());
    }

    private void ShowRenewal()
    {
        if (viewModel.Timer.Value is { } timer) renewalLabel.Text = Localization.GetText("daily_quest_tiers") + "\n" + GetRenewalText(timer);
    }

    private void Snap()
    {
        currentProgress = viewModel.Progress.Value.Value;
        ShowProgress(isSilent: true);
    }

    private void ShowProgress(bool isSilent)
    {
        progressFill.SetProgress(currentProgress);
        float rewarded = viewModel.Progress.Value.Rewarded;
        foreach ((int index, DailyRewardChestView chest) in chests.Index())
        {
            chest.Show(
                index < rewarded ? DailyChestStateEnum.Opened
                    : index + 1 <= currentProgress ? DailyChestStateEnum.Ready
                    : DailyChestStateEnum.Closed,
                isSilent);
        }
    }
}

/// <summary>Shows the chests for the points of a day, the remaining time, and the time of day at which the points are reset.</summary>
public sealed class DailyRewardsDayView : DailyRewardsView<IDailyRewardsDayViewModel>
{
    protected override string GetRenewalText(ITimerModel timer) =>
        Localization.GetText("daily_quest_renewal", Helper.GetLocalTimeText(timer.ReadyTime, Stage.TimeProvider));
}

/// <summary>
/// Shows the chests for the points of a week and the remaining time, but not the time of day at which the points are reset.
/// </summary>
public sealed class DailyRewardsWeekView : DailyRewardsView<IDailyRewardsWeekViewModel>
{
    protected override string GetRenewalText(ITimerModel timer) => Localization.GetText("daily_quest_week_renewal");
}
