using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View;

/// <summary>The frame of a cell. Content without a rarity has a grey frame.</summary>
public sealed class CellContentRarityView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image rarityFrameImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        rarityFrameImage.Sprite = Helper.GetRarityFrameSprite(viewModel.Rarity);
}

/// <summary>The light behind the image in a cell. Content without a rarity has a grey light.</summary>
public sealed class CellContentRarityGlowView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image rarityGlowImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        rarityGlowImage.Sprite = Helper.GetRarityGlowSprite(viewModel.Rarity);
}

/// <summary>Shows the letter of the rarity, for players who cannot distinguish the colours.</summary>
public sealed class CellContentRankView : CellContentComponentView<ICellContentRarityViewModel>
{
    private TextLabel rankText = null!;

    protected override IEnumerable<Component> Pieces => [rankText];

    protected override void OnInitialize(ICellContentRarityViewModel viewModel)
    {
        // Hide the letter for currencies and resources. They have a rarity only because the types of drops and offers require one.
        rankText.Text =
            viewModel is CurrencyDropInfoCellContentViewModel or ResourceDropInfoCellContentViewModel
                or ICurrencyOfferContentViewModel or IResourceOfferContentViewModel
                ? ""
                : Helper.GetBigLetterOfRarity(viewModel.Rarity);

        // Always show the letter for a hero in an offer, even if the layout hides it for items.
        if (viewModel is ICharacterOfferContentViewModel) rankText.Owner.SetActive(true);
    }
}

/// <summary>Gives the rays behind the image the colour of the rarity.</summary>
public sealed class CellContentRewardHighlightedView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image highlightedImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        highlightedImage.Color = Helper.GetRarityColor(viewModel.Rarity).WithAlpha(highlightedImage.Color.A);
}
