using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A class to which the hero can be promoted, with its skills and its price.</summary>
public sealed class PromoteHeroDataItemView : BaseBindableBehaviour
{
    private Image roleImage = null!;
    private TextLabel textClass = null!;
    private TextLabel abilitiesLabelText = null!;
    private SkillInfoOnBarHero[] skillButtons = [];
    private TextLabel promotionCostLabelText = null!;
    private MultipleItemsPriceBlockView priceCells = null!;
    private ButtonInfo promoteButtonInfo = null!;

    public void Startup(IHeroPromoteDataItemViewModel choice)
    {
        roleImage.Sprite = Helper.GetSprite("text/" + choice.Role.LowerName());
        SkillInfoOnBarHero.Show(skillButtons, choice.Skills, choice.ShowSkillInfo);
        priceCells.Initialize(choice.UpgradePrice);
        Bind(choice.ClassInfoData, text => textClass.Text = text);
        BindText(abilitiesLabelText, "class_abilities_label");
        BindText(promotionCostLabelText, "promotion_cost_label");

        // Also handle clicks on the disabled button, so that a message says that the player cannot pay the price.
        BindButton(promoteButtonInfo, "promote", choice.PromoteHero, choice.PromoteHero);
        Bind(choice.UpgradePrice.CanPayPrice, promoteButtonInfo.SetInteractable);
    }
}
