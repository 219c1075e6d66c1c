using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Lists the player's contracts, the best ones first. The player uses a contract to get new recruits.</summary>
public sealed class ContractSelectPopupView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private ScrollView list = null!;
    private CellContentView cellContentViewTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;

    [Inject]
    public void Initialize(IContractSelectPopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "tavern_contractselect_title");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindToChangeCollection(
            viewModel.ContractItems, letters => cellContentViewTemplate.ShowOnly(letters.OrderByDescending(letter => letter.Rarity)));
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        list.VerticalNormalizedPosition = 1;
    }
}
