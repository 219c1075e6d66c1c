using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View;

/// <summary>The frame of a cell. Content without a rarity keeps the grey one.</summary>
public sealed class CellContentRarityView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image rarityFrameImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        rarityFrameImage.Sprite = Helper.GetRarityFrameSprite(viewModel.Rarity);
}

/// <summary>The light behind the picture. Content without a rarity keeps the grey one.</summary>
public sealed class CellContentRarityGlowView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image rarityGlowImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        rarityGlowImage.Sprite = Helper.GetRarityGlowSprite(viewModel.Rarity);
}

/// <summary>The rarity's letter, for those who cannot tell the colours apart.</summary>
public sealed class CellContentRankView : CellContentComponentView<ICellContentRarityViewModel>
{
    private TextLabel rankText = null!;

    protected override IEnumerable<Component> Pieces => [rankText];

    protected override void OnInitialize(ICellContentRarityViewModel viewModel)
    {
        // Money and resources have a rarity only because every drop and every offer needs one.
        rankText.Text =
            viewModel is CurrencyDropInfoCellContentViewModel or ResourceDropInfoCellContentViewModel
                or ICurrencyOfferContentViewModel or IResourceOfferContentViewModel
                ? ""
                : Helper.GetBigLetterOfRarity(viewModel.Rarity);

        // A hero keeps his letter where the things beside him go without.
        if (viewModel is ICharacterOfferContentViewModel) rankText.Owner.SetActive(true);
    }
}

/// <summary>Gives the shine around a reward the colour of its rarity.</summary>
public sealed class CellContentRewardHighlightedView : CellContentComponentView<ICellContentRarityViewModel>
{
    private Image highlightedImage = null!;

    protected override void OnInitialize(ICellContentRarityViewModel viewModel) =>
        highlightedImage.Color = Helper.GetRarityColor(viewModel.Rarity).WithAlpha(highlightedImage.Color.A);
}
