using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>Lists the tasks of a day or a week. Completed tasks are at the end.</summary>
public abstract class DailyTaskListView<TViewModel> : BaseBindableBehaviour where TViewModel : class, IDailyTaskListBaseViewModel
{
    private DailyTaskView taskTemplate = null!;
    private IReadOnlyDictionary<IDailyTaskViewModel, DailyTaskView> rows = null!;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        rows = BindViews(viewModel.TaskList, task => taskTemplate.Clone(row => row.Initialize(task)));
        BindToChangeCollection(viewModel.TaskList, _ => Sort());
        BindWithoutArgument(viewModel.Score, Sort);
    }

    private void Sort()
    {
        foreach ((_, DailyTaskView row) in rows.OrderBy(entry => entry.Key.IsCompleted).ThenBy(entry => entry.Key.TaskTypeEnum))
            row.Transform.MoveLast();
    }
}

/// <summary>Lists the tasks that the player can complete each day.</summary>
public sealed class DailyTaskListDayView : DailyTaskListView<IDailyTaskListDayViewModel>;

/// <summary>Lists the tasks that the player can complete each week.</summary>
public sealed class DailyTaskListWeekView : DailyTaskListView<IDailyTaskListWeekViewModel>;
