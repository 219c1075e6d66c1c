using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>The tasks of a day or a week; those that are done stand last.</summary>
public abstract class DailyTaskListView<TViewModel> : BaseBindableBehaviour where TViewModel : class, IDailyTaskListBaseViewModel
{
    private readonly Dictionary<IDailyTaskViewModel, DailyTaskView> rows = [];

    private DailyTaskView taskTemplate = null!;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        BindToAddItem(viewModel.TaskList, task =>
        {
            rows.Add(task, taskTemplate.Clone());
            rows[task].Initialize(task);
            Sort();
        });
        BindToRemoveItem(viewModel.TaskList, task =>
        {
            if (rows.Remove(task, out DailyTaskView? row)) row.Owner.Destroy();
        });
        BindWithoutArgument(viewModel.Score, Sort);
    }

    private void Sort()
    {
        foreach ((_, DailyTaskView row) in rows.OrderBy(entry => entry.Key.IsCompleted).ThenBy(entry => entry.Key.TaskTypeEnum))
            row.Transform.SiblingIndex = row.Transform.Parent!.Children.Count - 1;
    }
}

/// <summary>The tasks of the day.</summary>
public sealed class DailyTaskListDayView : DailyTaskListView<IDailyTaskListDayViewModel>;

/// <summary>The tasks of the week.</summary>
public sealed class DailyTaskListWeekView : DailyTaskListView<IDailyTaskListWeekViewModel>;
