namespace Brassfold.Cinderlot.View.Reward;

/// <summary>One line of a reward: a picture and how much of it, or the level that it has brought.</summary>
public sealed class RewardObjectView : BaseBindableBehaviour
{
    private const float LoneScale = 1.5f;

    // A lone line may reach past its cell to both sides.
    private const float LoneOverhang = 200;

    private Image icon = null!;
    private TextLabel count = null!;
    private TextLabel nameText = null!;
    private SceneObject levelPlate = null!;
    private TextLabel levelText = null!;
    private int amount;

    public Transform IconTransform => icon.Transform;

    /// <param name="iconPath">Null keeps the picture of the layout.</param>
    /// <param name="amount">What was gained.</param>
    /// <param name="levelReached">Shown instead of the amount, unless it is 0.</param>
    /// <param name="symbol">What a sprite tag would name; null keeps that of the layout.</param>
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

    /// <summary>For a line that is the whole reward: large, by name, and without its well.</summary>
    public void StandAlone()
    {
        Get<Image>()!.Enabled = false;
        Get<HorizontalLayout>()!.Padding = new(-LoneOverhang, 0, -LoneOverhang, 0);
        icon.RectTransform.SizeDelta *= LoneScale;
        count.FontSize *= LoneScale;
        nameText.Owner.SetActive(true);
        BindLocalized(() => nameText.Text = Helper.GetCountedName(Localization, Get<SymbolTooltip>()!.Key, amount));
    }
}
