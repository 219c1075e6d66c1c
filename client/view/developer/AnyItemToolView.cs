using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The developer panel that creates items, and talismans with selected bonuses.</summary>
public sealed class AnyItemToolView : ToolBehaviour
{
    private readonly List<TalismanBonusView> available = [];
    private readonly List<TalismanBonusView> selected = [];
    private Dropdown kind = null!;
    private TextLabel count = null!;
    private Button less = null!;
    private Button more = null!;
    private ToolPickView thing = null!;
    private TalismanBonusView availableTemplate = null!;
    private TalismanBonusView selectedTemplate = null!;

    [Inject]
    public void Initialize(IAnyItemToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        kind.Options = viewModel.Kinds;
        kind.OnValueChanged.Add(viewModel.SetKind);
        Bind(viewModel.ItemCount, value => count.Text = $"{value}");
        less.OnClick.Add(() => viewModel.SetItemCount(viewModel.ItemCount.Value - 1));
        more.OnClick.Add(() => viewModel.SetItemCount(viewModel.ItemCount.Value + 1));
        thing.Show(viewModel.Item);
        Bind(viewModel.AvailableStats, stats => ShowStats(stats, available, availableTemplate, viewModel.AddTalismanStat));
        Bind(viewModel.SelectedStats, stats => ShowStats(stats, selected, selectedTemplate, add: null));
        BindSend(viewModel.CanSend, viewModel.Send);
    }

    private static void ShowStats(
        IReadOnlyList<TStatViewModel> stats, List<TalismanBonusView> rows, TalismanBonusView template, Action<TStatViewModel>? add)
    {
        rows.DestroyAll();
        rows.AddRange(stats.Select(stat => template.Clone(row => row.Show(stat, add))));
    }
}
