/*
 * Presents a task sent by the server, in which only the progress changes. TaskGroupModel creates
 * these objects in Init and later updates them through SetProgress.
 */
namespace Brassfold.Cinderlot.Model.DailyQuests;

public interface ITaskTierModel
{
    int Difficulty { get; }
    int Reward { get; }
}

public interface ITaskInfoModel
{
    TaskTypeEnum TaskTypeEnum { get; }
    IReadOnlyList<ITaskTierModel> TaskTiers { get; }
    string Meta { get; }
    IReadOnlyModelItem<int> Progress { get; }
}

/// <summary>A task and the player's progress in it.</summary>
internal sealed class TaskInfoModel(TaskInfo info) : ITaskInfoModel
{
    /// <summary>
    /// Starts with the progress in the server's record. Later values are stored only here, so
    /// info.Progress keeps the first one.
    /// </summary>
    private readonly ModelItem<int> progress = new(info.Progress);

    public TaskTypeEnum TaskTypeEnum => info.TaskTypeEnum;

    public IReadOnlyList<ITaskTierModel> TaskTiers => info.TaskTiers;

    public string Meta => info.Meta;

    public IReadOnlyModelItem<int> Progress => progress;

    /// <summary>
    /// Replaces the progress by the new total and does not add to it.
    /// </summary>
    public void SetProgress(int value) => progress.Set(value);
}
