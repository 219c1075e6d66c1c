namespace Brassfold.Cinderlot.View;

/// <summary>The base class of the rows in a list of stats. A row has an icon, a name and a value.</summary>
public abstract class StatRowView : BaseBindableBehaviour
{
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;
    private TextLabel valueText = null!;

    /// <summary>The type of the stat, or null if it is not determined yet.</summary>
    protected abstract StatType? Type { get; }

    public void ShowValue() => valueText.Text = GetValue();

    protected virtual string GetIcon() => Type is { } type ? Helper.GetTextWeaponSprite(type) : Helper.GetTextSprite("random");

    protected virtual string GetName() =>
        (Type is { } type ? type.GetEffectDmg(Localization) : Localization.GetText("effectform_random")) + ": ";

    protected abstract string GetValue();

    protected void Follow(params IEnumerable<IReadOnlyModelItem<decimal>> values)
    {
        Unbind();
        iconText.Text = GetIcon();
        BindWithoutArgument(Localization.Language, () => nameText.Text = GetName());
        foreach (IReadOnlyModelItem<decimal> value in values) BindWithoutArgument(value, ShowValue);
    }
}
