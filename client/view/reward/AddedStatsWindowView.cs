using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Shows an upgraded talisman with a row for each new bonus.</summary>
public sealed class AddedStatsWindowView : InteractableView
{
    private readonly List<Component> shown = [];

    private TextLabel placehodler = null!;
    private CellContentView cellContent = null!;
    private StatRewardObjectView stat = null!;
    private ButtonInfo takeButton = null!;

    private RewardProceduralWindowAnimationView Window => Get<RewardProceduralWindowAnimationView>()!;

    [Inject]
    public void Initialize(IAddedStatsViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(placehodler, "added_stats_window_label");
        BindButton(takeButton, "general_button_ok", viewModel.OkButtonPressed);
        viewModel.OnStatsChanged += OnRewardChanged;
        OnUnbind(() => viewModel.OnStatsChanged -= OnRewardChanged);

        void OnRewardChanged()
        {
            foreach (Component old in shown) old.Owner.DestroyNow();
            shown.Clear();
            if (viewModel.ItemViewModel is { } item) shown.Add(cellContent.Show(item));
            shown.AddRange(viewModel.NewStats.Select(stat.Show));
        }
    }

    protected override void SetActive(bool value)
    {
        if (value) Window.ShowWindow();
        else Window.HideWindow();
    }
}

/// <summary>Shows one new bonus of a talisman.</summary>
public sealed class StatRewardObjectView : BaseBindableBehaviour
{
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;
    private TextLabel valueText = null!;

    public StatRewardObjectView Show(IReadOnlyStat gained)
    {
        StatRewardObjectView row = this.Clone();
        row.iconText.Text = Helper.GetTextSprite(gained.Type);
        row.valueText.Text = $"+ {gained.Value.Value:0.##}{(gained.Group is StatGroup.Multiplier or StatGroup.Chance ? "%" : "")}";
        row.BindLocalized(() => row.nameText.Text = Helper.GetStatName(gained.Type, Localization));
        return row;
    }
}
