using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public interface IDailyTaskListBaseViewModel
{
    IReadOnlyModelItem<int> Score { get; }
    IReadOnlyModelItemList<IDailyTaskViewModel> TaskList { get; }
    DailyGroupEnum GroupEnum { get; }
}

/// <summary>View-model of a list of daily or weekly tasks.</summary>
public abstract class DailyTaskListBaseViewModel : BaseBindable, IDailyTaskListBaseViewModel
{
    protected DailyTaskListBaseViewModel(
        DailyGroupEnum groupEnum, ITaskGroupModel group, IMainStateMachine places, ITutorialModel tutorial, IDowntownModel town,
        IDowntownViewModel downtown)
    {
        GroupEnum = groupEnum;
        Score = group.Score;
        TaskList = Own(new MirroredList<ITaskInfoModel, IDailyTaskViewModel>(
            group.TaskList, task => new DailyTaskViewModel(task, places, tutorial, town, downtown))).Items;
    }

    public IReadOnlyModelItem<int> Score { get; }

    public IReadOnlyModelItemList<IDailyTaskViewModel> TaskList { get; }

    public DailyGroupEnum GroupEnum { get; }
}

public interface IDailyTaskListDayViewModel : IDailyTaskListBaseViewModel;

public sealed class DailyTaskListDayViewModel(
    IDailyQuestsModel model, IMainStateMachine places, ITutorialModel tutorial, IDowntownModel town, IDowntownViewModel downtown)
    : DailyTaskListBaseViewModel(DailyGroupEnum.daily, model.Day, places, tutorial, town, downtown), IDailyTaskListDayViewModel;

public interface IDailyTaskListWeekViewModel : IDailyTaskListBaseViewModel;

public sealed class DailyTaskListWeekViewModel(
    IDailyQuestsModel model, IMainStateMachine places, ITutorialModel tutorial, IDowntownModel town, IDowntownViewModel downtown)
    : DailyTaskListBaseViewModel(DailyGroupEnum.weekly, model.Week, places, tutorial, town, downtown), IDailyTaskListWeekViewModel;
