using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>
/// The window in which the player recycles all unlocked equipment up to a selected rarity. It stays open, so that the player can select
/// another one.
/// </summary>
public sealed class RecycleByRarityWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private GradeButtonView optionButtonTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;
    private IRecycleByRarityWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(IRecycleByRarityWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "choose_rarity_for_recycle");
        BindButton(closeButtonInfo, "close", viewModel.Close);
    }

    protected override void OnFirstOpen()
    {
        foreach (IRecycleByRarityOptionButtonViewModel option in viewModel.RecycleOptionButtons)
        {
            GradeButtonView button = optionButtonTemplate.Clone();
            button.Initialize(
                option.Rarity, option.Rarity == RarityEnum.Common ? null : "warehouse_bulkdissasemble_raritydesc", option.Click);
            Bind(option.IsClickInteractive, button.SetInteractable);
        }
    }
}
