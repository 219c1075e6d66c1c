using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The window in which the player selects the stat by which equipment is sorted.</summary>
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

/// <summary>A stat by which equipment can be sorted.</summary>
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
