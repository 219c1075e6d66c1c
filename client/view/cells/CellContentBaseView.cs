using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View;

/// <summary>The image in a cell. Designs and blueprints have a blue background. The images of relics are golden.</summary>
public sealed class CellContentBaseView : CellContentComponentView<ICellContentIconViewModel>
{
    private const string RelicMaterial = "effects/legacy_item_effect/legacy_item_effect";
    private const string PlanMaterial = "widgets/plan_ink";

    private Image iconImage = null!;
    private Image blueprintBg = null!;

    protected override IEnumerable<Component> Pieces => [iconImage, blueprintBg];

    protected override void OnInitialize(ICellContentIconViewModel viewModel)
    {
        iconImage.Sprite = Helper.GetSprite(viewModel.IconSpritePath);
        switch (viewModel)
        {
            case ICellContentBlueprintViewModel or ICellContentDrawingViewModel:
                blueprintBg.Owner.SetActive(true);
                iconImage.Material = Stage.Resources.Load<Material>(PlanMaterial);
                break;
            case IEquipmentItemViewModel { IsReliquary: true }:
                iconImage.Material = Stage.Resources.Load<Material>(RelicMaterial);
                break;
            case ICellContentHeroChangeHpViewModel or ICharacterOfferContentViewModel:
                iconImage.RectTransform.SizeDelta = new Vector2(142);
                break;
        }

        // Make the image smaller and move it up, because the available and the required number cover the bottom of the cell.
        if (viewModel is ICellContentQuantityRequiredViewModel)
        {
            iconImage.RectTransform.SizeDelta = new Vector2(92);
            iconImage.Transform.Shift = new Vector2(0, -17);
        }
    }
}
