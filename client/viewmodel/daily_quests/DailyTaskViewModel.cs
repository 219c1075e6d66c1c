using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public interface IDailyTaskViewModel
{
    TaskTypeEnum TaskTypeEnum { get; }

    /// <summary>Whether the task offers the way to the place where it is done.</summary>
    IReadOnlyModelItem<bool> IsButtonActive { get; }

    string MessageKey { get; }

    /// <summary>The key of the message's one argument.</summary>
    string MessageArg { get; }

    bool IsCompleted { get; }
    IReadOnlyModelItem<int> Progress { get; }
    IReadOnlyModelItem<int> ProgressMax { get; }
    IReadOnlyModelItem<int> Reward { get; }

    void OnButtonClick();
}

/// <summary>One task at the tier that comes next, or at its last.</summary>
public sealed class DailyTaskViewModel : BaseBindable, IDailyTaskViewModel
{
    private readonly ModelItem<bool> isButtonActive = new(false);
    private readonly ModelItem<int> progressMax = new(0);
    private readonly ModelItem<int> reward = new(0);
    private readonly ITaskInfoModel task;
    private readonly IMainStateMachine places;
    private readonly EventArgs? way;
    private readonly IReadOnlyModelItem<bool>? isWayOpen;

    public DailyTaskViewModel(ITaskInfoModel task, IMainStateMachine places, ITutorialModel tutorial)
    {
        this.task = task;
        this.places = places;
        (way, isWayOpen) = FindWay(task.TaskTypeEnum, tutorial);

        Bind(task.Progress, ShowTier);
        if (isWayOpen is not null) BindWithoutArgument(isWayOpen, UpdateButtonState);
        places.OnStateChanged += Places_OnStateChanged;
        OnUnbind(() => places.OnStateChanged -= Places_OnStateChanged);
    }

    public TaskTypeEnum TaskTypeEnum => task.TaskTypeEnum;

    public IReadOnlyModelItem<bool> IsButtonActive => isButtonActive;

    public string MessageKey => TaskTypeEnum.ToString().ToLowerInvariant();

    public string MessageArg => $"{task.Meta}_name";

    public bool IsCompleted => Progress.Value >= progressMax.Value;

    public IReadOnlyModelItem<int> Progress => task.Progress;

    public IReadOnlyModelItem<int> ProgressMax => progressMax;

    public IReadOnlyModelItem<int> Reward => reward;

    public void OnButtonClick()
    {
        if (way is not null) places.Event(way);
    }

    private static (EventArgs? Way, IReadOnlyModelItem<bool>? IsOpen) FindWay(TaskTypeEnum type, ITutorialModel tutorial) => type switch
    {
        TaskTypeEnum.task_arena => (DowntownState.OpenArena, tutorial.IsCanShowDailyQuestsArenaButton),
        TaskTypeEnum.task_fight or TaskTypeEnum.task_hunt or TaskTypeEnum.task_fuel => (DowntownState.OpenExpedition, null),
        TaskTypeEnum.task_afk => (DowntownState.OpenMissions, null),
        TaskTypeEnum.task_lvlup => (DowntownState.OpenBar, null),
        TaskTypeEnum.task_talisman => (DowntownState.OpenTalisman, tutorial.IsCanShowDailyQuestsTalismanButton),
        TaskTypeEnum.task_equipment => (DowntownState.OpenWorkshop, tutorial.IsCanShowDailyQuestsCraftButton),
        _ => (null, null),
    };

    private void ShowTier(int progress)
    {
        ITaskTierModel? tier = task.TaskTiers.FirstOrDefault(each => each.Difficulty > progress) ?? task.TaskTiers.LastOrDefault();
        progressMax.Set(tier?.Difficulty ?? 0);
        reward.Set(tier?.Reward ?? 0);
        UpdateButtonState();
    }

    private void Places_OnStateChanged(Type? fromState, Type toState, Args? args) => UpdateButtonState();

    private void UpdateButtonState() =>
        isButtonActive.Set(places.CurrentState is IMainMenuState && way is not null && isWayOpen?.Value != false && !IsCompleted);
}
