using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Asks by which stat equipment shall be ordered.</summary>
public sealed class SortingSelectWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private ScrollView list = null!;
    private SortingOptionView optionTemplate = null!;
    private ButtonInfo closeButton = null!;
    private ISortingSelectWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(ISortingSelectWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "choose_paramets_to_sort_by");
        BindButton(closeButton, "close", viewModel.Close);
    }

    protected override void OnFirstOpen()
    {
        foreach (ISortingSelectWindowRarityButtonViewModel option in viewModel.SortingOptionButtons)
            optionTemplate.Clone().Initialize(option);
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        list.VerticalNormalizedPosition = 1;
    }
}

/// <summary>One stat to sort by.</summary>
public sealed class SortingOptionView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;

    public void Initialize(ISortingSelectWindowRarityButtonViewModel option)
    {
        button.Setup(option.Click, SoundManager);
        iconText.Text = Helper.GetTextSprite(option.Sorting);
        BindLocalized(() => nameText.Text = option.Sorting.Localize(Localization));
    }
}
