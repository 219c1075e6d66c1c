namespace Brassfold.Cinderlot.View.Reward;

/// <summary>A row of a reward. It shows an image and the amount or the new level.</summary>
public sealed class RewardObjectView : BaseBindableBehaviour
{
    private const float LoneScale = 1.5f;

    // How far the contents of a single row may extend beyond its cell on each side, in UI units.
    private const float LoneOverhang = 200;

    private Image icon = null!;
    private TextLabel count = null!;
    private TextLabel nameText = null!;
    private SceneObject levelPlate = null!;
    private TextLabel levelText = null!;
    private int amount;

    public Transform IconTransform => icon.Transform;

    /// <param name="iconPath">The path of the image. Null keeps the image of the layout.</param>
    /// <param name="amount">The amount that the player got.</param>
    /// <param name="levelReached">The new level, which replaces the amount. 0 means that no level was reached.</param>
    /// <param name="symbol">The name of the symbol that the tooltip explains. Null keeps the symbol of the layout.</param>
    public void Set(string? iconPath, int amount, int levelReached = 0, string? symbol = null)
    {
        Unbind();
        this.amount = amount;
        if (iconPath is not null) icon.Sprite = Helper.GetSprite(iconPath);
        if (symbol is not null) Get<SymbolTooltip>()!.Symbol = symbol;
        levelPlate.SetActive(levelReached != 0);
        count.Owner.SetActive(levelReached == 0);
        levelText.Owner.SetActive(levelReached != 0);
        if (levelReached == 0) count.Text = $"+ {UITextHelper.NumberFormatter.Format(amount)}";
        else BindLocalized(() => levelText.Text = Localization.GetText("reward_level_reached", levelReached).Color(UIColors.Green));
    }

    /// <summary>
    /// Enlarges the row and shows its name. Used if the reward contains no other currencies, resources, items or heroes.
    /// </summary>
    public void ShowAsOnlyReward()
    {
        Get<Image>()!.Enabled = false;
        Get<HorizontalLayout>()!.Padding = new(-LoneOverhang, 0, -LoneOverhang, 0);
        icon.RectTransform.SizeDelta *= LoneScale;
        count.FontSize *= LoneScale;
        nameText.Owner.SetActive(true);
        BindLocalized(() => nameText.Text = Helper.GetCountedName(Localization, Get<SymbolTooltip>()!.Key, amount));
    }
}
