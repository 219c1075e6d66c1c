using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public interface IDailyTaskViewModel
{
    TaskTypeEnum TaskTypeEnum { get; }

    /// <summary>Whether the task has an active button that opens the place where the player can complete it.</summary>
    IReadOnlyModelItem<bool> IsButtonActive { get; }

    string MessageKey { get; }

    /// <summary>The key of the text that replaces the placeholder in the message. Null if the message has no placeholder.</summary>
    string? MessageArg { get; }

    bool IsCompleted { get; }
    IReadOnlyModelItem<int> Progress { get; }
    IReadOnlyModelItem<int> ProgressMax { get; }
    IReadOnlyModelItem<int> Reward { get; }

    /// <summary>Opens the place where the player can complete the task. If its building is locked, shows a message with the reason.</summary>
    void OnButtonClick();
}

/// <summary>
/// View-model of a task. It shows the first tier that is not completed. If all tiers are completed, it shows the last one.
/// </summary>
public sealed class DailyTaskViewModel : BaseBindable, IDailyTaskViewModel
{
    private readonly ModelItem<bool> isButtonActive = new(false);
    private readonly ModelItem<int> progressMax = new(0);
    private readonly ModelItem<int> reward = new(0);
    private readonly ITaskInfoModel task;
    private readonly IMainStateMachine places;
    private readonly IDowntownViewModel downtown;
    private readonly Destination? destination;

    public DailyTaskViewModel(
        ITaskInfoModel task, IMainStateMachine places, ITutorialModel tutorial, IDowntownModel town, IDowntownViewModel downtown)
    {
        this.task = task;
        this.places = places;
        this.downtown = downtown;
        // The server can send types of tasks that this client does not know. Show such tasks without a button.
        if (Enum.IsDefined(task.TaskTypeEnum)) destination = FindDestination(task.TaskTypeEnum, tutorial, town);

        Bind(task.Progress, ShowTier);
        if (destination is not null) BindWithoutArgument(destination.Building.Locked, UpdateButtonState);
        if (destination?.IsUnlocked is { } isUnlocked) BindWithoutArgument(isUnlocked, UpdateButtonState);
        places.OnStateChanged += Places_OnStateChanged;
        OnUnbind(() => places.OnStateChanged -= Places_OnStateChanged);
    }

    public TaskTypeEnum TaskTypeEnum => task.TaskTypeEnum;

    public IReadOnlyModelItem<bool> IsButtonActive => isButtonActive;

    public string MessageKey => TaskTypeEnum.ToString().ToLowerInvariant();

    /// <summary>
    /// The key of the text about a hunt. It names the monsters and the location where many of them live. Null for other tasks.
    /// </summary>
    public string? MessageArg => task.Meta is { Length: > 0 } faction ? $"hunt_{faction}" : null;

    public bool IsCompleted => Progress.Value >= progressMax.Value;

    public IReadOnlyModelItem<int> Progress => task.Progress;

    public IReadOnlyModelItem<int> ProgressMax => progressMax;

    public IReadOnlyModelItem<int> Reward => reward;

    public void OnButtonClick()
    {
        if (isButtonActive) places.Event(destination!.Entry);
        else if (destination?.Building is { Locked.Value: true } building && !IsCompleted) downtown.ExplainLock(building.Type);
    }

    private static Destination? FindDestination(TaskTypeEnum type, ITutorialModel tutorial, IDowntownModel town) => type switch
    {
        TaskTypeEnum.task_arena =>
            new(town.GetBuilding(BuildingType.Arena), DowntownState.OpenArena, tutorial.IsCanShowDailyQuestsArenaButton),
        TaskTypeEnum.task_fight or TaskTypeEnum.task_hunt or TaskTypeEnum.task_fuel =>
            new(town.GetBuilding(BuildingType.Expedition), DowntownState.OpenExpedition),
        TaskTypeEnum.task_afk => new(town.GetBuilding(BuildingType.Missions), DowntownState.OpenMissions),
        TaskTypeEnum.task_lvlup => new(town.GetBuilding(BuildingType.Bar), DowntownState.OpenBar),
        TaskTypeEnum.task_talisman =>
            new(town.GetBuilding(BuildingType.Warehouse), DowntownState.OpenTalisman, tutorial.IsCanShowDailyQuestsTalismanButton),
        TaskTypeEnum.task_equipment =>
            new(town.GetBuilding(BuildingType.Workshop), DowntownState.OpenWorkshop, tutorial.IsCanShowDailyQuestsCraftButton),
        TaskTypeEnum.none or TaskTypeEnum.task_enter => null,
        TaskTypeEnum.task_coins or TaskTypeEnum.task_enter_count or TaskTypeEnum.task_hunt_count => null,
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
        isButtonActive.Set(places.CurrentState is IMainMenuState && destination?.IsOpen == true && !IsCompleted);

    /// <summary>The place where the player can complete a task.</summary>
    /// <param name="Building">The building, which must be unlocked.</param>
    /// <param name="Entry">The event that opens the place.</param>
    /// <param name="IsUnlocked">Whether the story or a tutorial has unlocked the button. Null if only the building matters.</param>
    private sealed record Destination(IBuilding Building, EventArgs Entry, IReadOnlyModelItem<bool>? IsUnlocked = null)
    {
        public bool IsOpen => !Building.Locked.Value && IsUnlocked?.Value != false;
    }
}
