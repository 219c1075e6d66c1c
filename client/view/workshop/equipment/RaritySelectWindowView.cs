using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The window in which the player selects the rarity for crafting, the highest first.</summary>
public sealed class RaritySelectWindowView : DefaultAnimatedView
{
    private readonly List<RaritySelectWindowRarityButtonView> rarityButtons = [];

    private TextLabel titleText = null!;
    private RaritySelectWindowRarityButtonView rarityButtonTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;

    [Inject]
    public void Initialize(IRaritySelectWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "choose_rarity");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindToChangeCollection(viewModel.RarityButtons, ShowRarities);
    }

    private void ShowRarities(IReadOnlyList<IRaritySelectWindowRarityButtonViewModel> rarities)
    {
        rarityButtons.DestroyAll();
        rarityButtons.AddRange(rarities.OrderByDescending(rarity => rarity.Rarity)
            .Select(rarity => rarityButtonTemplate.Clone(button => button.Initialize(rarity))));
    }
}
