using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Lists the letters that bring recruits, the best ones first.</summary>
public sealed class ContractSelectPopupView : DefaultAnimatedView
{
    private readonly List<CellContentView> cellContentViews = [];

    private TextLabel titleText = null!;
    private CellContentView cellContentViewTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;

    [Inject]
    public void Initialize(IContractSelectPopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "tavern_contractselect_title");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindToChangeCollection(viewModel.ContractItems, ShowLetters);
    }

    private void ShowLetters(IReadOnlyList<IContractItemViewModel> letters)
    {
        cellContentViews.DestroyAll();
        cellContentViews.AddRange(
            letters.OrderByDescending(letter => letter.Rarity).Select(letter => cellContentViewTemplate.Show(letter)));
    }
}
