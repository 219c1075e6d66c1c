using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A class that the hero can rise to, with its skills and its price.</summary>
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
        SkillInfoOnBarHero.Show(skillButtons, [.. choice.Skills.Select(skill => skill.IconPath)], choice.ShowSkillInfo);
        priceCells.Initialize(choice.UpgradePrice);
        Bind(choice.ClassInfoData, text => textClass.Text = text);
        BindText(abilitiesLabelText, "class_abilities_label");
        BindText(promotionCostLabelText, "promotion_cost_label");

        // It says what is missing, also while it is dull.
        BindButton(promoteButtonInfo, "promote", choice.PromoteHero, choice.PromoteHero);
        Bind(choice.UpgradePrice.CanPayPrice, promoteButtonInfo.SetInteractable);
    }
}
