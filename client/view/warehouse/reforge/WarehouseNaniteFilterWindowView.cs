using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The window in which the player selects up to two stats. Nanites that affect none of them are then disabled.</summary>
public sealed class WarehouseNaniteFilterWindowView : DefaultAnimatedView
{
    private const int MaxStats = 2;

    private readonly Dictionary<StatType, StatFilterItem> stats = [];

    private TextLabel nameText = null!;
    private TextLabel sortingByText = null!;
    private TextLabel bonusAmountText = null!;
    private TextLabel attrGroupText = null!;
    private StatFilterItem statTemplate = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo applyButton = null!;
    private INaniteFilterViewModel viewModel = null!;

    [Inject]
    public void Initialize(INaniteFilterViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(nameText, "general_sorting");
        BindText(sortingByText, "general_sorting_by_amount");
        BindText(bonusAmountText, "reforge_bonus_amount");
        BindText(attrGroupText, "general_label_attributes");
        BindButton(closeButton, "close", viewModel.Cancel);
        BindButton(applyButton, "general_apply", viewModel.Apply);
        BindToChangeCollection(viewModel.EnabledStats, ShowTicks);
    }

    protected override void OnFirstOpen()
    {
        foreach (StatType stat in viewModel.AllStats)
        {
            stats[stat] = statTemplate.Clone();
            stats[stat].Initialize(stat, () => viewModel.ChangeStat(stat));
        }
    }

    private void ShowTicks(IReadOnlyList<StatType> ticked)
    {
        foreach ((StatType stat, StatFilterItem item) in stats) item.Show(ticked.Contains(stat), isFull: ticked.Count >= MaxStats);
    }
}

/// <summary>A stat in the filter for nanites. A check mark shows that the player has selected the stat.</summary>
public sealed class StatFilterItem : BaseBindableBehaviour
{
    private AdvancedButton toggleButton = null!;
    private Image checkImage = null!;
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;

    public void Initialize(StatType stat, Action changeStat)
    {
        toggleButton.Setup(changeStat, disabledAction: changeStat, SoundManager);
        iconText.Text = Helper.GetTextSprite(stat);
        BindLocalized(() => nameText.Text = Helper.GetStatAbbreviationWeapon(stat, Localization));
    }

    /// <summary>Shows the check mark. If two other stats are already selected, the stat is disabled.</summary>
    public void Show(bool isTicked, bool isFull)
    {
        checkImage.Enabled = isTicked;
        toggleButton.Interactable = isTicked || !isFull;
    }
}
